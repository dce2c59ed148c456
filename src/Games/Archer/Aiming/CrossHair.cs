using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Centring;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Cameras;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>Shows on the screen where the bow aims, and finds what stands there.</summary>
public sealed class CrossHair : Component
{
    private const float ReachMeters = 100;

    private static readonly Slot<CrossHair?> sole = new(static () => null);

    private bool open;
    private bool onlyShow = true;

    /// <summary>null: this scene has none</summary>
    public static CrossHair? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>It was placed for the fixed camera.</summary>
    public event Action? action_UpdatePostionWhenFixedCamera;

    /// <summary>The very point of the aim.</summary>
    public required GameObject Dot { get; init; }

    public Image image => Need<Image>();

    public bool visiable => image.Enabled;

    /// <summary>Where the aim meets the world, as the fixed camera shows it.</summary>
    public Vector3 targetPosition { get; private set; }

    public bool GetOpen() => open;

    public void SetOpen(bool value)
    {
        open = value;
        if (!value) SetVisiable(false);
    }

    public bool GetOnlyShow() => onlyShow;

    public void SetOnlyShow(bool value)
    {
        onlyShow = value;
        if (!value) SetVisiable(false);
    }

    public void SetVisiable(bool value) => Dot.IsSwitchedOn = image.Enabled = value;

    /// <summary>The target in the aim; null: there is none.</summary>
    public RayHit? GetRaycastHit() => Cast(Layers.Mask(GameLayers.Target));

    /// <summary>What else stands in the aim; null: nothing does.</summary>
    public RayHit? GetRaycastDefault() => Cast(Layers.Mask(Layers.Default));

    public void UpdatePostionWhenFixedCamera()
    {
        if (!visiable || BowCamera.ins is not { } bow || Camera.Main is not { } eye) return;
        var aim = new Ray(bow.Transform.Position, bow.Transform.Forward);
        targetPosition = Stage.Space.Cast(aim, ReachMeters, Layers.All)?.Point ?? aim.At(ReachMeters);
        var place = eye.ToViewport(targetPosition).XY() - new Vector2(0.5f);
        if (Transform.Parent is RectTransform parent) image.Rect.AnchoredPosition = place * parent.Size;
        action_UpdatePostionWhenFixedCamera?.Invoke();
    }

    protected override void OnCreated() => ins = this;

    protected override void OnStarted()
    {
        SetOpen(UserSettings.ins.openCrossHair);
        if (ArmBow.ins is { } bow && GlobalData.MyDeviceMode == DeviceMode.Archery) image.Color = bow.Place.CrossHair;
    }

    protected override void OnFrame()
    {
        var canShoot = ArmBow.ins is { banShoot: false } bow && bow.IsCanShoot();
        SetVisiable(AutoResetView.ins is not null || (open && onlyShow && canShoot));
    }

    private RayHit? Cast(int layers)
    {
        if (Camera.Main is not { } eye) return null;
        var ray = eye.Name.EndsWith("Fixed", StringComparison.Ordinal) && BowCamera.ins is { } bow
            ? new Ray(bow.Transform.Position, bow.Transform.Forward)
            : eye.RayThrough(image.Rect.Position.XY());
        return Stage.Space.Cast(ray, ReachMeters, layers);
    }
}
