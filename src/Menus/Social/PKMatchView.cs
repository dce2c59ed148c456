/*
 * Prepares an online match against anybody or against a chosen friend, and hands over to
 * PKMatchingView. The chosen tab and selectedFriendInfo decide together what is shown: each change
 * of either runs the Refresh methods, which set the second card and the two buttons. A friend
 * comes from FriendSelectView through Choose, and Match passes him on as the one to invite. If
 * CanPlay is false, the page shows only the reason and a way back.
 */
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Displays;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;
using Selectable = Fletchwise.Engine.Controls.Selectable;

namespace Fletchwise.Menus.Social;

/// <summary>Where an online match begins: against anybody, or a friend. Without a server there is nobody to meet.</summary>
[Template("Prefabs/Views/Home/PKMatchView")]
public sealed class PKMatchView : ViewBase
{
    /// <summary>
    /// The place of "pk-match_friend" in the entries of tabs, so both must change together.
    /// </summary>
    private const int FriendTab = 1;

    private readonly MatchPlayerCard[] players;
    private readonly Tabs tabs = new() { Entries = ["pk-match_random", "pk-match_friend"] };
    private readonly Button choose;
    private readonly PrimaryButton match;
    private FriendSelectView? friendSelectView; // null: it was never opened
    private MatchPlayerInfo? selectedFriendInfo; // null: none was chosen yet

    public PKMatchView()
    {
        // Player 1 is at index 0 and player 2 at index 1. Only the second card can open the choice
        // of a friend.
        players = [new(1) { Name = "Player1" }, new(2) { Name = "Player2", Choose = EnterFriendSelectView }];
        choose = new Button
        {
            Name = "BtnChoose", Key = "pk-match_choose-friend", Icon = Icons.Friends, IsVisible = false,
            Clicked = EnterFriendSelectView,
        };
        match = new PrimaryButton { Name = "BtnMatch", Key = "common_start", Icon = Icons.Play, Width = 280, Clicked = Match };
        tabs.Changed = _ => HandleBtnTabSelectedLogic();
    }

    public int curBtnTabIndex => tabs.Chosen;

    private bool IsWithFriend => curBtnTabIndex == FriendTab;

    private static bool HasServer => CommonConfig.Server is not null && !CommonConfig.StandaloneMode;

    /// <summary>
    /// Asked by Build and again by OnStarted: the server must be set, standalone mode off, and the
    /// game one that PKMatchingView can play.
    /// </summary>
    private static bool CanPlay => HasServer && PKMatchingView.CanPlay(GlobalDataTemp.matchGameType);

    public void SetBtnTabSelected(int index) => tabs.Chosen = index;

    public void EnterFriendSelectView()
    {
        // Made anew each time, as it takes the present choice in its constructor. Without a friend
        // the id is null, and no card is switched off.
        friendSelectView = new FriendSelectView(selectedFriendInfo?.playerID) { Chosen = Choose };
        friendSelectView.Open(this);
    }

    /// <summary>
    /// Does nothing if the popup was never opened or is gone already.
    /// </summary>
    public void btnEvent_CloseFriendSelectView() => friendSelectView.Alive()?.Close();

    /// <param name="player">1 or 2</param>
    /// <param name="active">false: nobody is there yet</param>
    public void RenderPlayerInfo(int player, int avatarID, string avatarUrl, string nickname, bool active)
        => players[player - 1].Show(active ? new() { avatarID = avatarID, avatarUrl = avatarUrl, nickname = nickname } : null);

    protected override Element Build() => new Page
    {
        Key = "mode_online", Back = Back, Content = CanPlay ? BuildPlayers() : BuildNothing(),
        // Without a friend, nobody can start.
        StartAt = () => CanPlay && match.IsOff ? choose.GameObject.Get<Selectable>() : null,
        Annex = static () => TopBarView.Bar,
    };

    protected override void OnStarted()
    {
        // Comes before the early return, so that it is matched by DontNeedShowIt in OnDestroyed,
        // also when no match can be played.
        TopBarView.NeedShowIt(this);
        // The cards and buttons are not on the page then, so there is nothing to fill.
        if (!CanPlay) return;
        var me = PKComp.Me;
        RenderPlayerInfo(1, me.avatarID, me.avatarUrl, me.nickname, active: true);
        // Brings the cards and buttons in line with the tab at the start, before any change of tab
        // has done so.
        HandleBtnTabSelectedLogic();
    }

    protected override void OnDestroyed() => TopBarView.DontNeedShowIt(this);

    private static void Back() => ViewMgr.Instance.DestroyView<PKMatchView>();

    /// <summary>
    /// Two reasons lead here: without a server it says that one is needed, and with one the game
    /// itself is not open yet.
    /// </summary>
    private static Empty BuildNothing() => new()
    {
        Icon = HasServer ? Icons.Lock : Icons.SignalOff, Key = HasServer ? Doors.ComingSoon : "common_needs-server",
        Help = new Button { Key = "common_back", Icon = Icons.Back, Clicked = Back },
    };

    private Column BuildPlayers() => new()
    {
        Align = Alignment.MiddleCenter, Spacing = 20,
        Children =
        [
            new Heading { Name = "Game", Key = GameCards.Of(GlobalDataTemp.matchGameType)?.Invitation },
            tabs,
            new Card { Name = "BoxRight", Children = [new Row { Name = "Players", Spacing = 72, Children = players }] },
            new Row { Name = "WaysOn", Children = [choose, match] },
        ],
    };

    private void HandleBtnTabSelectedLogic()
    {
        RefreshMatchHeadBG();
        RefreshBtnMatch();
        RefreshOtherPlayerInfoRender();
    }

    private void RefreshMatchHeadBG()
    {
        players[1].ChangeMatchHeadBG(curBtnTabIndex);
        choose.IsVisible = IsWithFriend;
    }

    /// <summary>
    /// Off only on the friend tab with nobody chosen; against anybody, the match can start at once.
    /// </summary>
    private void RefreshBtnMatch() => match.IsOff = IsWithFriend && selectedFriendInfo is null;

    /// <summary>
    /// Only the display is emptied on the random tab. The friend stays in selectedFriendInfo and is
    /// back when the tab is.
    /// </summary>
    private void RefreshOtherPlayerInfoRender()
        => players[1].Show(IsWithFriend ? selectedFriendInfo : null);

    private void Choose(Friend friend)
    {
        // Copies what the card and the invitation need, so the view doesn't hold on to the list's
        // Friend.
        selectedFriendInfo = new()
        {
            playerID = friend.PlayerID, avatarID = friend.avatarID, avatarUrl = friend.avatarUrl, nickname = friend.nickname,
        };
        // The tab has not changed, so the button and the card are refreshed from here: match can
        // now be pressed.
        RefreshBtnMatch();
        RefreshOtherPlayerInfoRender();
    }

    private void Match()
    {
        // The game prepared here becomes the current one before the matching view is created.
        GlobalData.matchGameType = GlobalDataTemp.matchGameType;
        var matching = PKMatchingView.Create();
        // Against anybody, creating the view is all. A friend left over from the other tab is not
        // invited, as the tab is asked first.
        if (!IsWithFriend || selectedFriendInfo is not { } friend) return;
        (matching.targetInvitePlayerID, matching.isFriendPKInviter) = (friend.playerID, true);
        // If the friend declines, only the matching view goes; this page stays, with the friend
        // still chosen.
        matching.eventOnRejectPKInvite = () => matching.GameObject.Destroy();
    }
}
