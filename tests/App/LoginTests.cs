/*
 * Checks that one login or register panel is active at a time, and that the screen's shape decides
 * which pair is used: 1280 by 720 takes the plain panels, 1000 by 720 those for tablets. The
 * screen gets its size before the manager is added.
 */
using Fletchwise.App.Accounts;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;

namespace Fletchwise.App.Tests;

public sealed class LoginTests
{
    [Theory]
    [InlineData(1280, "login", "register")]
    [InlineData(1000, "login tablet", "register tablet")]
    public void OnePanelAsksWhoPlays(int width, string login, string register)
    {
        using var game = new GameStage(new GameStart { Scene = "Canvas" });
        game.Stage.Screen.Resize(width, 720);
        game.Advance(0.1f);

        GameObject[] panels = [new("login"), new("register"), new("login tablet"), new("register tablet")];
        var manager = new GameObject("LoginMgr").Add(new LoginMgr
        {
            loginView = panels[0], registerView = panels[1], loginView_iPad = panels[2], registerView_iPad = panels[3],
        });
        game.Advance(0.1f);
        Assert.Equal([login], Shown());
        manager.showRegisterView();
        Assert.Equal([register], Shown());

        // Evaluated anew at each call, so it gives the panels that are active at that moment.
        IEnumerable<string> Shown() => panels.Where(panel => panel.IsActive).Select(panel => panel.Name);
    }
}
