using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Games.Archer.Eyes;

/// <summary>The player's eye, which carries the bow. It looks where the aim points, or where a hand drags it.</summary>
public sealed class BowCamera(Marksman archer) : Component
{
    // The same at any frame rate: a hand must find its target again.
    private const float DegreesPerPixel = 5f / 60;

    private const float TakeOverSeconds = 0.4f;
    private const float LongestStep = 0.05f;

    /// <summary>In degrees; the first is the least.</summary>
    public readonly Vector2 limitRangeRotateX = new(-80, 80), limitRangeRotateY = new(-80, 80);

    /// <summary>Somebody else sets the lens.</summary>
    public bool banCameraFieldOfView;

    private readonly TouchChecker touchChecker = new();
    private Vector3 localEulerAngles;
    private float rotateRate = 1;
    private bool needLookAtPoint;
    private Quaternion lookOfOther;
    private float takenOver = 1;

    /// <summary>The eye has turned to where it looks in this frame.</summary>
    public event Action? onAfterLateUpdate;

    /// <summary>It is another player's turn.</summary>
    public bool banLogic
    {
        get;
        set
        {
            // He has turned the eye: a hand goes on from there, and a bow takes it back softly.
            if (field && !value)
                (localEulerAngles, lookOfOther, takenOver) = (Signed(Transform.LocalEuler), Transform.Rotation, 0);
            field = value;
        }
    }

    /// <summary>The first player's; null: this scene has none</summary>
    public static BowCamera? ins => Marksman.ins?.Eye;

    /// <summary>Whether a hand on the screen aims and shoots, since no controller does.</summary>
    public static bool isTouchMode => PlayerAim.First.IsByHand;

    public Camera Lens => Need<Camera>();

    /// <summary>Where the bow points.</summary>
    public Ray Ahead => new(Transform.Position, Transform.Forward);

    public float cameraFieldOfView { get; private set; } = 60;

    public float defaultCameraFieldOfView { get; private set; } = 60;

    public bool isArrowFollowing { get; private set; }

    public bool isScaleAimDisplaying { get; private set; }

    /// <summary>null: the eye turns with the bow</summary>
    public BowCameraFixed? bowCameraFixed { get; private set; }

    public void SetArrowFollowing(bool value)
    {
        isArrowFollowing = value;
        AutoSwitchCamera();
    }

    public void SetScaleAimDisplaying(bool value)
    {
        isScaleAimDisplaying = value;
        AutoSwitchCamera();
    }

    /// <summary>At once, until the next frame takes the stored value again.</summary>
    public void SetCameraFieldOfView(float degrees) => Lens.FieldOfViewDegrees = degrees;

    public void SetCameraFieldOfViewRecord(float degrees) => cameraFieldOfView = degrees;

    /// <summary>The turn of the bow that aims through a point of the window.</summary>
    public Quaternion TurnThrough(Vector2 point)
    {
        var lens = GetRenderCamera();
        var fromMiddle = Rotation.Look(Quaternion.Conjugate(lens.Transform.Rotation).Times(lens.RayThrough(point).Direction));
        if (!isScaleAimDisplaying) return fromMiddle;
        // The scope turns with the bow: at once, the picture would run away from the light.
        var seconds = MathF.Min(Clock.FrameSeconds, LongestStep);
        var share = (GameMgr.gameType == GameTypes.TimeLimit ? 12 : 7) * seconds * (archer.Helps?.Sensitivity ?? 1);
        return Quaternion.Slerp(archer.Aim.localRotation, lens.Transform.LocalRotation * fromMiddle, MathF.Min(share, 1));
    }

    /// <summary>The camera that shows the range while no arrow flies.</summary>
    public Camera GetRenderCamera() => bowCameraFixed is { GameObject.IsActive: true } still ? still.Lens : Lens;

    protected override void OnCreated()
    {
        localEulerAngles = Signed(Transform.LocalEuler);
        var settings = UserSettings.ins;
        rotateRate = settings.bowRotateConvert.GetRate();
        if (CommonConfig.SpecialVersion1 && archer.Place.TakesLensOfSettings)
            Lens.FieldOfViewDegrees = settings.bowRotateConvert.fieldOfView;
        cameraFieldOfView = defaultCameraFieldOfView = Lens.FieldOfViewDegrees;

        if (GameMgr.ins is { } game) game.onStopGame += () => Enabled = false;
        touchChecker.onMoved += Drag;
        touchChecker.onEnded += LetGo;
        if (settings.bowCameraFixed && !CommonConfig.isReleaseVersion) bowCameraFixed = BowCameraFixed.Beside(archer);
        AutoSwitchCamera();
    }

    protected override void OnFrame()
    {
        if (!banCameraFieldOfView) Lens.FieldOfViewDegrees = cameraFieldOfView;
        if (banLogic || GameMgr.ins is { gameOver: true }) return;
        if (archer.Player.IsByHand) touchChecker.Update();
        else needLookAtPoint = !archer.Player.IsPointing;
    }

    protected override void OnAfterFrame()
    {
        if (needLookAtPoint)
        {
            Transform.LookAt(archer.Aim.point.Position);
            var looking = Signed(Transform.LocalEuler);
            localEulerAngles = looking with { X = looking.X * rotateRate, Y = looking.Y * rotateRate };
            Turn();
            if (takenOver < 1) TakeOver();
        }
        else if (bowCameraFixed is { } still)
        {
            // An aim that the eye doesn't follow is at no edge: it is another player's turn, or the game is over.
            still.outBoundIndex = AimEdge.None;
        }

        needLookAtPoint = false;
        bowCameraFixed?.Follow();
        onAfterLateUpdate?.Invoke();
    }

    private static Vector3 Signed(Vector3 euler)
        => new(Rotation.Signed(euler.X), Rotation.Signed(euler.Y), Rotation.Signed(euler.Z));

    private void TakeOver()
    {
        takenOver = MathF.Min(takenOver + Clock.UnscaledFrameSeconds / TakeOverSeconds, 1);
        Transform.Rotation = Quaternion.Slerp(lookOfOther, Transform.Rotation, takenOver);
    }

    private void AutoSwitchCamera()
    {
        if (bowCameraFixed is { } still)
        {
            still.GameObject.IsSwitchedOn = !isScaleAimDisplaying && !isArrowFollowing;
            Lens.Enabled = isScaleAimDisplaying && !isArrowFollowing;
        }
        else
        {
            Lens.Enabled = !isArrowFollowing;
        }
    }

    private void Drag(Touch touch, bool isOnControl)
    {
        if (isOnControl || banLogic) return;
        var degrees = touch.Movement * DegreesPerPixel;
        localEulerAngles += new Vector3(-degrees.Y, degrees.X, 0);
        Turn();
    }

    private void LetGo(Touch touch, bool isOnControl)
    {
        if (!isOnControl) archer.Bow.ADS_fire(bAddCount: false);
    }

    private void Turn()
    {
        localEulerAngles.X = Math.Clamp(localEulerAngles.X, limitRangeRotateX.X, limitRangeRotateX.Y);
        localEulerAngles.Y = Math.Clamp(localEulerAngles.Y, limitRangeRotateY.X, limitRangeRotateY.Y);
        if (bowCameraFixed is { } still) localEulerAngles = still.Limit(localEulerAngles);
        Transform.LocalEuler = localEulerAngles;
    }
}
