using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>
/// A page of the room: the way back and the heading at the upper left, what changes the page at the upper right, and its content
/// below. It hides the hall, which rests until it can be seen again.
/// </summary>
internal sealed class LabPage : Element
{
    private const float HeaderUnits = 72, GapUnits = 28;

    private static readonly Tint above = "#17363A", below = "#0C2023";

    private readonly Area room = new() { Name = "Room" };
    private Margins margins;

    public required Action Back { get; init; }

    public required Element Heading { get; init; }

    public Element[] Tools { get; init; } = [];

    public required Element Content { get; init; }

    /// <summary>The window was given another shape: what was laid out for the last one can be laid out anew.</summary>
    public Action? Reshaped { get; init; }

    protected override void Compose(Surround surround)
    {
        // Whoever aims beside the buttons aims at none of them.
        Add("Ground", RectTransform.Filling(),
            new Image { IsHitTarget = false }, new Gradient { color1 = above, color2 = below }, new Bleed());
        room.Raise(Transform, surround with { Flow = null });
        Fit();
        room.Add(new Area
        {
            Name = "Content", Place = Place.Filling(new Edges(0, 0, 0, HeaderUnits + GapUnits)), Children = [Content],
        }).Add(new Arrival());
        room.Add(new Row
        {
            Name = "Header", Height = HeaderUnits, Place = Place.Top(),
            Children = [new IconButton { Icon = Icons.Back, Clicked = Back }, Heading, new Space { Share = 1 }, .. Tools],
        });
    }

    protected override void OnFrame()
    {
        if (Margins.Of(Stage.Screen) == margins) return;
        Fit();
        Reshaped?.Invoke();
    }

    private void Fit()
    {
        margins = Margins.Of(Stage.Screen);
        room.Rect.OffsetMin = new(margins.Side, margins.End);
        room.Rect.OffsetMax = -room.Rect.OffsetMin;
    }
}
