/*
 * Checks the messages that lie over the scenes: tips, banners, login codes, background tips and
 * invitations to a game. The stage starts in the scene Canvas, and most tests let a moment pass
 * before they show something. Lifetimes are tested from both sides, with one step that ends just
 * before a message is due to go and a short one that passes it. Invitations report through three
 * callbacks, whose answers are collected in a list, so a double answer would show up as well.
 */
using System.Text.RegularExpressions;
using Fletchwise.App.Navigation;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Tests;

public sealed partial class PopupTests : IDisposable
{
    private readonly GameStage game = new(new GameStart { IsStandalone = true, Language = 1, Scene = "Canvas" });

    public void Dispose() => game.Dispose();

    [Fact]
    public void OnlyTheLastTipStaysForItsTime()
    {
        game.Advance(0.1f);
        PopupMgr.ins.ShowTip("first");
        // Replaces the first tip and has its own full time, which ends between 4.25 and 4.35
        // seconds.
        PopupMgr.ins.ShowTip("second");
        Assert.Equal("second", game.TipText());
        game.Advance(4.25f);
        Assert.Equal("second", game.TipText());
        game.Advance(0.1f);
        Assert.Null(game.TipText());
    }

    [Fact]
    public void WhileTheGameStandsStillTipsStayAndBannersGo()
    {
        game.Advance(0.1f);
        // Holding the clock stops the time of tips but not that of banners: the banner goes after
        // about 6.2 seconds, while the tip outlasts a further minute.
        game.Stage.Clock.Hold(new GameObject());
        PopupMgr.ins.ShowTip("tip");
        var banner = PopupMgr.ins.ShowTipTop("banner");
        game.Advance(6.15f);
        Assert.True(banner.Exists());
        game.Advance(0.1f);
        Assert.False(banner.Exists());
        game.Advance(60);
        Assert.Equal("tip", game.TipText());
    }

    [Fact]
    public void CodesStandUntilTheyHaveServedOrAreTooOld()
    {
        const float Life = 300;
        game.Advance(0.1f);
        LanguageSwitch.To(LanguageEnum.Japan);
        CodeNotes.ins.Show("robin.of.locksley@example.org", "111111", "192.168.100.200", Life);
        CodeNotes.ins.Show("marian@example.org", "222222", visitor: null, Life);
        game.Advance(60);
        // A new code for the same address replaces the old one, so 222222 is gone while Robin's
        // code stays.
        CodeNotes.ins.Show("marian@example.org", "333333", visitor: null, Life);
        game.Advance(0.1f);
        Assert.Equal("111111 333333", Codes());
        Assert.DoesNotContain(Misfits.In(game.Stage), misfit => misfit.Contains("example.org"));

        CodeNotes.ins.Take("robin.of.locksley@example.org");
        // 270 seconds on, 222222 would be 330 seconds old, but 333333 only 270. Its life counts
        // from its own showing, so it ends within the next 31 seconds.
        game.Advance(Life - 30); // the first code for Marian would be too old by now
        Assert.Equal("333333", Codes());
        game.Advance(31);
        Assert.Equal("", Codes());

        // Takes the codes from all texts on the stage. Only six digits in a row from 1 to 3 match,
        // so the visitor's address isn't taken for one.
        string Codes() => string.Join(' ', game.Stage.FindAll<TextGraphic>()
            .Select(text => Code().Match(text.Content)).Where(code => code.Success));
    }

    [Theory]
    [InlineData("BtnYes", "yes")]
    [InlineData("BtnNo", "no")]
    [InlineData(null, "no answer")]
    public void AnInvitationIsAnsweredOnce(string? button, string answer)
    {
        var answers = new List<string>();
        game.Advance(0.1f);
        PopupMgr.ins.ShowPKInviteNotice(1, "", "Leon", "invites you", () => answers.Add("yes"), () => answers.Add("no"),
            () => answers.Add("no answer"));
        // The invitation is still open after 10.5 seconds and runs out within the next 0.2. Where
        // a button was pressed, that same step shows that no second answer follows.
        game.Advance(10.5f);
        Assert.Empty(answers);
        if (button is not null) game.Stage.Find(button)!.Need<Button>().Invoke();
        game.Advance(0.2f);
        Assert.Equal([answer], answers);
    }

    [Theory]
    [InlineData(Key.Return, "yes")]
    [InlineData(Key.Escape, "no")]
    public void AnInvitationIsAnsweredByKeysOnceItWasSeen(Key key, string answer)
    {
        game.Load("Home");
        game.Advance(1);
        var answers = new List<string>();
        PopupMgr.ins.ShowPKInviteNotice(1, "", "Leon", "invites you", () => answers.Add("yes"), () => answers.Add("no"),
            () => answers.Add("no answer"));
        // Keys and clicks don't count yet at this age. The tap, the click and the waits bring it
        // to about 1.15 seconds, when the key is taken.
        game.Advance(0.8f);
        Tap(Key.Left); // was meant for the page
        game.Stage.Input.Move(game.PlaceOf("BtnYes"));
        game.Stage.Input.Press(); // too early, and no game behind it may begin
        game.Stage.Input.Release();
        game.Advance(0.1f);
        // The early click has neither answered nor opened a page behind the invitation.
        Assert.Equal((0, 0), (answers.Count, OpenPages.All.Count));
        // Return has to accept even while the pointer rests on the button that refuses.
        game.Stage.Input.Move(game.PlaceOf("BtnNo")); // may have lain there before
        game.Advance(0.2f);
        Tap(key);
        Assert.Equal((answer, "Home"), (string.Join(" ", answers), game.SceneName));

        void Tap(Key pressed)
        {
            game.Stage.Input.Press(pressed);
            game.Stage.Input.Release(pressed);
            game.Advance(0.05f);
        }
    }

    [Fact]
    public void AnInvitationThatOpensWhereABowPointsIsAcceptedByItsShot()
    {
        game.Load("Home");
        // The bow points there before the invitation opens and isn't moved afterwards. A shot from
        // such a place accepts, although the button below it says no.
        game.Controller.PointAt(0.45f, 0.265f); // where it can be refused
        game.Advance(2);
        var answers = new List<string>();
        PopupMgr.ins.ShowPKInviteNotice(1, "", "Leon", "invites you", () => answers.Add("yes"), () => answers.Add("no"),
            () => answers.Add("no answer"));
        game.Advance(1.1f);
        game.Controller.Shoot();
        game.Advance(0.1f);
        Assert.Equal(["yes"], answers);
    }

    [Fact]
    public void WhoAsksAnewHasNoOlderQuestionBelowIt()
    {
        game.Load("Home");
        // The same player asks twice with different room keys. One notice may remain, and it must
        // carry the newer key, or accepting would lead to the old room.
        foreach (var key in (string[])["first", "second"])
            PKComp.Instance.onInviteFriendGamePK(new() { playerID = 7 }, GameTypes.OnlinePK, key);
        game.Advance(0.1f);
        Assert.Equal("second", Assert.Single(game.Stage.FindAll<PKInviteNotice>()).Invitation?.RoomKey);
    }

    [Theory]
    [InlineData(LanguageEnum.English)]
    [InlineData(LanguageEnum.Japan)]
    public void LongMessagesStayOnTheScreen(LanguageEnum language)
    {
        game.Advance(0.1f);
        LanguageSwitch.To(language);
        var text = TextAutoLanguage.GetText(118);
        PopupMgr.ins.ShowTip(text);
        PopupMgr.ins.ShowTipTop(text);
        game.Advance(1);
        Assert.Equal(text, game.TipText());
        // Only misfits that contain this text count, so others in the scene don't fail the test.
        Assert.DoesNotContain(Misfits.In(game.Stage), misfit => misfit.Contains(text));
    }

    [Fact]
    public void ABackgroundTipOutlivesItsScene()
    {
        game.Advance(0.1f);
        PopupMgr.ins.ShowBGTip("moment");
        // Loads the scene anew while the tip is up. The tip is still there 2.8 seconds later and
        // ends within the next 0.4, without an error from the scene that went.
        game.Load("Canvas");
        game.Advance(2.8f);
        Assert.NotNull(game.Stage.Find("BackgroundTip"));
        game.Advance(0.4f);
        Assert.Null(game.Stage.Find("BackgroundTip"));
        Assert.Empty(game.Errors);
    }

    [GeneratedRegex("[1-3]{6}")]
    private static partial Regex Code();
}
