using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>
/// A page of the room: the way back and the heading at the upper left, what changes the page at the upper right, and its content
/// below. The hall shimmers through.
/// </summary>
internal sealed class LabPage : Element
{
    private const float HeaderUnits = 72, GapUnits = 28;

    private static readonly Tint above = "#17363AE8", below = "#0C2023F2";

    public required Action Back { get; init; }

    public required Element Heading { get; init; }

    public Element[] Tools { get; init; } = [];

    public required Element Content { get; init; }

    protected override void Compose(Surround surround)
    {
        var within = surround with { Flow = null };
        var (side, end) = Margins.Of(Stage.Screen);
        // Whoever aims beside the buttons aims at none of them.
        Add("Ground", RectTransform.Filling(),
            new Image { IsHitTarget = false }, new Gradient { color1 = above, color2 = below }, new Bleed());
        new Area
        {
            Name = "Content", Place = Place.Filling(new Edges(side, end, side, end + HeaderUnits + GapUnits)),
            Children = [Content],
        }.Raise(Transform, within).Add(new Arrival());
        new Row
        {
            Name = "Header", Height = HeaderUnits, Place = Place.Top(new Edges(side, 0, side, end)),
            Children = [new IconButton { Icon = Icons.Back, Clicked = Back }, Heading, new Space { Share = 1 }, .. Tools],
        }.Raise(Transform, within);
    }
}
