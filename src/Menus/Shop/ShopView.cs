/*
 * Holds three rows of cards, for products, bag and props in use, and shows the one whose tab is
 * chosen. SelectOption marks the tab, fills or refreshes its row from PropMgr and ends in
 * Introduce, which fits the note, the arrows and the sign for an empty row to it. A row also calls
 * Introduce when another card comes into its middle. OnStarted opens the products and listens for
 * a change of user, which runs SelectOption again; OnDestroyed stops the listening.
 */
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
    /// <summary>
    /// Places of the tabs, in the order of the entries in the constructor. The third, for props in
    /// use, is whatever is neither of these.
    /// </summary>
    private const int Products = 0, Bag = 1;

    // What the top bar takes of the upper right corner.
    private const float TopBarUnits = 330;

    private static readonly Slot<ShopView?> sole = new(static () => null);

    private readonly PropRow productsPanel, bagPanel, equippedPanel;
    private readonly PropNote introduceItem = new() { Name = "IntroduceItem" };
    private readonly Tabs options;
    private readonly Empty nothing = new()
    {
        Icon = Icons.Bag, Key = "shop_nothing-in-use", IsVisible = false, Place = Place.At(Alignment.MiddleCenter),
    };

    private readonly IconButton left, right;
    private bool hasProducts;

    public ShopView()
    {
        (productsPanel, bagPanel, equippedPanel) = (NewRow("ProductsPanel"), NewRow("BagPanel"), NewRow("EquippedPanel"));
        left = new IconButton { Icon = Icons.Previous, Place = Place.At(Alignment.MiddleLeft), Clicked = PointerLeft };
        right = new IconButton { Icon = Icons.Next, Place = Place.At(Alignment.MiddleRight), Clicked = PointerRight };
        options = new Tabs
        {
            Name = "Options",
            Entries =
            [
                new("shop_products") { Icon = Icons.Shop }, new("shop_bag") { Icon = Icons.Bag },
                new("shop_in-use") { Icon = Icons.Check },
            ],
            Clicked = SelectOption,
        };
    }

    /// <summary>null: it isn't open</summary>
    public static ShopView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>
    /// Worked out from the tabs each time, so the tab must be set before anything asks for the row.
    /// </summary>
    private PropRow Selected => options.Chosen switch { Products => productsPanel, Bag => bagPanel, _ => equippedPanel };

    public void SelectOption(int index)
    {
        // Comes first, because Selected depends on it. It doesn't notify, as this method does
        // itself what a change of tab requires.
        options.SetWithoutNotify(index);
        foreach (var row in new[] { productsPanel, bagPanel, equippedPanel }) row.IsVisible = row == Selected;
        // The bag and the props in use are read anew at each visit, as a purchase or a use on
        // another tab changes them. A bag card gets the Refresh of its whole row, since using one
        // prop can end the use of another.
        if (index == Products) ShowProducts();
        else if (index == Bag)
            bagPanel.Fill(Known(PropMgr.ins.ListForBag(), (prop, config) => new BagCard(prop, config, bagPanel.Refresh)));
        else
            equippedPanel.Fill(Known(PropMgr.ins.ListForEquipped(), (prop, config) => new InUseCard(prop, config, TakeOut)));
        // Needed even after Fill: an empty row has no card to report, and yet its sign must
        // appear.
        Introduce();
    }

    public void PointerLeft() => Selected.Turn(-1);

    public void PointerRight() => Selected.Turn(1);

    public void Back() => ViewMgr.Instance.DestroyView<ShopView>();

    protected override Element Build() => new Page
    {
        Key = "home_shop", Back = Back, Tools = [options, new Space { Width = TopBarUnits }], Annex = static () => TopBarView.Bar,
        Content = new Column
        {
            Children =
            [
                new Area
                {
                    // The rows share one area with the sign and the arrows, so what is seen there
                    // depends on IsVisible alone.
                    Name = "Rows", Share = 1,
                    Children = [productsPanel, bagPanel, equippedPanel, nothing, left, right],
                },
                introduceItem,
            ],
        },
    };

    protected override void OnStarted()
    {
        ins = this;
        LoginMgr.UserChanged += ShowUser;
        TopBarView.NeedShowIt(this);
        SelectOption(Products);
    }

    protected override void OnDestroyed()
    {
        // The event belongs to the class LoginMgr and outlives this view; it would go on calling a
        // destroyed one.
        LoginMgr.UserChanged -= ShowUser;
        TopBarView.DontNeedShowIt(this);
    }

    /// <summary>What is no longer in the catalogue has no name, either.</summary>
    private static IEnumerable<PropCard> Known(IEnumerable<PropInfo> props, Func<PropInfo, PropConfig, PropCard> card)
    {
        // Runs only as Fill goes through it, so each card is made just before it is hung into the
        // row.
        foreach (var prop in props)
            if (prop.config is { } config)
                yield return card(prop, config);
    }

    /// <summary>
    /// Hidden until SelectOption shows it. The reported prop is passed over, because Introduce asks
    /// the selected row: a hidden row can't put its own prop into the note.
    /// </summary>
    private PropRow NewRow(string name) => new() { Name = name, IsVisible = false, Centred = _ => Introduce() };

    /// <summary>Whoever comes back from his bag finds the product that he looked at.</summary>
    private void ShowProducts()
    {
        // Filling again would go back to the first card, so later visits only refresh the cards in
        // place.
        if (hasProducts) productsPanel.Refresh();
        else productsPanel.Fill(PropMgr.ins.ListForShop().Select(config => new ProductCard(config, productsPanel.Refresh)));
        hasProducts = true;
    }

    private void TakeOut(PropCard card)
    {
        // Removed first, so that Introduce counts what is left: after the last card the note goes
        // and the sign for an empty row comes.
        equippedPanel.Remove(card);
        Introduce();
    }

    private void Introduce()
    {
        // Without a current card the note keeps its former words; in an empty row it is hidden
        // just below.
        if (Selected.Current is { } config) introduceItem.Show(config);
        introduceItem.IsVisible = Selected.Count > 0;
        nothing.IsVisible = Selected.Count == 0;
        // A single card has no neighbour to turn to, so the arrows need at least two.
        left.IsVisible = right.IsVisible = Selected.Count > 1;
    }

    /// <summary>Somebody else has another bag.</summary>
    private void ShowUser() => SelectOption(options.Chosen);
}
