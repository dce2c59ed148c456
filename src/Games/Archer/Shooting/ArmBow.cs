using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>The player's arm and bow, or gun: draws, and lets go where the archer aimed.</summary>
public sealed class ArmBow(Marksman archer) : Component, IGameBow, IShotReceiver
{
    /// <summary>Then the oldest goes: whoever practises for hours would else fill the target, and the memory.</summary>
    public const int MostArrows = 36;

    private const int NockClip = 0, DrawClip = 2, ReleaseClip = 3;

    private const float GunSpeed = 400;
    private const float GunClipSpeed = 10;

    public readonly Curve customCurveArrow = FlightCurve(), customCurveCamera = FlightCurve();

    /// <summary>The share of game time in which arrows fly that reach their target, and those that don't.</summary>
    public readonly float slowFactor = 0.3f, notSlowFactor = 0.8f;

    /// <summary>Where the arrow camera rides, in the arrow's own axes: close behind it first, farther at the end.</summary>
    public readonly Vector3 offsetFromArrow = new(0, 0.75f, -1.3f), offsetFromArrowEnd = new(0, 0.75f, -2.4f);

    /// <summary>Those that score for this bow.</summary>
    public readonly HashSet<IArrowTarget> validTargets = [];

    /// <summary>It is another player's turn.</summary>
    public bool banLogic;

    private readonly AimHistory aimHistory = new();
    private int clip = -1;
    private float toldSpeed; // by his controller, with the last shot; 0: it has not shot yet
    private bool isOnlyBow; // the player holds no real one

    /// <summary>The first player's; null: this scene has none</summary>
    public static ArmBow? ins => Marksman.ins?.Bow;

    public Marksman Archer => archer;

    public ArcherPlace Place => archer.Place;

    public AnimationPlayer AP_arm { get; } = new();

    public AnimationPlayer AP_bow { get; } = new();

    public required Template arrow { get; init; }

    /// <summary>What a gun shoots.</summary>
    public required Template bullet { get; init; }

    /// <summary>While another player shoots elsewhere, it is his.</summary>
    public Phase phase { get; set; } = Phase.Idle;

    public bool banReady { get; set; }

    public bool banShoot { get; set; }

    /// <summary>How many times faster than they were shot arrows fly: the toolbar's help for weak bows.</summary>
    public int shootScaleValue { get; set; } = 1;

    /// <summary>For all its arrows, in metres per second; null: each flies as it was shot</summary>
    public float? TriedSpeed { get; set; }

    /// <summary>Said of the hand at each release, in degrees; null: how far it has really turned</summary>
    public float? TriedOffsetDegrees { get; set; }

    /// <summary>How many steps the release takes away from the aim; 0: the arrow goes exactly where it was aimed.</summary>
    public int shootBackTime { get; set; }

    /// <summary>How much more the arrow turns than the hand did at the release.</summary>
    public float shootOffsetAngleScale { get; set; }

    private GameMode? Mode => GameMgr.ins?.gameMode;

    private bool IsOnlyBow => archer.Player.HasKeys || archer.Player == PlayerAim.First && WhoAims.Now.Hand == Hand.Mouse;

    public bool IsCanShoot() => phase == Phase.Ready;

    public void Hide() => Transform.LocalScale = Vector3.Zero;

    public void Show() => Transform.LocalScale = Vector3.One;

    public void readyShoot()
    {
        if (banLogic) return;
        archer.Eye.SetCameraFieldOfViewRecord(archer.Eye.defaultCameraFieldOfView);
        if (banReady) return;
        Mode?.PauseTimeCounting(this);
        Mode?.onBowReady();
        phase = Phase.Nocking;
        // At once: the view comes back from the arrow in this very picture, and the bow would still leap after it.
        Move();
    }

    /// <param name="bAddCount">whether the shot counts in the player's record</param>
    public void ADS_fire(bool bAddCount)
    {
        if (!IsCanShoot() || banShoot || banLogic || GameMgr.ins is { gamePause: true } or { gameOver: true }) return;
        if (archer.Board?.bulletManager is { } magazine)
        {
            if (magazine.bulletZero()) return;
            magazine.FireBullet();
        }

        Mode?.onBowShoot();
        if (bAddCount) GameMgr.ins?.userGameAnalyse?.onShootEvent();
        phase = Phase.Released;
        shoot();
    }

    void IShotReceiver.OnShot(float metersPerSecond)
    {
        toldSpeed = metersPerSecond;
        ADS_fire(bAddCount: true);
    }

    protected override void OnCreated()
    {
        archer.Player.Shooters.Add(this, ShotRank.ArcheryBow);
        var level = UserSettings.ins.shootLevel;
        (shootBackTime, shootOffsetAngleScale) = level switch { 1 => (2, 10), 2 => (5, 10), _ => (0, 0) };
        if (GlobalData.IsGun) AP_arm.speed = AP_bow.speed = GunClipSpeed;
        AP_arm.completeCallback += GoOn;
        if (GameMgr.ins is { } game) game.onStopGame += Arrow.DestroyAll;
        BowOnScreen.HideIfAsked();
        ShowModels();
    }

    protected override void OnStarted() => readyShoot();

    protected override void OnStep() => aimHistory.Record(archer.Eye.Transform.Rotation);

    protected override void OnFrame()
    {
        if (IsOnlyBow != isOnlyBow) ShowModels();
        Move();
    }

    /// <summary>As it is to move in this phase.</summary>
    private void Move()
    {
        var wanted = phase switch
        {
            Phase.Nocking => NockClip,
            Phase.Drawing or Phase.Ready => DrawClip,
            Phase.Released => ReleaseClip,
            _ => clip,
        };
        if (wanted == clip) return;
        clip = wanted;
        if (!GlobalData.IsGun) AP_arm.speed = AP_bow.speed = clip == ReleaseClip ? 1 : Place.RaiseSpeed;
        // A string that is let go is no soft change.
        var fadeSeconds = clip == ReleaseClip ? 0 : MotionPlayer.UsualFadeSeconds;
        AP_arm.play(clip, WrapMode.Once, fadeSeconds);
        AP_bow.play(clip, WrapMode.Once, fadeSeconds);
        // Whoever shoots at once would cut it off: where the bow is up sooner, it begins with the arrow on the string.
        if (clip == (Place.RaiseSpeed > 1 ? NockClip : DrawClip) && !GlobalData.IsGun)
            AudioMgr.ins.PlayDraw(AudioMgr.GetAudioSource(GameObject));
    }

    private static Curve FlightCurve() => new(new CurveKey(0, 0), new CurveKey(0.7f, 0.6f), new CurveKey(1, 1));

    private void ShowModels()
    {
        isOnlyBow = IsOnlyBow;
        var isShown = BowOnScreen.IsSeen(isOnlyBow) && !GlobalData.IsGun;
        // Only out of sight: the clips of the draw go on.
        foreach (var renderer in GameObject.GetAllBelow<MeshRenderer>()) renderer.Enabled = isShown;
    }

    private void GoOn(AnimationPlayerCompleteResult result)
    {
        if (banLogic) return;
        if (phase == Phase.Nocking && result.index == NockClip)
        {
            phase = Phase.Drawing;
        }
        else if (phase == Phase.Drawing && result.index == DrawClip)
        {
            phase = Phase.Ready;
            Mode?.ResumeTimeCounting(this);
        }
    }

    private void shoot()
    {
        if (archer.CrossHair is not { } crossHair) return;
        var eye = archer.Eye;
        var now = eye.Transform.Rotation;
        var (aim, release) = aimHistory.At(now, shootBackTime);
        eye.Transform.Rotation = aim;
        var (hit, other) = (crossHair.GetRaycastHit(), crossHair.GetRaycastDefault());
        eye.Transform.Rotation = now;

        if (Arrow.arrowSet.Count >= MostArrows) Arrow.arrowSet[0].GameObject.Destroy();
        var launch = eye.Transform.Position;
        var shot = (GlobalData.IsGun ? bullet : arrow).Make(launch, Rotation.Euler(aim.ToEuler() with { Z = 0 }));
        shot.Transform.LocalScale *= eye.Transform.Scale;
        Arrow.speed = SpeedOfShot();
        var flying = shot.Add(new Arrow
        {
            armBow = this,
            shootOutPosition = launch,
            absoluteRay = hit,
            absoluteRayDef = other,
            offsetAngle = TriedOffsetDegrees ?? aim.AngleTo(release),
            finalAngleAfterOffset = release.ToEuler(),
        });

        ShowShot();
        GameEventCenter.ins.onFletchwiseShootOut?.Invoke(this, flying);
    }

    /// <summary>To ear and eye, apart from what flies.</summary>
    private void ShowShot()
    {
        var source = AudioMgr.GetAudioSource(GameObject);
        if (!GlobalData.IsGun)
        {
            AudioMgr.ins.PlayShoot(source);
            return;
        }

        archer.Eye.GameObject.GetBelow<MuzzleFlash>()?.Fire();
        AudioMgr.ins.PlayGunShoot(source);
    }

    private float SpeedOfShot()
    {
        if (GlobalData.IsGun) return GunSpeed;
        if (TriedSpeed is { } tried) return tried;
        if (archer.Player.IsByHand) return Arrow.UsualSpeed;
        return toldSpeed > 0 ? toldSpeed : Arrow.speed;
    }

    /// <summary>The numbers travel between players.</summary>
    public enum Phase { Idle = -1, Nocking, Drawing, Ready, Released }
}
