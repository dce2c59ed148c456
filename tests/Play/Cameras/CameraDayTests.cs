/*
 * Plays three gun games with aim that comes from a simulated camera, and unplugs that camera
 * during each. The constructor starts the player at home with the camera attached, and each test
 * goes on from there to its own game. The cable is scheduled before play starts, because the
 * simulated players then run the game until it ends.
 */
using DuckHunter;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Wall;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Play.Tests.Cameras;

/// <summary>A camera sees where the gun points. In the middle somebody trips over its cable, and plugs it in again.</summary>
public sealed class CameraDayTests : IDisposable
{
    private readonly SimulatedCamera camera = new();
    private readonly BowPlayer player;

    public CameraDayTests() => player = new(gameType: 0, hasBow: true, scene: "Home", "Pistol K7", camera: camera);

    private GameStage Game => player.Game;

    public void Dispose() => player.Dispose();

    [Fact]
    public void DucksFallFromHomeToTheResult()
    {
        player.Choose("LevelDuckHunter", GameManager.SceneName);
        TripOverTheCable();
        var (level, score) = new DuckPlayer(Game, hasMouse: false, errorUnits: 15, seed: 1)
            .PlayRun(mostLevels: 2, mostSeconds: 400);
        Assert.Equal((2, true), (level, score > 6000));
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void TwoDefendTheWall()
    {
        Game.Load("WildAttackDouble", 14).Advance(2);
        TripOverTheCable();
        Assert.True(new WallPlayer(Game, errorDegrees: 2, seed: 1).Play(mostSeconds: 1200));
        // Both totals belong to one shared manager, and the first player must come out ahead.
        Assert.True(GameMananger.GetInstance().TotalScore > GameMananger.GetInstance().TotalScore_2P);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void ADrillIsShotToItsResult()
    {
        player.Choose("ShotSimulator", SimulatorScene.Name);
        var drill = new DrillPlayer(Game, Skill.Practised, seed: 1);
        drill.Begin(TrainInfos.Make().First(), DifficultyType.Standard);
        TripOverTheCable();
        // A drill doesn't run at once after Begin, and shooting may start only when it does.
        Game.Wait(static () => TrainTaskLoader.GetInstance().CurTrainHandle is { IsRunning: true }, 10);
        drill.PlayRun();
        Assert.True(drill.Shots > 5);
        Assert.Empty(Game.Errors);
    }

    /// <summary>
    /// Returns at once. The stage's own timers pull the cable after 20 seconds and plug it in again
    /// after 30, so the game has to do without the camera for ten.
    /// </summary>
    private void TripOverTheCable()
    {
        Game.Stage.Tweens.After(20, () => camera.IsPulled = true);
        Game.Stage.Tweens.After(30, () => camera.IsPulled = false);
    }
}
