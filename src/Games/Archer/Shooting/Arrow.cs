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

/// <summary>A shot on its way: flies, finds what it hits, tells the game, and hands the turn on.</summary>
public sealed class Arrow : Component, IFollowedArrow
{
    public const float UsualSpeed = 60;

    private const float MaxFlySeconds = 14;
    private const float arrowLength = 1.7f;
    private const float PerfectDegrees = 0.001f;
    // However fast it was shot, its flight is to be seen.
    private const float ShortestSeconds = 0.9f, ShortestSecondsInHunt = 0.5f;

    private const float SideCameraFromMeters = 50;

    private const float GunTurnSeconds = 1, GunMissSeconds = 0.8f;

    private static readonly Slot<float> nextSpeed = new(static () => UsualSpeed);
    private static readonly Slot<List<Arrow>> arrows = new(static () => []);

    private readonly bool isGun = GlobalData.IsGun;
    private ArcFlight arc;
    private ThrownFlight thrown;
    private float flyTimer;
    private float flyTime;
    private float slowSeconds; // of its flight; 0: time runs as ever
    private bool isFalling;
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
    public bool canPerfectHit { get; private set; }

    public bool canUserLockCamera { get; private set; }

    /// <summary>Far away targets are worth another look, now and then.</summary>
    public bool canUseSideCamera { get; private set; }

    /// <summary>The flight's share of game time: what is seen must be slower than a real arrow.</summary>
    public float currentSlowFactor { get; private set; } = 1;

    /// <summary>The turn has gone to the next shot.</summary>
    public bool hasDoneNextShoot { get; private set; }

    /// <summary>How it sticks in an animal, for <see cref="ArrowHold"/>; null: in none</summary>
    public string[]? hitTargetAnimalInfo { get; private set; }

    /// <summary>What another player's machine is told of it.</summary>
    public ArrowSync.SyncData outputSyncData { get; } = new();

    public Transform Head => GameObject.NeedChild("Head").Transform;

    private bool FindsItsAim => armBow.Place.ArrowsFindTheirAim && !isGun;

    private bool IsSteady => MathF.Abs(offsetAngle) < PerfectDegrees;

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

        if (FindsItsAim) PrepareArc();
        else
        {
            PrepareThrow();
            SlowTime();
        }

        if (!isGun) arrowCameraComp = RideAlong();
        Effects?.Leave(0, armBow.Place.SizeInHand);
        // To the archer's eye its trail would be a line across the sky.
        if (arrowCameraComp is { HasView: false } camera) camera.ViewTaken += ShowFromBehind;
        else Effects?.SetTrail(true);
        if (!isGun) AudioMgr.ins.PlayFlight(AudioMgr.GetAudioSource(GameObject), isSlow: slowSeconds > 0);
    }

    protected override void OnFrame()
    {
        if (isHit || isOver) return;
        if (FindsItsAim) FlyArc();
        else FlyThrown();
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

    private void PrepareArc()
    {
        var aim = absoluteRay?.Point ?? absoluteRayDef?.Point ?? Transform.Position + Transform.Forward * 100;
        arc = ArcFlight.Between(shootOutPosition, aim, mySpeed);
        isFalling = arc.FallsShort;
        canPerfectHit = IsSteady && !isFalling;
        currentSlowFactor = isFalling ? armBow.notSlowFactor : MathF.Min(armBow.slowFactor, arc.Seconds / ShortestSeconds);
        if (isFalling) armBow.Archer.ReachTip?.ShowOutTip();
        Transform.Position = shootOutPosition;
    }

    private void PrepareThrow()
    {
        var look = Transform.Euler;
        var gravity = Stage.Space.Gravity.Y;
        if (absoluteRay is not { } ray)
        {
            thrown = ThrownFlight.Along(shootOutPosition, look, mySpeed, gravity);
            return;
        }

        var turned = finalAngleAfterOffset - look;
        var shake = new Vector2(Rotation.Signed(turned.X), Rotation.Signed(turned.Y)) * armBow.shootOffsetAngleScale;
        thrown = ThrownFlight.Towards(shootOutPosition, ray.Point, look, shake, mySpeed, gravity, out var reaches);
        if (reaches)
        {
            canPerfectHit = IsSteady;
            Transform.LookAt(thrown.Target);
        }
        else if (ray.GameObject.Layer == GameLayers.Target)
        {
            armBow.Archer.ReachTip?.ShowOutTip();
        }
    }

    /// <summary>
    /// For the arrow and the animals alike: the eye can follow, and what is hit stays the same. Where two play, only for the
    /// arrow.
    /// </summary>
    private void SlowTime()
    {
        if (isGun || (absoluteRay ?? absoluteRayDef) is not { } aimed) return;
        var seconds = Vector3.Distance(shootOutPosition, aimed.Point) / mySpeed;
        if (seconds >= ShortestSecondsInHunt) return;
        slowSeconds = seconds;
        if (armBow.Place.IsShared) currentSlowFactor = seconds / ShortestSecondsInHunt;
        else Clock.Hold(this, seconds / ShortestSecondsInHunt);
    }

    private void FlyArc()
    {
        var seconds = Clock.FrameSeconds * currentSlowFactor;
        flyTimer += seconds;
        var share = Math.Clamp(armBow.customCurveArrow.At(Math.Clamp(flyTimer / arc.Seconds, 0, 1)), 0, 1);
        var from = Transform.Position;
        var to = share >= 1 && isFalling ? from + Transform.Forward * (2 * mySpeed * seconds) : arc.At(share);
        Transform.Position = to;
        if ((to - from).Unit() is var way && way != Vector3.Zero) Transform.Rotation = Rotation.Look(way);

        var half = Transform.Forward * (arrowLength / 2);
        if ((Meets(from + half, to + half) ?? Reached(to + half)) is not { } hit) return;
        Transform.Position = hit.Point - half;
        isFalling = false;
        Meet(hit);
    }

    /// <summary>What was aimed at. An arc comes from above, and passes over an edge that the aim just met.</summary>
    private RayHit? Reached(Vector3 head)
        => !isFalling && (absoluteRay ?? absoluteRayDef) is { } aimed && Vector3.Dot(aimed.Point - head, Transform.Forward) < 0
            ? aimed
            : null;

    private void FlyThrown()
    {
        flyTimer += Clock.FrameSeconds * currentSlowFactor;
        // It has missed, and there is nothing to see on the way to the horizon.
        if (slowSeconds > 0 && flyTimer > slowSeconds) LetTimeRun();
        var from = Transform.Position;
        var to = thrown.At(flyTimer);
        Transform.Position = to;
        Transform.Euler = Transform.Euler with { X = thrown.PitchDegreesAt(flyTimer) };
        if (Meets(from, to) is not { } hit) return;
        Transform.Position = hit.Point;
        Meet(hit);
    }

    private RayHit? Meets(Vector3 from, Vector3 to) => Stage.Space.Cast(new Ray(from, to - from), Vector3.Distance(from, to));

    private void LetTimeRun()
    {
        if (slowSeconds == 0) return;
        (slowSeconds, currentSlowFactor) = (0, 1);
        Clock.Release(this);
    }

    private void Meet(in RayHit hit)
    {
        LetTimeRun();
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
