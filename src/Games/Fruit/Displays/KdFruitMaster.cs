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
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Fruit.Displays;

/// <summary>The crosshair of the game. In the menu the aim moves a pointer instead.</summary>
public sealed class KdFruitMaster : Component, ICrosshairSwitch
{
    private const float Diameter = 84, RingWidth = 7, PointDiameter = 14;
    private const int Order = 3, OrderOfTip = 4;

    private static readonly Color dark = "#4A2340C0";

    private readonly Overlay overlay = new("CrossHair", Order);
    private GameObject? cross; // null: not yet
    private bool isPlaying;
    private bool onlyShow = true; // the player's own wish, by the key of the controller

    /// <summary>In pixels from the lower left corner.</summary>
    public Vector2 Position
    {
        get => Cross.Transform.Position.XY();
        set => Cross.Transform.Position = new Vector3(value, 0);
    }

    /// <summary>The player wants to see it, or not.</summary>
    public event Action<bool>? Switched;

    /// <summary>The game is over, though the menu isn't up yet: nothing is left to aim at.</summary>
    public bool IsOver { get; set; }

    /// <summary>A game runs; else the menu is up.</summary>
    public bool IsPlaying
    {
        get => isPlaying;
        set
        {
            isPlaying = value;
            if (value) SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
            else SimulateMouseController.ins?.AddOpenLocker(SimulateMouseController.NotGame);
        }
    }

    private GameObject Cross => cross ??= Draw();

    public void ToggleCrosshair() => SetOnlyShow(!onlyShow);

    public void SetOnlyShow(bool show)
    {
        onlyShow = show;
        InfraredDemo.ins?.setCrosshairValue(show);
        Switched?.Invoke(show);
        Log.Info($"AimingCross_img.onlyShow :{show}");
    }

    protected override void OnCreated()
    {
        if (AimHandler.ins is { } aim) aim.Crosshair = this;
        if (!AimHandler.bRuning9Axis() && InfraredDemo.ins is { } hub) onlyShow = hub.getCrosshairValue() == 1;
        Position = new Vector2(Stage.Screen.Width, Stage.Screen.Height) / 2;
        var toast = new Toast { Name = "OutBoundTip", Place = Place.At(Alignment.LowerCenter, new(0, 96, 0, 0)) };
        Sheets.Make("CrossHairOutBoundChecker1", new Area { Children = [toast] }, Theme.Night, OrderOfTip)
            .Add(new CrossHairOutBoundChecker1 { outTip = toast.GameObject, crossHair = (RectTransform)Cross.Transform });
    }

    protected override void OnFrame()
    {
        var isWanted = UserSettings.ins.openCrossHair && onlyShow && SB_EventSystem.ins is not { simulateMouseIsAwaked: true };
        Cross.IsSwitchedOn = isPlaying && !IsOver && (isWanted || AutoResetView.ins.Exists());
    }

    /// <summary>Light on dark: it shows before sky, sea and sail.</summary>
    private GameObject Draw()
    {
        var place = RectTransform.Standing(Alignment.LowerLeft, Diameter, Diameter);
        place.Pivot = new Vector2(0.5f);
        var drawn = overlay.Add("AimingCross_img", place);
        Add(Diameter + 6, new Arc { Width = RingWidth + 6, Color = dark, IsHitTarget = false });
        Add(Diameter, new Arc { Width = RingWidth, Color = Color.White, IsHitTarget = false });
        Add(PointDiameter + 8, new Box { Radius = PointDiameter / 2 + 4, Color = Color.White, IsHitTarget = false });
        Add(PointDiameter, new Box { Radius = PointDiameter / 2, Color = "#F0453C", IsHitTarget = false });
        return drawn;

        void Add(float size, Graphic graphic)
        {
            var middle = RectTransform.Standing(Alignment.MiddleCenter, size, size);
            new GameObject("Part", middle) { Layer = Layers.Ui, With = [graphic] }
                .Transform.SetParent(drawn.Transform, keepWorldPose: false);
        }
    }
}
