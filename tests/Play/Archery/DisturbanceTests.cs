/*
 * Interrupts archery games in the middle and checks that they recover: by leaving, by opening the
 * rules, by cutting the server's line or by unplugging the controller. BowPlayer starts a game and
 * acts for the player, while game time moves only as the tests advance it or wait. The test with a
 * real Club puts a Cable between game and server, so that the line can break while the server
 * lives on.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Staging.Online;

namespace Fletchwise.Play.Tests.Archery;

/// <summary>Players leave, read the rules while an arrow flies, and stumble over cables.</summary>
public sealed class DisturbanceTests
{
    [Theory]
    [InlineData(0, "Button0", 0.1f)] // drawing
    [InlineData(1, "back", 0.1f)] // choosing a distance
    [InlineData(2, "Button0", 0.1f)] // a set is announced
    [InlineData(2, "Button0", 3)] // a player is called
    public void WhoeverLeavesComesHome(int gameType, string back, float afterSeconds)
    {
        using var player = new BowPlayer(gameType, hasBow: false);
        player.Game.Advance(afterSeconds);
        player.Click(back);
        Assert.NotNull(player.Game.Find<GameResultView>());

        player.Game.Advance(5);
        player.Click("common_back");
        player.Wait(() => player.Game.SceneName == "Home");
        // Leaving must give the clock its normal speed back, or the home scene would run on at the
        // game's.
        Assert.Equal(1, player.Game.Stage.Clock.Scale);
        Assert.Empty(player.Game.Errors);
    }

    [Fact]
    public void AnArrowWaitsWhileTheRulesAreRead()
    {
        using var player = new BowPlayer(gameType: 1, hasBow: false);
        player.Click("Item70");
        player.Draw();
        player.Game.Find<ArmBow>().ADS_fire(bAddCount: true);
        // A moment of flight, so that the arrow is under way but has not hit when the rules open.
        player.Game.Advance(0.1f);
        player.Click("Button1");

        var arrow = Assert.Single(Arrow.arrowSet);
        var place = arrow.Transform.Position;
        player.Game.Advance(20);
        // Twenty seconds of reading must neither move the arrow nor let it hit.
        Assert.Equal((false, place), (arrow.isHit, arrow.Transform.Position));

        // The rules have two pages to turn; after the second the arrow flies on.
        for (var page = 0; page < 2; page++)
        {
            player.Click("Next");
            player.Game.Advance(1.1f);
        }

        player.Wait(() => arrow.isHit);
        player.Draw();
        Assert.Empty(player.Game.Errors);
    }

    [Fact]
    public async Task AGameGoesOnWithoutItsServerAndNothingIsLost()
    {
        await using var club = new Club();
        using var cable = new Cable(club.Port);
        using var player = new BowPlayer(gameType: 1, hasBow: false, server: cable.Address);
        player.Click("Item30");
        player.ShootAtTarget();
        cable.IsCut = true;
        // The second arrow is shot only once the game has noticed the loss, so one arrow falls on
        // each side of the cut.
        player.Game.WaitOutside(() => UserPlayer.ins is { loginAuthed: false });
        player.ShootAtTarget();
        player.Wait(() => player.Manager.gameOver, mostSeconds: 70);
        player.Game.Advance(3);

        var score = ((TimeLimitGameMode)player.Manager.gameMode!).score;
        // The score is kept locally while the player is still signed out.
        Assert.Equal((score, false), (LoginMgr.myUserInfo.timeLimitGameScores["30"], UserPlayer.ins!.loginAuthed));
        // Losing the server neither shows a tip nor throws the player out of the game.
        Assert.Equal((null, "Game"), (player.Game.TipText(), player.Game.SceneName));

        cable.IsCut = false;
        player.Game.WaitOutside(() => UserPlayer.ins is { loginAuthed: true });
        // The answer comes through the callback, so null means that the server hasn't replied yet.
        // What it returns shows that the score made offline has reached it.
        UserInfo? known = null;
        UserComp.Instance.getUserInfo(user => known = user);
        player.Game.WaitOutside(() => known is not null);
        Assert.Equal(score, known!.timeLimitGameScores["30"]);
        List<GamePlayTime>? times = null;
        UserComp.Instance.getUserGamePlayTime(list => times = list);
        player.Game.WaitOutside(() => times is not null);
        // One game gives one entry, even though the line broke during it.
        Assert.InRange(Assert.Single(times!).totalDuration, 60, 100);
        Assert.Empty(player.Game.Errors);
    }

    [Fact]
    public void AMatchGoesOnWithoutItsControllerAndInAnotherWindow()
    {
        using var player = new BowPlayer(gameType: 2, hasBow: true);
        var match = Assert.IsType<PKGameMode>(player.Manager.gameMode);
        player.ShootAtTarget();
        player.Game.Controller.PullLink();
        player.Game.Stage.Screen.Resize(1024, 768);

        player.Wait(() => match.currentPlayerIndex == 1);
        // The second player never shoots, so his turn has to run out by itself. That is why his
        // score below is 0 and why this wait is longer.
        player.Wait(() => match.currentPlayerIndex == 0, mostSeconds: 40);
        Assert.Equal(0, match.currentScores[1]);
        player.Draw();
        Assert.Empty(player.Game.Errors);
    }
}
