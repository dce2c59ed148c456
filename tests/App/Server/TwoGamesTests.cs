/*
 * Lets two players in separate games act on each other through one Club and checks what the other
 * one sees. The constructor starts the Club and a Party of two games and goes on once both are
 * signed in; each test then acts and reads inside a chosen game through party.At. What one player
 * sends reaches the other later, so the tests use party.Wait before they look at the far side.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Catalogues;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Engine.Controls;
using Fletchwise.Staging.Online;

namespace Fletchwise.App.Tests.Server;

public sealed class TwoGamesTests : IAsyncDisposable
{
    /// <summary>
    /// Positions in the party and in the rooms array, not player ids; the lower-case ann and bob
    /// hold the ids under which the players know each other.
    /// </summary>
    private const int Ann = 0, Bob = 1;

    private readonly Club club = new();
    private readonly Party party;
    private readonly int ann, bob;

    public TwoGamesTests()
    {
        party = new Party(club.Address, players: 2);
        // The ids are read after this wait because they come from the user info of a signed-in
        // player.
        party.Wait(() => IsSignedIn(Ann) && IsSignedIn(Bob));
        (ann, bob) = (party.At(Ann, () => LoginMgr.myUserInfo.id), party.At(Bob, () => LoginMgr.myUserInfo.id));
    }

    public async ValueTask DisposeAsync()
    {
        // The games go before the club they are connected to.
        party.Dispose();
        await club.DisposeAsync();
    }

    [Fact]
    public void PlayersBecomeFriendsAndInviteEachOther()
    {
        Assert.True(party.At(Ann, () => FriendComp.Instance.requestAddFriend(bob)));
        party.Wait(() => party.At(Bob, () => UserPlayer.ins!.tempData.hasFriendRequest));
        // Null means that no answer has come, which an empty list could not tell apart from
        // "nobody asked".
        List<Friend>? asking = null;
        party.At(Bob, () => FriendComp.Instance.getFriendRequestList(list => asking = list));
        party.Wait(() => asking is not null);
        Assert.Equal(ann, Assert.Single(asking!).PlayerID);
        party.At(Bob, () => FriendComp.Instance.decideAddFriend(true, ann));
        // Bob's one acceptance has to show in both lists, his and Ann's.
        Assert.Single(party.FriendsOf(Bob));
        var friend = Assert.Single(party.FriendsOf(Ann));
        Assert.Equal((bob, true), (friend.friendID, friend.online));
        Assert.Contains(friend.nickname, RoleMgr.roleNames);

        // He says no, and then yes.
        var screen = new Screen();
        // Invite sends this screen's viewUUID along, and Bob's refusal comes back through its
        // eventOnRejectPKInvite.
        party.At(Ann, () => PKComp.Instance.Matching = screen);
        Invite();
        party.Wait(() => screen.IsRejected);

        // Two at one machine need no invitation.
        party.At(Bob, () =>
        {
            PKComp.Instance.onInviteFriendGamePK(new() { playerID = ann }, GameTypes.RabbitHuntLocalPK, "key");
            return 0;
        });
        // Bob's game has to run on first, or the missing button would prove nothing.
        party[Bob].Advance(1);
        Assert.Null(party[Bob].Stage.Find("BtnYes"));

        Invitation? accepted = null;
        // Set before Bob presses BtnYes, since accepting is what hands over the invitation.
        party.At(Bob, () => PKComp.Instance.OpenMatching = invitation => accepted = invitation);
        Invite("BtnYes");
        // If the callback has not run, the ?. yields nulls and the comparison fails with a
        // readable message.
        Assert.Equal((ann, GameTypes.OnlinePK, false), (accepted?.Inviter.playerID, accepted?.GameType, accepted?.IsRematch));
        Assert.Equal(GameTypes.OnlinePK, party.At(Bob, () => GlobalData.matchGameType));

        // One whole round: Ann chooses the game type and invites, then the button named by answer
        // is awaited on Bob's stage and pressed. It returns right after the press, so what the
        // answer causes at Ann's side must be awaited by the caller.
        void Invite(string answer = "BtnNo")
        {
            party.At(Ann, () => GlobalData.matchGameType = GameTypes.OnlinePK);
            party.At(Ann, () => { PKComp.Instance.inviteFriendGamePK(bob, screen.viewUUID); return 0; });
            party.Wait(() => party[Bob].Stage.Find(answer) is not null);
            party[Bob].Stage.Find(answer)!.Need<Button>().Invoke();
        }
    }

    [Fact]
    public void WhatOneTellsInARoomTheOtherHears()
    {
        foreach (var player in new[] { Ann, Bob })
            party.At(player, () =>
            {
                PKComp.Instance.Matching = new Screen();
                GlobalData.matchGameType = GameTypes.RabbitHuntOnlinePK;
                PKComp.Instance.randomMatch();
                return 0;
            });
        // An empty roomKey means not matched yet; both games must have one before the players are
        // compared.
        party.Wait(() => party.At(Ann, () => GlobalData.roomKey != "") && party.At(Bob, () => GlobalData.roomKey != ""));
        var players = party.At(Bob, () => GlobalData.matchPlayerInfos);
        // Sorted, so that it does not matter who entered the room first.
        Assert.Equal(new[] { ann, bob }.Order(), players.Select(player => player.playerID).Order());

        List<string> heard = [];
        var rooms = new[] { party.At(Ann, SocketPlayer.NewInstance), party.At(Bob, SocketPlayer.NewInstance) };
        // Sending waits for the room to be ready. The three values cover a number, a truth value
        // and an object, which reaches Bob as JSON text.
        rooms[Ann].onRoomReadyComplete = () =>
        {
            rooms[Ann].UploadPKGameData("score", 12.5f);
            rooms[Ann].UploadPKGameData("over", true);
            rooms[Ann].UploadPKGameData("player", new MatchPlayerInfo { playerID = 7 });
        };
        rooms[Bob].onReceivePKGameData = (key, data) => heard.Add($"{key} {data}");
        party.Wait(() => heard.Count == 3);
        Assert.Equal(
            ["score 12.5", "over True", """player {"playerID":7,"avatarID":0,"avatarUrl":"","nickname":""}"""], heard);

        // One leaves: the other is told, and only he.
        party.At(Ann, () => rooms[Ann]).GameObject.Destroy();
        // Bob's line is awaited first; looking at Ann's log straight away would pass before any
        // message could have arrived.
        party.Wait(() => party[Bob].Logged.Contains("onDestroy"));
        Assert.DoesNotContain(party[Ann].Logged, line => line == "onDestroy");
    }

    private bool IsSignedIn(int player) => party.At(player, GameStage.IsSignedIn);

    private sealed class Screen : IMatchingScreen
    {
        public string viewUUID => "first";

        public int AskedPlayer => 0;

        public Action? eventOnRejectPKInvite => () => IsRejected = true;

        public bool IsRejected { get; private set; }

        public void EnterGameSceneOnMatchSuccess() { }
    }
}
