/*
 * Plays the settings page and the pages around it as a player does, then reads the settings, the
 * store, the texts on the stage and the sounds that play. A test mostly calls Open, which shows
 * the page and its entry, and then Press or IsHeard on single controls. Time passes only when the
 * stage is advanced, so these helpers advance it after each step. All of them go through the one
 * Visitor that the test holds.
 */
using ArclumeSDK.Virtual;
using Fletchwise.App.Navigation;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Menus.Account.Profile;
using Fletchwise.Menus.Guide;
using Fletchwise.Menus.Settings;
using Fletchwise.Menus.Settings.Older;
using Fletchwise.Menus.Tests.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Settings;

public sealed class SettingsTests : IDisposable
{
    /// <summary>
    /// Not readonly, because one test puts a second visitor in its place halfway. Game and Stage
    /// ask this field at each use, so they follow the exchange. xUnit makes a new instance of the
    /// class for each case, so no case inherits the visitor of another.
    /// </summary>
    private Visitor visitor = new();

    private GameStage Game => visitor.Game;

    private Stage Stage => visitor.Game.Stage;

    private int HiddenBow => Stage.Store.Whole(BowOnScreen.Key);

    public void Dispose() => visitor.Dispose();

    /// <summary>
    /// The entries are compared as one joined string, so their order counts as well as their
    /// presence. "Btn" is cut out after joining: "BtnSound BtnLanguage" becomes "Sound Language".
    /// </summary>
    [Theory]
    [InlineData(OperatingPlatform.C, false, true, "Sound Language NewUser ScreenDistance Level UserAgreement PrivacyPolicy AboutUs SignOut")]
    [InlineData(OperatingPlatform.A, true, false, "Sound Language NewUser Level UserAgreement PrivacyPolicy AboutUs")]
    [InlineData(OperatingPlatform.B, false, true, "Sound Language Level UserSettings AboutUs")]
    public void EachEditionHasItsMenu(OperatingPlatform platform, bool isInfraredApp, bool hasAccount, string entries)
        => Assert.Equal(entries, string.Join(' ', SettingsOrder.Of(platform, isInfraredApp, hasAccount)).Replace("Btn", ""));

    [Fact]
    public void ASwitchOfSoundIsHeardWhileThereIsSound()
    {
        Open("BtnSound");
        // The click goes by the state before the switch turns. The first press finds effects on,
        // so it's heard and leaves them off; the second finds them off, so it's silent although it
        // turns them on again.
        Assert.True(IsHeard("set_effects/Switch"));
        Assert.False(UserSettings.ins.openEffect || Soundscape.IsWanted());
        Assert.False(IsHeard("set_effects/Switch"));
        Assert.True(UserSettings.ins.openEffect);

        // The looping source is looked up once, while it plays, since the same search would miss
        // it after the music stops. If none plays, music is null, and Assert.False fails on null
        // too, so the test can't pass without music.
        var music = Stage.FindAll<SoundSource>().Find(static source => source is { IsPlaying: true, IsLoop: true });
        Press("set_music/Switch");
        Assert.False(music?.IsPlaying);
        Press("set_music/Switch");
        Assert.True(music?.IsPlaying);
    }

    [Fact]
    public void WhatIsChosenIsKeptOnceAndThenSilent()
    {
        // Whoever plays with the mouse sees the bow until he hides it.
        Open("BtnLevel");
        // "Yes" holds already, so choosing it must write nothing: the key stays absent. Only the
        // "no" that follows stores a 1, which goes with openBowAndArrow being false.
        Press("set_show-bow/Options/common_yes");
        Assert.False(Stage.Store.Has(BowOnScreen.MouseKey));
        Press("set_show-bow/Options/common_no");
        Assert.Equal((1, false), (Stage.Store.Whole(BowOnScreen.MouseKey), UserSettings.ins.openBowAndArrow));
        // What he chooses holds for his own bow, too.
        Stage.Store.Set(BowOnScreen.Key, 2);
        // One press has to clear two entries: the 1 under MouseKey and the 2 just put under Key
        // both become 0.
        Press("set_show-bow/Options/common_yes");
        Assert.Equal((0, true, 0),
            (Stage.Store.Whole(BowOnScreen.MouseKey), UserSettings.ins.openBowAndArrow, HiddenBow));
        // The first visitor is disposed by hand, because the field is about to be overwritten and
        // Dispose would then reach only the second.
        visitor.Dispose();
        visitor = new Visitor(bluetooth: new VirtualBluetooth());
        Stage.Store.Set(BowOnScreen.Key, 2);
        // Opening the page must leave 25 alone and not move it to an option such as 20; only a
        // press may change the weight.
        UserSettings.ins.actualArrowWeight = 25;
        Open("BtnLevel");
        Assert.Equal(25, UserSettings.ins.actualArrowWeight);
        Assert.True(IsHeard("set_weight/Options/20"));
        Assert.Equal(20, UserSettings.ins.actualArrowWeight);
        Assert.True(IsHeard("set_weight/Options/30.5"));
        Assert.Equal(30.5f, UserSettings.ins.actualArrowWeight);
        // With the stored settings deleted, any saving would bring the entry back. Pressing 30.5
        // once more, which is already chosen, must make no sound and leave the entry missing.
        Stage.Store.Delete("UserSettings");
        Assert.False(IsHeard("set_weight/Options/30.5"));
        Assert.False(Stage.Store.Has("UserSettings"));
        Press("set_difficulty/Options/312");
        Press("game_crosshair/Options/common_no");
        Stage.Store.Set(BowOnScreen.MouseKey, 1);
        Press("set_show-bow/Options/common_yes");
        Assert.Equal((2, false, true, 0),
            (UserSettings.ins.shootLevel, UserSettings.ins.openCrossHair, UserSettings.ins.openBowAndArrow, HiddenBow));
        Assert.Equal(0, Stage.Store.Whole(BowOnScreen.MouseKey));
        // A 2 under this key gave way to 0 above, but a 1 has to outlive both presses. "No" comes
        // first because "yes" is already chosen and pressing it alone would change nothing.
        Stage.Store.Set(BowOnScreen.Key, 1);
        Press("set_show-bow/Options/common_no");
        Press("set_show-bow/Options/common_yes");
        Assert.Equal(1, HiddenBow);
    }

    /// <summary>
    /// A null in the last column means that the number is refused. The ends give way a little:
    /// 20.004 passes and shows as 20s, while 20.01 is refused. A comma serves as the decimal sign,
    /// so "7,25" shows as 7s, and 2.999 is rounded up to 3s.
    /// </summary>
    [Theory]
    [InlineData("BtnLevel", "set_centring", "2.999", "3s")]
    [InlineData("BtnLevel", "set_centring", "20.004", "20s")]
    [InlineData("BtnLevel", "set_centring", "7,25", "7s")]
    [InlineData("BtnLevel", "set_centring", "20.01", null)]
    [InlineData("BtnLevel", "set_centring", "NaN", null)]
    [InlineData("BtnScreenDistance", "set_screen-size", "120.004", "120Inch 3.37M")]
    [InlineData("BtnScreenDistance", "set_screen-size", "1", "1Inch 0.03M")]
    [InlineData("BtnScreenDistance", "set_screen-size", "0.5", null)]
    public void ANumberIsTakenWithinItsEnds(string entry, string setting, string typed, string? shown)
    {
        Open(entry);
        // Read before typing, since a refused number must leave the shown value as it was.
        var before = Shown();
        var field = Stage.Find(setting)!.GetBelow<TextField>()!;
        field.Focus();
        field.Text = typed;
        // Taking the selection away ends the typing. The field is then empty in either case, and
        // the tip must appear exactly when the number was refused.
        Stage.Pointers.Select(null);
        Game.Advance(0.1f);
        Assert.Equal((shown ?? before, "", shown is null),
            (Shown(), field.Text, Game.TipText() == "That’s outside the usual range"));

        // The value in force stands in the field's hint, because its text is emptied. Only the
        // screen size has a "Distance" beside it; elsewhere that is null and OfType drops it,
        // which leaves "3s" alone.
        string Shown() => string.Join(' ', new[] { Stage.Find(setting)!.GetBelow<TextField>()!.Hint,
            Stage.Find("Distance")?.Need<TextGraphic>().Content }.OfType<string>());
    }

    /// <summary>Whoever opened the guide, or pressed the same language once more, finds the page whole.</summary>
    [Fact]
    public void TheLanguageChangesUnderThePlayersEyes()
    {
        Open("BtnLanguage");
        // The page isn't opened again after this press, so its title has to change where it
        // stands.
        Press("set_language/Options/中文");
        Assert.Equal((LanguageEnum.Chinese, "设置"),
            (TextAutoLanguage2.GetLanguage(), Stage.Find("Title")!.Need<TextGraphic>().Content));
    }

    [Fact]
    public void ADocumentThatCantBeHadSaysSo()
    {
        Open("BtnPrivacyPolicy");
        // The condition is simply false as long as the box has no text yet, thanks to the
        // null-conditional call.
        Game.WaitOutside(() => Stage.Find("BoxPrivacyPolicy/Column/Card/Text")?.Need<TextGraphic>().Content
            == "This text comes from the server, which can’t be reached now.");
    }

    [Theory]
    [InlineData(0, 207, "know-bow.html", "认识你的弓")]
    [InlineData(1, 14, "all.html", "Add a second controller")]
    [InlineData(2, 206, "second-controller.html", "2台目をつなぐ")]
    public void ATutorialOpensAsAPageOfItsOwn(int language, int title, string file, string heading)
    {
        var browser = new Desk();
        // Set before the first Open, so that the address of the page lands in browser.Page, where
        // the test can read it.
        Stage.Shell = browser;
        LanguageSwitch.To((LanguageEnum)language);
        Tutorials.Open(title);
        var page = new Uri(browser.Page).LocalPath;
        Assert.Equal(file, Path.GetFileName(page));
        var text = File.ReadAllText(page);
        Assert.Contains(heading, text);
        // A "{{" left in the text would be a placeholder that nobody filled.
        Assert.DoesNotContain("{{", text);
        // Title 14 leads to all.html, but no title listed in Tutorials.Pages may end there.
        Assert.All(Tutorials.Pages, title => Assert.DoesNotContain("all.html", PageOf(title)));

        string PageOf(int title)
        {
            Tutorials.Open(title);
            return browser.Page;
        }
    }

    /// <summary>Three metres from the screen, with a bow; or on a sofa, with a keyboard.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EverythingIsInReachOfShotsAndOfKeys(bool hasKeys)
    {
        Game.Advance(2);
        Stage.Input.PutDownMouse();
        // The order is a path: each control must be on the screen once those before it were hit.
        // "Slider/add" belongs to the box of the screen distance and "Slider/remove" to that of
        // the level, so neither can move to another place in the list.
        foreach (var control in new[]
        {
            "IconSetUp", "set_music/Switch", "BtnScreenDistance", "Slider/add", "BtnLevel", "set_weight/Options/27",
            "set_difficulty/Options/312", "set_fixed-camera/Options/common_no", "set_no-clock/Options/common_yes",
            "Slider/remove", "BtnLanguage", "日本語", "back",
        })
            Hit(control);
        var settings = UserSettings.ins;
        // 61 and 4 lie one beside 60 and 5, the values that DamagedSettingsReachNoGame expects as
        // fallbacks: one hit on "add", one on "remove".
        Assert.Equal((false, 61f, 27f, 2, false, true, 4f, LanguageEnum.Japan),
            (settings.openBGM, settings.bowRotateConvert.screenSize, settings.actualArrowWeight, settings.shootLevel,
                settings.bowCameraFixed, settings.trainMode, settings.calibrationTime, TextAutoLanguage2.GetLanguage()));
        // The final "back" has closed the page, so its menu is gone.
        Assert.Null(Stage.Find("BtnSound"));

        void Hit(string control)
        {
            if (hasKeys)
            {
                var wanted = (Stage.Find(control)
                    ?? throw new InvalidOperationException($"There is no '{control}'")).GetBelow<Selectable>();
                // Tab is pressed until the cursor stands on the control. After 40 presses in vain
                // the test fails with the control's name instead of looping for ever.
                for (var presses = 0; KeyBoardSelector.ins!.Cursor != wanted; presses++)
                {
                    Assert.True(presses < 40, $"No key leads to '{control}'");
                    Type(Key.Tab);
                }

                Type(Key.Return);
            }
            else
            {
                var place = Game.PlaceOf(control);
                // The controller wants fractions of the screen, with the height counted from the
                // other end. On 1280 by 720, a control at (320, 180) is aimed at with (0.25,
                // 0.75).
                Game.Controller.PointAt(place.X / Stage.Screen.Width, 1 - place.Y / Stage.Screen.Height);
                Game.Advance(1.5f);
                Game.Controller.Shoot();
            }

            Game.Advance(1);
        }

        void Type(Key key)
        {
            Stage.Input.Press(key);
            Stage.Input.Release(key);
            Game.Advance(0.05f);
        }
    }

    /// <summary>The entry of the menu stands lower than all that its box has.</summary>
    [Fact]
    public void AnArrowKeyLeadsFromTheMenuIntoItsBox()
    {
        Open("BtnScreenDistance");
        // The page was opened with the pointer, so the cursor is put on the entry by hand to give
        // the arrow key a known start.
        KeyBoardSelector.ins!.Mark(Stage.Find("BtnScreenDistance")!.GetBelow<Selectable>()!);
        Stage.Input.Press(Key.Right);
        Game.Advance(0.1f);
        Assert.Equal("remove", KeyBoardSelector.ins.Cursor!.Name);
    }

    [Fact]
    public void AShortBoxIsWideFromItsFirstPicture()
    {
        Open("BtnNewUser");
        // Invoked directly, because Press lets 0.05 seconds pass after the release and the first
        // picture would be missed. One turn of a sixtieth follows, and the width seen then must
        // equal that of half a second later.
        Stage.Find("BtnScreenDistance")!.Need<Engine.Controls.Button>().Invoke();
        Game.Advance(1 / 60f);
        var width = Width();
        Game.Advance(0.5f);
        Assert.Equal(Width(), width);

        float Width() => Stage.Find("BoxScreenDistance")!.Need<RectTransform>().Width;
    }

    /// <summary>
    /// Each click moves to the next weight and the last leads back to the first: 20, 27, 30.5, 20.
    /// The language button turns the visitor's starting language into Chinese but leaves Japanese
    /// as it is.
    /// </summary>
    [Fact]
    public void AnEarlierPageTurnsFromValueToValue()
    {
        UserSettings.ins.actualArrowWeight = 20;
        ViewMgr.Instance.ShowView<SettingsGameView>();
        Game.Advance(1);
        var weights = new List<float>();
        for (var turns = 0; turns < 3; turns++)
        {
            visitor.Click("set_weight/Value");
            weights.Add(UserSettings.ins.actualArrowWeight);
        }

        Assert.Equal([27, 30.5f, 20], weights);
        visitor.Click("Language");
        Assert.Equal(LanguageEnum.Chinese, TextAutoLanguage2.GetLanguage());
        LanguageSwitch.To(LanguageEnum.Japan);
        visitor.Click("Language");
        Assert.Equal(LanguageEnum.Japan, TextAutoLanguage2.GetLanguage());
    }

    [Theory]
    [InlineData("com.qtrvalp.Fletchwise", "Title0 Title14")]
    [InlineData("com.qtrvalp.Fletchwise.mi", "Title0 Title12 Title13")]
    public void TheCoursesBeginWithTheGuide(string edition, string rows)
    {
        // The edition is set before the view is shown, since the rows depend on it. They are read
        // from the parent of Title0, so an extra row or another order fails as well.
        CommonConfig.ApplicationIdentifier = edition;
        ViewMgr.Instance.ShowView<CourseView>();
        Game.Advance(1);
        Assert.Equal(rows,
            string.Join(' ', Stage.Find("Title0")!.Transform.Parent!.Children.Select(static row => row.GameObject.Name)));
        visitor.Click("Title0/Btn");
        Assert.NotNull(NewUserGuiderManager.ins?.curConfigKey);
    }

    [Fact]
    public void EveryWordHasRoom()
    {
        var misfits = new List<string>();
        // BtnSound is left out because its box is there as soon as the page opens; the Look before
        // the first click covers it.
        string[] entries =
            ["BtnLanguage", "BtnNewUser", "BtnScreenDistance", "BtnLevel", "BtnUserAgreement", "BtnPrivacyPolicy", "BtnAboutUs"];
        foreach (var (width, height) in new[] { (1280, 720), (1280, 580), (1024, 768) })
            foreach (var language in Enum.GetValues<LanguageEnum>())
            {
                Stage.Screen.Resize(width, height);
                LanguageSwitch.To(language);
                ViewManager2.ShowView(ViewManager2.Path_SettingsView);
                Look();
                foreach (var entry in entries)
                {
                    visitor.Click(entry);
                    Look();
                }

                // Each page is put away before the next is shown, so that a Look finds only the
                // page in question in front of the home screen.
                ViewManager2.HideView(ViewManager2.Path_SettingsView);
                ViewMgr.Instance.ShowView<SettingsGameView>();
                Look();
                ViewMgr.Instance.DestroyView<SettingsGameView>();
                ViewMgr.Instance.ShowView<MeView>();
                Look();
                ViewMgr.Instance.DestroyView<MeView>();
            }

        Assert.Equal("", string.Join('\n', misfits.Distinct()));

        void Look()
        {
            Game.Advance(0.4f);
            // Misfits are gathered and compared at the end, so one run names them all. Texts of
            // the home screen, which stays on the stage behind the pages, are left out.
            misfits.AddRange(Misfits.In(Stage).Where(static text => !text.Contains("/HomeView/")));
        }
    }

    [Fact]
    public void DamagedSettingsReachNoGame()
    {
        using var game = new GameStage();
        // Stored before UserSettings.ins is read on this stage, so that reading has to cope with
        // it. Each bad value gives way to a usable one: "NaN" to 5, -7 to 0, 1e30 to 20 and -1 to
        // 60.
        game.Stage.Store.Set("UserSettings",
            """{"calibrationTime":"NaN","shootLevel":-7,"actualArrowWeight":1e30,"bowRotateConvert":{"screenSize":-1}}""");
        var settings = UserSettings.ins;
        Assert.Equal((5f, 0, 20f, 60f),
            (settings.calibrationTime, settings.shootLevel, settings.ArrowGrams, settings.bowRotateConvert.screenSize));
    }

    private void Open(string entry)
    {
        ViewManager2.ShowView(ViewManager2.Path_SettingsView);
        Game.Advance(1);
        // The sound box is open from the start, so its entry needs no press.
        if (entry != "BtnSound") Press(entry);
    }

    /// <summary>
    /// Moving, pressing and releasing each get time of their own, a quarter of a second together.
    /// The place is taken once at the beginning, so the control must already be visible and at
    /// rest.
    /// </summary>
    private void Press(string control)
    {
        Stage.Input.Move(Game.PlaceOf(control));
        Game.Advance(0.1f);
        Stage.Input.Press();
        Game.Advance(0.1f);
        Stage.Input.Release();
        Game.Advance(0.05f);
    }

    /// <summary>
    /// Waits a second first, so that the click of an earlier press has ended and can't be taken for
    /// this one. The answer is read 0.15 seconds after the button goes down, while a new click
    /// still plays.
    /// </summary>
    private bool IsHeard(string control)
    {
        Game.Advance(1);
        Press(control);
        return Stage.FindAll<SoundSource>().Exists(static source => source is { IsPlaying: true, Clip.Path: "Audios/btn" });
    }
}
