/*
 * Runs the wizard that finds the screen in the camera's picture: by search, by marked corners or
 * by corners dragged by hand. Start builds a game with a simulated camera, Open shows the wizard,
 * and Press, Drag and Tap act through the pointer with the time that each step needs. Results are
 * read from ScreenLocate, partly from its static corner list, and from the store. Much of the
 * checking concerns failure: a search that ends badly or is given up must leave the earlier
 * corners and offset in force. A last test presses and drags at random to see that the wizard can
 * still be left.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Guide;
using Fletchwise.Menus.Cameras;
using Fletchwise.Menus.Guide;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;
using Fletchwise.Vision.Cameras;

namespace Fletchwise.Menus.Tests.Cameras;

public sealed class ScreenWizardTests
{
    /// <summary>
    /// The store's key for the four handles, kept as x,y pairs with semicolons between them and
    /// measured from the middle of the window.
    /// </summary>
    private const string Handles = "ScreenPositioningView";
    /// <summary>
    /// How many times each seed goes through the wizard within one game.
    /// </summary>
    private const int Ways = 5;

    // Of the simulated camera's display in a picture of 320 x 240, round it from the upper left, a little inside.
    private static readonly Vector2[] Seen = [new(0.185f, 0.755f), new(0.828f, 0.795f), new(0.855f, 0.185f), new(0.158f, 0.225f)];

    /// <summary>
    /// The window that shares between 0 and 1 are multiplied by to get pointer places; tests using
    /// it leave the size as it is.
    /// </summary>
    private static readonly Vector2 Window = new(1280, 720);

    /// <summary>
    /// Asked for at each use, and of use only once a game has been started with a camera.
    /// </summary>
    private static ScreenLocate Locate => InfraredCameraHelper.GetInstance().getScreenLocate()!;

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    [InlineData(1280, 580)]
    public void EveryStepHasRoomForItsWords(int width, int height)
    {
        var misfits = new List<string>();
        for (var language = 0; language < 3; language++)
        {
            using var game = Start(language: language, size: (width, height), controller: "Pistol K7");
            ViewManager2.ShowView(ViewManager2.Path_InfraredView);
            See();
            game.Find<InfraredGuidanceView>().OnClick_EnterLayout2();
            See();
            game.Find<InfraredGuidanceView>().OnClick_EnterScreenPositioningView();
            See();
            // Every step is set directly, so that even those which need a failure or a certain
            // result are measured.
            foreach (var step in Enum.GetValues<ScreenPositioningStep>())
            {
                game.Find<InfraredScreenPositioningView>().SetScreenPositioningStepState(step);
                See();
            }
            game.Find<InfraredScreenPositioningView>().OnClick_EnterManual();
            // Pretends that dragging is done, which lets the search run and ends with its result
            // beside the one made by hand.
            game.Find<InfraredScreenPositioningView>().onFinishManualToAutomatic();
            game.Advance(5);
            See(); // two results to choose from
            Assert.Empty(game.Errors);

            void See()
            {
                game.Advance(0.5f);
                // The language goes in front, since the same label may fit in one and not in
                // another.
                misfits.AddRange(Misfits.In(game.Stage).Select(misfit => $"{language}: {misfit}"));
            }
        }
        Assert.Equal("", string.Join('\n', misfits));
    }

    [Fact]
    public void OneButtonFindsTheScreenAndLeadsToTheFirstTargets()
    {
        using var game = Start();
        NewUserGuiderManager.ins!.curConfigKey = NewUserGuiderManager.CentringStep; // left half-way
        var wizard = Open(game);
        wizard.OnClick_EnterAuto();
        game.Advance(4);
        Assert.Equal(ScreenPositioningStep.AutoEnd, wizard.curStepView);
        Press(game, "find-screen_use");
        game.Wait(() => game.SceneName == "Game", 5);
        game.Advance(0.1f);
        // The infrared guide takes over in the game, and the half-finished guide for new users
        // must not come up beside it.
        Assert.Equal((true, false), (InfraredGuider.ins is not null, game.Stage.Find("NewUserGuider") is not null));
        Assert.True(Locate.IsScreenLoateOK());
        Assert.Empty(game.Errors);
    }

    /// <summary>Its key goes on to the next button, and its trigger presses.</summary>
    [Fact]
    public void AGunAloneReachesEverything()
    {
        using var game = Start(controller: "Pistol K7");
        var wizard = Open(game);
        game.Controller.AimAt(1, 1);
        game.Advance(0.5f);
        var steps = new List<ScreenPositioningStep>();
        for (var buttons = 1; buttons <= 3; buttons++)
        {
            // Back to the first step each time, so the count of key presses begins anew: one
            // reaches the marker, two the manual way, three the light.
            wizard.SetScreenPositioningStepState(ScreenPositioningStep.Start);
            game.Advance(1);
            for (var presses = 0; presses < buttons; presses++)
            {
                game.Controller.PressKey();
                game.Advance(0.1f);
            }
            game.Controller.Shoot();
            game.Advance(0.1f);
            steps.Add(wizard.curStepView);
        }
        Assert.Equal([ScreenPositioningStep.Marker, ScreenPositioningStep.Manual, ScreenPositioningStep.LightCtrl], steps);
    }

    [Fact]
    public void ASearchThatFailsSaysWhyAndLosesNothing()
    {
        using var camera = new SimulatedCamera();
        using var game = Start(camera);
        // A point off the middle, at (900, 300) in a window whose middle is (640, 360), so that
        // the offset set from it is not zero.
        InfraredCameraHelper.GetInstance().See(new Vector2(900, 300));
        InfraredDemo.ins!.SetAdjustPointsOffset(PlayerType.FirstPlayer);
        var wizard = Open(game);
        // What was known before anything goes wrong; leaving the wizard has to bring back exactly
        // this.
        var (known, ahead) = (ScreenLocate.quadVectorList, Locate.UVOffset);
        camera.IsPulled = true;
        game.Advance(0.1f);
        Press(game, "find-screen_start");
        // Without a camera no search may begin, so nothing is laid over the screen.
        Assert.Null(camera.Cover);
        wizard.OnClick_EnterManual(); // there is no picture to drag corners on
        Assert.Equal(ScreenPositioningStep.Start, wizard.curStepView);
        camera.IsPulled = false;
        game.Advance(0.1f);
        wizard.OnClick_EnterAuto();
        game.Advance(1);
        game.Stage.Input.Press(Key.Escape); // only the search ends
        game.Advance(0.1f);
        // Escape must end the search alone: the wizard stays and turns to its result page, which
        // names possible causes.
        Assert.Equal(ScreenPositioningStep.AutoEnd, wizard.curStepView);
        Assert.NotNull(game.Stage.Find("Causes"));
        // With no result the button does nothing, so the game stays at home.
        Press(game, "find-screen_use"); // it is off
        Assert.Equal("Home", game.SceneName);

        wizard.OnClick_Back();
        game.Advance(0.1f);
        Assert.Equal(known, ScreenLocate.quadVectorList);
        Assert.True(Locate.IsScreenLoateOK());
        Assert.Equal(ahead, Locate.UVOffset);
        // Guards the comparison above, which two zeros would pass as well.
        Assert.NotEqual(Vector2.Zero, ahead);
    }

    /// <summary>It made up for corners that were wrong, and would spoil the right ones.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatWasStraightAheadGoesWithTheCornersOfBefore(bool isSearched)
    {
        using var game = Start(controller: "Pistol K7");
        var hub = InfraredDemo.ins!;
        InfraredCameraHelper.GetInstance().See(new Vector2(900, 300));
        hub.SetAdjustPointsOffset(PlayerType.FirstPlayer);
        // There must be an offset first, or its absence at the end would say nothing.
        Assert.NotEqual(Vector2.Zero, Locate.UVOffset);

        var wizard = Open(game);
        wizard.enterFromInfraredDemo = true;
        if (isSearched) wizard.OnClick_EnterAuto();
        else wizard.OnClick_EnterManual();
        // Long enough for a search to end; the manual way needs no such wait but takes the same
        // path.
        game.Advance(4);
        if (isSearched) wizard.OnClick_EnterGame();
        else wizard.onConfirmation();
        hub.SetSinglePoint(true, ScreenPointType.None); // as at the next start
        // The offset must be gone even after the hub has set its point anew, and not just right
        // after the new corners were taken.
        Assert.Equal(Vector2.Zero, Locate.UVOffset);
    }

    [Fact]
    public void ASearchSaysWhatItFoundAndTakesNoCornersAway()
    {
        // All of the screen is in the wide pictures of a search, but not in those of a game.
        using var camera = new SimulatedCamera
        {
            Display = new(new(0.1f, 0.22f), new(0.77f, 0.18f), new(0.08f, 0.76f), new(0.75f, 0.8f)),
        };
        using var game = Start(camera);
        var wizard = Open(game);
        wizard.OnClick_EnterMarker();
        game.Advance(0.5f);
        // The search is started from the marker page here, without any corner marked.
        Press(game, "find-screen_again");
        game.Advance(5);
        Assert.Equal(ScreenPositioningStep.AutoEnd, wizard.curStepView);
        // The player has to read that part of the screen is cut off, not merely that the search
        // failed.
        Assert.Contains(game.Stage.FindAll<Label>(), static label => label.Key == "find-screen_cut-off");

        wizard.OnClick_EnterManual();
        Drag(game, "pos2", new(0.7f, 0.2f));
        var corner = game.PlaceOf("pos2");
        Press(game, "find-screen_again");
        // The camera goes away just after the search was asked for. The corner dragged before must
        // stand where it was.
        camera.IsPulled = true;
        game.Advance(5);
        Assert.Equal(corner, game.PlaceOf("pos2"));
    }

    [Fact]
    public void CornersSetByHandCountAtOnceAndAreKept()
    {
        using var game = Start();
        var wizard = Open(game);
        wizard.OnClick_EnterManual();
        // Emptied, so that anything a refused confirmation wrote would show.
        game.Stage.Store.Set(Handles, "");
        Drag(game, "pos2", new(0.7f, 0.2f));
        Press(game, "find-screen_undo");
        var before = game.PlaceOf("pos2");
        Press(game, "find-screen_undo"); // nothing is left to undo
        Assert.Equal(before, game.PlaceOf("pos2"));

        Drag(game, "pos1", new(0.2f, 0.2f));
        Drag(game, "pos3", new(0.8f, 0.9f));
        // The third handle lands below and left of the first, so the sides cross and the
        // confirmation that follows must store nothing.
        Drag(game, "pos3", new(0.1f, 0.1f)); // now they cross
        wizard.onConfirmation();
        Assert.Equal("", game.Stage.Store.Text(Handles));

        // One undo takes back one drag, which puts the third handle at (0.8, 0.9) again.
        Press(game, "find-screen_undo");
        wizard.enterFromInfraredDemo = true;
        wizard.onConfirmation();
        var corners = Locate.CurrentScreenQuad!.GetVertexNormalizedList();
        Assert.InRange(Vector2.Distance(corners[0], new(0.2f, 0.2f)), 0, 0.01f);
        // Handles are numbered round the screen, but the list goes lower left, lower right, upper
        // left, upper right. The third handle is therefore found at index 3.
        Assert.InRange(Vector2.Distance(corners[3], new(0.8f, 0.9f)), 0, 0.01f);
        Assert.All(corners.Zip(ScreenLocate.quadVectorList),
            static pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 1e-5f));
        // Shares become distances from the middle: (0.2 - 0.5) * 1280 = -384 and (0.2 - 0.5) * 720
        // = -216; for the third handle 0.3 * 1280 = 384 and 0.4 * 720 = 288. The pattern allows
        // 383.9… for rounding.
        Assert.Matches("^-384,-216;[^;]+;38[34][0-9.]*,288;[^;]+$", game.Stage.Store.Text(Handles));
    }

    [Fact]
    public void TheLightIsFollowedThroughCornersSetByHand()
    {
        using var game = Start(controller: "Pistol K7");
        var wizard = Open(game);
        wizard.OnClick_EnterManual();
        // A rectangle of 1000 x 600 round the middle, from the lower left and on round the screen.
        Vector2[] places = [new(-500, -300), new(500, -300), new(500, 300), new(-500, 300)];
        for (var i = 0; i < places.Length; i++)
            game.Stage.Find($"pos{i + 1}")!.Need<RectTransform>().AnchoredPosition = places[i];
        wizard.enterFromInfraredDemo = true;
        wizard.onConfirmation();
        Assert.Equal("-500,-300;500,-300;500,300;-500,300", game.Stage.Store.Text(Handles));

        var (aim, seen) = (Vector2.Zero, Vector2.Zero);
        // Keeps the last pair: where the game thinks the player aims, and the camera pixel that it
        // came from.
        InfraredCameraHelper.GetInstance().OnPositionUpdate += (place, pixel) => (aim, seen) = (place, pixel);
        game.Stage.Input.Move(new Vector2(200, 150));
        game.Advance(0.1f);
        // Turns the pixel into a share of the picture and then into a distance from the middle of
        // the window, the measure that the handles use.
        var onSheet = (seen / Locate.getUVCCameraInfoSize - new Vector2(0.5f)) * Window;
        // The place within the dragged rectangle, stretched to the window. The middle, (0, 0),
        // would give (500, 300) / (1000, 600) = 0.5 each way, hence (640, 360). Four pixels either
        // way are allowed.
        Assert.InRange(Vector2.Distance(aim, (onSheet - places[0]) / new Vector2(1000, 600) * Window), 0, 4);
    }

    [Fact]
    public void QuickTapsMarkTheCornersThatTheSearchGoesBy()
    {
        using var game = Start();
        var wizard = Open(game);
        wizard.OnClick_EnterMarker();
        game.Advance(0.5f);
        // Two presses 0.35 s apart are too slow for a mark; 0.25 s is quick enough.
        Tap(game, 0.35f, Seen[0] * Window);
        Tap(game, 0.25f, Seen[0] * Window); // only this one was quick
        Assert.Equal(1, Marked(game));
        Tap(game, 0.2f, Seen[1] * Window, presses: 3);
        // Three quick presses make two marks, as the second press ends one pair and begins the
        // next: 1 + 2 = 3. The undo below leaves two, and the last two corners make four.
        Assert.Equal(3, Marked(game));
        Press(game, "find-screen_undo");
        foreach (var corner in Seen[2..]) Tap(game, 0.25f, corner * Window);
        Assert.Equal(4, Marked(game));

        Press(game, "find-screen_use");
        game.Advance(5);
        Assert.Equal(ScreenPositioningStep.Successful, wizard.curStepView);
        // Set when the search has used the marked corners, which a plain success would not tell.
        Assert.NotNull(Locate.ScreenIdentification.QuadSemiAuto);
    }

    private static void Tap(GameStage game, float seconds, Vector2 place, int presses = 2)
    {
        // A pause, so that the first press cannot pair up with the last one of an earlier call.
        game.Advance(1);
        for (var press = 0; press < presses; press++)
        {
            game.Stage.Input.Move(place);
            game.Stage.Input.Press();
            game.Advance(0.05f);
            game.Stage.Input.Release();
            // The press itself took 0.05 s, so seconds is the time from one press to the next and
            // has to be above that.
            game.Advance(seconds - 0.05f);
        }
    }

    /// <summary>
    /// Counts what is shown: the children of PointMarker that bear the name Marker.
    /// </summary>
    private static int Marked(GameStage game)
        => game.Stage.Find("PointMarker")!.Transform.Children.Count(static part => part.GameObject.Name == "Marker");

    /// <summary>
    /// Both marked shapes are 300 high. At a width of 400 the four corners stand; at 300 the fourth
    /// is not kept.
    /// </summary>
    [Theory]
    [InlineData(400, 4)]
    [InlineData(300, 3)] // too small: the last corner has to be marked again
    public void AMarkedScreenHasASize(float width, int marked)
    {
        using var game = Start();
        Open(game).OnClick_EnterMarker();
        game.Advance(0.5f);
        // Upper left first and then round. With a width of 400 the first corner is (640 - 200, 360
        // + 150) = (440, 510).
        foreach (var side in new Vector2[] { new(-1, 1), new(1, 1), new(1, -1), new(-1, -1) })
            Tap(game, 0.2f, new Vector2(640, 360) + side * new Vector2(width, 300) / 2);
        Assert.Equal(marked, Marked(game));
    }

    /// <summary>
    /// Whatever is pressed, dragged and pulled out: in the end the game is seen, and what it knows of its screen makes sense.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void NoWayThroughTheWizardLeadsNowhere(int seed)
    {
        using var camera = new SimulatedCamera();
        using var game = Start(camera);
        // The seed decides every choice, so a failing case can be run again by its number.
        var (dice, stage) = (new Dice(seed), game.Stage);
        for (var way = 0; way < Ways; way++)
        {
            ViewManager2.ShowView(ViewManager2.Path_InfraredScreenPositioningView);
            game.Advance(0.5f);
            // Some begin as they should.
            if (way % 3 == 0) game.Find<InfraredScreenPositioningView>().OnClick_EnterAuto();
            // A random wait lets the deeds start before, during or after a search.
            game.Advance(dice.Real(0, 4));
            for (var deeds = dice.Whole(2, 14); deeds > 0; deeds--)
            {
                Act();
                game.Advance(dice.Real(0, 1.5f));
            }

            camera.IsPulled = false;
            // With the camera back, time for a search that is still running to end and take its
            // cover away.
            game.Advance(12);
            Assert.Null(camera.Cover);
            // A way may have led into a game; the checks and the next round start from home.
            if (game.SceneName != "Home") game.Load("Home").Advance(1);
            stage.Find<InfraredScreenPositioningView>()?.OnClick_Back();
            game.Advance(0.5f);
            Assert.True(Locate.IsScreenLoateOK());
            // One sum covers both parts: it is not finite if either of them is infinite or not a
            // number.
            Assert.All(ScreenLocate.quadVectorList, static corner => Assert.True(float.IsFinite(corner.X + corner.Y)));
            Assert.Empty(game.Errors);
        }
        // At least one search has to have succeeded, or the rounds would have tried failures
        // alone.
        Assert.Contains(game.Logged, static line => line.Contains("拟合成功"));

        void Act()
        {
            var place = new Vector2(dice.Real(0, 1280), dice.Real(0, 720));
            switch (dice.Whole(0, 10))
            {
                case 0: stage.Input.Press(Key.Escape); break;
                case 1: camera.IsPulled = !camera.IsPulled; break;
                case 2: game.Controller.Shoot(); break;
                // Reached by 3 and 4: a drag from one random place to another, whatever lies
                // there.
                case < 5:
                    stage.Input.Move(place);
                    stage.Input.Press();
                    game.Advance(0.05f);
                    stage.Input.Move(new Vector2(dice.Real(0, 1280), dice.Real(0, 720)));
                    game.Advance(0.05f);
                    stage.Input.Release();
                    break;
                default:
                    // Keeps to controls that can be used and belong to the wizard, so that buttons
                    // of other views are not picked here.
                    var controls = stage.FindAll<Selectable>().FindAll(
                        static control => control.IsUsable
                            && control.GameObject.GetAbove<InfraredScreenPositioningView>() is not null);
                    if (controls.Count == 0) break;
                    stage.Input.Move(dice.Pick(controls).Rect.Position.XY());
                    stage.Input.Press();
                    game.Advance(0.05f);
                    stage.Input.Release();
                    break;
            }
        }
    }

    private static GameStage Start(
        SimulatedCamera? camera = null, int language = 0, (int Width, int Height)? size = null, string controller = "TAVRO")
    {
        camera ??= new SimulatedCamera();
        // The factory hands out this one camera each time, so a test that passed it in can pull it
        // out later.
        var game = new GameStage(
            new GameStart { Scene = "Home", IsStandalone = true, Language = language, Camera = () => camera }, controller: controller);
        if (size is { } window) game.Stage.Screen.Resize(window.Width, window.Height);
        game.Advance(0.5f);
        return game;
    }

    private static InfraredScreenPositioningView Open(GameStage game)
    {
        ViewManager2.ShowView(ViewManager2.Path_InfraredScreenPositioningView);
        game.Advance(1);
        return game.Find<InfraredScreenPositioningView>();
    }

    /// <summary>
    /// Goes by the pointer and not by the button's handler, so a button that is off stays without
    /// effect.
    /// </summary>
    private static void Press(GameStage game, string button)
    {
        game.Stage.Input.Move(game.PlaceOf(button));
        game.Stage.Input.Press();
        game.Advance(0.1f);
        game.Stage.Input.Release();
        game.Advance(0.1f);
    }

    private static void Drag(GameStage game, string handle, Vector2 share)
    {
        game.Advance(0.1f);
        // The handle is gripped 38 pixels inside its corner, so the pointer has to stop short of
        // the wanted place. For pos1 and a share of (0.2, 0.2) it goes to (256 + 38, 144 + 38) =
        // (294, 182), and the corner lands on (256, 144).
        var corner = handle == "pos1" ? new Vector2(-38) : new Vector2(38);
        game.Stage.Input.Move(game.PlaceOf(handle));
        game.Stage.Input.Press();
        game.Advance(0.1f);
        game.Stage.Input.Move(share * Window - corner);
        game.Advance(0.1f);
        game.Stage.Input.Release();
        game.Advance(0.1f);
    }
}
