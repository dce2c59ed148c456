using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;

namespace Fletchwise.App.Tests;

public sealed class PopupTests : IDisposable
{
    private readonly GameStage game = new(new GameStart { IsStandalone = true, Language = 1, Scene = "Canvas" });

    public void Dispose() => game.Dispose();

    [Fact]
    public void OnlyTheLastTipStaysForItsTime()
    {
        game.Advance(0.1f);
        PopupMgr.ins.ShowTip("first");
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
        game.Stage.Clock.Scale = 0;
        PopupMgr.ins.ShowTip("tip");
        var banner = PopupMgr.ins.ShowTipTop("banner");
        game.Advance(6.15f);
        Assert.True(banner.Exists());
        game.Advance(0.1f);
        Assert.False(banner.Exists());
        game.Advance(60);
        Assert.Equal("tip", game.TipText());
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
        game.Advance(10.5f);
        Assert.Empty(answers);
        if (button is not null) game.Stage.Find(button)!.Need<Button>().Invoke();
        game.Advance(0.2f);
        Assert.Equal([answer], answers);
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
        Assert.DoesNotContain(Misfits.In(game.Stage), misfit => misfit.Contains(text));
    }

    [Fact]
    public void ABackgroundTipOutlivesItsScene()
    {
        game.Advance(0.1f);
        PopupMgr.ins.ShowBGTip("moment");
        game.Load("Canvas");
        game.Advance(2.8f);
        Assert.NotNull(game.Stage.Find("BackgroundTip"));
        game.Advance(0.4f);
        Assert.Null(game.Stage.Find("BackgroundTip"));
        Assert.Empty(game.Errors);
    }
}
