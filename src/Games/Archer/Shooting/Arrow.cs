using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Mirrors;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>A shot on its way: tells the game what it hits, and hands the turn on.</summary>
public sealed class Arrow : Component, IFollowedArrow
{
    public const float UsualSpeed = 60;

    private const float MaxFlySeconds = 14;
    private const float PerfectDegrees = 0.001f;
    private const float SideCameraFromMeters = 50;

    private const float GunTurnSeconds = 1, GunMissSeconds = 0.8f;

    private static readonly Slot<float> nextSpeed = new(static () => UsualSpeed);
    private static readonly Slot<List<Arrow>> arrows = new(static () => []);

    private readonly bool isGun = GlobalData.IsGun;
    private IFlight? flight; // null: it was not shot yet
    private float flyTime;
    private bool isFromBehind;
    private bool isOver;
    private IAimedTarget? aimedTarget; // null: the aim met none

    /// <summary>Of the next arrow, in metres per second.</summary>
    public static ref float speed => ref nextSpeed.Value;

    /// <summary>All that exist now, oldest first.</summary>
    public static List<Arrow> arrowSet => arrows.Value;

    public required ArmBow armBow { get; init; }

    public required Vector3 shootOutPosition { get; init; }

    /// <summary>What stood in the aim, if it was a target.</summary>
    public required RayHit? absoluteRay { get; init; }

    /// <summary>What else stood in the aim.</summary>
    public required RayHit? absoluteRayDef { get; init; }

    /// <summary>What the archer has aimed at, a target or not; null: nothing within reach</summary>
    public RayHit? Aimed => absoluteRay ?? absoluteRayDef;

    /// <summary>How far the hand has moved the aim while the string was let go, in degrees.</summary>
    public float offsetAngle { get; init; }

    /// <summary>Where the bow pointed after that.</summary>
    public Vector3 finalAngleAfterOffset { get; init; }

    /// <summary>The turn goes to the next shot.</summary>
    public event Action? onDoNextShoot;

    /// <summary>null: nobody looks after it</summary>
    public ArrowCamera? arrowCameraComp { get; private set; }

    public bool isHit { get; private set; }

    public HitType hitType { get; set; }

    /// <summary>null: it has hit nothing yet</summary>
    public Transform? raycastHitTransform { get; private set; }

    public float mySpeed { get; private set; }

    /// <summary>Lands on the very point that was aimed at.</summary>
    public bool canPerfectHit => flight is { ReachesAim: true } && MathF.Abs(offsetAngle) < PerfectDegrees;

    public bool canUserLockCamera { get; private set; }

    /// <summary>Far away targets are worth another look, now and then.</summary>
    public bool canUseSideCamera { get; private set; }

    /// <summary>The flight's share of game time.</summary>
    public float currentSlowFactor => flight?.SlowFactor ?? 1;

    /// <summary>The turn has gone to the next shot.</summary>
    public bool hasDoneNextShoot { get; private set; }

    /// <summary>How it sticks in an animal, for <see cref="ArrowHold"/>; null: in none</summary>
    public string[]? hitTargetAnimalInfo { get; private set; }

    /// <summary>What another player's machine is told of it.</summary>
    public ArrowSync.SyncData outputSyncData { get; } = new();

    public Transform Head => GameObject.NeedChild("Head").Transform;

    private GameMode? Mode => GameMgr.ins?.gameMode;

    private ArrowEffects? Effects => Get<ArrowEffects>();

    public static void DestroyAll()
    {
        foreach (var arrow in arrowSet.ToArray()) arrow.Remove();
    }

    /// <summary>With its camera; nobody shoots next.</summary>
    public void Remove()
    {
        arrowCameraComp.Alive()?.Leave();
        GameObject.Destroy();
    }

    public void activeEffectCyclone(bool isOn) => Effects?.SetCyclone(isOn);

    /// <summary>It sticks.</summary>
    public void Hit()
    {
        isHit = true;
        activeEffectCyclone(false);
        // What an animal loses, it shows itself.
        if (hitType != HitType.Animal)
            Effects?.Impact(isInStraw: raycastHitTransform?.GameObject.Get<IAimedTarget>() is not null);
        Effects?.SetTrail(false);
        ArrowLightSick.RecoveryAll();
        GameObject.GetBelow<ArrowLightSick>()?.Hit();
    }

    public void nextShoot()
    {
        if (hasDoneNextShoot) return;
        hasDoneNextShoot = true;
        Mode?.ResumeTimeCounting(this);
        onDoNextShoot?.Invoke();
        if (aimedTarget is Component { IsDestroyed: false }) aimedTarget.HideAimedPoint();
        ArrowLightSick.RecoveryAll();
        if (Mode?.DoNextShoot() == true) armBow.readyShoot();
    }

    /// <summary>What stands on the straight way between two places; null: nothing does</summary>
    internal RayHit? Meets(Vector3 from, Vector3 to) => Stage.Space.Cast(new Ray(from, to - from), Vector3.Distance(from, to));

    protected override void OnCreated()
    {
        arrowSet.Add(this);
        Mode?.PauseTimeCounting(this);

        // Not at the start of the next frame: the archer's eye must not see an arrow right before it.
        mySpeed = speed;
        ShowSpeed();
        if (absoluteRay is { } aimed && aimed.GameObject.Get<IAimedTarget>() is { } target)
        {
            aimedTarget = target;
            canUserLockCamera = true;
            canUseSideCamera = MathF.Round(Vector3.Distance(shootOutPosition, aimed.Point)) >= SideCameraFromMeters
                && Stage.Dice.Real() < 0.5f;
            target.ShowAimedPoint(aimed.Point);
        }

        flight = armBow.Place.ArrowsFindTheirAim && !isGun ? new ArcFlight(this) : new ThrownFlight(this);
        if (!isGun) arrowCameraComp = RideAlong();
        Effects?.Leave(0, armBow.Place.SizeInHand);
        // To the archer's eye its trail would be a line across the sky.
        if (arrowCameraComp is { HasView: false } camera) camera.ViewTaken += ShowFromBehind;
        else Effects?.SetTrail(true);
        if (!isGun) AudioMgr.ins.PlayFlight(AudioMgr.GetAudioSource(GameObject), isSlow: flight.SlowsTime);
    }

    protected override void OnFrame()
    {
        if (isHit || isOver) return;
        if (flight?.GoOn() is { } hit) Meet(hit);
        if (!isFromBehind) Effects?.Leave(Vector3.Distance(Transform.Position, shootOutPosition), armBow.Place.SizeInHand);
    }

    protected override void OnStep()
    {
        if (isHit || isOver) return;
        flyTime += Clock.FrameSeconds;
        if (flyTime <= MaxFlySeconds) return;
        Log.Info($"flyTime:{flyTime}");
        TimeOut();
    }

    protected override void OnDestroyed()
    {
        arrowSet.Remove(this);
        Mode?.ResumeTimeCounting(this);
    }

    private void ShowSpeed()
    {
        var scale = isGun ? 1 : armBow.shootScaleValue;
        mySpeed *= scale;
        if (armBow.Archer.Board is not { } board) return;
        board.SetArrowSpeed(speed);
        board.SetArrowSpeedScale(scale);
        board.ShowSpeed();
    }

    private void ShowFromBehind()
    {
        isFromBehind = true;
        Effects?.Leave(float.PositiveInfinity, Vector3.One);
        Effects?.SetTrail(!isHit);
    }

    private ArrowCamera? RideAlong()
    {
        if (GameObject.Find("Camera") is not { } camera) return null;
        camera.IsSwitchedOn = true;
        return camera.Add(new ArrowCamera { arrow = this, Archer = armBow.Archer });
    }

    private void Meet(in RayHit hit)
    {
        Get<SoundSource>()?.Stop();
        arrowCameraComp.Alive()?.TakeView();
        raycastHitTransform = hit.Transform;
        Head.Position = hit.Point;
        if (hit.GameObject.Get<IArrowTarget>() is { } target) HitTarget(target, hit.Point);
        else if (hit.GameObject.Get<TargetOutBound>() is not null) FlyAway();
        else HitOther(hit);
    }

    private void HitTarget(IArrowTarget target, Vector3 met)
    {
        var point = canPerfectHit && aimedTarget is not null && absoluteRay is { } aimed ? aimed.Point : met;
        Head.Position = point;
        HandOn();
        target.OnHit(this, point, "");
    }

    private void FlyAway()
    {
        isOver = true;
        if (isGun) After(GunMissSeconds, TimeOut);
        else TimeOut();
    }

    private void HitOther(in RayHit hit)
    {
        Transform.SetParent(hit.Transform.Parent);
        HandOn();
        var name = hit.GameObject.Name;
        if (name.StartsWith(IPartedTarget.PartPrefix, StringComparison.Ordinal)
            && hit.GameObject.GetAbove<IPartedTarget>() is { } animal)
        {
            hitType = HitType.Animal;
            animal.OnHit(this, hit.Point, name[IPartedTarget.PartPrefix.Length..]);
            hitTargetAnimalInfo = ArrowHold.Write(animal, hit.GameObject, Transform);
            AudioMgr.ins.PlayArrowEnter();
            return;
        }

        hitType = HitType.NotTarget;
        Hit();
        Mode?.HitTarget(0);
        // Two at once have a crowd as well.
        if (armBow.Place is { ArrowsFindTheirAim: true } or { IsShared: true } || CommonConfig.StandaloneModeOrPlatformB)
            AudioMgr.ins.PlayCheer(false);
        else AudioMgr.ins.PlayArrowEnter();
    }

    private void HandOn()
    {
        if (!isGun) arrowCameraComp.Alive()?.arrowCameraTemplate?.beforeHit();
        // In a match the turn goes on only when the shot has been counted.
        else if (Mode is not { HasTurns: true }) nextShoot();
        else After(GunTurnSeconds, nextShoot);
    }

    /// <summary>Nobody will see it land.</summary>
    private void TimeOut()
    {
        isOver = true;
        var isShowOver = arrowCameraComp?.arrowCameraTemplate is ArrowCameraTemplate_targetLock { IsDeleting: true };
        if (!isShowOver) arrowCameraComp.Alive()?.Leave();
        GameObject.Destroy();
        Mode?.HitTarget(0);
        AudioMgr.ins.PlayCheer(false);
        nextShoot();
    }
}
