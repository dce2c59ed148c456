using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>The crosshair of the game, which follows the aim. In the menu the aim moves a pointer instead.</summary>
public sealed class KdFruitMaster : Component, ICrosshairSwitch
{
    private const float Diameter = 84, RingWidth = 7, PointDiameter = 7;
    private const int Order = 3;

    private static readonly Color dark = "#4A2340C0";

    private static readonly Slot<KdFruitMaster?> sole = new(static () => null);

    private readonly Overlay overlay = new("CrossHair", Order);
    private GameObject? cross; // null: not yet
    private Action stopFollowing = static () => { };
    private bool open;
    private bool onlyShow = true; // the player's own wish, by the key of the controller

    /// <summary>null: no fruit is shot here</summary>
    public static KdFruitMaster? ins { get => sole.Value; private set => sole.Value = value; }

    public required Camera Cam { get; init; }

    /// <summary>In pixels from the lower left corner.</summary>
    public Vector2 Position
    {
        get => Cross.Transform.Position.XY();
        set => Cross.Transform.Position = new Vector3(value, 0);
    }

    /// <summary>The player wants to see it, or not.</summary>
    public event Action<bool>? Switched;

    /// <summary>There is something to aim at.</summary>
    public bool IsAiming
    {
        get;
        set
        {
            field = value;
            stopFollowing();
            stopFollowing = value ? PlayerAim.First.Follow(UpdateRotation, point => Position = point) : static () => { };
        }
    }

    public bool IsMenuUp
    {
        set
        {
            if (value) SimulateMouseController.ins?.AddOpenLocker(SimulateMouseController.NotGame);
            else SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        }
    }

    private GameObject Cross => cross ??= Draw();

    /// <summary>Of the way from the middle of the screen to what a bow aims at.</summary>
    public float AimingCrossPosMultiplier { get; set; } = 1;

    /// <summary>The latest aim of a bow that is followed by its motion.</summary>
    public Quaternion CurrentRotation { get; private set; } = Quaternion.Identity;

    private Vector2 ScreenMidPoint => new(Stage.Screen.Width / 2, Stage.Screen.Height / 2);

    public void ToggleCrosshair() => SetOnlyShow(!onlyShow);

    public bool GetOnlyShow() => onlyShow;

    public void SetOnlyShow(bool show)
    {
        onlyShow = show;
        InfraredDemo.ins?.setCrosshairValue(show);
        Switched?.Invoke(show);
        Log.Info($"AimingCross_img.onlyShow :{show}");
    }

    /// <summary>Whether crosshairs are wanted at all, in any game.</summary>
    public void SetOpen(bool value)
    {
        open = value;
        ShowAsWanted();
    }

    public bool GetOpen() => open;

    /// <summary>In a game after a countdown, in the menu at once.</summary>
    public void ResetAim()
    {
        if (IsAiming) AutoResetView.DoIdentity();
        else AimHandler.ins?.DoIdentity();
    }

    protected override void OnCreated()
    {
        ins = this;
        open = UserSettings.ins.openCrossHair;
        if (AimHandler.ins is { } aim) aim.Crosshair = this;
        ReadWish();
        PlayerAim.First.WayChanged += ReadWish;
        Position = ScreenMidPoint;
        OutBoundHint.Build((RectTransform)Cross.Transform);
    }

    protected override void OnDestroyed()
    {
        IsAiming = false;
        PlayerAim.First.WayChanged -= ReadWish;
    }

    protected override void OnFrame() => ShowAsWanted();

    private void ReadWish()
    {
        onlyShow = CrosshairWish.WasWished;
        Switched?.Invoke(onlyShow);
    }

    private void ShowAsWanted()
    {
        var isWanted = open && onlyShow && !PlayerAim.First.IsPointing;
        Cross.IsSwitchedOn = IsAiming && (isWanted || AutoResetView.ins.Exists());
    }

    private void UpdateRotation(Quaternion rotation)
    {
        CurrentRotation = rotation;
        var place = Cam.ToScreen(Cam.Transform.Position + rotation.Times(Vector3.UnitZ));
        if (place.Z <= 0) return;
        var aimed = ScreenMidPoint + (place.XY() - ScreenMidPoint) * AimingCrossPosMultiplier;
        Position = Vector2.Clamp(aimed, default, 2 * ScreenMidPoint);
    }

    /// <summary>Light on dark: it shows before sky, sea and sail.</summary>
    private GameObject Draw()
    {
        var place = RectTransform.Standing(Alignment.LowerLeft, Diameter, Diameter);
        place.Pivot = new Vector2(0.5f);
        var drawn = new GameObject("AimingCross_img", place)
        {
            Children =
            [
                Part(Diameter + 6, new Arc { Width = RingWidth + 6, Color = dark, IsHitTarget = false }),
                Part(Diameter, new Arc { Width = RingWidth, Color = Color.White, IsHitTarget = false }),
                Part(PointDiameter + 5, new Box { Radius = PointDiameter / 2 + 2.5f, Color = Color.White, IsHitTarget = false }),
                Part(PointDiameter, new Box { Radius = PointDiameter / 2, Color = "#F0453C", IsHitTarget = false }),
            ],
        };
        overlay.Add(drawn);
        return drawn;

        static GameObject Part(float size, Graphic graphic)
            => new("Part", RectTransform.Standing(Alignment.MiddleCenter, size, size)) { With = [graphic] };
    }
}
