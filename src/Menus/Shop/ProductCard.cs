/*
 * Shows a prop of the shop with its price or, once it is sold out for the player, with the sign
 * that it is in the bag. Both rows are built once, and Refresh switches between them and sets the
 * button. PropCard places them above the button and calls Refresh when the card is created.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Shop;

/// <summary>What the shop has, and what it costs.</summary>
internal sealed class ProductCard : PropCard
{
    private readonly Row cost, owned;
    private readonly Strong price;

    public ProductCard(PropConfig config, Action bought) : base(config)
    {
        price = new Strong { Name = "Text", Text = $"{config.diamond}", Wraps = false };
        cost = new Row
        {
            Name = "Cost", Spacing = 10, Align = Alignment.MiddleCenter,
            Children = [new Symbol { Icon = Icons.Diamond, Tone = Tone.Blue, Size = 28 }, price],
        };
        owned = new Row
        {
            Name = "Owned", Spacing = 10, Align = Alignment.MiddleCenter,
            Children =
            [
                new Symbol { Icon = Icons.Check, Tone = Tone.Green, Size = 28 },
                new Strong { Key = "shop_in-bag", Tone = Tone.Green, Wraps = false },
            ],
        };
        Button.Clicked = () =>
        {
            // The callback comes only after buyProp reports success. ShopView passes the Refresh
            // of the whole row, since fewer diamonds can turn other prices red.
            if (PropMgr.ins.buyProp(config)) bought();
        };
    }

    public override void Refresh()
    {
        var isSoldOut = PropMgr.ins.isSoldOut(Config);
        (cost.IsVisible, owned.IsVisible) = (!isSoldOut, isSoldOut);
        (Button.Key, Button.IsOff) = (isSoldOut ? "107" : "shop_buy", isSoldOut);
        // Exactly enough is still plain: 100 diamonds for a price of 100. A red price doesn't turn
        // the button off; buyProp decides.
        price.Tone = LoginMgr.myUserInfo.diamond < Config.diamond ? Tone.Red : Tone.Plain;
    }

    protected override Element[] BuildMore() => [cost, owned];
}
