using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Widgets;

/// <summary>An icon on a disc: looks like the small button that its whole surroundings are.</summary>
internal sealed class Disc : Element
{
    private const float SizeUnits = 56, IconUnits = 28;

    public required Icon Icon { get; init; }

    /// <summary>It stands for the main thing to do.</summary>
    public bool IsPrimary { get; init; }

    public override Extent Wants(Axis axis) => new(SizeUnits, SizeUnits, -1);

    protected override void Compose(Surround surround)
    {
        var color = IsPrimary ? Theme.Gold : surround.Theme.Sunken;
        GameObject.Add(new Box { Color = color, Radius = SizeUnits / 2, IsHitTarget = false });
        new Symbol { Icon = Icon, Size = IconUnits, Place = Place.At(Alignment.MiddleCenter) }
            .Raise(Transform, surround with { Flow = null });
    }
}
