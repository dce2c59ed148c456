/*
 * Tries the home screen as a player meets it: the row of cards, the tabs, the opening, sign-in,
 * music, linking and friends. A Visitor stands in front of a finished home screen, while the tests
 * about starting and signing in build their GameStage themselves. Input comes as clicks on named
 * controls, as timed scripts for PlayUntil, or from a virtual controller. Much of the state is
 * static or stored, such as the user's record and settings, so a test sets it before the step that
 * shows it.
 */
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.App.Accounts;
using Fletchwise.App.Boot;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Sound;
using Fletchwise.Game;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Screens;
using Fletchwise.Menus.Account.Profile;
using Fletchwise.Menus.Controller;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Menus.Home;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Widgets;
using FocusOn = Fletchwise.Menus.Home.FocusOn;

namespace Fletchwise.Menus.Tests.Home;

public sealed class HomeTests
{
    [Fact]
    public void TheTabsChooseTheGamesAndAreRemembered()
    {
        using var visitor = new Visitor();
        Assert.Equal(21, visitor.Carousel.Cards.Length);

        visitor.Home.MyTopBarView.onChangeType(2);
        Assert.Equal((21, DeviceMode.Archery), (visitor.Carousel.Cards.Length, GlobalData.MyDeviceMode));

        visitor.Home.MyTopBarView.onChangeType(1);
        Assert.Equal((DeviceMode.Gun, 1), (GlobalData.MyDeviceMode, visitor.Game.Stage.Store.Whole("DeviceModeKey")));
        string[] games = ["OlynpicArcheryGun", "FruitExpert", "ShotSimulator", "MovingTarget", "LevelDuckHunter"];
        // The row repeats its games three times, so that it can turn without an end: five for guns
        // make 15 cards, and seven for bows the 21 above.
        Assert.Equal([.. games, .. games, .. games], visitor.Titles);

        // There is no tab 7, so the choice falls back to the first one instead of failing.
        visitor.Home.MyTopBarView.SetDeviceModeValue(7);
        Assert.Equal(0, visitor.Home.MyTopBarView.GetDeviceModeValue());
        Assert.Empty(visitor.Game.Errors);
    }

    [Fact]
    public void ABowThatIsLinkedLeavesTheCardsWhereThePlayerTurnedThem()
    {
        using var visitor = new Visitor(
            bluetooth: new VirtualBluetooth(new VirtualController("TAVRO", "C4:64:E3:00:00:07")), mouse: new VirtualController());
        // The player turns the row before the bow is linked. The link, which tells the game what
        // kind of controller it has, must not turn it back to the first card.
        visitor.Carousel.Step(1);
        visitor.Game.Find<BluetoothAim>().DoConnect();
        visitor.Game.Wait(static () => BluetoothAim.ins is { curMac: not null }, 20);
        visitor.Game.Advance(1);
        Assert.Equal(1, visitor.Carousel.Named);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(0)] // it never comes
    public void WhoeverSignsInGetsWhatIsHisHoweverLateHisRecordComes(int player)
    {
        using var server = new PretendServer();
        // Every other path gets the login's answer. The record is refused with 429 the first time,
        // so the game has to ask again; the post being answered is already in the list, hence the
        // count of 1. After that player 7 gets his record, and for player 0 it fails for good.
        server.Answer = path => path != "/gameLogin/getUserInfo"
            ? (200, $$"""{"code":0,"data":"7&x&ws://127.0.0.1:{{server.Port}}/business"}""")
            : server.Posted.Count(post => post.StartsWith(path)) == 1 ? (429, """{"code":1,"msg":"操作过于频繁"}""")
            : player == 0 ? (500, "") : (200, """{"code":0,"data":"{\"id\":7,\"timeLimitGameScores\":{\"18\":88}}"}""");
        var bow = new VirtualController("TAVRO", "C4:64:E3:00:00:07");
        using var game = new GameStage(
            new GameStart { Scene = "Home", Server = server.Address, Mouse = new VirtualController() },
            bluetooth: new VirtualBluetooth(bow));
        // The bow is stored under the player's own number before he signs in, so it can be found
        // only when the right player's devices are read.
        var own = new AimDeviceInfo(0) { type = (int)AimDeviceType.TAVRO };
        own.setInitMac(bow.MacText);
        game.Stage.Store.SetRecord($"aim-device-info-{player}", new AimDeviceInfos { arry = [own] });
        // Waits for both: the right player, and an end to the waiting for his record. The second
        // must come about even when the server keeps failing.
        game.WaitOutside(() => LoginMgr.myUserInfo.id == player && UserPlayer.ins is { AwaitsUserInfo: false });
        Assert.Equal(player == 0 ? "" : "Best 88.0 at 18 m", game.Find<Carousel>().Cards[0].Detail);
        // Nobody presses connect: the stored bow has to be linked by itself, with its own address.
        game.Wait(() => BluetoothAim.ins?.curMac == bow.MacText, 20);
    }

    [Fact]
    public void TheStartLeadsIntoItUntilAnythingIsPressed()
    {
        using var game = new GameStage(new GameStart { IsStandalone = true });
        game.Wait(() => game.SceneName == "Home", mostSeconds: 5);
        game.Advance(1f / 60);
        // Checked frame by frame, because the logo must lie on the target of the middle card all
        // the while the picture moves. The size changes at the seventh picture, in the midst of
        // it.
        for (var picture = 0; picture < 12; picture++)
        {
            // A frame later all stands where the new size wants it.
            if (picture == 6) game.Stage.Screen.Resize(1100, 900);
            game.Advance(picture == 6 ? 2f / 60 : 1f / 60);
            var card = game.Find<HomeView>().MyChallengeOption.MiddleCard!.GameObject.GetBelow<Picture>()!;
            // The middle of the target in the drawing.
            var target = card.Rect.ToWorld(new Vector3(card.PlaceOf(new Rect(0.5f, 190f / 330, 0, 0)).Min, 0));
            // The spot is half across the drawing and 190 of 330 down its measure, about 0.58. The
            // logo may be off by less than half a unit there.
            Assert.True(Vector3.Distance(target, game.Find<Logo>().Transform.Position) < 0.5f, $"picture {picture}");
        }

        // The key may only end the opening: the logo goes, the row takes its full size in the next
        // frame, and a second later the first card is still the named one.
        game.Stage.Input.Press(Key.Down);
        game.Advance(1f / 60);
        Assert.Null(game.Stage.Find("Logo"));
        Assert.Equal(Vector3.One, game.Find<FocusOn.ScrollView>().Transform.LocalScale);
        game.Advance(1);
        Assert.Equal(0, game.Find<Carousel>().Named);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2532, 1170)]
    [InlineData(1024, 768)]
    public void EveryGameAndALongNameHaveRoom(int width, int height)
    {
        var misfits = new List<string>();
        for (var language = 0; language < 3; language++)
        {
            using var game = new GameStage(new GameStart { Scene = "Canvas", IsStandalone = true, Language = language });
            game.Stage.Screen.Resize(width, height);
            // Set before Home is loaded, so that the player's chip is built with the long name.
            LoginMgr.myUserInfo.nickname = "Alexander Hofmann";
            game.Load("Home");
            // Seven cards show each game for bows once; the rest of the row only repeats them.
            for (var card = 0; card < 7; card++)
            {
                game.Find<Carousel>().Choose(card);
                game.Advance(1);
                misfits.AddRange(Misfits.In(game.Stage));
            }

            // The right edge of the chip with the name must end before the left edge of the tabs
            // begins, both measured in the stage's coordinates.
            var (player, tabs) = (game.Find<PlayerChip>().Rect, game.Find<HomeView_TopBarView>().Rect);
            Assert.True(player.ToWorld(new(player.Rect.Max, 0)).X < tabs.ToWorld(new(tabs.Rect.Min, 0)).X);
        }

        Assert.Equal("", string.Join('\n', misfits));
    }

    [Fact]
    public void TheBestScoreStandsOnItsCard()
    {
        using var visitor = new Visitor();
        // The keys are distances in metres and the values are scores. The card names only the
        // better one, with its distance: 96.4 at 30 and not 88 at 10. Choosing the tab afterwards
        // shows the cards with these scores.
        LoginMgr.myUserInfo.timeLimitGameScores = new() { ["10"] = 88, ["30"] = 96.4f };
        visitor.Home.MyTopBarView.onChangeType(0);
        Assert.Equal("Best 96.4 at 30 m", visitor.Carousel.Cards[0].Detail);
    }

    [Fact]
    public void NothingIsAllocatedWhileThePlayerLooks()
    {
        using var visitor = new Visitor();
        // The sensor chain keeps its last thousand poses: then it is full.
        visitor.Game.Advance(12);
        Assert.Equal(0, visitor.Game.AllocatedIn(1));
    }

    [Fact]
    public void TheMusicFollowsTheSettingAtOnce()
    {
        using var visitor = new Visitor();
        var music = visitor.Game.Find<Music>().Need<SoundSource>();
        Assert.True(music.IsPlaying);
        UserSettings.ins.openBGM = false;
        // About one frame: the music has to stop without waiting for a page to close.
        visitor.Game.Advance(0.02f);
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void ADoubleClickOpensOneScreenAndChoosesNothingThere()
    {
        using var visitor = new Visitor();
        // Each entry is a time in seconds and what happens then. The first click opens a page, and
        // the second, 0.15 seconds later, falls on whatever that page has at the same spot. It
        // must not start anything.
        visitor.Game.PlayUntil(4, "3 move 640 524", "3.1 press", "3.15 release", "3.25 press", "3.3 release");
        Assert.Equal("Home", visitor.Game.SceneName);

        // The same on the way back: the first click closes the page, and the second falls on the
        // player's chip beneath. The single click afterwards does open his page, which proves that
        // the spot is the right one.
        visitor.Game.PlayUntil(5, "4 move 84 64", "4.1 press", "4.15 release", "4.25 press", "4.3 release");
        Assert.Null(visitor.Game.Stage.Find<MeView>());

        visitor.Game.PlayUntil(6, "5 press", "5.05 release");
        Assert.NotNull(visitor.Game.Stage.Find<MeView>());

        // Nor at the range, where the distances lie below the card.
        visitor.Click("back");
        (UserSettings.ins.deviceCalibrateGuideFinish, UserSettings.ins.gameRuleGuideFinish) = (true, [GameTypes.TimeLimit]);
        visitor.Click("OlynpicArchery");
        visitor.Game.PlayUntil(12, "10 move 458 378", "10.1 press", "10.15 release", "10.25 press", "10.3 release");
        Assert.NotNull(visitor.Game.Stage.Find<TimeLimitGameDistanceSelectView>());
    }

    [Fact]
    public void KeysFindTheWayInAndOut()
    {
        using var visitor = new Visitor();
        // Return opens the page of the middle card and Up goes to its way back, which the next
        // Return takes. Three more then lead all the way into the game.
        visitor.Game.PlayUntil(4.5f, "3 move 640 700", "3.1 key Return", "4 key Up");
        Assert.NotNull(ModeSelectView.ins);
        visitor.Game.PlayUntil(5, "4.5 key Return");
        Assert.Null(ModeSelectView.ins);
        visitor.Game.PlayUntil(6.5f, "5 key Return", "5.5 key Return", "6 key Return");
        // Its scenery is made on other threads, in their own time.
        visitor.Game.Wait(() => visitor.Game.SceneName == "Game", mostSeconds: 600);
    }

    [Fact]
    public void WhatIsClosedSaysSoAndItsWordsCoverNoButton()
    {
        using var visitor = new Visitor();
        visitor.Game.PlayUntil(4, "3 move 880 640", "3.1 press", "3.15 release");
        Assert.Equal("Not available in this version", visitor.Game.TipText());
        // The tip from the click before is still fresh. This click lands beside it, on the button
        // for the controller, and must get through.
        visitor.Game.PlayUntil(5, "4 move 700 640", "4.1 press", "4.15 release");
        Assert.NotNull(DeviceViewInfrared.ins);
    }

    [Theory]
    [InlineData(GameTypes.WolfHuntOnlinePK, "WolfHunt")]
    [InlineData(GameTypes.FreePractice, "OlynpicArchery")]
    public void ItOpensAtTheGameThatWasPlayed(int gameType, string card)
    {
        using var visitor = new Visitor();
        visitor.Game.Load("Home", gameType).Advance(1);
        Assert.Equal(card, visitor.Carousel.Cards[visitor.Carousel.Named].Key);
    }

    [Fact]
    public void PagesTurnRoundTheEnds()
    {
        using var visitor = new Visitor();
        // A page is four cells, and the row has 21. From 19 the next page is 23, which is 2 after
        // going round the end; the page before is 15.
        visitor.Row.SelectCell(19, true);
        visitor.Row.SelectNextCell();
        visitor.Game.Advance(1);
        Assert.Equal(2, visitor.Carousel.Named);

        visitor.Row.SelectCell(19, true);
        visitor.Row.SelectPrevCell();
        visitor.Game.Advance(1);
        Assert.Equal(15, visitor.Carousel.Named);
    }

    [Fact]
    public void TheAimLiftsACardAndAShotChoosesIt()
    {
        using var visitor = new Visitor();
        visitor.Game.Advance(3);
        // Aiming beside the middle lifts the card there but leaves the middle one named, so aim
        // and choice are two things. The shot then takes the lifted card.
        visitor.Game.Controller.AimAt(12, -4);
        visitor.Game.Advance(1);
        Assert.Equal(("WolfHunt", "OlynpicArchery"),
            (visitor.Carousel.Cards[visitor.Carousel.Lifted].Key, visitor.Carousel.Cards[visitor.Carousel.Named].Key));
        Assert.Null(visitor.Game.TipText());

        visitor.Game.Controller.Shoot();
        visitor.Game.Advance(0.5f);
        Assert.Equal(GameTypes.WolfHunt, GameMgr.judgmentGameType);
    }

    [Fact]
    public void BluetoothIsExplainedOnceBeforeTheFirstConnection()
    {
        // There is no controller to be found here, so the status shows only whether a search was
        // begun. The location service reports that it is on, and nothing else stands in the way of
        // the explanation.
        using var visitor = new Visitor(isStandalone: false, bluetooth: new VirtualBluetooth());
        LocationNotice.Service = new Location();
        visitor.Click("Connect_BLE_Connect");
        visitor.Click("BtnConfirm");
        // The answer is stored, so the explanation does not come again. Confirming it starts no
        // search yet, as the player has no controller of his own.
        Assert.Equal(1, visitor.Game.Stage.Store.Whole("Location-Prominent"));
        Assert.Equal(BluetoothStatusEnum.Connect, BluetoothAim.ins?.status);

        // Now he owns one, and the same button has to begin linking without asking first.
        visitor.Game.Find<AimHandler>().Devices.Own(BluetoothPlayer.FIRST_PLAYER, "{C4:64:E3:00:00:07}", AimDeviceType.TAVRO);
        visitor.Click("Connect_BLE_Connect");
        Assert.NotEqual(BluetoothStatusEnum.Connect, BluetoothAim.ins?.status);

        // Later it is only glanced at, until he wants it himself.
        visitor.Game.Advance(65);
        // After 65 seconds without success the button is free again. Pressing it starts a search
        // that he asked for himself, and that one locks the button.
        var connect = visitor.Game.Stage.Find("Connect_BLE_Connect")!.Need<Engine.Controls.Button>();
        Assert.True(connect.IsInteractable);
        visitor.Click("Connect_BLE_Connect");
        Assert.False(connect.IsInteractable);
    }

    /// <summary>
    /// English needs an ending for each rank: 21 takes "st" because it ends in 1, while 11 and 112
    /// take "th" although they end in 1 and 2. Language 0 is Chinese and puts the same number into
    /// a fixed phrase.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "1st")]
    [InlineData(1, 2, "2nd")]
    [InlineData(1, 3, "3rd")]
    [InlineData(1, 4, "4th")]
    [InlineData(1, 11, "11th")]
    [InlineData(1, 21, "21st")]
    [InlineData(1, 112, "112th")]
    [InlineData(0, 11, "第11名")]
    public void FriendsStandInTheirPlaces(int language, int rank, string text)
    {
        using var visitor = new Visitor(isStandalone: false, language);
        var server = new HeardCalls();
        // The answers are laid ready before the screen asks for them. Rank and friend list come
        // from two calls, and both name player 7, whose row is looked up by that number.
        server.Answers["rankComp.getFriendRankList"]
            = $$"""[[{"id":7,"avatarID":1,"avatarUrl":"","nickname":"Mika","rankNum":{{rank}}}]]""";
        server.Answers["friendComp.getMyFriends"] = """[[{"friendID":7,"nickname":"Mika"}]]""";
        visitor.Game.Advance(0.2f);
        visitor.Click("FriendBar/Either/Card/Row/Area/friend_title");
        Assert.Equal(text, visitor.Game.Stage.Find("Content/7/rank_place")?.Need<TextGraphic>().Content);
    }

    /// <summary>
    /// A bow is linked under the tab for guns, and a pistol under the one for bows. There the shot
    /// can't choose a card, so it has to change the tab instead of being lost.
    /// </summary>
    [Theory]
    [InlineData("TAVRO", DeviceMode.Gun)]
    [InlineData("Pistol K7", DeviceMode.Archery)]
    public void AShotLeadsOutOfATabWhereTheControllerCantAim(string controller, DeviceMode tab)
    {
        var own = new VirtualController(controller, "C4:64:E3:00:00:07");
        using var visitor = new Visitor(bluetooth: new VirtualBluetooth(own), mouse: new VirtualController());
        BluetoothAim.ins?.DoConnect();
        visitor.Game.Wait(static () => BluetoothAim.ins is { curMac: not null }, 20);
        visitor.Home.MyTopBarView.onChangeType((int)tab);
        visitor.Game.Advance(2);
        own.Shoot();
        visitor.Game.Advance(1);
        Assert.NotEqual(tab, GlobalData.MyDeviceMode);
    }

    /// <summary>
    /// A service that is already on, so no question about it comes between the explanation and
    /// linking.
    /// </summary>
    private sealed class Location : ILocationService
    {
        public string?[]? Address => null;
        public bool IsOn => true;

        public void OpenSettings() { }
    }
}
