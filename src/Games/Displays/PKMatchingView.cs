/*
 * Carries an online match from the first request to the loading of the game's scene. After Create,
 * the caller may set one of the four flags, and has to do so before OnStarted, which picks the
 * sign and the waiting text by them. OnFrame then sends the request that fits the flags and counts
 * the time, until EnterGameSceneOnMatchSuccess stops the count and starts EnterGame. While it
 * lives, the view is entered in PKComp.Instance.Matching and OpenPages; destroying it also cancels
 * a random search.
 */
using Fletchwise.App.Moments;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Pointing;
using Fletchwise.Ui.Timing;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Displays;

/// <summary>Waits for the other player of an online match, and then begins it.</summary>
[Template(Path)]
public sealed class PKMatchingView : ViewBase, IMatchingScreen, MenuBackInterface
{
    private const string Path = "Prefabs/Views/PKMatchingView";
    /// <summary>
    /// Any waitingTime below 0 means that the wait is over: OnFrame returns at once, so nothing
    /// more is counted or asked.
    /// </summary>
    private const float Stopped = -1;

    // Both want to read who it is.
    private const double SecondsBeforeGame = 1;

    // A line that breaks is mostly there again at once.
    private const float PatientSeconds = 5;

    private static readonly Slot<PKMatchingView?> sole = new(static () => null);

    private readonly MatchPlayerCard[] players = [new(1) { Name = "Player1" }, new(2) { Name = "Player2" }];
    private readonly Title tip = new() { Name = "Tip", Align = Alignment.MiddleCenter };
    private readonly Heading time = new() { Name = "TimeBG", Align = Alignment.MiddleCenter, IsSteady = true, Width = 140 };
    private readonly Button back;
    private string waitsFor = "";
    /// <summary>
    /// askedTime is the waitingTime of the last frame with a login; the gap between the two is how
    /// long the line has been gone.
    /// </summary>
    private float waitingTime, askedTime;
    /// <summary>
    /// No wait has -1 seconds, so the first frame already writes the time and the tip.
    /// </summary>
    private int shownSeconds = -1;
    private bool hasAsked;

    /// <summary>What it waits for; none of them: a random opponent</summary>
    public bool isFriendPKInviter, isFriendPKInvitee, isTryAgainInviter, isTryAgainInvitee;

    /// <summary>The friend who is asked.</summary>
    public int targetInvitePlayerID;

    /// <summary>Of the invitation that the player has accepted.</summary>
    public string targetJoinRoomKey = "", targetJoinTryAgainRoomKey = "";

    public PKMatchingView() => back = new Button
    {
        Name = "Back", Key = "common_cancel", Width = 240, Place = Place.At(Alignment.MiddleCenter), Clicked = Back,
    };

    /// <summary>null: nobody is waited for</summary>
    public static PKMatchingView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>
    /// Sent along with an invitation of this player's own. Whoever accepts one takes over its room
    /// key instead.
    /// </summary>
    public string viewUUID { get; private set; } = $"{Guid.NewGuid()}";

    /// <summary>
    /// 0 unless this player is the one who invites.
    /// </summary>
    public int AskedPlayer => isFriendPKInviter ? targetInvitePlayerID : isTryAgainInviter ? GlobalData.Opponent.playerID : 0;

    public Action? eventOnRejectPKInvite { get; set; }

    /// <summary>The button leads nowhere.</summary>
    public bool banBackBtnLogic { get; set; }

    protected override int? SortOrder => ViewOrder.Matching;

    /// <summary>For a random opponent, unless one of the others is called at once.</summary>
    public static PKMatchingView Create()
    {
        // One view at a time: an earlier one goes before the next is made.
        if (ins is { } before) before.GameObject.Destroy();
        return Stage.Current.Templates.Make(Path).Need<PKMatchingView>();
    }

    /// <summary>Two can meet there from two machines.</summary>
    public static bool CanPlay(int gameType) => GameCards.Of(gameType)?.Online == gameType;

    /// <summary>Takes up an invitation.</summary>
    public static void Accept(Invitation invitation)
    {
        // No view opens for a game that two machines can't share.
        if (!CanPlay(invitation.GameType)) return;
        var view = Create();
        (view.isTryAgainInvitee, view.isFriendPKInvitee) = (invitation.IsRematch, !invitation.IsRematch);
        // Both target keys get the same room key; the flag set above decides which of them is
        // sent.
        view.viewUUID = view.targetJoinRoomKey = view.targetJoinTryAgainRoomKey = invitation.RoomKey;
        view.eventOnRejectPKInvite = () => view.GameObject.Destroy();
    }

    public void InitForInviterToTryAgain() => isTryAgainInviter = true;

    public void EnterGameSceneOnMatchSuccess()
    {
        players[1].Show(GlobalData.Opponent);
        tip.Key = "pk-match_match-success";
        // The opponent is found, so a refusal that comes in now finds no handler to call.
        eventOnRejectPKInvite = null;
        HideBtnBack();
        // Has to stop OnFrame, or its next full second would write over "VS" and the success text.
        PauseWaitingTime();
        time.Text = "VS";
        TaskStarter.Start(EnterGame());
    }

    public void PauseWaitingTime() => waitingTime = Stopped;

    /// <param name="index">what stands for whoever isn't there yet: see <see cref="MatchPlayerCard.matchHeadBGList"/></param>
    public void ChangeMatchHeadBG(int index) => players[1].ChangeMatchHeadBG(index);

    public void HideBtnBack() => back.IsVisible = false;

    public void Back()
    {
        if (!banBackBtnLogic) GameObject.Destroy();
    }

    bool MenuBackInterface.OnMenuBack()
    {
        // Goes by the button, so HideBtnBack also keeps the menu's way back from ending a match
        // that is about to begin.
        if (!back.IsVisible) return false;
        GameObject.Destroy();
        return true;
    }

    protected override Element Build() => new Dialog
    {
        Name = "BoxRight", Width = 760, Spacing = 24,
        Children =
        [
            tip,
            new Row { Name = "Players", Spacing = 12, Children = [players[0], time, players[1]] },
            new Area { Name = "WaysOn", Height = 72, Children = [back] },
        ],
    };

    protected override void OnCreated()
    {
        ins = this;
        PKComp.Instance.Matching = this;
        OpenPages.All.Add(this);
    }

    protected override void OnStarted()
    {
        GameObject.Add(new KeyBoardNavigation());
        players[0].Show(PKComp.Me);
        players[1].Show(null);
        var isWithFriend = isFriendPKInviter || isFriendPKInvitee;
        var isRematch = isTryAgainInviter || isTryAgainInvitee;
        // A rematch gets the friend's sign as well, since its opponent is known.
        ChangeMatchHeadBG(isWithFriend || isRematch ? 1 : 0);
        waitsFor = isWithFriend ? "pk-match_match-waiting1" : isRematch ? "pk-match_match-waiting2" : "pk-match_match-waiting3";
    }

    protected override void OnFrame()
    {
        if (waitingTime < 0) return;
        // Runs in every frame, ahead of the once-a-second part below, so that a line that has come
        // back is used at once.
        Ask();
        waitingTime += Clock.UnscaledFrameSeconds;
        // What follows runs once for each full second. If the line was lost at 12.3, the tip still
        // says what is waited for at 17, as 4.7 is less than PatientSeconds, and changes at 18.
        if ((int)waitingTime == shownSeconds) return;
        shownSeconds = (int)waitingTime;
        time.Text = TimeUtil.GetTimeStr(waitingTime, ceil: false);
        AuthLoginMask.ins?.RetryFailed();
        // Nobody looks for anybody meanwhile.
        tip.Key = waitingTime - askedTime < PatientSeconds ? waitsFor : "common_no-answer";
    }

    protected override void OnDestroyed()
    {
        OpenPages.All.Remove(this);
        // An earlier view may go only after its successor has entered itself; the comparison keeps
        // it from wiping out that entry.
        if (PKComp.Instance.Matching == this) PKComp.Instance.Matching = null;
        PKComp.Instance.cancelRandomMatch();
    }

    /// <summary>Once for each line to the server: it forgets who it lost.</summary>
    private void Ask()
    {
        // hasAsked follows canAsk: the first frame with a login asks, later ones don't, and a lost
        // login resets it, so that the next one asks again.
        var canAsk = UserPlayer.ins is { loginAuthed: true };
        if (canAsk && !hasAsked) Ask(PKComp.Instance);
        if (canAsk) askedTime = waitingTime;
        hasAsked = canAsk;
    }

    private void Ask(PKComp server)
    {
        // The first flag that is set decides, friends before rematches; with none, a random
        // opponent is sought.
        if (isFriendPKInviter) server.inviteFriendGamePK(targetInvitePlayerID, viewUUID);
        else if (isFriendPKInvitee) server.acceptFriendGamePK(targetJoinRoomKey);
        else if (isTryAgainInviter) server.inviteOtherTryAgainGamePK(viewUUID);
        else if (isTryAgainInvitee) server.acceptOtherTryAgainGamePK(targetJoinTryAgainRoomKey);
        else server.randomMatch();
    }

    private static IEnumerator<Wait> EnterGame()
    {
        yield return Wait.RealSeconds(SecondsBeforeGame);
        // Taken from the match before the lookup, which finds the scene by it; a type without a
        // card loads nothing.
        GameMgr.gameType = GlobalData.matchGameType;
        if (GameCards.Of(GameMgr.gameType) is { } game) Stage.Current.Scenes.Load(game.Scene);
    }
}
