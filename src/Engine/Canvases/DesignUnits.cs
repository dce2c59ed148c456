using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// Fills its parent, but in units of its own: what lies below is written for one size, whatever the canvas goes by,
/// and stays as sharp as if the canvas were made for it.
/// </summary>
public sealed class DesignUnits : CanvasPart
{
    /// <summary>
    /// Anything wider counts as a television with more at its sides. Long phones go up to 2.34, the widest monitors begin at
    /// 2.37.
    /// </summary>
    public const float WidestAspect = 2.35f;

    private const float TelevisionAspect = 16f / 9;

    /// <summary>The room that is always there; a parent of another shape adds to its width or to its height.</summary>
    public Vector2 LeastSize { get; set; } = new(1280, 720);

    /// <summary>On the widest monitors: what it holds would else drift apart.</summary>
    public bool KeepsToMiddle { get; set; }

    internal override void Join(ref Branch branch)
    {
        if (Transform.Parent is not RectTransform parent) return;
        var size = parent.Size;
        var middle = size.X > size.Y * WidestAspect ? size with { X = size.Y * TelevisionAspect } : size;
        var scale = MathF.Min(middle.X / LeastSize.X, middle.Y / LeastSize.Y);
        if (scale <= 0) return;

        branch.Scale *= scale;
        var rect = Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        rect.SizeDelta = (KeepsToMiddle ? middle : size) / scale;
        if (rect.LocalScale != new Vector3(scale)) rect.LocalScale = new Vector3(scale);
    }
}
