/*
 * Puts two sections behind two tabs: the player's card with his times, and the form in which he
 * edits his profile. Both stay in the page, and the tabs switch their visibility. Render fills
 * both at the start and after LoginMgr reports a change of user, while an edit in the settings
 * comes back through NotifyUserInfoRefresh.
 */
using Fletchwise.App.Accounts;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Account.Profile;

/// <summary>The player's own page: his number and his times of play, what he tells others of himself, and the ways out.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_PersonalView)]
public sealed class PersonalView : ViewBase
{
    private readonly BoxPersonalProfile profile = new() { Name = "BoxPersonalProfile" };
    private readonly BoxUserSettings settings;
    private readonly Tabs tabs = new()
    {
        Entries = [new("me_profile") { Icon = Icons.User }, new("me_edit") { Icon = Icons.Settings }],
    };

    public PersonalView()
    {
        // Made here because a field initializer can't refer to the instance method
        // NotifyUserInfoRefresh. It starts hidden, to match the first tab.
        settings = new BoxUserSettings { Name = "BoxUserSettings", IsVisible = false, Changed = NotifyUserInfoRefresh };
        tabs.Changed = tab => (profile.IsVisible, settings.IsVisible) = (tab == 0, tab == 1);
    }

    /// <summary>Something about the player is new.</summary>
    public void NotifyUserInfoRefresh()
    {
        // The settings have drawn their own change before they call this, so the card and the home
        // screen are what is left.
        profile.RenderUserInfo();
        ProfileForm.ShowAtHome();
    }

    protected override Element Build() => new Page
    {
        Key = "home_me", Tools = [tabs], Back = static () => ViewManager2.HideView(ViewManager2.Path_PersonalView),
        Content = new Column { Name = "PanelContent", Children = [profile, settings] },
    };

    protected override void OnCreated() => LoginMgr.UserChanged += Render;

    protected override void OnStarted() => Render();

    protected override void OnDestroyed() => LoginMgr.UserChanged -= Render;

    private void Render()
    {
        profile.RenderUserInfo();
        settings.RenderInfo();
    }
}
