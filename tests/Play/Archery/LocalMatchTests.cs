/*
 * Plays a local match of two archers to its end, with and without a bow, and checks rounds, result
 * and final screen. One BowPlayer shoots for both, and the match says whose turn it is.
 */
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Range.Screens;

namespace Fletchwise.Play.Tests.Archery;

public sealed class LocalMatchTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheBetterArcherWinsAWholeMatch(bool hasBow)
    {
        using var player = new BowPlayer(gameType: 2, hasBow);
        var match = Assert.IsType<PKGameMode>(player.Manager.gameMode);
        for (var arrow = 0; arrow < 18; arrow++)
        {
            player.Draw();
            // Index 1 aims at the middle and index 0 aims 0.4 metres beside it, hence Loss first
            // and Win second.
            player.ShootAtTarget(besideMeters: match.currentPlayerIndex == 1 ? 0 : 0.4f);
        }

        player.Wait(() => player.Manager.gameOver, mostSeconds: 5);
        Assert.Equal(3, match.round);
        Assert.Equal([PKGameMode.Loss, PKGameMode.Win], match.Settle());
        Assert.NotNull(player.Game.Stage.Find<PKGameSettleView>());
        Assert.Empty(player.Game.Errors);
    }
}
