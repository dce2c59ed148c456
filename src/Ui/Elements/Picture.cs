using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>A drawing or a photo, with the round corners of the card that it stands in.</summary>
public sealed class Picture : Element
{
    private const float LockUnits = 64, LockedAlpha = 0.6f;

    private readonly Image image = new() { IsHitTarget = false };
    private string? path;
    private MovingImage? moving; // null: nothing in it has moved yet

    /// <summary>Of a drawing that came with the game, as "art/archery"; null: it shows a <see cref="Sprite"/>.</summary>
    public string? Path
    {
        get => path;
        set
        {
            path = value;
            if (Stands) Load();
        }
    }

    /// <summary>null: nothing yet</summary>
    public Sprite? Sprite { get => image.Sprite; set => image.Sprite = value; }

    /// <summary>Half its height makes it round.</summary>
    public float Radius { get; init; } = 14;

    /// <summary>Whether it is shown whole; otherwise it covers its place, and what is beyond is cut off.</summary>
    public bool IsWhole { get; init; }

    /// <summary>It can be seen what there will be, but not played yet.</summary>
    public bool IsLocked { get; init; }

    /// <summary>
    /// Moves what its drawing says that moves: to where it is after so many seconds. null: it stands as it is drawn
    /// </summary>
    public float? Moment
    {
        set
        {
            if (value is null && moving is null || image.Sprite is not VectorSprite { Moving: { } drawing }) return;
            moving ??= Stir(drawing);
            moving.Enabled = value is not null;
            image.OverrideSprite = value is null ? null : drawing.Ground;
            moving.Seconds = value ?? 0;
        }
    }

    protected override string UsualName => path is null ? base.UsualName : path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Where a part of its drawing is seen, in its own units.</summary>
    /// <param name="part">in shares of the drawing, from its lower left corner</param>
    public Rect PlaceOf(Rect part)
    {
        var whole = image.Sprite is { } sprite ? Image.Covering(Rect.Rect, sprite) : Rect.Rect;
        return Engine.Canvases.Rect.Between(whole.Min + part.Min * whole.Size, whole.Min + part.Max * whole.Size);
    }

    protected override void Compose(Surround surround)
    {
        image.KeepsAspect = IsWhole;
        image.Covers = !IsWhole;
        image.Radius = IsWhole ? 0 : Radius;
        GameObject.Add(image);
        Load();
        if (!IsLocked) return;

        image.Color = Color.White.WithAlpha(LockedAlpha);
        var disc = Add("Lock", RectTransform.Standing(Alignment.MiddleCenter, LockUnits, LockUnits),
            new Box { Color = surround.Theme.Card, Radius = LockUnits / 2, IsHitTarget = false });
        new Symbol { Icon = Icons.Lock, Tone = Tone.Soft, Place = Place.At(Alignment.MiddleCenter) }
            .Raise(disc.Transform, surround with { Flow = null });
    }

    private MovingImage Stir(MovingDrawing drawing)
    {
        GameObject.Add(new Clip());
        var parts = new MovingImage(drawing) { IsHitTarget = false };
        // Around the same point, so that both come to lie on the same pixels.
        var place = RectTransform.Filling();
        place.Pivot = Rect.Pivot;
        Add("Moving", place, parts);
        return parts;
    }

    private void Load()
    {
        if (path is not null) image.Sprite = Stage.Resources.Sprite(path);
    }
}
