/*
 * Opens the tabs for friends, requests, suggestions and search, and marks the request tab while a
 * request waits. OnStarted subscribes to the player's tempData and selects the first tab;
 * OnDestroyed unsubscribes.
 */
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Social;

/// <summary>Friends, as the bar on the home screen opens them.</summary>
[Template("Prefabs/Views/Home/FriendView")]
public sealed class FriendView : PeopleView
{
    private UserPlayer? session; // null: nobody is signed in

    /// <summary>The tab that it begins with.</summary>
    public int firstBtnTabsIndex { get; private set; }

    protected override OnlineSign Sign => OnlineSign.Words;

    protected override OnlineSign StrangerSign => OnlineSign.Words;

    protected override bool AsksBeforeDeleting => false;

    public override void OnShowView(object[] args)
    {
        // Only this exact pair counts; otherwise the index stays as it was. OnStarted reads it
        // once, so a later change moves no tab.
        if (args is ["setFirstBtnTabsIndex", int index]) firstBtnTabsIndex = index;
    }

    public void EnterMyFriendBox() => Select(FriendTab);

    public void EnterFriendRequestBox() => Select(RequestTab);

    public void EnterFriendRecommendBox() => Select(SuggestedTab);

    public void EnterSearchPlayerBox() => Select(SearchTab);

    protected override void Close() => ViewMgr.Instance.DestroyView<FriendView>();

    protected override void OnStarted()
    {
        // Kept, so that OnDestroyed unsubscribes from the same player even if another has signed
        // in.
        session = UserPlayer.ins;
        session?.tempData.onUpdate += onUserPlayerTempDataUpdate;
        // Called once by hand, as the event tells only of later changes.
        onUserPlayerTempDataUpdate();
        Select(firstBtnTabsIndex);
    }

    protected override void OnDestroyed()
    {
        session?.tempData.onUpdate -= onUserPlayerTempDataUpdate;
        base.OnDestroyed();
    }

    /// <summary>
    /// A mark and not a count: 1 for any number of requests.
    /// </summary>
    private void onUserPlayerTempDataUpdate()
        => Tabs.SetBadge(RequestTab, session is { tempData.hasFriendRequest: true } ? 1 : 0);
}
