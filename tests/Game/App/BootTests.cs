/*
 * Runs the game's start on a stage and checks what it does to the stored language and when the
 * logo gives way to Home. Stored values are set before time first advances, so that the start
 * finds them.
 */
using Fletchwise.Game.App.Accounts;
using Fletchwise.Game.App.Boot;

namespace Fletchwise.Game.Tests.App;

public sealed class BootTests
{
    [Fact]
    public void ABuildInAnotherLanguageOverwritesTheChosenOne()
    {
        using var game = new GameStage();
        game.Stage.Store.Set("Language", 2);
        game.Advance(0.1f);
        Assert.Equal((1, 1), (game.Stage.Store.Whole("AppLanguage"), game.Stage.Store.Whole("Language")));
    }

    [Fact]
    public void TheLogoStaysUntilTheNextSceneIsReadyAndWasLongEnoughToSee()
    {
        using var game = new GameStage(new GameStart());
        game.Stage.Store.Set(LoginMgr.LoginTokenKey, "token");
        var ready = new TaskCompletionSource();
        game.Stage.Scenes.Add("Home", () => { }, () => ready.Task);

        game.Advance(0.5f);
        var entry = game.Find<Entry>();
        // Home is ready after 0.5 s, yet the logo is still there at 1.4 s and gone by 1.6 s.
        ready.SetResult();
        game.Advance(0.9f);
        Assert.Equal("Entry", game.SceneName);

        game.Advance(0.2f);
        Assert.Equal("Home", game.SceneName);
        Assert.Equal("aHomebcdefg%hi", entry.countStr2);
    }
}
