/*
 * Drives the back key through real key presses on a simulated stage and checks what each press
 * reaches: the newest open screen, the running game or, at Home, the question whether to quit. The
 * constructor registers bare scenes and loads Home, so a test begins there unless it loads a game.
 * Press moves the game clock, and Page stands in for a screen and counts how often it was asked.
 */
using Fletchwise.App.Boot;
using Fletchwise.App.Navigation;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Input;
using Fletchwise.Game;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Tests;

public sealed class BackKeyTests : IDisposable
{
    private readonly GameStage game;

    public BackKeyTests()
    {
        // The tip is compared with its English words, so the language is set here and not left to
        // a default.
        game = new GameStage(new GameStart { Language = 1 });
        foreach (var scene in new[] { "Home", "GameChallenge", "InfraredGameDouble" }) game.Stage.Scenes.Add(scene, () => { });
        game.Load("Home");
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(9, true)]
    [InlineData(11, false)]
    public void ASecondPressAtHomeQuitsIfItComesSoon(float seconds, bool isQuitting)
    {
        // The tip is gone after 9 seconds as well as after 11, but the first press still counts at
        // 9. At 11 the second press is a new first one, so the tip is back and nothing quits.
        Press();
        Assert.Equal("Once more to quit", game.TipText());
        game.Advance(seconds);
        Assert.Null(game.TipText());

        Press();
        Assert.Equal(isQuitting, game.Stage.WantsToQuit);
        Assert.Equal(isQuitting, game.TipText() is null);
    }

    [Theory]
    [InlineData(true, "Home")]
    [InlineData(false, "GameChallenge")]
    public void ARestingThumbLeavesGamesOnlyAtAStandAndNeverTheProgram(bool isStandalone, string scene)
    {
        CommonConfig.StandaloneMode = isStandalone;
        game.Load("GameChallenge");
        // At a stand the first press leads Home and the other two arrive there. They must neither
        // quit nor bring up the tip, which a back key would do.
        for (var i = 0; i < 3; i++) Press(Key.Space);
        Assert.Equal((scene, false, null), (game.SceneName, game.Stage.WantsToQuit, game.TipText()));
    }

    [Fact]
    public void WhatWasOpenedSinceTheFirstPressClosesBeforeTheProgram()
    {
        Press();
        // The page opens between two presses that would otherwise quit. It takes the second one
        // for itself.
        var page = new Page { IsClosing = true };
        PersistenHandler.ins.menuBackCtr.views.Add(page);
        Press();
        Assert.Equal((1, false), (page.Asked, game.Stage.WantsToQuit));
    }

    [Fact]
    public void AGameIsLeftForHomeAndThatCountsAsNoFirstPress()
    {
        Press();
        game.Load("GameChallenge");
        // This press follows one made at Home and leads back there. Neither of the two may turn
        // the next press into a second one.
        Press();
        Assert.Equal(("Home", false), (game.SceneName, game.Stage.WantsToQuit));
        Press();
        Assert.False(game.Stage.WantsToQuit);
    }

    [Fact]
    public void TheNewestScreenIsAskedUntilItCloses()
    {
        game.Load("InfraredGameDouble");
        var (first, second) = (new Page { IsClosing = true }, new Page());
        var views = PersistenHandler.ins.menuBackCtr.views;
        views.AddRange([first, second]);

        Press();
        Press();
        // A screen that answers false stays in the list and keeps the ones before it from being
        // asked.
        Assert.Equal((0, 2), (first.Asked, second.Asked));

        // Now the third request closes the second screen, and only the press after that reaches
        // the first. Neither press leaves the game.
        second.IsClosing = true;
        Press();
        Press();
        Assert.Equal((1, 3), (first.Asked, second.Asked));
        Assert.Empty(views);
        Assert.Equal("InfraredGameDouble", game.SceneName);
    }

    /// <summary>
    /// Takes a tenth of a second of game time, half of it with the key down, so calls in a row are
    /// separate presses.
    /// </summary>
    private void Press(Key key = Key.Escape)
    {
        game.Stage.Input.Press(key);
        game.Advance(0.05f);
        game.Stage.Input.Release(key);
        game.Advance(0.05f);
    }

    private sealed class Page : MenuBackInterface
    {
        public int Asked { get; private set; }
        public bool IsClosing { get; set; }

        public bool OnMenuBack()
        {
            Asked++;
            return IsClosing;
        }
    }
}
