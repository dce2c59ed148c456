using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Play.Tests.Wall;

public sealed class WallEveningTests
{
    [Fact]
    public void FromHomeThroughAllLevelsAndHomeAgain()
    {
        using var player = new BowPlayer(gameType: 0, hasBow: true, scene: "Home");
        var game = player.Game;
        // The first shot brings the card to the middle.
        player.Click("LevelWildAttack");
        player.Click("LevelWildAttack");
        game.Wait(() => game.SceneName == "WildAttack", 20);
        game.Advance(2);
        Assert.True(new WallPlayer(game, errorDegrees: 0.4f, seed: 1).Play(mostSeconds: 1200));
        Assert.True(ProcessManager.GetInstance().CurrLevel > ProcessManager.LevelCount);
        Assert.True(GameMananger.GetInstance().TotalScore > 1000);

        game.Advance(8);
        Click("btn_restart");
        Assert.Equal((false, 0, 0),
            (GameMananger.GetInstance().IsOver, ProcessManager.GetInstance().CurrLevel, GameMananger.GetInstance().TotalScore));

        Click("_btnQuit");
        Click("common_back");
        game.Wait(() => game.SceneName == "Home", 20);
        Assert.Empty(game.Errors);

        void Click(string button)
        {
            game.Stage.Input.Move(game.PlaceOf(button));
            game.Advance(0.5f);
            game.Stage.Input.Press();
            game.Stage.Input.Release();
            game.Advance(1);
        }
    }
}
