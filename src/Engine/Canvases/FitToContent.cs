using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <summary>Gives its rectangle the size that its text, picture or layout asks for.</summary>
public sealed class FitToContent : LayoutPart
{
    public FitMode Width { get; set; }

    public FitMode Height { get; set; }

    internal override void Join(ref Branch branch)
    {
        // Before the groups of its own object, whose children go by the size that it gives.
        branch.Walk.Layouts.Insert(branch.OwnLayouts, this);
    }

    internal override void Measure(Axis axis)
    {
        var mode = axis == Axis.Across ? Width : Height;
        if (mode == FitMode.Free) return;

        var rect = Rect;
        var wish = LayoutElement.WishOf(rect, axis);
        var size = mode == FitMode.Min ? wish.Min : wish.Preferred;
        if (mode == FitMode.Filling && rect.Parent is RectTransform parent)
            size = MathF.Max(size, axis == Axis.Across ? parent.Width : parent.Height);
        rect.Resize(axis == Axis.Across ? new Vector2(size, rect.Height) : new Vector2(rect.Width, size));
    }
}
