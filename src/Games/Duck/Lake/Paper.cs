using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>Cuts pieces for the flat picture out of its drawings.</summary>
internal static class Paper
{
    private static readonly Vector2 middle = new(0.5f);

    /// <param name="picture">its name, which is also that of the piece</param>
    /// <param name="at">from the anchor</param>
    /// <param name="pivot">the point that it turns about; null: its middle</param>
    /// <param name="anchor">in shares of what it hangs on; null: the middle</param>
    public static GameObject Piece(
        string picture, float width, float height, Vector2 at = default, Vector2? pivot = null, Vector2? anchor = null)
        => Piece(picture, new RectTransform
        {
            AnchorMin = anchor ?? middle, AnchorMax = anchor ?? middle, Pivot = pivot ?? middle,
            SizeDelta = new(width, height), AnchoredPosition = at,
        });

    public static GameObject Piece(string picture, RectTransform place)
        => new(picture, place) { Layer = Layers.Ui, With = [new Image { Sprite = Drawing(picture), IsHitTarget = false }] };

    /// <summary>A place without a picture.</summary>
    public static GameObject Spot(string name, RectTransform place, params GameObject[] children)
        => new(name, place) { Layer = Layers.Ui, Children = children };

    /// <summary>From edge to edge, some way up.</summary>
    public static RectTransform Strip(float bottom, float height, float beyond = 0) => new()
    {
        AnchorMin = Vector2.Zero, AnchorMax = Vector2.UnitX, Pivot = new(0.5f, 0),
        SizeDelta = new(2 * beyond, height), AnchoredPosition = new(0, bottom),
    };

    public static Sprite? Drawing(string picture) => Stage.Current.Resources.Sprite("DuckHunter/Textures/" + picture);
}
