/*
 * Lays out a row of numbered discs joined by lines, and colours each by how its step compares with
 * Current. Compose goes through the steps from left to right, and the row places the children in
 * the order in which they are added. Nothing is kept for later: the look is settled when the
 * element is composed.
 */
using System.Globalization;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Look;

namespace Fletchwise.Ui.Elements;

/// <summary>How far along somebody is: what is done, what he is at, and what is still to come.</summary>
public sealed class Steps : Element
{
    private const float DiscUnits = 44, LineUnits = 40;

    public required int Count { get; init; }

    /// <summary>Counted from 0.</summary>
    public required int Current { get; init; }

    protected override void Compose(Surround surround)
    {
        GameObject.Add(Flows.Across(10, align: Alignment.MiddleCenter));
        for (var step = 0; step < Count; step++)
        {
            // A line belongs to the disc after it and is lit once that step is reached: with
            // Current 1 of 3, the first line is lit and the second isn't.
            if (step > 0) AddLine(isBehind: step <= Current);
            AddDisc(step);
        }
    }

    private void AddLine(bool isBehind) => Add("Line", new RectTransform(),
        new Plate { Color = isBehind ? Theme.On : Surround.Theme.Groove, Radius = 3, IsHitTarget = false },
        new LayoutElement { MinWidth = LineUnits, MinHeight = 6 });

    private void AddDisc(int step)
    {
        var theme = Surround.Theme;
        // Current equal to Count leaves no chosen disc: all are done and show a check.
        var color = step < Current ? Theme.On : step == Current ? theme.Chosen : theme.Card;
        var disc = Add($"{step + 1}", new RectTransform(),
            new Plate { Color = color, Radius = DiscUnits / 2, IsHitTarget = false },
            new LayoutElement { MinWidth = DiscUnits, MinHeight = DiscUnits });
        if (step < Current)
            Put(new Symbol { Icon = Icons.Check, Size = 28, Place = Place.At(Alignment.MiddleCenter) }, Color.White);
        else
            Put(new Inscription(Lettering.SmallAction)
            {
                Text = (step + 1).ToString(CultureInfo.InvariantCulture), Align = Alignment.MiddleCenter,
            }, step == Current ? theme.OnChosen : theme.InkSoft);

        void Put<T>(T sign, Color ink) where T : Element, IInked
        {
            // Without a flow the sign stands at a place of its own on the disc.
            sign.Raise(disc.Transform, Surround with { Flow = null });
            // Only after raising: Symbol colours its image by tone in Compose, which would paint
            // over an ink given earlier.
            sign.TakeInk(ink);
        }
    }
}
