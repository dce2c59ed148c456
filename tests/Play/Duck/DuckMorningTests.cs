using Fletchwise.App.Playing;
using Fletchwise.Engine.Input;
using Fletchwise.Games.Duck;

namespace Fletchwise.Play.Tests.Duck;

public sealed class DuckMorningTests
{
    [Theory]
    [InlineData(DeviceMode.Archery, 3, false)]
    [InlineData(DeviceMode.Archery, 3, true)]
    [InlineData(DeviceMode.Gun, 1, false)]
    public void TwoLevelsFromHomeAndHomeAgain(DeviceMode mode, int cardsToTheLeft, bool hasMouse)
    {
        using var player = new BowPlayer(gameType: 0, hasBow: true, scene: "Canvas");
        var game = player.Game;
        game.Stage.Store.Set("DeviceModeKey", (int)mode);
        game.Load("Home");
        game.Advance(1);
        game.Stage.Input.Move(default);
        for (var i = 0; i < cardsToTheLeft; i++) Press(game, Key.Left);
        Press(game, Key.Return);
        game.Wait(static () => GameManager.Instance is not null, 20);
        game.Advance(1);

        var (level, score) = new DuckPlayer(game, hasMouse, errorUnits: 15, seed: 1).PlayRun(mostLevels: 2, mostSeconds: 400);
        Assert.Equal((2, true), (level, score > 6000));

        Click(game, "btnBack");
        Click(game, "common_back");
        game.Wait(() => game.SceneName == "Home", 20);
        Assert.Empty(game.Errors);
    }

    private static void Press(GameStage game, Key key)
    {
        game.Stage.Input.Press(key);
        game.Stage.Input.Release(key);
        game.Advance(0.7f);
    }

    private static void Click(GameStage game, string button)
    {
        game.Stage.Input.Move(game.PlaceOf(button));
        game.Advance(0.5f);
        game.Stage.Input.Press();
        game.Stage.Input.Release();
        game.Advance(1);
    }
}
