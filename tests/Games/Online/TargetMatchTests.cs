using System.Diagnostics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Games.Archer.Cameras;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Online;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Games.Range.Targets;
using Fletchwise.Staging.Online;

namespace Fletchwise.Games.Tests.Online;

public sealed class TargetMatchTests
{
    [Fact]
    public async Task TwoPlayersMeetAndShootToTheEnd()
    {
        await using var club = new Club();
        using var duel = new Duel(club.Address);
        duel.Meet();

        // Whoever begins is the better shot.
        duel.PlayUntil(() => duel.All(static () => GameMgr.ins is { gameOver: true }), static () => Match.myPlayerIndex == 0 ? 0.1f : 0.5f);
        foreach (var player in (int[])[0, 1])
        {
            Assert.Equal(new string[] { TargetMatch.Win, TargetMatch.Loss }, duel.At(player, static () => Match.Settle()));
            Assert.Equal([6, 0], duel.At(player, static () => Match.totalScores));
        }

        duel.PlayUntil(() => duel.All(static () => SocketPlayer.ins is { isGameOver: true }));
        Assert.Empty(duel.Errors);
    }

    private static PKGameMode_OnlinePK Match => (PKGameMode_OnlinePK)GameMgr.ins!.gameMode!;
}
