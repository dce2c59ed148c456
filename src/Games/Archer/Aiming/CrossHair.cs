using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Centring;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>Shows on the screen where the bow aims, and finds what stands there.</summary>
public sealed class CrossHair(Marksman archer) : Component
{
    private const float ReachMeters = 100;

    private bool open;
    private bool onlyShow = true;

    /// <summary>The first player's; null: this scene has none</summary>
    public static CrossHair? ins => Marksman.ins?.CrossHair;

    /// <summary>It was placed for the fixed camera.</summary>
    public event Action? action_UpdatePostionWhenFixedCamera;

    /// <summary>The very point of the aim.</summary>
    public required GameObject Dot { get; init; }

    public Image image => Need<Image>();

    public bool visiable => image.Enabled;

    /// <summary>Where the aim meets the world, as the fixed camera shows it.</summary>
    public Vector3 targetPosition { get; private set; }

    // While an arrow is followed, nobody looks.
    private Camera? Eye => archer.Eye.GetRenderCamera() is { IsRunning: true } eye ? eye : null;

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
        if (!visiable || Eye is null) return;
        targetPosition = Lay(image.Rect, archer.Eye.Ahead);
        action_UpdatePostionWhenFixedCamera?.Invoke();
    }

    /// <summary>Lays a sign over what stands in a bow's way, as the player sees it.</summary>
    /// <returns>what it lies over</returns>
    public Vector3 Lay(RectTransform sign, Ray way)
    {
        var met = Stage.Space.Cast(way, ReachMeters, Layers.All)?.Point ?? way.At(ReachMeters);
        var place = archer.Eye.GetRenderCamera().ToViewport(met).XY() - new Vector2(0.5f);
        if (sign.Parent is RectTransform parent) sign.AnchoredPosition = place * parent.Size;
        return met;
    }

    protected override void OnCreated() => archer.CrossHair = this;

    protected override void OnStarted()
    {
        SetOpen(UserSettings.ins.openCrossHair);
        if (!GlobalData.IsGun) image.Color = archer.Place.CrossHair;
    }

    protected override void OnFrame()
    {
        var canShoot = !archer.Bow.banShoot && archer.Bow.IsCanShoot() && GameMgr.ins is not { gameOver: true };
        SetVisiable(AutoResetView.Of(archer.Player) is not null || (open && onlyShow && canShoot));
    }

    private RayHit? Cast(int layers)
    {
        if (Eye is not { } eye) return null;
        var ray = eye == archer.Eye.Lens ? eye.RayThrough(image.Rect.Position.XY()) : archer.Eye.Ahead;
        return Stage.Space.Cast(ray, ReachMeters, layers);
    }
}
