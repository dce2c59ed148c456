/*
 * Plays a timed game at one distance until its time is up, then starts another from the result
 * screen. The score must reach both the mode and the player's stored scores, which are keyed by
 * distance.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Play.Tests.Archery;

public sealed class TimeLimitGameTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AWholeGameIsPlayedAndPlayedAgain(bool hasBow)
    {
        using var player = new BowPlayer(gameType: 1, hasBow);
        player.Click("Item30");
        var mode = Assert.IsType<TimeLimitGameMode>(player.Manager.gameMode);

        for (var arrow = 0; arrow < 4; arrow++) player.ShootAtTarget();
        // Four arrows at the middle must bring 9 to 10.9 points each: 4 × 9 = 36 and 4 × 10.9 =
        // 43.6.
        Assert.InRange(mode.score, 36, 43.6f);

        player.Wait(() => player.Manager.gameOver, mostSeconds: 70);
        player.Game.Advance(3);
        Assert.NotNull(TimeLimitGameSettleView.ins);
        Assert.Equal(mode.score, LoginMgr.myUserInfo.timeLimitGameScores["30"]);

        TimeLimitGameSettleView.ins.OnClick_Again();
        player.Wait(() => GameMgr.ins is { gameOver: false });
        Assert.Equal(0, player.Game.Find<TargetBody>().Transform.Parent?.LocalPosition.X);
        Assert.Empty(player.Game.Errors);
    }
}
