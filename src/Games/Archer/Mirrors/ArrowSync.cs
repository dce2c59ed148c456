using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Mirrors;

/// <summary>The picture of an arrow that another player has shot elsewhere.</summary>
public sealed partial class ArrowSync : Component, IFollowedArrow
{
    private const float PerSecond = 15;

    private const float LandedMeters = 0.05f, SlowestMetersPerSecond = 10;

    private readonly Glide way = new(PerSecond);
    private SyncData last = new();
    private Vector3 start;
    private float metersPerSecond = SlowestMetersPerSecond;
    private bool hasAttachAnything, isFromBehind;

    public bool isHit { get; private set; }

    public bool canUserLockCamera => last.cl;

    public bool canUseSideCamera => last.cs;

    /// <summary>The turn has gone to the next shot.</summary>
    public bool hasDoneNextShoot => last.dns;

    /// <summary>How it sticks in an animal, for <see cref="ArrowHold"/>; null: in none</summary>
    public string[]? hitTargetAnimalInfo => last.htai;

    /// <summary>As it was shot, in metres per second.</summary>
    public float mySyncSpeed => last.sp;

    float IFollowedArrow.mySpeed => mySyncSpeed;

    /// <summary>It has struck what is no target, there.</summary>
    public Action<Vector3>? Missed { get; init; }

    /// <summary>The last report of its arrows told of this one.</summary>
    public bool hasSetSyncData { get; set; }

    /// <summary>null: nobody looks after it</summary>
    public ArrowCamera? arrowCameraComp { get; private set; }

    public Transform Head => GameObject.NeedChild("Head").Transform;

    private static Vector3 SizeInHand => ArmBow.ins?.Place.SizeInHand ?? Vector3.One;

    private ArrowEffects? Effects => Get<ArrowEffects>();

    private bool IsInTarget => (HitType)last.ht is HitType.TargetInRing or HitType.TargetOutRing;

    public void activeEffectCyclone(bool isOn) => Effects?.SetCyclone(isOn);

    public void activeEffectBomb(bool isOn)
    {
        if (isOn) Effects?.Impact(IsInTarget);
    }

    public void activeEffectTrail(bool isOn) => Effects?.SetTrail(isOn);

    /// <summary>Its own machine hands the turn on.</summary>
    void IFollowedArrow.nextShoot() { }

    /// <param name="apply">the first that is heard of it</param>
    public void SetSyncData(SyncData record, bool apply)
    {
        last = record;
        if (hasAttachAnything) return;
        // What is reported is the head, and what moves is the middle.
        way.Report(record.Position - Vector3.Transform(Head.LocalPosition * Transform.Scale, record.Rotation), record.Rotation);
        if (apply) Appear();
    }

    /// <summary>Nobody looks after it any more.</summary>
    public void EndShow() => arrowCameraComp.Alive()?.Leave();

    protected override void OnFrame()
    {
        if (hasAttachAnything) return;
        var seconds = Clock.FrameSeconds;
        if (last.ih && !isHit) Land(metersPerSecond * seconds);
        else Fly(seconds);
        if (!isFromBehind) Effects?.Leave(Vector3.Distance(Transform.Position, start), SizeInHand);
    }

    private void Appear()
    {
        (Transform.Position, Transform.Rotation) = way.Now;
        start = BowCamera.ins?.Transform.Position ?? Transform.Position;
        if (last.ih && hasDoneNextShoot)
        {
            isHit = true;
            activeEffectCyclone(false);
            Attach();
            return;
        }

        Stage.Find<IAimedTarget>()?.ShowHitPoint(null);
        // A bullet has none, and is heard when it hits.
        if (GameObject.Find("Camera") is not { } camera)
        {
            activeEffectTrail(true);
            return;
        }

        camera.IsSwitchedOn = true;
        arrowCameraComp = camera.Add(new ArrowCamera { arrow = this });
        if (arrowCameraComp.HasView) activeEffectTrail(true);
        else arrowCameraComp.ViewTaken += ShowFromBehind;
        AudioMgr.ins.PlayShoot(AudioMgr.GetAudioSource(GameObject));
    }

    private void ShowFromBehind()
    {
        isFromBehind = true;
        Effects?.Leave(float.PositiveInfinity, Vector3.One);
        activeEffectTrail(!isHit);
    }

    private void Fly(float seconds)
    {
        var before = Transform.Position;
        (Transform.Position, Transform.Rotation) = way.Follow(before, Transform.Rotation, seconds);
        if (seconds <= 0) return;
        metersPerSecond = MathF.Max(Vector3.Distance(before, Transform.Position) / seconds, SlowestMetersPerSecond);
    }

    /// <summary>It has hit already, but here it still has to get there, as quickly as it flies here.</summary>
    private void Land(float meters)
    {
        // The animal is here not quite where it was there.
        var (place, turn) = FindHold() is var (_, part, hold)
            ? (part.ToWorld(hold.Place), part.Rotation * hold.Turn)
            : way.Goal;
        var left = Vector3.Distance(Transform.Position, place);
        Transform.Rotation = turn;
        Transform.Position = left > meters ? Vector3.Lerp(Transform.Position, place, meters / left) : place;
        if (left <= meters + LandedMeters) Hit((HitType)last.ht);
    }

    /// <summary>It goes along with the animal that it sticks in.</summary>
    private void Attach()
    {
        if (FindHold() is not var (animal, part, hold)) return;
        hasAttachAnything = true;
        Transform.SetParent(part);
        (Transform.LocalPosition, Transform.LocalRotation) = (hold.Place, hold.Turn);
        Head.Position = Transform.Position + Transform.Forward * IPartedTarget.ArrowDepthMeters;
        animal.ShowHit(part, Transform.Position);
    }

    /// <returns>what it sticks in; null: in no animal, or in one that is gone</returns>
    private (IPartedTarget Animal, Transform Part, ArrowHold Hold)? FindHold()
    {
        if (hitTargetAnimalInfo is not { } texts || ArrowHold.Read(texts) is not { } hold) return null;
        foreach (var animal in Stage.FindAll<IPartedTarget>())
            if (animal.GetOnlineID() == hold.Animal && hold.Part < animal.targetAnimalParts.Count)
                return (animal, animal.targetAnimalParts[hold.Part].Transform, hold);
        return null;
    }

    private void Hit(HitType type)
    {
        isHit = true;
        if (type == HitType.NotTarget) Missed?.Invoke(Head.Position);
        if (IsInTarget) Stage.Find<IAimedTarget>()?.ShowHitPoint(last.Position);
        arrowCameraComp.Alive()?.TakeView();
        if (arrowCameraComp?.arrowCameraTemplate is ArrowCameraTemplate3 show)
        {
            (var isBehindTree, show.quicklyNextShoot) = last.GetArrowCameraTemplate3();
            show.beforHitWhenSync(isBehindTree);
        }

        Attach();
        PlayHit(type);
        activeEffectCyclone(false);
        activeEffectBomb(type != HitType.Animal);
        activeEffectTrail(false);
    }

    private void PlayHit(HitType type)
    {
        var target = IsInTarget ? Stage.Find<IAimedTarget>() as Component : null;
        var source = AudioMgr.GetAudioSource(target?.GameObject ?? GameObject);
        if (GlobalData.IsGun && type != HitType.NotTarget) AudioMgr.ins.PlayGunShoot(source);
        else if (IsInTarget) AudioMgr.ins.PlayHit(source);
        else if (type == HitType.NotTarget && Stage.Scenes.Active.Name == "Game") AudioMgr.ins.PlayCheer(false);
        else AudioMgr.ins.PlayArrowEnter();
    }
}
