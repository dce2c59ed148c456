using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// Fills its parent, but in units of its own: what lies below is written for one size, whatever the canvas goes by,
/// and stays as sharp as if the canvas were made for it.
/// </summary>
public sealed class DesignUnits : CanvasPart
{
    private const float TelevisionAspect = 16f / 9;

    /// <summary>The room that is always there; a parent of another shape adds to its width or to its height.</summary>
    public Vector2 LeastSize { get; set; } = new(1280, 720);

    /// <summary>In a parent that is wider still it keeps to the middle, as a television does: what it holds would drift apart.</summary>
    public float WidestAspect { get; set; } = float.PositiveInfinity;

    internal override void Join(ref Branch branch)
    {
        if (Transform.Parent is not RectTransform parent) return;
        var size = parent.Size;
        if (size.X > size.Y * WidestAspect) size.X = size.Y * TelevisionAspect;
        var scale = MathF.Min(size.X / LeastSize.X, size.Y / LeastSize.Y);
        if (scale <= 0) return;

        branch.Scale *= scale;
        var rect = Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        rect.SizeDelta = size / scale;
        if (rect.LocalScale != new Vector3(scale)) rect.LocalScale = new Vector3(scale);
    }
}
