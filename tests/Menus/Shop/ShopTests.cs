/*
 * Buys, uses and takes out props on the shop page by clicking, and checks the diamonds, the
 * buttons and the props in use. Every test begins with Enter, which lays out the bag and the
 * diamonds before the page is shown. TextOf then reads what a button or a panel says.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Menus.Shop;
using Fletchwise.Menus.Tests.Home;

namespace Fletchwise.Menus.Tests.Shop;

public sealed class ShopTests : IDisposable
{
    private readonly Visitor visitor = new();

    private GameStage Game => visitor.Game;

    public void Dispose() => visitor.Dispose();

    /// <summary>
    /// Prop12 costs 40. With 40 diamonds the purchase leaves 0, and the button says "Sold out" and
    /// can't be used; with 39 nothing is taken, and the button still says "Buy" and stays usable.
    /// </summary>
    [Theory]
    [InlineData(40, 0, "Sold out")]
    [InlineData(39, 39, "Buy")]
    public void APropIsSoldOnceToWhoCanPayIt(int diamonds, int left, string button)
    {
        Enter("[]", diamonds);
        visitor.Click("Prop12/Btn");
        Assert.Equal((left, button), (LoginMgr.myUserInfo.diamond, TextOf("Prop12/Btn")));
        Assert.Equal(button != "Sold out", Game.Stage.Find("Prop12/Btn")!.Need<Button>().IsUsable);
    }

    [Fact]
    public void OfEachKindOneIsInUseUntilTheLastIsTakenOut()
    {
        Enter("""[{"id":12,"inuse":true},{"id":13},{"id":99}]""");
        visitor.Click("next");
        // Kept after "next", so that coming back from the bag must show the same product and not
        // the first one.
        var product = TextOf("IntroduceItem");
        visitor.Click("shop_bag");
        // Props 12 and 13 are of one kind: taking 13 into use puts 12 out of use without a click
        // on it.
        visitor.Click("Prop13/Btn");
        Assert.Equal(("Use", "In use"), (TextOf("Prop12/Btn"), TextOf("Prop13/Btn")));
        visitor.Click("shop_products");
        Assert.Equal(product, TextOf("IntroduceItem"));
        visitor.Click("shop_in-use");
        // In this tab the click takes the prop out. It was the last in use, so the introduction
        // has to vanish too.
        visitor.Click("Prop13/Btn");
        Assert.Null(Game.Stage.Find("IntroduceItem"));
        Assert.Empty(PropMgr.ins.ListForEquipped());
    }

    [Fact]
    public void KeysLeadToTheSettingsAboveIt()
    {
        Enter(null);
        Assert.Contains(KeyBoardSelector.ins!.FirstGroup()!.buttons, static control => control.Name == "IconSetUp");
    }

    [Fact]
    public void CardsShrinkTowardsTheEdgeAndAllWordsHaveRoom()
    {
        Enter(null);
        var sizes = Game.Stage.Find("ProductsPanel/Content")!.Transform.Children.Select(static card => card.LocalScale.X)
            .ToList();
        Assert.Equal((1, 0.8f), (sizes.Max(), sizes.Min()));

        var misfits = new List<string>();
        foreach (var language in Enum.GetValues<LanguageEnum>())
        {
            // The language changes while the shop is open, and each tab is then clicked, which
            // gives it half a second before its texts are measured.
            LanguageSwitch.To(language);
            foreach (var tab in new[] { "shop_products", "shop_bag", "shop_in-use" })
            {
                visitor.Click(tab);
                misfits.AddRange(Misfits.In(Game.Stage).Where(static text => !text.Contains("/HomeView/")));
            }
        }

        Assert.Equal("", string.Join('\n', misfits.Distinct()));
    }

    /// <param name="bag">as it is stored; null: that of a new player</param>
    private void Enter(string? bag, int diamonds = 1000)
    {
        // Has to be stored before the view is shown. Null leaves the store untouched.
        if (bag is not null) Game.Stage.Store.Set("sv1_baglist,0", bag);
        LoginMgr.myUserInfo.diamond = diamonds;
        // With the mouse: keys would begin at the first prop that can be bought.
        Game.Stage.Input.Move(new(5, 5));
        ViewMgr.Instance.ShowView<ShopView>();
        Game.Advance(1);
    }

    /// <summary>
    /// Fails with a null reference if the place or its text is missing, so absence has to be
    /// checked with Find.
    /// </summary>
    private string TextOf(string place) => Game.Stage.Find(place)!.GetBelow<TextGraphic>()!.Content;
}
