using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>Finds opponents: strangers, friends, and the last one again.</summary>
public sealed class PKComp : Singleton<PKComp>
{
    private string? refused; // the last invitation that the player answered with no, by its key

    public PKComp() => Calls = new()
    {
        { nameof(onGamePKMatchSuccess), onGamePKMatchSuccess }, { nameof(onInviteFriendGamePK), onInviteFriendGamePK },
        { nameof(onInviteOtherTryAgainGamePK), onInviteOtherTryAgainGamePK }, { nameof(onRejectPKInvite), onRejectPKInvite },
        { nameof(onPKInviteGone), onPKInviteGone },
    };

    /// <summary>null: the player waits for nobody</summary>
    public IMatchingScreen? Matching { get; set; }

    /// <summary>Opens that screen for an invitation that the player has accepted; null: there is none yet</summary>
    public Action<Invitation>? OpenMatching { get; set; }

    internal CallTable Calls { get; }

    /// <summary>As opponents see the player.</summary>
    public static MatchPlayerInfo Me => new()
    {
        playerID = LoginMgr.myUserInfo.id, avatarID = LoginMgr.myUserInfo.avatarID,
        avatarUrl = LoginMgr.myUserInfo.avatarUrl, nickname = LoginMgr.myUserInfo.nickname,
    };

    public void randomMatch() => Call("randomMatch", Me, GlobalData.matchGameType);

    public void cancelRandomMatch() => Call("cancelRandomMatch", LoginMgr.myUserInfo.id);

    public void inviteFriendGamePK(int targetID, string inviterViewUUID)
    {
        // He has asked for the same already: each would wait for the other's answer.
        if (Stage.Current.FindAll<PKInviteNotice>().Find(notice => notice.Invitation is { } his && IsWanted(his)) is { } known)
            known.Agree();
        else Call("inviteFriendGamePK", Me, GlobalData.matchGameType, targetID, inviterViewUUID);
    }

    public void acceptFriendGamePK(string roomKey) => Call("acceptFriendGamePK", Me, roomKey);

    /// <summary>Asks the opponent of the last match.</summary>
    public void inviteOtherTryAgainGamePK(string inviterViewUUID)
        => Call("inviteOtherTryAgainGamePK", Me, GlobalData.matchGameType, GlobalData.Opponent.playerID, inviterViewUUID);

    public void rejectPKInvite(string roomKey)
    {
        refused = roomKey;
        Call("rejectPKInvite", roomKey);
    }

    public void acceptOtherTryAgainGamePK(string roomKey) => Call("acceptOtherTryAgainGamePK", Me, roomKey);

    public void onGamePKMatchSuccess(
        List<MatchPlayerInfo> playerInfoList, int playerIndexInRoom, string roomKey, string pkServerURL)
    {
        // Everything that follows takes these for sure.
        if (playerInfoList.Count != 2 || playerIndexInRoom is not (0 or 1)) return;
        if (Matching is null)
        {
            Decline(roomKey, pkServerURL);
            return;
        }

        GlobalData.matchPlayerInfos = playerInfoList;
        GlobalData.playerIndexInRoom = playerIndexInRoom;
        GlobalData.roomKey = roomKey;
        CommonConfig.gamePKServerWsURL = pkServerURL;
        Matching.EnterGameSceneOnMatchSuccess();
    }

    public void onInviteFriendGamePK(MatchPlayerInfo matchPlayerInfo, int gameType, string roomKey)
        => Offer(new Invitation(matchPlayerInfo, gameType, roomKey, IsRematch: false), "tip_pk_friend-invite-join");

    public void onInviteOtherTryAgainGamePK(MatchPlayerInfo matchPlayerInfo, int gameType, string roomKey)
        => Offer(new Invitation(matchPlayerInfo, gameType, roomKey, IsRematch: true), "tip_pk_invite-try-again");

    public void onRejectPKInvite(string inviterViewUUID)
    {
        PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByCNKey("对方拒绝了你的邀请"));
        if (Matching is { } screen && screen.viewUUID == inviterViewUUID) screen.eventOnRejectPKInvite?.Invoke();
    }

    /// <summary>The player has accepted what was taken back.</summary>
    public void onPKInviteGone(string roomKey)
    {
        if (Matching is not { eventOnRejectPKInvite: { } leave } screen || screen.viewUUID != roomKey) return;
        Say("目前状态下，无法接受该邀请！");
        leave();
    }

    private static void Call(string name, params object[] arguments) => UserPlayer.ins?.call("pkComp." + name, arguments);

    /// <summary>
    /// The player has gone while somebody was found for him. He is in the room until the other one comes, who then hears at once
    /// that he is alone.
    /// </summary>
    private static void Decline(string roomKey, string pkServerURL)
    {
        var room = new WebSocketLink(pkServerURL, Stage.Current.MainQueue);
        room.Opened += () => room.Send(
            Json.Write(new DataPack { type = DataPack.Call, func = "RequestEnterRoom", args = [roomKey] }));
        room.Received += _ => room.Dispose();
        room.Open();
    }

    /// <summary>Whoever may not play now doesn't hear of it. The server says it again, until it has an answer.</summary>
    private void Offer(Invitation invitation, string words)
    {
        if (invitation.RoomKey == refused)
        {
            rejectPKInvite(invitation.RoomKey); // the first no was lost
            return;
        }

        if (IsKnown(invitation)) return;
        // Two who sit at one machine need no invitation.
        if (GameCards.Of(invitation.GameType) is not { Invitation: { } game } card || card.Online != invitation.GameType
            || !MayAccept(invitation)) return;
        if (Matching is not null)
        {
            if (GivesWay(invitation)) Accept(invitation);
            return;
        }

        var (inviter, roomKey) = (invitation.Inviter, invitation.RoomKey);
        // He waits for one answer at a time: what he asked before, he has taken back.
        Stage.Current.FindAll<PKInviteNotice>().Find(before => before.Invitation?.Inviter.playerID == inviter.playerID)
            ?.GameObject.Destroy();
        PopupMgr.ins.ShowPKInviteNotice(
            inviter.avatarID, inviter.avatarUrl, inviter.nickname,
            TextAutoLanguage2.GetTextByKey(words) + TextAutoLanguage2.GetTextByKey(game),
            () => Accept(invitation), () => rejectPKInvite(roomKey), () => rejectPKInvite(roomKey)).Invitation = invitation;
    }

    /// <summary>The player has accepted, or is reading it.</summary>
    private bool IsKnown(Invitation invitation) => invitation.RoomKey == Matching?.viewUUID
        || Stage.Current.FindAll<PKInviteNotice>().Exists(notice => notice.Invitation?.RoomKey == invitation.RoomKey);

    /// <summary>The player waits for the same one's answer to the same question, be it for a match or for a rematch.</summary>
    private bool IsWanted(Invitation invitation)
        => Matching?.AskedPlayer == invitation.Inviter.playerID && GlobalData.matchGameType == invitation.GameType;

    /// <summary>
    /// Both have asked each other: only one of them may go to the other. While both see their result, it is the second one of the
    /// room: so an earlier version decides, too.
    /// </summary>
    private static bool GivesWay(Invitation invitation) => invitation.IsRematch && IsOpponent(invitation.Inviter)
        ? GlobalData.playerIndexInRoom == 1
        : LoginMgr.myUserInfo.id > invitation.Inviter.playerID;

    /// <summary>The two have just played, and the player has not left the game yet.</summary>
    private static bool IsOpponent(MatchPlayerInfo other) => GlobalData.pkMatchType == PKMatchType.OnlinePK
        && GameMgr.ins is not null && GlobalData.matchPlayerInfos.Exists(known => known.playerID == other.playerID);

    private bool MayAccept(Invitation invitation) => (Matching is null && HomeMgr.ins is not null)
        || IsWanted(invitation) || (invitation.IsRematch && IsOpponent(invitation.Inviter));

    private void Accept(Invitation invitation)
    {
        if (MayAccept(invitation))
        {
            GlobalData.matchGameType = invitation.GameType;
            OpenMatching?.Invoke(invitation);
        }
        else if (invitation.IsRematch) Say("目前状态下，无法接受该邀请！");
        else if (Matching is not null) Say("当前正处于匹配状态，无法接受好友PK邀请！");
    }

    private static void Say(string text) => PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByCNKey(text));
}
