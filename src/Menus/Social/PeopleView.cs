/*
 * Builds one page with four boxes of people, of which the tabs pick the one to show. Build makes
 * the boxes and connects them: a choice on the tabs leads to ShowBox, which hides all of them and
 * then shows one. The boxes report back through callbacks, to jump to the search or to note that
 * the friends have changed. That note is kept until the view is destroyed, when the home screen is
 * told to refresh its bar.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Social;

/// <summary>A screen of four lists: friends, requests, players to meet, and those that a search finds.</summary>
public abstract class PeopleView : ViewBase
{
    /// <summary>
    /// These number both the entries of Tabs and the places in boxes, so all three orders have to
    /// change together.
    /// </summary>
    internal const int FriendTab = 0, RequestTab = 1, SuggestedTab = 2, SearchTab = 3;

    private PeopleBox[] boxes = [];
    private bool hasOtherFriends; // than the home screen shows

    protected Tabs Tabs { get; } = new()
    {
        Entries = ["friend_mine", "friend_requests", "friend_suggested", new("friend_search") { Icon = Icons.Search }],
    };

    /// <summary>Of the friends.</summary>
    protected abstract OnlineSign Sign { get; }

    /// <summary>Of everybody else.</summary>
    protected abstract OnlineSign StrangerSign { get; }

    /// <summary>Whether a friend goes only after a second answer.</summary>
    protected abstract bool AsksBeforeDeleting { get; }

    /// <summary>
    /// Works only after Build, since boxes is empty until then; the cast relies on the search box
    /// standing at SearchTab.
    /// </summary>
    public void btnEvent_SearchPlayer() => ((BoxSearchPlayer)boxes[SearchTab]).OnClick_SearchPlayer();

    public void HideAllBox()
    {
        for (var i = 0; i < boxes.Length; i++) ShowBox(i, false);
    }

    protected abstract void Close();

    protected sealed override Element Build()
    {
        Tabs.Changed = ShowBox;
        boxes =
        [
            new BoxFriendList
            {
                Sign = Sign, AsksFirst = AsksBeforeDeleting, Search = GoToSearch, IsVisible = false,
                Deleted = () => hasOtherFriends = true,
            },
            new BoxFriendRequest
            {
                Sign = StrangerSign, Search = GoToSearch, IsVisible = false, Accepted = Befriend,
            },
            new BoxFriendRecommand { Sign = StrangerSign, Search = GoToSearch, IsVisible = false },
            new BoxSearchPlayer { Sign = StrangerSign, IsVisible = false },
        ];
        return new Page
        {
            Key = "home_friends", Back = Close, Tools = [Tabs], Content = new Column { Name = "PanelContent", Children = boxes },
        };
    }

    protected void Select(int tab)
    {
        // Set quietly, so the box has to be shown by the next call.
        Tabs.SetWithoutNotify(tab);
        ShowBox(tab);
    }

    protected void ShowBox(int tab, bool show) => boxes[tab].IsVisible = show;

    protected override void OnDestroyed()
    {
        // The home screen may be gone by now, hence the check before the call.
        if (hasOtherFriends) HomeView.ins.Alive()?.RefreshFriendBarAccordingCurrentBar();
    }

    private void Befriend()
    {
        // Set before the tab is considered, because the home screen has to learn of the friend
        // even if other requests keep the player here.
        hasOtherFriends = true;
        // Nobody else asks: the player wants to see his new friend.
        if (boxes[RequestTab].People.Count == 0) Select(FriendTab);
    }

    private void GoToSearch() => Tabs.Chosen = SearchTab;

    private void ShowBox(int tab)
    {
        HideAllBox();
        ShowBox(tab, true);
    }
}
