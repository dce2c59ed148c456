/*
 * Plays the Hyperspace levels in one sitting, beginning at Home, with several controllers and with
 * or without a mouse. Afterwards it picks level 2 from the list and goes back to Home, and no step
 * may have logged an error.
 */
using HyperspaceGame;

namespace Fletchwise.Play.Tests.Space;

public sealed class SpaceNightTests
{
    [Theory]
    [InlineData("Pistol K3", false, 15)]
    [InlineData("Pistol K7", true, 15)]
    [InlineData("Rifle K52", false, 30)]
    public void AllLevelsFromHomeAndHomeAgain(string controller, bool hasMouse, int rounds)
    {
        using var player = new BowPlayer(gameType: 0, hasBow: true, scene: "Home", controller);
        var game = player.Game;
        player.Choose("MovingTarget", scene: "Hyperspace01");
        for (var level = 1; level <= GeneratingTarget.MaxLevel; level++)
        {
            // The level gives the name: level 2 waits for Hyperspace02, which the click on BtnNext
            // has to bring.
            game.Wait(() => game.SceneName == $"Hyperspace0{level}", 20);
            game.Advance(0.1f);
            Assert.Equal(rounds, GeneratingTarget.gm?.Magazine.clipsize);
            new SpacePlayer(game, errorDegrees: 0.5f, seed: level, hasMouse).Play();
            Assert.InRange(game.Find<GameOverUI>().Score, 150, 320);
            game.Advance(1);
            // The last level is left through SelectLv below instead.
            if (level < GeneratingTarget.MaxLevel) player.ClickAt("BtnNext");
        }

        player.ClickAt("SelectLv");
        player.ClickAt("Level2");
        game.Wait(() => game.SceneName == "Hyperspace02", 20);

        player.ClickAt("_btnQuit");
        player.ClickAt("common_back");
        game.Wait(() => game.SceneName == "Home", 20);
        Assert.Empty(game.Errors);
    }
}
