using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Cameras;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Mirrors;

/// <summary>The picture of an arrow that another player has shot elsewhere.</summary>
public sealed class ArrowSync : Component, IFollowedArrow
{
    private const float PerSecond = 15;

    private readonly Glide way = new(PerSecond);
    private Vector3 start;
    private bool hasPlayHit, isFromBehind;

    public bool isHit { get; private set; }

    public bool canUserLockCamera { get; private set; }

    public float mySpeed { get; private set; }

    /// <summary>The last report of its arrows told of this one.</summary>
    public bool hasSetSyncData { get; set; }

    /// <summary>null: nobody looks after it</summary>
    public ArrowCamera? arrowCameraComp { get; private set; }

    public Transform Head => GameObject.NeedChild("Head").Transform;

    private static bool IsGun => GlobalData.MyDeviceMode == DeviceMode.Gun;

    private ArrowEffects? Effects => Get<ArrowEffects>();

    public void activeEffectCyclone(bool isOn) => Effects?.SetCyclone(isOn);

    /// <summary>Its own machine hands the turn on.</summary>
    void IFollowedArrow.nextShoot() { }

    /// <param name="apply">the first that is heard of it</param>
    public void SetSyncData(SyncData record, bool apply)
    {
        (canUserLockCamera, mySpeed, isHit) = (record.cl, record.sp, record.ih);
        // What is reported is the head, and what moves is the middle.
        way.Report(record.Position - Vector3.Transform(Head.LocalPosition * Transform.Scale, record.Rotation), record.Rotation);
        if (apply) Appear(record);
        if (isHit && !hasPlayHit) Hit((HitType)record.ht);
    }

    protected override void OnFrame()
    {
        (Transform.Position, Transform.Rotation) = way.Follow(Transform.Position, Transform.Rotation, Clock.FrameSeconds);
        if (!isFromBehind) Effects?.Leave(Vector3.Distance(Transform.Position, start), SizeInHand);
    }

    private static Vector3 SizeInHand => ArmBow.ins?.Place.SizeInHand ?? Vector3.One;

    private void Appear(SyncData record)
    {
        (Transform.Position, Transform.Rotation) = way.Now;
        start = BowCamera.ins?.Transform.Position ?? Transform.Position;
        if (record is { ih: true, dns: true })
        {
            hasPlayHit = true;
            activeEffectCyclone(false);
            return;
        }

        if (IsGun || GameObject.Find("Camera") is not { } camera)
        {
            Effects?.SetTrail(true);
        }
        else
        {
            camera.IsSwitchedOn = true;
            arrowCameraComp = camera.Add(new ArrowCamera { arrow = this });
            arrowCameraComp.ViewTaken += ShowFromBehind;
        }

        AudioMgr.ins.PlayShoot(AudioMgr.GetAudioSource(GameObject));
    }

    private void ShowFromBehind()
    {
        isFromBehind = true;
        Effects?.Leave(float.PositiveInfinity, Vector3.One);
        Effects?.SetTrail(!isHit);
    }

    private void Hit(HitType type)
    {
        hasPlayHit = true;
        arrowCameraComp.Alive()?.TakeView();
        var isInTarget = type is HitType.TargetInRing or HitType.TargetOutRing;
        PlayHit(type, isInTarget);
        activeEffectCyclone(false);
        if (type != HitType.Animal) Effects?.Impact(isInTarget);
        Effects?.SetTrail(false);
    }

    private void PlayHit(HitType type, bool isInTarget)
    {
        var target = isInTarget ? Stage.Find<IAimedTarget>() as Component : null;
        var source = AudioMgr.GetAudioSource(target?.GameObject ?? GameObject);
        if (IsGun && type != HitType.NotTarget) AudioMgr.ins.PlayGunShoot(source);
        else if (isInTarget) AudioMgr.ins.PlayHit(source);
        else if (type == HitType.NotTarget && Stage.Scenes.Active.Name == "Game") AudioMgr.ins.PlayCheer(false);
        else AudioMgr.ins.PlayArrowEnter();
    }
}
