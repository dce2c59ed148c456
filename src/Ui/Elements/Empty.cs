/*
 * Stacks a disc with an icon, a text and, if given, a helping button in one centred column. Key
 * and Arguments go straight to the text, and the button is raised last so that it stands below.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>Says why there is nothing yet, and offers the one thing that helps.</summary>
public sealed class Empty : Element
{
    private readonly Strong words = new();

    public required Icon Icon { get; init; }

    /// <summary>Of one sentence, or two.</summary>
    public required string? Key { get => words.Key; init => words.Key = value; }

    /// <summary>Fill its gaps.</summary>
    public object?[] Arguments { set => words.Arguments = value; }

    /// <summary>null: nothing helps</summary>
    public PushButton? Help { get; init; }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Flows.Upright(16, align: Alignment.MiddleCenter));
        // The layout gives the disc at least 72 by 72, and a radius of 36 makes that a circle.
        var disc = Add("Disc", new RectTransform(), new Plate { Color = surround.Theme.Sunken, Radius = 36, IsHitTarget = false },
            new LayoutElement { MinWidth = 72, MinHeight = 72 });
        // Without a flow the symbol is centred in the disc by its Place and takes no part in the
        // column.
        new Symbol { Icon = Icon, Size = 34, Place = Place.At(Alignment.MiddleCenter) }
            .Raise(disc.Transform, surround with { Flow = null });

        var within = surround with { Flow = Axis.Upright, Side = Alignment.MiddleCenter };
        words.Raise(Transform, within);
        Help?.Raise(Transform, within);
    }
}
