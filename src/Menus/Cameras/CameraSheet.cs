using System.Numerics;
using AdaptUI;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Vek;

namespace Fletchwise.Menus.Cameras;

/// <summary>
/// What the camera sees, over the whole window, and what is drawn on it. Places count from its middle, and a share of the window
/// is the same share of the picture.
/// </summary>
internal sealed class CameraSheet : Group, IPointerPress
{
    private const float CrosshairUnits = 56;

    // As large a part of the picture as the screen should fill: round the lower left, lower right, upper right and upper left.
    private static readonly Vector2[] WideGuide = [new(0.08f, 0.17f), new(0.92f, 0.17f), new(0.90f, 0.84f), new(0.10f, 0.84f)];
    private static readonly Vector2[] TallGuide = [new(0.06f, 0.17f), new(0.94f, 0.17f), new(0.92f, 0.83f), new(0.08f, 0.83f)];

    private readonly RawImage picture = new() { Color = Theme.Night.Sunken };
    private readonly LineGenerator guide = new()
    {
        Color = Color.White.WithAlpha(0.75f), Loop = true, IsDashed = true, DashLength = 22, GapLength = 16, LineThickness = 5,
        IsHitTarget = false,
    };
    private readonly LineGenerator outline = Outline(Theme.Night.Green);
    private readonly Image crosshair = new() { Color = Theme.Gold, IsHitTarget = false, KeepsAspect = true };

    /// <summary>The pointer went down on the picture, and not on what lies over it.</summary>
    public event Action<Vector2>? Pressed;

    public Vector2 Size => Rect.Size;

    /// <summary>null: there is none yet</summary>
    public Texture? Texture
    {
        get => picture.Texture;
        set => Show(picture, value);
    }

    /// <summary>The screen as it is known, as shares of the picture from the lower left round it; empty: it isn't.</summary>
    public ReadOnlySpan<Vector2> Known { set => outline.Points = OnSheet(value); }

    public bool IsKnownShown { set => outline.Enabled = value; }

    public bool IsGuideShown { set => guide.Enabled = value; }

    /// <summary>Where the player's light is, as a share of the picture; null: the camera sees none</summary>
    public Vector2? Light
    {
        set
        {
            crosshair.GameObject.IsSwitchedOn = value is not null;
            if (value is { } share) crosshair.Rect.AnchoredPosition = PlaceOf(share);
        }
    }

    protected override Surround Within => Surround with { Flow = null };

    private static ReadOnlySpan<Vector2> GuideShares => DeviceTypeHelper.IsTablet ? TallGuide : WideGuide;

    public Vector2 PlaceOf(Vector2 share) => (share - new Vector2(0.5f)) * Size;

    public Vector2 ShareOf(Vector2 place) => place / Size + new Vector2(0.5f);

    /// <summary>The corners of the part that the screen should fill, from the lower left round it.</summary>
    public Vector2[] GuidePlaces()
    {
        var places = GuideShares.ToArray();
        for (var i = 0; i < places.Length; i++) places[i] = PlaceOf(places[i]);
        return places;
    }

    /// <summary>A line round a screen, whose points are set with <see cref="OnSheet"/>.</summary>
    public static LineGenerator Outline(Color color)
        => new() { Color = color, Loop = true, LineThickness = 8, IsHitTarget = false };

    /// <param name="seen">null: there is nothing to be seen yet</param>
    public static void Show(RawImage picture, Texture? seen)
    {
        picture.Texture = seen;
        picture.Color = seen is null ? Theme.Night.Sunken : Color.White;
    }

    /// <summary>From shares of a picture to the units of its outlines.</summary>
    public static Vector2[] OnSheet(ReadOnlySpan<Vector2> shares)
    {
        var points = shares.ToArray();
        for (var i = 0; i < points.Length; i++) points[i] = points[i] * 2 - Vector2.One;
        return points;
    }

    void IPointerPress.OnPointerPress(PointerEvent pointer)
    {
        if (Rect.TryToLocal(pointer.Position, Canvas?.Viewer, out var place)) Pressed?.Invoke(place);
    }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Bleed());
        GameObject.Add(picture);
        guide.Points = OnSheet(GuideShares);
        Add("Guide", RectTransform.Filling(), guide);
        Add("Known", RectTransform.Filling(), outline);
        crosshair.Sprite = Icons.Crosshair.Sprite;
        Add("Crosshair", new RectTransform { SizeDelta = new Vector2(CrosshairUnits) }, crosshair).IsSwitchedOn = false;
        RaiseChildren();
    }
}
