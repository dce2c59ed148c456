/*
 * Checks in each game that the aim on the screen follows what the player holds: a light, a gun's
 * light seen by a camera, or mouse and keys for two players. Begin loads a game and clears the way
 * to its play, AssertFollows shows a light and compares pixels, and Aimed reads the aim from
 * wherever that scene keeps it. Much of this goes through static instances, which belong to the
 * game running at the time, so a scene has to be loaded before its aim is read.
 */
using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Fruit.Screens;
using Fletchwise.Games.Hunt.Screens;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Wall;
using Fletchwise.Vision.Cameras;
using HyperspaceGame;

namespace Fletchwise.Games.Tests.Archer;

public sealed class PlayerAimTests
{
    [Theory]
    [InlineData("Game", 0)]
    [InlineData("GameChallenge", 3)]
    [InlineData("DuckHunter", 13)]
    [InlineData("WildAttack", 14)]
    [InlineData("FruitMaster", 15)]
    [InlineData("Hyperspace01", 16)]
    [InlineData("ShotSimulatorScene", 17)]
    public void ALightAimsInEveryGameWheneverItsBowWasLinked(string scene, int gameType)
    {
        using var game = new GameStage(controller: "TAVRO Pro");
        game.Advance(4);
        Assert.True(PlayerAim.First.FollowsLight);
        Begin(game, scene, gameType);
        AssertFollows(game, scene);

        // The second round loads the game while the link is down, so the scene has to change its
        // way of aiming while it runs.
        game.Controller.PullLink();
        game.Advance(1);
        Begin(game, scene, gameType);
        var changes = 0;
        // Subscribed only after the scene stands, so that the count holds just what the restored
        // link causes. Exactly one change is allowed; a second would switch the scene twice.
        PlayerAim.First.WayChanged += () => changes++;
        game.Controller.RestoreLink();
        game.Wait(static () => PlayerAim.First.FollowsLight, 20);
        game.Advance(0.1f);
        Assert.Equal(1, changes);
        // The buttons of a light are there, and not only its aim.
        if (scene == "DuckHunter") Assert.True(game.Stage.Find("BtnCrosshair") is { IsActive: true });
        AssertFollows(game, scene);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("DuckHunter", 13)]
    [InlineData("WildAttack", 14)]
    [InlineData("FruitMaster", 15)]
    [InlineData("Hyperspace01", 16)]
    [InlineData("ShotSimulatorScene", 17)]
    public void AGunAimsWhereACameraSeesItsLight(string scene, int gameType)
    {
        using var game = new GameStage(
            new GameStart { IsStandalone = true, Camera = static () => new SimulatedCamera(), IsCameraWanted = true },
            controller: "Pistol K7");
        game.Advance(4);
        Begin(game, scene, gameType);
        // With the filter on, the aim may rest up to 8 pixels away from the light; with the filter
        // at 0 it must come within 3.
        AssertFollows(game, scene, mostPixels: 8); // it doesn't tremble, and so stops a little early
        InfraredCameraHelper.GetInstance().SetShakeFilterValue(0);
        AssertFollows(game, scene, mostPixels: 3);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EachPlayersHandMovesOnlyHisOwnAim()
    {
        using var game = new GameStage();
        game.Load("WildAttackDouble", 14).Advance(3);
        Assert.Equal("Player 2 aims with W, A, S, D and shoots with E", game.TipText());
        var (first, second) = (Players()[0], Players()[1]);
        game.Stage.Input.Move(new Vector2(400, 500));
        game.Advance(2);
        Assert.True(Vector2.Distance(Players()[0], new Vector2(400, 500)) < 8, $"{Players()[0]}");
        // Compared exactly: the second aim may not move at all while the mouse leads the first.
        Assert.Equal(second, Players()[1]);

        // Read again because the mouse has moved it; the keys are judged against this new place.
        first = Players()[0];
        game.Stage.Input.Press(Key.D);
        game.Advance(0.5f);
        game.Stage.Input.Release(Key.D);
        game.Advance(0.5f);
        Assert.True(Vector2.Distance(first, Players()[0]) < 1);
        // D moves the second aim to the right by more than 50 pixels, while the first stays within
        // one.
        Assert.True(Players()[1].X > second.X + 50);
    }

    /// <summary>
    /// Loads the scene and removes what would keep its aim from working. The fruit game needs its
    /// aiming switched on and the hunt has a level view to close; in scenes without them these
    /// lines do nothing.
    /// </summary>
    private static void Begin(GameStage game, string scene, int gameType)
    {
        game.Load(scene, gameType).Advance(1);
        KdFruitMaster.ins?.IsAiming = true;
        game.Stage.Find<HuntGameSelectLevelView>()?.Destroy();
        game.Advance(2);
    }

    private static void AssertFollows(GameStage game, string scene, float mostPixels = 2)
    {
        // It stands in for hardware: what follows now follows the light alone.
        game.Stage.Find<MouseArcher>()?.Enabled = false;
        // Two places are tried, so that an aim which merely rests at one of them can't pass.
        foreach (var light in new Vector2[] { new(400, 400), new(800, 300) })
        {
            for (var i = 0; i < 60; i++)
            {
                // The light is reported anew before each of 60 frames, as a camera would do, which
                // gives the aim one second to settle.
                InfraredCameraHelper.GetInstance().See(light);
                game.Advance(1 / 60f);
            }

            Assert.True(Vector2.Distance(light, Aimed(scene)) < mostPixels, $"{light} aims at {Aimed(scene)}");
        }

        // Switched on again because a test may call this twice and play on in between.
        game.Stage.Find<MouseArcher>()?.Enabled = true;
    }

    /// <summary>
    /// Gives the screen points in the order of the field's players, so index 0 is the first player.
    /// </summary>
    private static Vector2[] Players()
        => [.. GameMananger.GetInstance().Field.Players.Select(static player => On(player.CrossHair))];

    /// <summary>
    /// Follows the aim's direction 100 units into the scene and projects that point onto the
    /// screen, which makes it comparable with a light's pixels.
    /// </summary>
    private static Vector2 On(Transform aim)
        => GameMananger.GetInstance().Field.Eye.ToScreen(aim.Position + aim.Forward * 100).XY();

    /// <summary>
    /// Scenes that aren't named here aim with the bow's camera: a point 50 ahead of it, seen
    /// through its render camera.
    /// </summary>
    private static Vector2 Aimed(string scene) => scene switch
    {
        "DuckHunter" => DuckHunter.CrossHair.Instance!.Point,
        "FruitMaster" => KdFruitMaster.ins!.Position,
        "WildAttack" => Players()[0],
        "Hyperspace01" => GeneratingTarget.gm!.shootingEvent.Point,
        "ShotSimulatorScene" => VirtualMouse.GetInstance().screenPos,
        _ => BowCamera.ins!.GetRenderCamera().ToScreen(BowCamera.ins.Ahead.At(50)).XY(),
    };
}
