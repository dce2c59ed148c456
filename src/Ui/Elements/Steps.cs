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
        var theme = surround.Theme;
        GameObject.Add(Flows.Across(10, align: Alignment.MiddleCenter));
        for (var i = 0; i < Count; i++)
        {
            if (i > 0)
                Add("Line", new RectTransform(),
                    new Plate { Color = i <= Current ? Theme.On : theme.Groove, Radius = 3, IsHitTarget = false },
                    new LayoutElement { MinWidth = LineUnits, MinHeight = 6 });
            var disc = Add($"{i + 1}", new RectTransform(),
                new Plate
                {
                    Color = i < Current ? Theme.On : i == Current ? theme.Chosen : theme.Card, Radius = DiscUnits / 2,
                    IsHitTarget = false,
                },
                new LayoutElement { MinWidth = DiscUnits, MinHeight = DiscUnits });
            var within = surround with { Flow = null };
            if (i < Current)
                Inked(new Symbol { Icon = Icons.Check, Size = 28, Place = Place.At(Alignment.MiddleCenter) }, Color.White);
            else
                Inked(new Inscription(Lettering.SmallAction)
                {
                    Text = (i + 1).ToString(CultureInfo.InvariantCulture), Align = Alignment.MiddleCenter,
                }, i == Current ? theme.OnChosen : theme.InkSoft);

            void Inked<T>(T sign, Color ink) where T : Element, IInked
            {
                sign.Raise(disc.Transform, within);
                sign.TakeInk(ink);
            }
        }
    }
}
