using Fletchwise.Engine.Scenes;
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
        using var duel = new Duel(club.Address);
        duel.Meet(gameType);
        duel.PlayUntil(() => duel.All(static () => GameMgr.ins is { gameOver: true }), static () => Prey?.Transform.Position);

        Assert.Equal(duel.At(0, static () => Match.getHunterGamePlayerScoreCounter().hitScores),
            duel.At(1, static () => Match.getHunterGamePlayerScoreCounter().hitScores));
        duel.PlayUntil(() => duel.All(static () => SocketPlayer.ins is { isGameOver: true }));
        Assert.Empty(duel.Errors);
    }

    private static ChallengeGameModeLocalPK Match => (ChallengeGameModeLocalPK)GameMgr.ins!.gameMode!;

    /// <summary>The nearest that can be hit; null: none is here</summary>
    private static GameObject? Prey => GameMgr.ins!.Stage.FindAll<TargetAnimal>()
        .Where(static animal => !animal.onDoNextShootWillDestroy).MinBy(static animal => animal.GetPointerHunterToMe().Length())
        ?.targetAnimalParts.First(static part => part.Name.EndsWith("Body", StringComparison.Ordinal));
}
