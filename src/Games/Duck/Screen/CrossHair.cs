/*
 * Draws the crosshair on a canvas of its own and moves it to where the player aims. Build makes
 * the canvas, and OnCreated registers the part as Instance and reads the first settings. Aim comes
 * in through Point, either directly or by way of a rotation. OnFrame then decides from open,
 * onlyShow and AutoResetView whether the image is seen.
 */
using System.Numerics;
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Duck.Lake;

namespace Fletchwise.Games.Duck.Screen;

/// <summary>Shows on the picture where the next shot goes.</summary>
public sealed class CrossHair : CanvasPart
{
    private static readonly Slot<CrossHair?> sole = new(static () => null);

    private const int Order = 20;
    private const float BowUnits = 126, GunUnits = 92, ShotSize = 0.8f, ShotSeconds = 0.15f;

    private readonly Image image = new() { IsHitTarget = false };
    private Storyboard? _shootSequence; // null: nobody has shot yet
    private bool open, onlyShow = true;

    private CrossHair() { }

    /// <summary>null: no ducks are hunted</summary>
    public static CrossHair? Instance { get => sole.Value; private set => sole.Value = value; }

    public bool visiable => image.Enabled;

    /// <summary>In pixels from the lower left corner.</summary>
    public Vector2 Point
    {
        get => Transform.Position.XY();
        set => Transform.Position = new Vector3(value, 0);
    }

    /// <summary>
    /// Made anew at each use, so it follows a change of the window's size.
    /// </summary>
    private AimField Field => new(new Vector2(Stage.Screen.Width, Stage.Screen.Height));

    public static void Build() => Stage.Current.Build(static () =>
    {
        var isGun = GlobalData.MyDeviceMode == DeviceMode.Gun;
        var crossHair = new CrossHair();
        crossHair.image.Sprite = Paper.Drawing(isGun ? "cross-gun" : "cross-bow");
        return new GameObject("CrossHairCanvas", new RectTransform())
        {
            Layer = Layers.Ui, With = [new Canvas { SortOrder = Order, TakesHits = false }, new CanvasScaler()],
            Children =
            [
                new GameObject("CrossHair", new RectTransform { SizeDelta = new(isGun ? GunUnits : BowUnits) })
                {
                    Layer = Layers.Ui, With = [crossHair],
                    Children =
                    [
                        new GameObject("Image", RectTransform.Filling()) { Layer = Layers.Ui, With = [crossHair.image] },
                    ],
                },
            ],
        };
    });

    public void UpdatePositionByModuleRotation(Quaternion rotation) => Point = Field.PointOf(rotation);

    public void Shoot()
    {
        AudioManager.PlayShoot();
        // An older sequence would go on writing the same scale against the new one.
        _shootSequence?.Kill();
        // Shrinks to 0.8 and returns to 1, 0.15 seconds each way.
        _shootSequence = Stage.Tweens.Storyboard().Next(Grow(ShotSize)).Next(Grow(1));
        _shootSequence.On(this);
    }

    /// <summary>What the player has set for all games.</summary>
    public void SetOpen(bool value)
    {
        open = value;
        // Hides at once; showing is left to OnFrame, since onlyShow has a say in it too.
        if (!value) image.Enabled = false;
    }

    public bool GetOpen() => open;

    /// <summary>Whether it is wanted now.</summary>
    public void SetOnlyShow(bool value) => onlyShow = value;

    public bool GetOnlyShow() => onlyShow;

    protected override void OnCreated()
    {
        Instance = this;
        SetOpen(UserSettings.ins.openCrossHair);
        // True unless an event system exists and its simulated mouse is awake.
        onlyShow = SB_EventSystem.ins is not { simulateMouseIsAwaked: true };
        GlobalEventCenter.ins.onSimulateMouseAwakeChanged += OnPointerWoken;
        // Comes last on purpose: without the 9-axis sensor, the camera's value replaces what the
        // mouse state has just set.
        if (!AimHandler.bRuning9Axis() && InfraredDemo.ins is { } camera) onlyShow = camera.getCrosshairValue() == 1;
    }

    protected override void OnStarted() => OutBoundHint.Build(Rect);

    protected override void OnFrame()
    {
        // While an AutoResetView exists the crosshair shows, even if both flags are off.
        var isWanted = AutoResetView.ins is not null || (open && onlyShow);
        if (isWanted != image.Enabled) image.Enabled = isWanted;
    }

    protected override void OnDestroyed() => GlobalEventCenter.ins.onSimulateMouseAwakeChanged -= OnPointerWoken;

    /// <summary>
    /// Overwrites whatever SetOnlyShow or the camera's value put there before.
    /// </summary>
    private void OnPointerWoken(bool isAwake) => onlyShow = !isAwake;

    /// <summary>
    /// The start is given as a getter, not a number: both steps of a shot are made together, before
    /// the first has changed the scale.
    /// </summary>
    private ValueTween<float> Grow(float size) => Stage.Tweens.Value(
        () => Transform.LocalScale.X, size, ShotSeconds, Vectors.Lerp,
        value => Transform.LocalScale = new Vector3(value, value, 1));
}
