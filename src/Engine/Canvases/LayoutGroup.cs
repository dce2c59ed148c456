using System.Numerics;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// Places its children, and again when something that it goes by has changed. Meanwhile they may be moved by others.
/// </summary>
public abstract class LayoutGroup : LayoutPart
{
    private readonly Extent[] wishes = [Extent.None, Extent.None];
    private readonly int[] arranged = new int[2];
    private readonly List<RectTransform> items = [];

    public Edges Padding { get; set; }

    public Alignment ChildAlignment { get; set; }

    public override Extent Wants(Axis axis) => wishes[(int)axis];

    internal sealed override void Measure(Axis axis)
    {
        items.Clear();
        foreach (var child in Transform.ChildList)
            if (child is RectTransform { GameObject: { IsActive: true } item } rect
                && item.Get<LayoutElement>() is not { IsIgnored: true })
                items.Add(rect);
        wishes[(int)axis] = Measure(items, axis);
    }

    internal sealed override void Arrange(Axis axis, bool isForced)
    {
        var basis = new HashCode();
        basis.Add(Rect.Size);
        basis.Add(Rect.Pivot);
        basis.Add(Padding);
        basis.Add(ChildAlignment);
        foreach (var item in items) basis.Add(item.Id);
        AddBasis(ref basis, items, axis);

        var hash = basis.ToHashCode();
        if (!isForced && hash == arranged[(int)axis]) return;
        arranged[(int)axis] = hash;
        Arrange(items, axis);
    }

    private protected abstract Extent Measure(List<RectTransform> items, Axis axis);

    private protected abstract void Arrange(List<RectTransform> items, Axis axis);

    /// <summary>All but the common settings that its arrangement goes by.</summary>
    private protected abstract void AddBasis(ref HashCode basis, List<RectTransform> items, Axis axis);

    /// <summary>The room between the paddings along an axis.</summary>
    private protected float InnerSize(Axis axis)
        => axis == Axis.Across ? Rect.Width - Padding.Across : Rect.Height - Padding.Upright;

    private protected static float SizeOf(RectTransform item, Axis axis) => axis == Axis.Across ? item.Width : item.Height;

    /// <param name="from">from the left or upper edge of the group</param>
    /// <param name="size">null: it keeps its own</param>
    private protected static void Place(RectTransform item, Axis axis, float from, float? size, float scale = 1)
    {
        var across = axis == Axis.Across;
        var corner = across ? 0 : 1;
        var (min, max, delta, position) = (item.AnchorMin, item.AnchorMax, item.SizeDelta, item.AnchoredPosition);
        var length = size ?? SizeOf(item, axis);

        min[corner] = max[corner] = across ? 0 : 1;
        delta[corner] = length;
        position[corner] = across ? from + length * item.Pivot.X * scale : -from - length * (1 - item.Pivot.Y) * scale;
        (item.AnchorMin, item.AnchorMax, item.SizeDelta, item.AnchoredPosition) = (min, max, delta, position);
    }
}
