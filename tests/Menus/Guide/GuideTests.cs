/*
 * Leads a player through the newcomers' guide by mouse, by keys and by aiming, and checks that
 * each step points at a control that really is there. The guide's place is the key in
 * curConfigKey: the tests wait for a key, then press where the mask has its hole, or on BtnOK if
 * there is none. Press and Click at the end turn a place on the screen into input for all of them.
 * The other tests cover what goes beside the path: new window sizes, skipping, a lost link and a
 * guide that was left halfway.
 */
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Texts;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Guide;
using Fletchwise.Menus.Home;
using Fletchwise.Menus.Tests.Home;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Tests.Guide;

public sealed class GuideTests
{
    /// <summary>
    /// Every control that it points at is where a screen offers it, from the first picture to an arrow in the gold: for
    /// mouse, keys, and the bow itself, which can't aim before it is calibrated.
    /// </summary>
    [Theory]
    [InlineData(false, 1, 22, "mouse")]
    [InlineData(false, 0, 20, "keys")]
    [InlineData(true, 0, 19, "aim")]
    public void WhoeverHasUnpackedABowIsLedOverEveryStep(bool isStandalone, int friends, int steps, string way)
    {
        var bow = new VirtualController("TAVRO", "C4:64:E3:00:00:07");
        using var visitor = new Visitor(isStandalone, bluetooth: new VirtualBluetooth(bow), mouse: new VirtualController());
        var game = visitor.Game;
        var seen = new List<string>();
        game.Advance(2);
        // The friends must be listed before the guide starts, since two of its steps point at
        // their list.
        if (friends > 0) visitor.Home.RenderFriendList([new Friend { nickname = "Ann" }]);
        visitor.Click("IconGuider");

        Go("投屏建议");
        Go("模块开机");
        while (!BluetoothStatus.IsAllConnected()) PressWhatIsShown();
        // The presses in the loop above are not recorded, however many it takes until the bow is
        // linked. So this step enters the list of seen ones just once, here.
        Go("连接设备");
        Assert.True(BluetoothStatus.IsAllConnected());
        foreach (var key in new[] { "弓箭详情", "设备-陀螺仪校准", "陀螺仪校准-开始" }) Go(key);
        bow.HoldStill();
        Await("陀螺仪校准-完成");
        // The end of the gyroscope's run must also be heard, since a bow that lies still is not in
        // its owner's hand.
        Assert.Contains(game.Stage.FindAll<SoundSource>(), static source => source is { IsPlaying: true, Clip.Path: "Audios/btn" });
        PressWhatIsShown();
        foreach (var key in new[] { "设备-地磁计校准", "地磁计校准-开始" }) Go(key);
        bow.Tumble();
        // Time for the tumbling to fill the magnetometer's run, so that the next key is already
        // due when it is awaited.
        game.Advance(9);
        foreach (var key in new[] { "地磁计校准-完成", "查看设置", "查看商城", "查看新手指导" }) Go(key);
        if (friends > 0)
            foreach (var key in new[] { "切换好友/排行榜", "展开好友/排行榜" })
                Go(key);
        if (!isStandalone) Go("联机游戏");
        foreach (var key in new[] { "开始游戏", "开始-限时游戏" }) Go(key);
        Await("限时游戏-选择距离");
        game.Advance(0.5f);
        // The cards of rules lie over the range and belong to no step, so they are clicked away
        // here without being recorded, until none is left.
        while (game.Stage.Find<GameRuleView>() is { } rules)
        {
            rules.Click();
            game.Advance(1.1f);
        }

        PressWhatIsShown();
        Await("视角归位-触发");
        bow.AimAt(0, 0);
        game.Advance(1);
        bow.HoldKey(); // longer than he was asked to
        game.Advance(1);
        bow.PressKey();
        Await("准心高亮");
        bow.Shoot();
        // The record is wiped first, and the line below proves it. What is found after the last
        // step can then only have been written by that step.
        game.Stage.Store.Delete("NewUserGuideFinish_" + LoginMgr.myUserInfo.id);
        Assert.False(LoginMgr.myUserInfo.IsGuideFinish(0));
        Go("教程结束");
        Assert.True(LoginMgr.myUserInfo.IsGuideFinish(0));

        // The full path has 22 steps. Without friends the two about their list are missing, which
        // makes 20, and a standalone game also lacks the online one, which makes 19. The log must
        // name the 2 left out in the second case, and none when standalone.
        Assert.Equal(steps, seen.Count);
        Assert.Null(NewUserGuiderManager.ins?.curConfigKey);
        Assert.Null(game.Stage.Find("NewUserGuider"));
        // Without friends there is nothing to say about them.
        Assert.Equal(isStandalone ? 0 : 22 - steps,
            game.Logged.Count(static line => line.StartsWith("The guide leaves out", StringComparison.Ordinal)));
        Assert.Empty(game.Errors);

        // Waits until the guide itself has come to the key and only then records it, so seen holds
        // the steps in the order they were really reached.
        void Await(string key)
        {
            game.Wait(() => NewUserGuiderManager.ins?.curConfigKey == key, 30);
            seen.Add(key);
        }

        void Go(string key)
        {
            Await(key);
            PressWhatIsShown();
        }

        // The hole lets the press through to the control below.
        void PressWhatIsShown()
        {
            // Lets the step's picture come to rest first, because the place is worked out from
            // where the target stands at this moment.
            game.Advance(0.6f);
            var mask = game.Find<HollowOutMask>();
            // A target that may be pressed through the hole is pressed at its own centre, in the
            // stage's coordinates. A step that only tells something, or whose hole lets nothing
            // through, is confirmed with BtnOK.
            var place = mask is { Target: { } target, isTargetRectCanThrough: true }
                ? target.ToWorld(new Vector3(target.Rect.Centre, 0)).XY()
                : game.PlaceOf("BtnOK");
            // Until the bow is linked it can't press anything, so the aiming way borrows the mouse
            // for the first steps. The keys need no link and are used from the start.
            Press(game, BluetoothStatus.IsAllConnected() || way == "keys" ? way : "mouse", place, bow);
        }
    }

    /// <summary>
    /// The connect button of the home screen; both tests that use it need the very same control.
    /// </summary>
    private const string ConnectName = "Connect_BLE_Connect";

    /// <summary>With the mouse there are no sensors to show.</summary>
    [Theory]
    [InlineData("mouse")]
    [InlineData("keys")]
    [InlineData("aim")]
    public void ItLeadsToTheFirstGameThroughItsHole(string way)
    {
        using var visitor = new Visitor();
        var game = visitor.Game;
        game.Advance(2);
        visitor.Click("IconGuider");

        // Remembered once, because it serves twice: as the wrong place during the steps with a
        // hole, and as the right one at the end.
        var goal = game.PlaceOf("home_all-games");
        foreach (var place in new[] { "BtnOK", "BtnOK", ConnectName, "IconConnect", "BtnOK", "BtnOK", "BtnOK" })
        {
            // Where the guide shows a hole, a click beside it comes first, on the card of all
            // games. The next line requires that it opened nothing, so the mask really holds back
            // what misses the hole.
            if (place != "BtnOK") Click(game, goal);
            Assert.Null(GameStartView.ins);
            Press(game, way, game.PlaceOf(place), game.Controller);
        }

        Press(game, way, goal, game.Controller);

        Assert.NotNull(GameStartView.ins);
        // The press on the connect button went through the hole and did its work, too: the
        // controller is linked by now.
        Assert.Equal(BluetoothStatusEnum.ConnectSuccess, BluetoothAim.ins?.status);
        Assert.DoesNotContain(game.Logged, static line => line.StartsWith("The guide leaves out", StringComparison.Ordinal));
    }

    [Fact]
    public void TheHoleStaysOnItsControlUntilSomebodySkipsTheGuide()
    {
        using var visitor = new Visitor();
        var game = visitor.Game;
        game.Advance(2);
        visitor.Click("IconGuider");
        visitor.Click("BtnOK");
        visitor.Click("BtnOK");
        // Width, height and language change together, so the button moves and its words change
        // their length. The hole has to follow without the step being shown anew.
        foreach (var (width, height, language) in new[]
        {
            (2560, 1080, LanguageEnum.Japan), (1080, 1920, LanguageEnum.Chinese), (1280, 580, LanguageEnum.English),
        })
        {
            game.Stage.Screen.Resize(width, height);
            LanguageSwitch.To(language);
            game.Advance(0.5f);
            var mask = game.Find<HollowOutMask>();
            // The hole is measured in the mask's own coordinates, so its middle is brought into
            // the stage's before it is compared with the button's place.
            var middle = mask.Rect.ToWorld(new Vector3(mask.Hole.Centre, 0)).XY();
            Assert.True(Vector2.Distance(game.PlaceOf(ConnectName), middle) < 1);
            Assert.True(mask.Hole.Width > 0);
        }

        // Wiped for the same reason as at the end of the long path: only skipping may have written
        // the record that is found afterwards.
        game.Stage.Store.Delete("NewUserGuideFinish_" + LoginMgr.myUserInfo.id);
        visitor.Click("BtnSkip");
        Assert.True(LoginMgr.myUserInfo.IsGuideFinish(0));
        Assert.Null(game.Stage.Find("NewUserGuider"));
    }

    /// <summary>
    /// The link is lost twice. On the page that waits for it the words must change back and forth
    /// with it; in the middle of a calibration the player must be able to leave.
    /// </summary>
    [Fact]
    public void WhoeverLosesHisBowWhileItIsCalibratedFindsTheWayOut()
    {
        var bow = new VirtualController("TAVRO", "C4:64:E3:00:00:07");
        using var visitor = new Visitor(bluetooth: new VirtualBluetooth(bow), mouse: new VirtualController());
        var game = visitor.Game;
        game.Advance(2);
        BluetoothAim.ins?.ConnectAtOnce();
        game.Wait(BluetoothStatus.IsAllConnected, 10);
        // Reporting this step as done brings the page about linking, whose words are watched next.
        // The bow is linked already, so it begins with the words for success.
        NewUserGuiderManager.ins?.OnClickedDestroyed("模块开机");
        AwaitWords("guide_linked");
        bow.PullLink();
        AwaitWords("new-user-guider_tip_连接设备");
        bow.RestoreLink();
        AwaitWords("guide_linked");

        visitor.Click("IconConnect");
        NewUserGuiderManager.ins?.OnClickedDestroyed("弓箭详情");
        game.Advance(1);
        Click(game, game.PlaceOf("GyrCalibrate"));
        game.Advance(1);
        Assert.Equal("陀螺仪校准-开始", NewUserGuiderManager.ins?.curConfigKey);

        // Without a link the run can't end by itself. Leave has to pass over all the remaining
        // calibration steps, close the device page and go on with 查看设置.
        bow.PullLink();
        game.Advance(2);
        Click(game, game.PlaceOf("Leave"));
        game.Advance(2);
        Assert.Equal("查看设置", NewUserGuiderManager.ins?.curConfigKey);
        Assert.Null(DeviceViewInfrared.ins);

        // Looks for the key of a text and not for its words, so the test holds in any language.
        void AwaitWords(string key) => game.Wait(() => game.Stage.FindAll<Strong>().Any(text => text.Key == key), 30);
    }

    [Fact]
    public void WhoeverLeftHisFirstShotsReadsTheRulesOfTheNextGameAlone()
    {
        using var visitor = new Visitor();
        var game = visitor.Game;
        game.Advance(1);
        // Leaves the guide standing at its step on the range, as it is when somebody goes away
        // before his first shot. The first game still shows the guide's frame; the second, after a
        // visit home, must show the rules and no frame.
        NewUserGuiderManager.ins!.curConfigKey = NewUserGuiderManager.CentringStep;
        GameMgr.bShowDistance = false;
        game.Load("Game", GameTypes.TimeLimit).Advance(1);
        Assert.NotNull(game.Stage.Find("FrameTip"));
        game.Load("Home").Load("Game", GameTypes.TimeLimit).Advance(1);
        Assert.Equal((true, false), (game.Stage.Find<GameRuleView>() is not null, game.Stage.Find("FrameTip") is not null));
    }

    /// <summary>
    /// Presses one place in the way that is asked for. By keys the place is ignored: Return goes to
    /// whatever the keys have marked, so a wrong mark shows up as a step that never comes.
    /// </summary>
    private static void Press(GameStage game, string way, Vector2 place, VirtualController controller)
    {
        if (way == "mouse")
        {
            Click(game, place);
        }
        else if (way == "keys")
        {
            // The mouse is put down first and half a second passes, so that the keys take over the
            // marking before Return is pressed.
            game.Stage.Input.PutDownMouse();
            game.Advance(0.5f);
            game.Stage.Input.Press(Key.Return);
            game.Stage.Input.Release(Key.Return);
        }
        else
        {
            // PointAt takes shares of the screen, with the height counted the other way round: on
            // 1280 by 720 the place 640, 180 becomes 0.5 and 0.75. Two seconds let the aim arrive
            // before the shot.
            controller.PointAt(place.X / game.Stage.Screen.Width, 1 - place.Y / game.Stage.Screen.Height);
            game.Advance(2);
            controller.Shoot();
        }

        game.Advance(1.2f);
    }

    /// <summary>
    /// Time passes between moving, pressing and releasing, so that the game sees each as an event
    /// of its own and knows what lies under the pointer before it is pressed.
    /// </summary>
    private static void Click(GameStage game, Vector2 place)
    {
        game.Stage.Input.Move(place);
        game.Advance(0.1f);
        game.Stage.Input.Press();
        game.Advance(0.1f);
        game.Stage.Input.Release();
        game.Advance(0.1f);
    }
}
