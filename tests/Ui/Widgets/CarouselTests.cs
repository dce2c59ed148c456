/*
 * Checks that a carousel brings the chosen card to the front at full size and tells each choice
 * once. Time is advanced in small parts to look at it both while it moves and after it has come to
 * rest.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;
using Fletchwise.Ui.Widgets;

namespace Fletchwise.Ui.Tests.Widgets;

public sealed class CarouselTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheChosenCardIsLargeAndLiesOnTop()
    {
        var chosen = new List<int>();
        var carousel = new Carousel { Cards = NewCards(7), Chosen = chosen.Add };
        Sheets.Make("Home", new Area { Children = [carousel] }, Theme.Day);
        stage.Advance(0.1f);
        // As of somebody who drags a neighbour to the middle.
        carousel.Lifted = 6;
        stage.Advance(0.3f);
        // One step back from card 0 wraps round to 6, the last of seven.
        carousel.Step(-1);
        stage.Advance(0.1f);
        // No card is named while they are still moving.
        Assert.Equal(-1, carousel.Named);
        stage.Advance(2);
        AssertStands(carousel.Cards[6]);
        Assert.Equal(6, Assert.Single(Enumerable.Range(0, 7), card => carousel.Cards[card].LivedSeconds > 0));

        carousel.Cards = NewCards(3);
        stage.Advance(0.1f);
        AssertStands(carousel.Cards[0]);
        Assert.Equal([0, 6, 0], chosen);
    }

    private static void AssertStands(CarouselCard card)
    {
        Assert.Equal(1, card.Transform.Scale.X / card.Canvas!.Transform.Scale.X, 0.01f);
        var box = card.Transform.Parent!;
        // The last child is drawn over its siblings, so the card's box must have the highest
        // index.
        Assert.Equal((box.Parent!.Children.Count - 1, 0), (box.Index, card.Rect.OffsetMax.Y));
    }

    private static CarouselCard[] NewCards(int count)
        => [.. Enumerable.Range(0, count).Select(i => new CarouselCard { Picture = "none", Text = $"{i}" })];
}
