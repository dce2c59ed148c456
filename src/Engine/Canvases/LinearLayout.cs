/*
 * Shares out the length of a row or column among children and lines them up across it. For each
 * axis Measure has to run before Arrange, since ArrangeAlong reads the measured sums back through
 * Wants. The base group hashes what AddBasis gives it and skips the arrangement while that hash
 * stays the same, unless it is forced. Measuring and arranging both ask WishOf and ScaleOf about a
 * child, which keeps their sums in step.
 */
namespace Fletchwise.Engine.Canvases;

/// <summary>Places its children one after another along one axis.</summary>
public abstract class LinearLayout : LayoutGroup
{
    private readonly Axis main;
    private float longest;

    private protected LinearLayout(Axis main) => this.main = main;

    public float Spacing { get; set; }

    /// <summary>Whether all children are as long as the longest, and share the room evenly.</summary>
    public bool IsEven { get; set; }

    /// <summary>Whether it gives its children their size along an axis, or takes it as it is.</summary>
    public bool ControlChildWidth { get; set; }
    public bool ControlChildHeight { get; set; }

    /// <summary>Whether a child that is scaled takes more or less room.</summary>
    public bool UseChildScaleWidth { get; set; }
    public bool UseChildScaleHeight { get; set; }

    /// <summary>Whether its children share the room that is left over.</summary>
    public bool ChildForceExpandWidth { get; set; }
    public bool ChildForceExpandHeight { get; set; }

    private protected override Extent Measure(List<RectTransform> items, Axis axis)
    {
        var padding = axis == Axis.Across ? Padding.Across : Padding.Upright;
        var (min, preferred, flexible) = (0f, 0f, 0f);
        longest = 0;
        foreach (var item in items)
        {
            var (wish, scale) = (WishOf(item, axis), ScaleOf(item, axis));
            longest = MathF.Max(longest, wish.Preferred);
            if (axis == main)
            {
                // Every child brings one spacing along, and the one too many is taken off after
                // the loop: three that prefer 50, with a spacing of 10, give 180 and then 170.
                min += wish.Min * scale + Spacing;
                preferred += wish.Preferred * scale + Spacing;
                flexible += wish.Flexible;
            }
            else
            {
                min = MathF.Max(min, wish.Min * scale);
                preferred = MathF.Max(preferred, wish.Preferred * scale);
                flexible = MathF.Max(flexible, wish.Flexible);
            }
        }

        if (axis == main && IsEven) preferred = items.Count * (longest + Spacing);
        if (axis == main && items.Count > 0) (min, preferred) = (min - Spacing, preferred - Spacing);
        return new Extent(min + padding, MathF.Max(min, preferred) + padding, flexible);
    }

    /// <summary>
    /// Whatever the arrangement reads must be added here or in the base, or a change to it leaves
    /// the children where they were. The pivot counts because Place works out the position from it.
    /// </summary>
    private protected override void AddBasis(ref HashCode basis, List<RectTransform> items, Axis axis)
    {
        basis.Add(Spacing);
        basis.Add((Controls(axis), Expands(axis), IsEven));
        foreach (var item in items)
        {
            basis.Add(WishOf(item, axis));
            basis.Add(ScaleOf(item, axis));
            basis.Add(item.Pivot);
        }
    }

    private protected override void Arrange(List<RectTransform> items, Axis axis)
    {
        if (axis == main) ArrangeAlong(items, axis);
        else ArrangeBeside(items, axis);
    }

    private void ArrangeAlong(List<RectTransform> items, Axis axis)
    {
        var (room, wanted) = (InnerSize(axis), Wants(axis));
        var padding = axis == Axis.Across ? Padding.Across : Padding.Upright;
        // Wants includes the padding and the room doesn't, so it comes off first. Below 0, the
        // children prefer more than there is.
        var left = room - (wanted.Preferred - padding);
        var at = axis == Axis.Across ? Padding.Left : Padding.Top;

        // What is missing is taken from those who can do with less than they prefer.
        var give = wanted.Preferred - wanted.Min;
        // At 0 all get their minimum, at 1 what they prefer. With a minimum of 100, a preferred
        // 200 and 150 to give, it is 0.5. The check for 0 avoids a division by zero.
        var squeeze = give > 0 ? Math.Clamp((room + padding - wanted.Min) / give, 0, 1) : 0;
        // Flexible values are weights: 60 left over for weights of 1 and 2 become 20 and 40.
        var grow = left > 0 && wanted.Flexible > 0 ? left / wanted.Flexible : 0;
        if (left > 0 && wanted.Flexible == 0 && !IsEven) at += left * Share(axis);

        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            var (wish, scale) = (WishOf(item, axis), ScaleOf(item, axis));
            // Even slots fill the room exactly: 320 with a spacing of 10 gives three children 330
            // / 3 - 10 = 100 each.
            var size = IsEven
                ? (room + Spacing) / items.Count - Spacing
                : wish.Min + (wish.Preferred - wish.Min) * squeeze + wish.Flexible * grow;
            if (Controls(axis)) Place(item, axis, at, size, scale);
            else Place(item, axis, at + (size - SizeOf(item, axis)) * scale * Share(axis), null, scale);
            at += size * scale + Spacing;
        }
    }

    private void ArrangeBeside(List<RectTransform> items, Axis axis)
    {
        var (room, from) = (InnerSize(axis), axis == Axis.Across ? Padding.Left : Padding.Top);
        foreach (var item in items)
        {
            var (wish, scale) = (WishOf(item, axis), ScaleOf(item, axis));
            // The minimum wins over the room, so a child can stick out of the group.
            var size = MathF.Max(wish.Min, wish.Flexible > 0 ? room : MathF.Min(room, wish.Preferred));
            if (!Controls(axis)) size = SizeOf(item, axis);
            Place(item, axis, from + (room - size * scale) * Share(axis), Controls(axis) ? size : null, scale);
        }
    }

    /// <summary>
    /// A child that isn't controlled wants exactly the size it has, so squeezing can't change its
    /// slot. Expanding raises the weight to at least 1, but a child that asks for 3 keeps 3.
    /// </summary>
    private Extent WishOf(RectTransform item, Axis axis)
    {
        Extent wish;
        if (Controls(axis)) wish = LayoutElement.WishOf(item, axis);
        else
        {
            var size = SizeOf(item, axis);
            wish = new Extent(size, size, 0);
        }

        return Expands(axis) ? wish with { Flexible = MathF.Max(wish.Flexible, 1) } : wish;
    }

    private bool Controls(Axis axis) => axis == Axis.Across ? ControlChildWidth : ControlChildHeight;

    private bool Expands(Axis axis) => axis == Axis.Across ? ChildForceExpandWidth : ChildForceExpandHeight;

    private float ScaleOf(RectTransform item, Axis axis) => axis == Axis.Across
        ? UseChildScaleWidth ? item.LocalScale.X : 1
        : UseChildScaleHeight ? item.LocalScale.Y : 1;

    /// <summary>From the side where the first child stands.</summary>
    private float Share(Axis axis) => axis == Axis.Across ? ChildAlignment.Across() : 1 - ChildAlignment.Upright();
}
