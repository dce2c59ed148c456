/*
 * Takes two players through the wall game with a camera-guided bow, clicking their way from home
 * to the result and back. Each wait for a scene name must succeed before the next step, since the
 * buttons and players belong to that scene.
 */
using Fletchwise.Games.Wall;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Play.Tests.Cameras;

public sealed class InfraredBowTests
{
    [Fact]
    public void TwoDefendTheWallFromHomeToTheResultAndBack()
    {
        using var player = new BowPlayer(
            gameType: 0, hasBow: true, scene: "Home", "TAVRO Pro", camera: new SimulatedCamera());
        var game = player.Game;
        // The first click brings the card to the middle.
        foreach (var button in new[] { "LevelWildAttack", "LevelWildAttack", "DOUBLE_PLYAER" }) player.ClickAt(button);
        game.Wait(() => game.SceneName == "WildAttackDouble", 900);
        game.Advance(2);
        Assert.True(new WallPlayer(game, errorDegrees: 2, seed: 1, hasMouse: true).Play(mostSeconds: 1200));
        Assert.True(GameMananger.GetInstance().TotalScore > GameMananger.GetInstance().TotalScore_2P);

        // The result screen gets eight seconds before its back button is clicked.
        game.Advance(8);
        player.ClickAt("btn_back");
        game.Wait(() => game.SceneName == "Home", 20);
        Assert.Empty(game.Errors);
    }
}
