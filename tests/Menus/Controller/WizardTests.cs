/*
 * Walks through the pages that link and calibrate a controller, using virtual controllers in a
 * game whose clock the tests move with Advance and Wait. One test opens page after page in three
 * languages and gathers what does not fit. Others follow a player from the tick box through
 * linking, lying still and tumbling, up to the range or back home. The last one runs both sensors'
 * calibrations without any page. The order matters throughout: a run must have begun before the
 * controller is held still or tumbled, and Next exists only after the first run has ended.
 */
using System.Numerics;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Virtual;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Menus.Cameras;
using Fletchwise.Menus.Casting;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Guide;
using Fletchwise.Menus.Home;
using Fletchwise.Menus.Tests.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Controller;

public sealed class WizardTests
{
    /// <summary>
    /// Turns the distance still missing on the screen into degrees for the bow: 100 pixels off
    /// become 5 degrees. It need only be roughly right, because AimAtTheGold measures again after
    /// each turn.
    /// </summary>
    private const float DegreesPerPixel = 0.05f;

    /// <summary>
    /// Each size is tried in all three languages, since a page may have room for one language's
    /// words and not for another's. The pages come in an order that a player could meet them in,
    /// and several steps need the page that the step before has left open.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    [InlineData(1280, 580)]
    public void EveryPageHasRoomForItsWords(int width, int height)
    {
        // Gathered over every language and page and judged once at the end, so that one run names
        // all that does not fit and does not stop at the first.
        var misfits = new List<string>();
        for (var language = 0; language < 3; language++)
        {
            // Each language gets a game of its own, disposed of at the end of the round, so no
            // page that is left open reaches the next language.
            using var game = new GameStage(new GameStart { Scene = "Home", IsStandalone = true, Language = language });
            game.Stage.Screen.Resize(width, height);
            game.Advance(0.5f);
            foreach (var page in new[] { "DeviceViewInfrared", "SagittoView", "TirevoView", "ShopView" })
                Look(game, () => ViewMgr.Instance.ShowView(page));
            foreach (var step in new[] { "投屏建议", "模块开机", "连接设备", "弓箭详情", "地磁计校准-完成", "查看设置", "查看商城", "查看新手指导" })
                Look(game, () => NewUserGuiderManager.ins?.OnClickedDestroyed(step));
            NewUserGuiderManager.ins?.ReviewNewUserGuide();
            foreach (var page in new[] { "ConnectGuidanceView", "GyrGuidanceView", "MagGuidanceView" })
                Look(game, () => ViewManager2.ShowView("Home/" + page));
            // This page must stand before the next calls: they go through ins?. and would silently
            // do nothing without an instance, leaving the same picture to be measured again.
            ViewMgr.Instance.ShowView("DeviceViewInfrared");
            Look(game, () => DeviceViewInfrared.ins?.ShowDeviceViewItemsTwo(true));
            Look(game, () => DeviceCalibrateView.Create(DeviceCalibrateItem.Gyr));
            Look(game, () => DeviceCalibrateView.Create(DeviceCalibrateItem.Mag));
            // Nobody turns it: it comes to nothing, and a window says why.
            Look(game, () => DeviceCalibrateView.ins?.Panel?.BeginControl?.GameObject.Need<Engine.Controls.Button>().Invoke());
            // Twenty-one seconds outlast a magnetometer run that gets no movement. The window it
            // ends with is required below, so the test can't measure an empty place by mistake.
            Look(game, () => game.Advance(21));
            Assert.NotNull(game.Stage.Find("MagInterferenceTipView"));
            Look(game, () => game.Stage.Find("MagInterferenceTipView")?.Destroy());
            // The library is static, so it outlives the page. It is set before the casting page
            // opens, and released again before that page is left.
            ScreenProjection.Library = static () => new Televisions();
            Look(game, () => TopBarView.ins?.GoToCast());
            Look(game, () => game.Stage.Find("b")?.Need<Engine.Controls.Button>().Invoke());
            ScreenProjection.Release();
            ScreenProjectionView.ins?.OnClick_Back();
            for (var example = 0; example < 4; example++) Look(game, () => game.Load("Controllers", example));
            // The order is fixed: the first step loads the range, and each later one closes the
            // step before it. The last step is closed after the loop.
            foreach (var step in new[] { "限时游戏-选择距离", "视角归位-触发", "准心高亮" }) Look(game, () => LeadOnTheRange(game, step));
            Look(game, () => NewUserGuiderManager.ins?.OnClickedDestroyed("准心高亮"));
            Assert.Empty(game.Errors);
        }

        Assert.True(misfits.Count == 0, string.Join('\n', misfits));

        static void LeadOnTheRange(GameStage game, string step)
        {
            // The right side runs before the assignment, so the key is written after both calls to
            // Load have returned, to the manager that was fetched before them. The other two steps
            // are reached by reporting their predecessor as done: 准心高亮 follows 视角归位-触发, which
            // follows 限时游戏-选择距离.
            if (step == "限时游戏-选择距离")
                (NewUserGuiderManager.ins!.curConfigKey, _) = (step, game.Load("Home").Load("Game", GameTypes.TimeLimit));
            else NewUserGuiderManager.ins?.OnClickedDestroyed(step == "准心高亮" ? "视角归位-触发" : "限时游戏-选择距离");
            game.Advance(0.5f);
            // More than one card of rules may come, so it clicks until none is found. The 1.1
            // seconds give each card time to go; the loop ends only when clicking really removes
            // them.
            while (game.Stage.Find<GameRuleView>() is { } rules)
            {
                rules.Click();
                game.Advance(1.1f);
            }
        }

        // Shows something, lets half a second pass so that it stands where it belongs, and only
        // then adds the misfits of the whole stage, including those of pages that are still open
        // beneath.
        void Look(GameStage game, Action show)
        {
            show();
            game.Advance(0.5f);
            misfits.AddRange(Misfits.In(game.Stage));
        }
    }

    /// <summary>The first time a first shot follows, and whoever has made it is back here.</summary>
    [Fact]
    public void ANewcomerGoesFromTheBoxToTheGold()
    {
        // The bow is found over Bluetooth while the mouse has a controller of its own, so what the
        // bow does here has to come through its link.
        var bow = new VirtualController("MELQORA", "C4:64:E3:00:00:07");
        using var visitor = new Visitor(bluetooth: new VirtualBluetooth(bow), mouse: new VirtualController());
        var game = visitor.Game;
        game.Advance(2);

        visitor.Click("IconConnect");
        visitor.Click("controller_bows");
        visitor.Click("MELQORA");
        // The box is not ticked yet, so this press may bring only the hint and must not start
        // linking. Calibrate ticks it and presses the same button again.
        visitor.Click("BtnConnectBLE");
        Assert.Equal(TextAutoLanguage2.GetTextByKey("Guidance_Checked"), game.TipText());
        Assert.NotEqual(BluetoothStatusEnum.Connecting, BluetoothAim.ins?.status);
        Calibrate(isNew: true);

        // Nothing is pressed between the calibration and this wait: a newcomer's wizard has to
        // load the range by itself.
        game.Wait(() => game.SceneName == "Game", 5);
        game.Wait(() => NewUserGuiderManager.ins?.curConfigKey == "视角归位-触发", 2);
        bow.AimAt(0, 0);
        game.Advance(1);
        // The key sets the view straight while the bow points ahead. Only that lets the guide go
        // on from 视角归位-触发 to 准心高亮, where the shot counts.
        bow.PressKey();
        game.Wait(() => NewUserGuiderManager.ins?.curConfigKey == "准心高亮", 15);
        AimAtTheGold();
        bow.Shoot();
        game.Wait(() => game.SceneName == "Home" && DeviceViewInfrared.ins is not null, 20);
        Assert.Null(NewUserGuider());

        visitor.Click("controller_switch");
        visitor.Click("controller_bows");
        visitor.Click("MELQORA");
        // The same bow a second time: the buttons are clicked now, and the wizard has to close
        // both its pages and stay at home instead of leading to the range again.
        Calibrate(isNew: false);
        game.Wait(() => game.Stage.Find("MagGuidanceView(Clone)") is null && game.Stage.Find("SagittoView(Clone)") is null, 5);
        Assert.Equal("Home", game.SceneName);
        Assert.Empty(game.Errors);

        GameObject? NewUserGuider() => game.Stage.Find("NewUserGuider");

        // As players do: they look where the crosshair is, and move on.
        void AimAtTheGold()
        {
            // The turn adds up over twelve looks, each correcting what the last one left over.
            // With the centre 40 pixels further along x and 20 along y, a look adds 2 degrees to X
            // and takes 1 from Y, since the two vertical axes run against each other.
            for (var (turn, look) = (Vector2.Zero, 0); look < 12; look++)
            {
                // As long as the game mode shows no rings or no aim, the pattern fails and the bow
                // just keeps its last direction for this look.
                if (GameMgr.ins?.gameMode is IGuidedGame { Rings: { } rings, Aim: { } aim })
                    turn += (rings.Centre - aim) * new Vector2(1, -1) * DegreesPerPixel;
                bow.AimAt(turn.X, turn.Y);
                // The crosshair needs this time to arrive. A look taken sooner would measure the
                // old place and correct the same error twice.
                game.Advance(0.6f);
            }
        }

        // Takes the wizard from the tick box to the magnetometer's run and returns while that run
        // is still going on; the callers wait for what comes after it. isNew decides only how the
        // buttons are chosen: by a shot or by a click.
        void Calibrate(bool isNew)
        {
            game.Find<TickBox>().IsOn = true;
            visitor.Click("BtnConnectBLE");
            game.Wait(() => game.Stage.Find<GyrGuidanceView>() is not null, 30);
            Choose("Begin");
            bow.AimAt(90, 40); // laid down only now: that turn is none of its drift
            // The panel has a next control only when the run has ended, so this is the sign that
            // the gyroscope is done.
            game.Wait(() => game.Find<CalibrationPanel>().NextControl is not null, 30);
            var sensor = Assert.IsType<Axis9Handler>(game.Find<AimHandler>().m_axisHandler);
            // The drift must be zero to four decimals although the bow was turned to 90 and 40
            // after the start. Had the turn been counted, the mean would show it.
            Assert.Equal(0, sensor._9Axis.Attitude.GyrCalibrater.Mean.Length, 4);
            Choose("Next");
            Choose("Begin");
            // Tumbling comes after the second Begin, as it is the magnetometer's run that needs
            // the bow turned in all directions.
            bow.Tumble();

            // Where a new bow points nobody knows yet: its shots choose what leads on.
            void Choose(string name)
            {
                // Time passes before and after the choice, so that Next and the Begin right after
                // it arrive as two separate presses, each on a control that is ready.
                game.Advance(1.5f);
                if (isNew) bow.Shoot();
                else visitor.Click(name);
                game.Advance(0.3f);
            }
        }
    }

    /// <summary>
    /// The first round links the pistol and goes back from the camera page. The second presses the
    /// same button with the link already there, and has to reach that page again. The box is ticked
    /// once, before both rounds.
    /// </summary>
    [Fact]
    public void WhoeverWentBackToFetchTheCameraGoesOnWithTheSameButton()
    {
        var gun = new VirtualController("Pistol K7", "C4:64:E3:00:00:07");
        using var visitor = new Visitor(bluetooth: new VirtualBluetooth(gun), mouse: new VirtualController());
        var game = visitor.Game;
        game.Advance(2);
        visitor.Click("IconConnect");
        visitor.Click("controller_guns");
        visitor.Click("Pistol K7");
        game.Find<TickBox>().IsOn = true;
        for (var time = 0; time < 2; time++)
        {
            visitor.Click("BtnConnectBLE");
            game.Wait(() => game.Stage.Find<InfraredGuidanceView>() is not null, 30);
            game.Find<InfraredGuidanceView>().OnClick_Back();
            game.Advance(0.5f);
        }
    }

    /// <summary>The mouse's controller takes the place of one that nobody could link.</summary>
    [Theory]
    [InlineData(true, "This computer has no Bluetooth")]
    [InlineData(false, "No controller linked: the mouse aims")] // on Windows and macOS
    public void WhereThereIsNoRadioTheMousePlaysItThrough(bool isLinux, string why)
    {
        // On Linux the test supplies both the missing radio and the mouse's controller. In the
        // other case it passes neither, and takes the controller that the game has made for itself
        // a few lines below.
        var mouse = isLinux ? new VirtualController() : null;
        using var visitor = new Visitor(bluetooth: isLinux ? new NoRadio() : null, mouse: mouse);
        var game = visitor.Game;
        mouse ??= game.Controller;
        game.Advance(2);
        visitor.Click("IconConnect");
        visitor.Click("controller_bows");
        visitor.Click("TAVRO");
        game.Find<TickBox>().IsOn = true;
        visitor.Click("BtnConnectBLE");
        // There is no wait here: with nothing to link, the page has to stand as soon as the button
        // is pressed, together with the reason in the tip.
        Assert.NotNull(game.Stage.Find<GyrGuidanceView>());
        Assert.Equal(why, game.TipText());

        visitor.Click("Begin");
        mouse.HoldStill();
        game.Wait(() => game.Find<CalibrationPanel>().NextControl is not null, 30);
        visitor.Click("Next");
        visitor.Click("Begin");
        // Cancelling the second run counts as done for the panel, yet Begin must still start it
        // afresh, and only that second attempt is tumbled through.
        visitor.Click("common_cancel");
        Assert.True(game.Find<CalibrationPanel>().IsDone);
        visitor.Click("Begin");
        mouse.Tumble();
        game.Wait(() => game.SceneName == "Game", 30);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ANewControllerIsCalibratedByLyingStillAndByTurning()
    {
        using var visitor = new Visitor();
        var (game, aim) = (visitor.Game, visitor.Game.Find<AimHandler>());
        game.Advance(2);
        // A new handler starts with neither sensor calibrated, which the next line makes sure of.
        // Otherwise the runs below could succeed on what was there before.
        aim.ReinitAxisHandler();
        Assert.Equal((false, false), (aim.m_axisHandler.IsGyrCompleted(), aim.m_axisHandler.IsMagCompleted()));

        var link = PlayerLink.Of(BluetoothPlayer.FIRST_PLAYER)!;
        Run(link.Gyroscope, () => game.Controller.HoldStill());
        Run(link.Magnetometer, () => game.Controller.Tumble());

        void Run(ISensor sensor, Action move)
        {
            // The run is made here, outside any page, so nothing else updates it. It reads the
            // stage's clock, which moves only while the game advances.
            var run = new Calibration(sensor, game.Stage.Clock);
            run.Begin();
            move();
            // The condition does work as well as asking: every check first updates the run,
            // telling it whether the link still stands, and then looks whether it has ended.
            game.Wait(() =>
            {
                run.Update(link.IsLinked);
                return run.State != CalibrationState.Running;
            }, 30);
            // Both are needed: a run can end without its result being good enough to use.
            Assert.Equal((CalibrationState.Done, true), (run.State, run.IsGood));
        }
    }

    /// <summary>
    /// A computer without a radio: neither switched on nor there at all. NewLink still has to
    /// return something, so it gives a link from a virtual Bluetooth that has no controllers.
    /// </summary>
    private sealed class NoRadio : IBleAdapter
    {
        public bool Enabled => false;
        public bool IsMissing => true;
        public IBleLink NewLink() => new VirtualBluetooth().NewLink();
        public void Advance(double seconds) { }
    }
}
