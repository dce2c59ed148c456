using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Game.Gallery;

/// <summary>What is more than a control.</summary>
internal static class WidgetPage
{
    public static GameObject Cards() => Sheets.Make("Cards", new Area
    {
        Children =
        [
            new Backdrop { Path = "art/backdrop-home" },
            new Carousel
            {
                Place = Place.Filling(new Edges(0, 252, 0, 120)),
                Cards = [.. "archery wolf wall fruit duck hare pheasant".Split(' ').Select(name => new CarouselCard { Picture = $"art/{name}", Text = name, Detail = "96.4 m" })],
            },
        ],
    }, Theme.Day);
}
