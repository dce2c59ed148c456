/*
 * Checks how two players find each other: by a search for anybody, by inviting a friend, and by
 * asking again after a match. The first test runs one stage without a server, while the others let
 * a Duel play two games at a Club. They break lines, give up, refuse or ask at awkward moments,
 * and then wait until both are in a match or back home. Befriend comes first wherever friends are
 * invited, since it signs both in and returns their numbers.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Online;
using Fletchwise.Staging.Online;

namespace Fletchwise.Games.Tests.Online;

public sealed class MatchingTests
{
    [Theory]
    [InlineData(GameTypes.OnlinePK, "Game")]
    [InlineData(GameTypes.RabbitHuntOnlinePK, "GameChallenge")]
    public void WhoHasFoundSomebodyCantGoBackAnyMore(int gameType, string scene)
    {
        using var game = new GameStage();
        game.Load("Home");
        GlobalData.matchGameType = gameType;
        GlobalData.matchPlayerInfos = [new() { nickname = "Ann" }, new() { nickname = "Bob" }];
        var matching = PKMatchingView.Create();
        game.Advance(0.5f);
        matching.EnterGameSceneOnMatchSuccess();
        game.Advance(0.1f);
        // Escape comes after the match is found. For the next 0.8 seconds the home scene and the
        // same matching view must stay, and then the match loads within 0.3 more.
        game.Stage.Input.Press(Key.Escape);
        game.Stage.Input.Release(Key.Escape);
        game.Advance(0.8f);
        Assert.Equal(("Home", matching), (game.SceneName, PKMatchingView.ins));
        game.Wait(() => game.SceneName == scene, mostSeconds: 0.3f);
    }

    [Fact]
    public async Task ABrokenLineEndsNoSearch()
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.SignIn();
        duel.Seek(0);
        duel.Play(seconds: 1);
        duel.Cable.IsCut = true;
        // The cut has to be noticed by the search before the line is restored, or the test would
        // show nothing.
        duel.PlayUntil(() => duel[0].Stage.Find("Tip")?.GetBelow<TextGraphic>()?.Content == "No answer from the server yet…");
        duel.Cable.IsCut = false;
        duel.SignIn();
        duel.Seek(1);
        // Player 0 hasn't searched again: his first search must have outlived the cut for the two
        // to meet.
        duel.PlayUntil(() => duel.All(static () => GameMgr.ins is { guideFinish: true }));
    }

    [Fact]
    public async Task WhoCouldntSignInDoesSoAsSoonAsHeNeedsTheServer()
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.Cable.IsCut = true;
        // Both have failed to sign in once they offer a retry, and nobody presses it below.
        foreach (var player in (int[])[0, 1])
            duel.PlayUntil(() => duel[player].Stage.Find("Strip/Row/BtnRetry") is { IsActive: true });
        duel.Seek(0);
        duel.Cable.IsCut = false;
        duel.PlayUntil(() => duel.At(0, static () => UserPlayer.ins is { loginAuthed: true }));
        // Opening the friends needs the server as well, so player 1 is signed in by it, as player
        // 0 was by searching.
        duel.Press(1, "IconFriend");
        duel.SignIn();
    }

    [Fact]
    public async Task WhoGaveUpTooLateLeavesNobodyWaiting()
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.SignIn();
        foreach (var player in (int[])[0, 1]) duel.Seek(player);
        // His screen goes while somebody is found for him.
        duel.At(0, static () => PKComp.Instance.Matching = null);
        duel.PlayUntil(() => duel[1].SceneName == "Game");
        // Player 1 enters the match, finds nobody there and is sent home with a tip, while player
        // 0, who gave up, is told nothing.
        duel.PlayUntil(() => duel[1].SceneName == "Home");
        Assert.Equal((null, "A player has left. The match is over."), (duel.TipAt(0), duel.TipAt(1)));
    }

    [Fact]
    public async Task AFriendIsInvitedFromAListAndMayRefuse()
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        Befriend(duel);
        // He looks for somebody else just then, and hears of it later.
        duel.Seek(1, GameTypes.RabbitHuntOnlinePK);
        duel.Press(0, "home_online");
        duel.Press(0, "Challenge");
        duel.Press(0, "Item1");
        duel.Press(0, "pk-match_friend");
        duel.Press(0, "BtnFriend");
        duel.Press(0, "BtnPK");
        duel.Press(0, "BtnMatch");
        duel.Play(seconds: 1);
        // Player 1 leaves his own search, and the invitation he got meanwhile comes up for him to
        // refuse. The refusal closes the view of player 0.
        duel.Press(1, "WaysOn/Back");
        duel.Press(1, "BtnNo");
        duel.PlayUntil(() => duel.At(0, static () => PKMatchingView.ins is null));

        // What was taken back can't be accepted, and nobody waits for it.
        duel.Press(0, "BtnMatch");
        duel.PlayUntil(() => duel[1].Stage.Find("BtnYes") is { IsActive: true });
        duel.At(0, static () => PKMatchingView.ins)!.Back();
        duel.Play(seconds: 0.5);
        duel.Press(1, "BtnYes");
        // The invitation is still on his screen after it was taken back, so accepting opens a
        // matching view, which must then close by itself.
        Assert.NotNull(duel.At(1, static () => PKMatchingView.ins));
        duel.PlayUntil(() => duel.At(1, static () => PKMatchingView.ins is null));

        duel.Press(0, "BtnMatch");
        duel.Press(1, "BtnYes");
        duel.PlayUntil(() => duel.All(static () => GameMgr.ins?.gameMode is WolfHuntGameMode_OnlinePK { animalCount: 8 }));
        Assert.Empty(duel.Errors);
    }

    [Theory]
    [InlineData(0, 0)] // neither has heard of the other yet
    [InlineData(0, 2)]
    [InlineData(1, 2)]
    [InlineData(0, 4, true)]
    [InlineData(1, 4, true)]
    public async Task FriendsWhoAskEachOtherMeet(int first, double secondsLater, bool isOtherBusy = false)
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        var players = Befriend(duel);
        // The other player is in a search of his own when the first one asks him.
        if (isOtherBusy) duel.Seek(1 - first);
        foreach (var player in (int[])[first, 1 - first])
        {
            if (isOtherBusy && player != first)
            {
                // He has to leave that search, and let a few frames pass, before he can ask in his
                // turn.
                duel.Press(player, "WaysOn/Back");
                duel.Play(0.1);
            }

            // The target is set right after the view is made and before the next frame, so the
            // view never runs a frame as a search for anybody.
            var matching = duel.Seek(player);
            (matching.targetInvitePlayerID, matching.isFriendPKInviter) = (players[1 - player], true);
            duel.Play(secondsLater);
        }

        duel.PlayUntil(() => duel.All(static () => GameMgr.ins is { guideFinish: true }));
        Assert.Empty(duel.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(false, true)]
    public async Task WhoWentHomeAndAsksHisFriendMeetsHimWhoWantsARematch(bool hasHigherNumber, bool hasHeardOfIt = false)
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        var players = Befriend(duel);
        // Picks the player whose number is the higher or the lower one, as asked. With numbers 7
        // and 9 and hasHigherNumber false, 7 > 9 is false, which equals it, so player 0 goes home.
        var home = players[0] > players[1] == hasHigherNumber ? 0 : 1;
        duel.Meet();
        duel.PlayUntil(() => duel.All(static () => GameMgr.ins?.gameMode is PKGameMode_OnlinePK { myPlayerIndex: >= 0 }));
        duel.At(1 - home, static () => GameMgr.ins!).StopGame();
        duel[home].Stage.Scenes.Load("Home");
        duel.PlayUntil(() => duel[home].SceneName == "Home");
        // Whichever place he had in the match: it doesn't say any more who gives way.
        duel.At(home, () => GlobalData.playerIndexInRoom = hasHigherNumber ? 0 : 1);

        duel.Seek(1 - home).InitForInviterToTryAgain();
        // In this case he asks although the other's invitation is already on his screen.
        if (hasHeardOfIt) duel.PlayUntil(() => duel[home].Stage.Find("BtnYes") is not null);
        var matching = duel.Seek(home);
        (matching.targetInvitePlayerID, matching.isFriendPKInviter) = (players[1 - home], true);
        // gameOver must be false as well, since guideFinish alone could still be that of the first
        // match.
        duel.PlayUntil(() => duel.All(static () => GameMgr.ins is { guideFinish: true, gameOver: false }));
        Assert.Empty(duel.Errors);
    }

    /// <returns>their numbers</returns>
    private static int[] Befriend(Duel duel)
    {
        // The numbers are known after signing in, and each further step waits for the one before:
        // the request must have arrived before it can be accepted.
        duel.SignIn();
        int[] players = [duel.At(0, static () => LoginMgr.myUserInfo.id), duel.At(1, static () => LoginMgr.myUserInfo.id)];
        duel.At(0, () => FriendComp.Instance.requestAddFriend(players[1]));
        duel.PlayUntil(() => duel.At(1, static () => UserPlayer.ins!.tempData.hasFriendRequest));
        duel.At(1, () => FriendComp.Instance.decideAddFriend(true, players[0]));
        // Once: whoever asks in each frame loses his line.
        List<Friend>? friends = null;
        duel.At(1, () => FriendComp.Instance.getMyFriends(known => friends = known));
        // friends stays null until the answer comes, and the wait ends when it holds exactly one
        // friend.
        duel.PlayUntil(() => friends is [_]);
        return players;
    }
}
