namespace Fletchwise.Engine.Canvases;

/// <summary>Says how large an object wants to be in a layout, in place of its text or picture. Below 0: nothing said.</summary>
public sealed class LayoutElement : CanvasPart
{
    public bool IsIgnored { get; set; }

    public float MinWidth { get; set; } = -1;
    public float MinHeight { get; set; } = -1;
    public float PreferredWidth { get; set; } = -1;
    public float PreferredHeight { get; set; } = -1;
    public float FlexibleWidth { get; set; } = -1;
    public float FlexibleHeight { get; set; } = -1;

    /// <summary>However much its text or picture would like.</summary>
    public float MostWidth { get; set; } = float.PositiveInfinity;

    public override Extent Wants(Axis axis) => axis == Axis.Across
        ? new Extent(MinWidth, PreferredWidth, FlexibleWidth)
        : new Extent(MinHeight, PreferredHeight, FlexibleHeight);

    /// <summary>What an object wants in all: its layout element first, then the largest wish of its other parts.</summary>
    public static Extent WishOf(RectTransform rect, Axis axis)
    {
        var wish = Extent.None;
        var own = Extent.None;
        var most = float.PositiveInfinity;
        foreach (var component in rect.GameObject.ComponentList)
        {
            if (component is not CanvasPart { Enabled: true } part) continue;
            var wants = part.Wants(axis);
            if (part is LayoutElement element)
            {
                own = wants;
                if (axis == Axis.Across) most = element.MostWidth;
            }
            else wish = wish.Largest(wants);
        }

        var min = Said(own.Min, wish.Min);
        var preferred = MathF.Min(most, Said(own.Preferred, wish.Preferred));
        return new Extent(min, MathF.Max(min, preferred), Said(own.Flexible, wish.Flexible));

        static float Said(float own, float others) => MathF.Max(0, own >= 0 ? own : others);
    }
}
