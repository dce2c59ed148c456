using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Navigation;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Shop;

/// <summary>Props to buy, those in the player's bag, and those in use.</summary>
[Template("Prefabs/Views/Home/ShopView")]
public sealed class ShopView : ViewBase
{
    private const string TextOfSoldOut = "107", TextOfUse = "108", TextOfInUse = "109";

    // What the top bar takes of the upper right corner.
    private const float TopBarUnits = 330;

    private static readonly Slot<ShopView?> sole = new(static () => null);

    private readonly PropRow row = new();
    private readonly Tabs options;
    private readonly Empty nothing = new()
    {
        Icon = Icons.Bag, Key = "shop_nothing-in-use", IsVisible = false, Place = Place.At(Alignment.MiddleCenter),
    };

    public ShopView() => options = new Tabs
    {
        Entries =
        [
            new("shop_products") { Icon = Icons.Shop }, new("shop_bag") { Icon = Icons.Bag },
            new("shop_in-use") { Icon = Icons.Check },
        ],
        Changed = SelectOption,
    };

    /// <summary>null: it isn't open</summary>
    public static ShopView? ins { get => sole.Value; private set => sole.Value = value; }

    public void SelectOption(int index)
    {
        options.SetWithoutNotify(index);
        Element[] cards = index switch
        {
            0 => [.. PropMgr.ins.ListForShop().Select(ToBuy)],
            1 => [.. Offered(PropMgr.ins.ListForBag()).Select(each => ToUse(each.Prop, each.Config))],
            _ => [.. Offered(PropMgr.ins.ListForEquipped()).Select(each => InUse(each.Prop, each.Config))],
        };
        row.Fill(cards);
        nothing.IsVisible = cards.Length == 0;
    }

    public void Back() => ViewMgr.Instance.DestroyView<ShopView>();

    protected override Element Build() => new Page
    {
        Key = "home_shop", Back = Back, Tools = [options, new Space { Width = TopBarUnits }],
        Content = new Area
        {
            Children =
            [
                row, nothing,
                new IconButton { Icon = Icons.Previous, Place = Place.At(Alignment.MiddleLeft), Clicked = () => row.Turn(-1) },
                new IconButton { Icon = Icons.Next, Place = Place.At(Alignment.MiddleRight), Clicked = () => row.Turn(1) },
            ],
        },
    };

    protected override void OnStarted()
    {
        ins = this;
        TopBarView.NeedShowIt(this);
        SelectOption(0);
    }

    protected override void OnDestroyed() => TopBarView.DontNeedShowIt(this);

    private Card ToBuy(PropConfig prop) => Card(prop, PropMgr.ins.isSoldOut(prop)
        ? new Button { Name = "BtnBuy", Key = TextOfSoldOut, IsOff = true }
        : new Button { Name = "BtnBuy", Text = $"{prop.diamond}", Icon = Icons.Diamond, Clicked = () => Buy(prop) });

    private Card ToUse(PropInfo prop, PropConfig config) => Card(config, prop.inuse
        ? new Button { Name = "BtnUse", Key = TextOfInUse, Icon = Icons.Check, IsOff = true }
        : new Button { Name = "BtnUse", Key = TextOfUse, Clicked = () => Toggle(prop) });

    private Card InUse(PropInfo prop, PropConfig config)
        => Card(config, new Button { Name = "BtnCancel", Key = "shop_take-out", Clicked = () => Toggle(prop) });

    private void Buy(PropConfig prop)
    {
        if (PropMgr.ins.buyProp(prop)) SelectOption(options.Chosen);
    }

    private void Toggle(PropInfo prop)
    {
        PropMgr.ins.useProp(prop);
        SelectOption(options.Chosen);
    }

    /// <summary>What is no longer in the catalogue has no name, either.</summary>
    private static IEnumerable<(PropInfo Prop, PropConfig Config)> Offered(IEnumerable<PropInfo> props)
    {
        foreach (var prop in props)
            if (prop.config is { } config)
                yield return (prop, config);
    }

    private static Card Card(PropConfig prop, Element button)
    {
        var (picture, tone) = prop.type == PropConfig.ScaleAim ? ("art/prop-scope", Tone.Blue) : ("art/prop-speed", Tone.Orange);
        return new Card
        {
            Name = $"Prop{prop.id}", Padding = 16, Spacing = 10,
            Children =
            [
                new Showcase { Share = 1, Path = picture, Tone = tone },
                new Heading
                {
                    Key = prop.name[0], Arguments = [.. prop.name.Skip(1)], Align = Alignment.MiddleCenter, Wraps = false,
                },
                new Strong
                {
                    Key = prop.detail[0], Arguments = [.. prop.detail.Skip(1)], Height = 70,
                    Align = Alignment.MiddleCenter, Tone = Tone.Soft,
                },
                button,
            ],
        };
    }
}
