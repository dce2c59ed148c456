/*
 * Plays the duck game from the home screen with simulated shooters, once over two ordinary levels
 * and once at the last level. DuckPlayer plays until its level or time limit and returns the level
 * and score it reached. Fixed seeds make its aiming errors repeatable, so the scores can be
 * checked.
 */
using DuckHunter;

namespace Fletchwise.Play.Tests.Duck;

public sealed class DuckMorningTests
{
    [Theory]
    [InlineData("TAVRO", false)]
    [InlineData("TAVRO", true)]
    [InlineData("Pistol K7", false)]
    [InlineData("Pistol K7", true)]
    public void TwoLevelsFromHomeAndHomeAgain(string controller, bool hasMouse)
    {
        using var player = new BowPlayer(gameType: 0, hasBow: true, scene: "Home", controller);
        var game = player.Game;
        player.Choose("LevelDuckHunter", GameManager.SceneName);

        var (level, score) = new DuckPlayer(game, hasMouse, errorUnits: 15, seed: 1).PlayRun(mostLevels: 2, mostSeconds: 400);
        Assert.Equal((2, true), (level, score > 6000));

        player.ClickAt("btnBack");
        player.ClickAt("common_back");
        game.Wait(() => game.SceneName == "Home", 20);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AfterTheLastLevelANewRunBegins()
    {
        using var visitor = new BowPlayer(gameType: 0, hasBow: true, scene: "Home", "Pistol K7");
        var game = visitor.Game;
        visitor.Choose("LevelDuckHunter", GameManager.SceneName);
        // Only possible once the game's scene is there, and needed before playing, which would
        // otherwise begin at an earlier level.
        GameManager.Instance?.ChooseLevel(DuckLevel.Last);

        // The error is smaller than in the other test, as an exact score is expected here and not
        // just a minimum.
        var player = new DuckPlayer(game, hasMouse: false, errorUnits: 5, seed: 1);
        var (level, score) = player.PlayRun(mostLevels: 1, mostSeconds: 400);
        Assert.Equal((DuckLevel.Last, 24_000), (level, score));
        game.Wait(static () => GameManager.Instance is { isGameOver: false }, 20);
        // At the round that the player has chosen.
        Assert.Equal((DuckLevel.Last, false), (GameManager.Instance?.level, GameManager.Instance?.isGameStarted));
        Assert.Equal(0, GameManager.Run.CumulativeScore);
        // The new run starts from zero, but the best score outlives the run that made it.
        Assert.Equal(24_000, GameManager.GetBestScore());
        Assert.Empty(game.Errors);
    }
}
