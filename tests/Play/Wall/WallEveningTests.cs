/*
 * Plays the wall game from Home to its end, alone and as one of two, and goes home again. Choose
 * picks the mode with shots of the bow player, a WallPlayer then plays the game, and Click works
 * the pages afterwards through the stage's own input. The rules are read from the instances that
 * GameMananger and ProcessManager hand out.
 */
using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Play.Tests.Wall;

public sealed class WallEveningTests : IDisposable
{
    private readonly BowPlayer player = new(gameType: 0, hasBow: true, scene: "Home");

    private GameStage Game => player.Game;

    private static GameMananger Rules => GameMananger.GetInstance();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FromHomeThroughAllLevelsAndHomeAgain(bool hasMouse)
    {
        Choose("SINGLE_PLYAER");
        Assert.True(new WallPlayer(Game, errorDegrees: 0.4f, seed: 1, hasMouse).Play(mostSeconds: 1200));
        // The current level runs past the count once the last one is done.
        Assert.True(ProcessManager.GetInstance().CurrLevel > ProcessManager.LevelCount);
        Assert.True(Rules.TotalScore > 1000);

        Game.Advance(8);
        Click("btn_restart");
        // A restart has to clear the end, the level and the score together, or the new game would
        // begin with what the old one left.
        Assert.Equal((false, 0, 0), (Rules.IsOver, ProcessManager.GetInstance().CurrLevel, Rules.TotalScore));

        Click("_btnQuit");
        Click("common_back");
        Game.Wait(() => Game.SceneName == "Home", 20);
        Assert.Empty(Game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TwoPlayersSeeWhoHasHitMore(bool hasMouse)
    {
        Choose("DOUBLE_PLYAER");
        // The second player only watches.
        Assert.True(new WallPlayer(Game, errorDegrees: 2, seed: 1, hasMouse).Play(mostSeconds: 1200));
        Assert.True(Rules.TotalScore > Rules.TotalScore_2P);

        Game.Advance(8);
        Click("btn_back");
        Game.Wait(() => Game.SceneName == "Home", 20);
        Assert.Empty(Game.Errors);
    }

    private void Choose(string mode)
    {
        // The first shot brings the card to the middle.
        player.Click("LevelWildAttack");
        player.Click("LevelWildAttack");
        player.Click(mode);
        Game.Wait(() => Game.SceneName.StartsWith("WildAttack"), 900);
        Game.Advance(2);
    }

    private void Click(string button)
    {
        // The pointer rests on the button for half a second before the press; press and release
        // then fall into the same moment.
        Game.Stage.Input.Move(Game.PlaceOf(button));
        Game.Advance(0.5f);
        Game.Stage.Input.Press();
        Game.Stage.Input.Release();
        Game.Advance(1);
    }
}
