using Fletchwise.App.Server;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Social;

/// <summary>Friends, as the bar at the foot of the home screen and the banner of a request open them.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_SocialView)]
public sealed class SocialView : PeopleView
{
    protected override OnlineSign Sign => OnlineSign.Dot;

    protected override OnlineSign StrangerSign => OnlineSign.None;

    protected override bool AsksBeforeDeleting => true;

    /// <param name="item">of the menu, from 0 on</param>
    public void OnClick_PanelLeftItem(int item) => Tabs.Chosen = item;

    public void OnClick_FriendRequest() => OnClick_PanelLeftItem(RequestTab);

    public void ShowBoxFriendList(bool show) => ShowBox(FriendTab, show);

    public void ShowBoxFriendRequest(bool show) => ShowBox(RequestTab, show);

    public void ShowBoxFriendRecommand(bool show) => ShowBox(SuggestedTab, show);

    public void ShowBoxSearchPlayer(bool show) => ShowBox(SearchTab, show);

    protected override void Close() => ViewManager2.HideView(ViewManager2.Path_SocialView);

    protected override void OnStarted() => Select(UserPlayer.ins is { tempData.hasFriendRequest: true } ? RequestTab : FriendTab);
}
