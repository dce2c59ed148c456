/*
 * Tests the duck hunt, from the plain sums behind speeds, levels and turns up to whole rounds
 * played on a simulated stage. Most rounds start with Begin, which picks a level and shoots the
 * start duck, and go on with Hit, Miss or LetGo, which all steer the same static duck list and the
 * GameManager that Rules looks up. Shots are made by placing the crosshair and calling the
 * shooting handler directly. Tests that need a named gun or developer options build a second stage
 * of their own.
 */
using System.Numerics;
using DuckHunter;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Bird = DuckHunter.Duck;

namespace Fletchwise.Games.Tests.Duck;

public sealed class DuckTests : IDisposable
{
    private readonly GameStage game = new();

    /// <summary>
    /// Looked up anew at each use, because a new round brings a new GameManager. Tests that wait
    /// for the next round keep the old one in a variable and compare.
    /// </summary>
    private static GameManager Rules => GameManager.Instance ?? throw new InvalidOperationException("Nobody hunts ducks.");

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1, DuckConfig.Green, 247.5)]
    [InlineData(4, DuckConfig.Blue, 306)]
    [InlineData(7, DuckConfig.Red, 393.75)]
    public void LaterDucksAreFaster(int level, int kind, float speed)
        => Assert.Equal(speed, DuckLevel.SpeedAt(level, kind), 0.001f);

    [Theory]
    [InlineData(3, 6, 4, 1)]
    [InlineData(6, 7, 5, 1)]
    [InlineData(9, 8, 6, 1)]
    [InlineData(10, 9, 7, 2)]
    [InlineData(13, 9, 7, 2)]
    [InlineData(14, 10, 8, 3)]
    public void LaterLevelsAskForMore(int level, int hits, int turns, int inAir)
    {
        var orders = DuckLevel.Of(level);
        Assert.Equal((hits, turns, inAir), (orders.passNeedHitCount, orders.touchBoundCount, orders.MostInAir));
        // Ten ducks make a round at each level tried, which is why the tests below play ten to
        // reach its end.
        Assert.Equal(10, orders.Green + orders.Blue + orders.Red);
    }

    [Theory]
    [InlineData(10, 5, 1406.3, 324)]
    [InlineData(30, 0, 1920, 540)] // beyond the picture
    [InlineData(0, -13, 960, 1080)]
    public void TheTurnOfTheControllerIsAPointOfTheScreen(float yaw, float pitch, float x, float y)
    {
        var field = new AimField(new Vector2(1920, 1080));
        var point = field.PointOf(Rotation.Euler(pitch, yaw));
        Assert.Equal((x, y), (MathF.Round(point.X, 1), MathF.Round(point.Y, 1)));
        // This row alone is turned back into angles, since a point held at the edge no longer
        // tells how far the controller was turned.
        if (yaw == 10) Assert.Equal((yaw, pitch), (MathF.Round(field.TurnTo(point).X, 3), MathF.Round(field.TurnTo(point).Y, 3)));
    }

    /// <summary>
    /// Each row takes 90 degrees off and wraps the result into a full circle: 75 - 90 is -15, which
    /// is given as 345.
    /// </summary>
    [Theory]
    [InlineData(120, SkyEdge.Left, 30)] // a ball would leave at 60
    [InlineData(75, SkyEdge.Top, 345)]
    [InlineData(345, SkyEdge.Right, 255)]
    [InlineData(255, SkyEdge.Bottom, 165)]
    public void DucksTurnByAQuarter(float angle, SkyEdge edge, float next)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        Assert.Equal(next, SkyEdges.Turn(angle, new Vector2(cos, sin), edge), 0.01f);
    }

    [Fact]
    public void AllTenByTheControllerAreWorthABonus()
    {
        Begin();
        for (var i = 0; i < 10; i++) Hit();
        game.Wait(() => Rules.isGameOver, 10);

        // Ten hits at 500 points make 5000, and the full round adds 10,000.
        Assert.Equal(15_000, GameManager.Run.CumulativeScore);
        Assert.Contains("野鸭上传的积分为：15000", game.Logged);
        Assert.Equal(15_000, game.Stage.Store.Whole(GameManager.GetBestScoreKey()));
        Assert.Matches("^DuckHunter_-?[0-9]+_1$", GameManager.GetBestScoreKey());

        // Passing replaces the GameManager, so the old one is kept to notice the change. The score
        // lives in the run and is carried into level 2.
        var passed = Rules;
        game.Wait(() => Rules != passed && Rules.isGameStarted, 10);
        Assert.Equal((2, 15_000), (Rules.level, GameManager.Run.CumulativeScore));
        game.Wait(() => Bird.DuckList.Count > 0, 10);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AFingerHelpsToPassButScoresNothing()
    {
        Begin();
        for (var i = 0; i < 9; i++) Hit();
        Hit(byController: false);
        game.Wait(() => Rules.isGameOver, 10);
        // All ten hits count towards passing, but nine by the controller give 9 * 500 = 4500, and
        // the bonus for a full round stays out.
        Assert.Equal((10, 9, 4500), (Rules.hitCount, Rules.bowHitCount, GameManager.Run.CumulativeScore));
        Assert.Contains("通关成功", game.Logged);
    }

    [Fact]
    public void WithFiveHitsANewRunBeginsInTheChosenRound()
    {
        Begin(level: 2);
        for (var i = 0; i < 5; i++) Hit();
        for (var i = 0; i < 5; i++)
        {
            // With five hits the round hangs on a duck once it is the last one that can still
            // bring the missing hit, so this is true just before the fifth miss.
            Assert.Equal(i == 4, Rules.HangsOnNextDuck);
            LetGo();
        }

        game.Wait(() => Rules.isGameOver, 10);
        Assert.Equal(2500, GameManager.GetBestScore());

        var lost = Rules;
        game.Wait(() => Rules != lost, 10);
        // The new run keeps the chosen level 2 but starts with no points and waits for its start
        // duck to be shot.
        Assert.Equal((2, 0, false), (Rules.level, GameManager.Run.CumulativeScore, Rules.isGameStarted));
    }

    [Fact]
    public void TheNextDuckRisesWhereTheReedsRustle()
    {
        Begin();
        for (var ducks = 0; ducks < 2; ducks++)
        {
            // The first while the dog still runs, the next as soon as nothing else is to be shot.
            var rustles = ((RectTransform)game.Stage.Find("Nest")!.Transform).AnchoredPosition.X;
            // The place of the rustling was read before this wait, so the comparison shows that it
            // foretold the duck rather than followed it.
            WaitForDuck();
            Assert.Equal(Bird.DuckList[^1].config.positionX, rustles);
            Hit();
        }
    }

    [Fact]
    public void TheThirdMissFrightensAllDucks()
    {
        Begin(level: 14);
        game.Wait(() => Bird.DuckList.Count == 2, 20);
        Assert.Equal(3, Rules.arrowCount);
        for (var i = 0; i < 3; i++) Miss();
        // The third miss uses up the last arrow, and the ducks in the air then flee at a speed of
        // 1000.
        Assert.All(Bird.DuckList, static duck => Assert.Equal(1000, duck.Velocity.Length(), 0.1f));
        // A fleeing duck can no longer be hit, so a late shot gains nothing.
        Assert.False(Bird.DuckList[0].Hit());

        game.Wait(() => Bird.DuckList.Count == 0, 5);
        game.Wait(() => Bird.DuckList.Count == 1, 5);
        // The arrows are filled up again by the time the next duck is in the air.
        Assert.Equal(3, Rules.arrowCount);
    }

    [Theory]
    [InlineData(DeviceMode.Archery, 0.5f, 2)]
    [InlineData(DeviceMode.Gun, 0.25f, 1)]
    public void ABowNeedsASecondBetweenShots(DeviceMode mode, float pause, int left)
    {
        Begin(mode: mode);
        game.Wait(() => Bird.DuckList.Count == 1, 10);
        Miss();
        game.Advance(pause);
        // Fired without the pause Miss would add, so that exactly the given time lies between the
        // two shots.
        Miss(waits: false);
        // Of three arrows the bow has used one, its second shot after 0.5 seconds being ignored,
        // while the gun has used two after 0.25.
        Assert.Equal(left, Rules.arrowCount);
    }

    [Fact]
    public void NoShotGoesThroughTheScenery()
    {
        Begin();
        game.Wait(() => Bird.DuckList.Count == 1, 10);
        var duck = Bird.DuckList[0];
        // Brings the duck down to where the scenery covers it. The shot then costs an arrow, from
        // 3 to 2, but hits nothing.
        duck.Rect.AnchoredPosition = duck.Rect.AnchoredPosition with { Y = 0 };
        Shoot(duck.Transform.Position.XY());
        Assert.Equal((0, 2), (Rules.hitCount, Rules.arrowCount));
    }

    [Fact]
    public void PointsCountAlsoForWhoLeavesByTheBackKey()
    {
        Begin();
        Hit();
        game.Stage.Input.Press(Key.Escape);
        game.Wait(() => game.SceneName == "Home", 20);
        Assert.Contains("野鸭上传的积分为：500", game.Logged);
        // Leaving must not take a slowed or stopped clock along to the home screen.
        Assert.Equal(1, game.Stage.Clock.Scale);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AGunIsCentredByTheCameraAndItsCrosshairIsSeenMeanwhile()
    {
        // The stage in the field loads no hunt in this test, so Rules finds the one loaded here.
        using var hunter = new GameStage(controller: "Pistol K7");
        hunter.Advance(4);
        UserSettings.ins.openCrossHair = false;
        hunter.Load(GameManager.SceneName, gameType: 13);
        hunter.Controller.PointAt(0.6f, 0.4f);
        hunter.Advance(1);
        Assert.False(Rules.CrossHair.visiable);
        // The controller counts y from the top and the screen from the bottom: 0.6 * 1280 is 768,
        // and (1 - 0.4) * 720 is 432.
        Assert.InRange(Vector2.Distance(Rules.CrossHair.Point, new(768, 432)), 0, 1);

        ArclumeController.ResetAim();
        hunter.Advance(0.1f);
        Assert.True(Rules.CrossHair.visiable);
        hunter.Wait(static () => AutoResetView.ins is null, 20);
        // The gun has not moved since, so the direction it holds has become the middle, 640 by
        // 360.
        Assert.InRange(Vector2.Distance(Rules.CrossHair.Point, new(640, 360)), 0, 1);
    }

    /// <summary>The hunt has no end, and no pointer in it is his.</summary>
    [Fact]
    public void WhoHasButAGunShootsAtTheWayOutBeforeTheFirstDuck()
    {
        using var hunter = new GameStage(controller: "Pistol K7");
        hunter.Advance(4);
        hunter.Load(GameManager.SceneName, gameType: 13).Advance(1);
        var back = hunter.PlaceOf("btnBack");
        // Turns a place on the 1280 by 720 screen into the shares the controller takes, with y
        // upside down.
        hunter.Controller.PointAt(back.X / 1280, 1 - back.Y / 720);
        hunter.Advance(1);
        hunter.Controller.Shoot();
        hunter.Advance(1);
        Assert.NotNull(hunter.Stage.Find<GameResultView>());
    }

    [Theory]
    [InlineData("DuckHunter", 13)]
    [InlineData("Hyperspace01", 16)]
    public void TheCrosshairIsThereWhileItIsWanted(string scene, int gameType)
    {
        using var hunter = new GameStage(controller: "Pistol K7");
        hunter.Advance(4);
        hunter.Load(scene, gameType).Advance(0.5f);
        Assert.True(IsSeen());
        AimHandler.ins?.CrossBtnEvent();
        Assert.Equal((false, 0), (IsSeen(), InfraredDemo.ins?.getCrosshairValue()));
        hunter.Load(scene, gameType).Advance(0.5f);
        // The choice made before the reload still holds in the newly loaded scene.
        Assert.False(IsSeen());
        AimHandler.ins?.CrossBtnEvent();
        Assert.Equal((true, 1), (IsSeen(), InfraredDemo.ins?.getCrosshairValue()));

        // Each call switches the pointer over: awake it takes the crosshair's place, asleep it
        // gives it back.
        SB_EventSystem.ins?.AwakenSimulateMouse();
        Assert.False(IsSeen());
        SB_EventSystem.ins?.AwakenSimulateMouse();
        Assert.True(IsSeen());
        // One of the two scenes is loaded at a time, so the call for the other meets null and does
        // nothing.
        CrossHair.Instance?.SetOpen(false);
        HyperspaceGame.UIManager.ins?.SetOpen(false);
        Assert.False(CrossHair.Instance?.visiable ?? HyperspaceGame.UIManager.ins?.CrossHair.visiable);
        AutoResetView.DoIdentity();
        // Centring shows the crosshair even though it was closed just before, since the player has
        // to see where he aims.
        Assert.True(IsSeen());

        bool? IsSeen()
        {
            // A moment has to pass before the change can be seen in the crosshair.
            hunter.Advance(0.1f);
            return CrossHair.Instance?.visiable ?? HyperspaceGame.UIManager.ins?.CrossHair.visiable;
        }
    }

    [Fact]
    public void ATipIsThereForThreeSecondsAfterTheLastOne()
    {
        TextArclumeTip.Show("Nobody hunts yet");
        Begin();
        // Begin lets over seven seconds pass, so nothing may be left of a tip shown before the
        // hunt.
        Assert.Null(game.Stage.Find("Toast"));
        foreach (var tip in (string[])["Wait", "Now"])
        {
            TextArclumeTip.Show(tip);
            // The second tip comes 2.9 seconds after the first and is still there 2.9 seconds
            // later, so it has its own three seconds and does not inherit the rest of the first.
            game.Advance(2.9f);
            Assert.Equal(tip, game.Find<Toast>().Text);
        }

        game.Advance(0.2f);
        Assert.Null(game.Stage.Find("Toast"));
    }

    [Fact]
    public void DevelopersSayWhereARunBeginsAndHowFastTimePasses()
    {
        using var trial = new GameStage(new GameStart { IsStandalone = true, IsForDevelopers = true });
        for (var scenes = 0; scenes < 2; scenes++) trial.Load(GameManager.SceneName, gameType: 13).Advance(0.1f);
        trial.Stage.Input.Move(trial.PlaceOf("btnSwitch"));
        trial.Stage.Input.Press();
        trial.Stage.Input.Release();
        trial.Advance(0.1f);
        if (trial.Stage.Find("sliderA")?.Get<Slider>() is { } level) level.Value = 14;

        // The level set by the slider has to outlast a new load of the scene.
        trial.Load(GameManager.SceneName, gameType: 13).Advance(0.1f);
        Assert.Equal(14, Rules.level);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2532, 1170)]
    [InlineData(1024, 768)]
    public void EveryTextHasRoomInEveryLanguage(int width, int height)
    {
        game.Stage.Screen.Resize(width, height);
        var misfits = new List<string>();
        foreach (var language in Enum.GetValues<LanguageEnum>())
        {
            LanguageSwitch.To(language);
            // A score of seven digits makes the best-score text long, so that tight places show
            // up.
            game.Stage.Store.Set(GameManager.GetBestScoreKey(), 1_234_500);
            Begin(level: 14);
            foreach (var caption in Enum.GetValues<TextName>())
            {
                Rules.Captions.ShowText(caption, [10_000]);
                game.Advance(0.4f);
                misfits.AddRange(Misfits.In(game.Stage));
            }
        }

        // Joined into one text, so that a failure names all misfits of all languages at once.
        Assert.Equal("", string.Join('\n', misfits));
    }

    [Fact]
    public void TheGrassStaysAtTheLowerEdgeOfEveryWindow()
    {
        Begin();
        game.Stage.Screen.Resize(900, 700);
        game.Advance(0.1f);
        Assert.InRange(game.Stage.Find("grass")!.Transform.Position.Y, -20, 0);
    }

    [Fact]
    public void ThreeDucksInTheAirAllocateNothing()
    {
        Begin(level: 14);
        game.Wait(() => Bird.DuckList.Count == 3, 30);
        // Lets the ducks settle into flight, so that the work of their rising is not counted.
        game.Advance(3);
        var busy = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Advance(1 / 60f);
            // Counts frames that allocate rather than bytes, so a few turning ducks are allowed
            // but a steady allocation in each frame is not.
            if (GC.GetAllocatedBytesForCurrentThread() > before) busy++;
        }

        // A duck that turns may.
        Assert.InRange(busy, 0, 6);
    }

    /// <summary>Shoots the start duck. Guns are quicker to test with.</summary>
    private void Begin(int level = 1, DeviceMode mode = DeviceMode.Gun)
    {
        game.Advance(4);
        GlobalData.MyDeviceMode = mode;
        game.Load(GameManager.SceneName, gameType: 13);
        game.Advance(1);
        Rules.ChooseLevel(level);
        // A shot into the corner must not start the hunt; the start duck itself has to be hit.
        Shoot(new Vector2(5, 5));
        Assert.False(Rules.isGameStarted);
        // Longer than the second a bow needs between shots, so that the next shot counts in either
        // mode.
        game.Advance(1.1f);
        Shoot(Rules.Display.duckForGameStart.Position.XY());
        Assert.True(Rules.isGameStarted);
        game.Advance(1.1f);
    }

    private void Hit(bool byController = true)
    {
        WaitForDuck();
        var hits = Rules.hitCount;
        Shoot(Bird.DuckList[^1].Transform.Position.XY(), byController);
        Assert.Equal(hits + 1, Rules.hitCount);
        // Gives the gun time to be ready again, as it takes a shot after 0.25 seconds.
        game.Advance(0.3f);
    }

    private void LetGo()
    {
        WaitForDuck();
        // Sends the duck off directly, so that the test need not spend arrows or wait for its
        // turns to run out.
        Bird.DuckList[^1].NotifyFlyAway();
        game.Advance(0.1f);
        Assert.Equal("Got away!", game.Stage.Find("_mainText")!.Need<TextGraphic>().Content);
        game.Wait(() => Bird.DuckList.Count == 0, 10);
    }

    /// <summary>
    /// The newest duck has to be alive and higher than 100, clear of the scenery that would stop
    /// the shot. An empty list does not match, so the wait goes on.
    /// </summary>
    private void WaitForDuck()
        => game.Wait(static () => Bird.DuckList is [.., { dead: false } duck] && duck.Rect.AnchoredPosition.Y > 100, 20);

    private void Miss(bool waits = true)
    {
        if (waits) game.Advance(0.3f);
        // In the sky, where no duck is.
        var free = new Vector2(20, 600);
        // Moves the aim to the other side if a duck happens to be at the first place, as the shot
        // would otherwise hit.
        if (Bird.DuckList.Exists(duck => duck.Rect.Contains(free))) free.X = 1200;
        Shoot(free);
    }

    private static void Shoot(Vector2 point, bool byController = true)
    {
        // Set straight before the shot with no time passing between, so the aim cannot drift.
        Rules.CrossHair.Point = point;
        // The handler of the controller makes a shot that scores; the other way, with bAddCount
        // false, stands for the finger, which helps to pass but earns no points.
        if (byController) Rules.Need<ArclumeController>().OnShooting(40);
        else Rules.OnModuleShooting(0, bAddCount: false);
    }
}
