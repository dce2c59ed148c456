/*
 * Shows a menu and beside it the box of the chosen entry. SettingsOrder.Of says which entries this
 * platform has, and a table gives each its caption and the function that makes its box. The menu
 * reports a position, which is looked up in items to get back to the name. ShowBox then replaces
 * the content, while Leave answers a click on the entry for signing out.
 */
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Account.Profile;
using Fletchwise.Menus.Home;
using Fletchwise.Menus.Settings;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;
using Selectable = Fletchwise.Engine.Controls.Selectable;

namespace Arclume;

/// <summary>All that a player sets: a menu on the left, and what belongs to its entry beside it.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_SettingsView)]
public sealed class SettingsView : ViewBase, ISettingsView
{
    private const string TextOfQuit = "400";

    /// <summary>
    /// Each name that SettingsOrder.Of can return needs an entry here, or making the menu throws.
    /// The boxes are functions, so that a new one is built at each showing; null means that the
    /// entry has none.
    /// </summary>
    private static readonly Dictionary<string, (Entry Entry, Func<Element>? Box)> all = new()
    {
        ["BtnSound"] = (new("set_sound") { Icon = Icons.Sound }, Boxes.Sound),
        ["BtnLanguage"] = (new("set_language") { Icon = Icons.Language }, Boxes.Language),
        ["BtnNewUser"] = (new("set_tutorials") { Icon = Icons.Video }, Boxes.NewUser),
        ["BtnScreenDistance"] = (new("set_distance") { Icon = Icons.Distance }, Boxes.ScreenDistance),
        ["BtnLevel"] = (new("set_play") { Icon = Icons.Sliders }, Boxes.Level),
        ["BtnUserSettings"] = (new("set_device") { Icon = Icons.Wireless }, Boxes.Device),
        ["BtnUserAgreement"] = (new("agreement_user") { Icon = Icons.Document }, Boxes.UserAgreement),
        ["BtnPrivacyPolicy"] = (new("agreement_privacy") { Icon = Icons.Lock }, Boxes.PrivacyPolicy),
        ["BtnAboutUs"] = (new("set_about") { Icon = Icons.Info }, Boxes.AboutUs),
        ["BtnSignOut"] = (new("me_sign-out") { Icon = Icons.SignOut, IsDanger = true }, null),
    };

    /// <summary>
    /// Read once for each view, so the positions that the menu reports stay valid. The initializer
    /// runs before the constructor, which needs the names.
    /// </summary>
    private readonly string[] items = SettingsOrder.Of(
        CommonConfig.OP, CommonConfig.bInfraredApp, hasAccount: !CommonConfig.StandaloneMode);
    private readonly Menu menu;

    // On a long phone the menu is too high as well: there the whole page scrolls, and not each side for itself.
    private readonly Group box = Margins.Of(Stage.Current.Screen) == Margins.Long
        ? new Column { Name = "PanelContent", Share = 1, Children = [Boxes.Sound()] }
        : new Scroll { Name = "PanelContent", Share = 1, Children = [Boxes.Sound()] };

    /// <summary>
    /// The menu gets its entries in the order of items, on which ShowBox and Leave rely. Each is a
    /// copy with its own name, so the shared table stays as it is.
    /// </summary>
    public SettingsView() => menu = new Menu
    {
        Name = "PanelLeftContent", Width = 332, Changed = ShowBox, Clicked = Leave,
        Entries = [.. items.Select(static item => all[item].Entry with { Name = item })],
    };

    public void ShowBoxSound(bool isShown) => Choose("BtnSound");

    public void OnClick_BtnNewUser() => Choose("BtnNewUser");

    /// <summary>
    /// StartAt is a function, so it finds the entry that is chosen when it is asked, not the one
    /// chosen while the page is built.
    /// </summary>
    protected override Element Build() => new Page
    {
        Key = "home_settings", Back = static () => ViewManager2.HideView(ViewManager2.Path_SettingsView),
        Tools = [new Button { Key = TextOfQuit, Icon = Icons.Close, Clicked = OnClick_QuitGame }],
        StartAt = () => menu.PlaceOf(menu.Chosen).GameObject.Get<Selectable>(),
        Content = new Row { Spacing = 24, Align = Alignment.UpperLeft, Stretches = true, Children = [menu, box] },
    };

    /// <summary>
    /// The menu counts by position: BtnNewUser is 2 in the order that has it.
    /// </summary>
    private void Choose(string item) => menu.Chosen = Array.IndexOf(items, item);

    private void OnClick_QuitGame() => Stage.WantsToQuit = true;

    private void ShowBox(int chosen)
    {
        // Cleared in either case, so an entry without a box leaves this side empty instead of
        // keeping the former content.
        box.Clear();
        if (all[items[chosen]].Box is { } make) box.Add(make());
    }

    private void Leave(int clicked)
    {
        // Only opens the question; the player is not signed out by the click itself.
        if (items[clicked] == "BtnSignOut") ModalConfirmSignOut.Show();
    }
}
