/*
 * Plays whole online hunts, for rabbits, pheasants and wolves, between two games at one server.
 * Duel moves both games on frame by frame, and At or All name the player whose game Scores and
 * Animals are read from. The hunt goes from first hits through broken sessions to a settled
 * result, then into a rematch and the ranking.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Staging.Online;

namespace Fletchwise.Games.Tests.Online;

public sealed class HuntMatchTests
{
    [Theory]
    [InlineData(GameTypes.RabbitHuntOnlinePK)]
    [InlineData(GameTypes.PheasantHuntOnlinePK)]
    [InlineData(GameTypes.WolfHuntOnlinePK)]
    public async Task TwoPlayersHuntTheSameAnimalsToTheEnd(int gameType)
    {
        await using var club = new Club();
        using var duel = new Duel(club);
        duel.Meet(gameType);
        duel.PlayUntil(() => duel.All(static () => Scores is [> 0, > 0]), Aim);
        // Nobody aims here, so the herds can settle. A message needs 0.04 to 0.05 seconds one way,
        // so the two lists may differ for some frames.
        duel.PlayUntil(() => duel.At(0, Animals).SequenceEqual(duel.At(1, Animals)));
        duel.BreakSessions();
        duel.PlayUntil(() => duel.All(static () => SocketPlayer.ins is { isGameOver: true }), Aim);
        Assert.Equal(duel.At(0, static () => Scores), duel.At(1, static () => Scores));
        Assert.True(duel.All(static () => GameMgr.ins!.gameMode!.Settle() is [ChallengeGameMode.Win]));

        duel.Press(0, "Btn1");
        duel.Press(1, "BtnYes");
        duel.PlayUntil(() => duel.All(static () => !GameMgr.ins!.gameOver && Animals().Length > 0));
        Assert.True(duel.All(static () => Scores is [0, 0]));

        // Both have told the same result by now.
        var points = 0;
        // The ranking comes through a callback, perhaps frames after the request, so points stays
        // 0 and the request is repeated until a sum above 0 arrives.
        duel.PlayUntil(() =>
        {
            duel.At(0, () => RankComp.Instance.getRankList(
                RankArea.World, gameType, ranking => points = ranking.Best.Sum(static player => player.score)));
            return points > 0;
        });
        Assert.InRange(points, 2, 3);
        Assert.Empty(duel.Errors);
    }

    private static int[] Scores => ((ChallengeGameModeLocalPK)GameMgr.ins!.gameMode!).getHunterGamePlayerScoreCounter().hitScores;

    /// <summary>
    /// Sorted, since the order in which a stage finds its animals says nothing about the hunt.
    /// </summary>
    private static int[] Animals() => [.. GameMgr.ins!.Stage.FindAll<TargetAnimal>().Select(static animal => animal.uid).Order()];

    /// <summary>At the head of the nearest that lives.</summary>
    private static Vector3? Aim() => GameMgr.ins!.Stage.FindAll<TargetAnimal>()
        .Where(static animal => !animal.IsDead).MinBy(static animal => animal.GetPointerHunterToMe().Length())
        ?.targetAnimalParts[0].Transform.Position;
}
