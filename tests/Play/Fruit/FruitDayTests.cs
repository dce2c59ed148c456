/*
 * Plays the fruit game from the home screen and back with several bows and guns, by controller
 * alone or with a mouse. FruitPlayer plays until the game ends, and the rules object then tells
 * how well it went.
 */
using Fletchwise.Device.Linking;
using Fletchwise.Games.Fruit;

namespace Fletchwise.Play.Tests.Fruit;

public sealed class FruitDayTests
{
    [Theory]
    [InlineData("TAVRO", false)]
    [InlineData("TAVRO", true)]
    [InlineData("TAVRO Pro", false)]
    [InlineData("Pistol K3", false)]
    [InlineData("Pistol K3", true)]
    [InlineData("Rifle K52", false)]
    public void AWholeGameFromHomeAndHomeAgain(string controller, bool hasMouse)
    {
        using var player = new BowPlayer(gameType: 0, hasBow: true, scene: "Home", controller);
        var game = player.Game;
        player.Choose("FruitExpert", scene: "FruitMaster");

        player.ClickAt("StartBtn");
        var rules = game.Find<GamingManager>();
        // Bullets are to be shown exactly when the connected controller counts as a gun.
        Assert.Equal(BluetoothAim.ins?.isMainConnectToGun(), rules.UI.isBulletStatus);
        Assert.True(new FruitPlayer(game, errorDegrees: 2, seed: 3, hasMouse).Play(mostSeconds: 900));
        Assert.True(rules.Scores >= 50, $"only {rules.Scores} points in {rules.FruitWaves} waves");

        game.Advance(3);
        player.ClickAt("HomeBtn");
        // The first button leaves the game, the second leaves the page that follows.
        player.ClickAt("common_back");
        game.Wait(() => game.SceneName == "Home", 20);
        Assert.Empty(game.Errors);
    }
}
