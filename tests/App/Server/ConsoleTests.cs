/*
 * Starts the game against a pretended server whose user info carries a chosen nickname, and checks
 * that a LogReporter exists only when that nickname equals the non-empty name stored under
 * ConsoleNickname. Where it exists, the same game goes on: one drawn circle opens the page of
 * lines, a logged line shows up there, and a second circle closes it again. A logged error must
 * then land in crash_log.txt with its message and exception type.
 */
using System.Numerics;
using Fletchwise.App.Navigation;
using Fletchwise.Game;
using Fletchwise.Staging.Online;

namespace Fletchwise.App.Tests.Server;

public sealed class ConsoleTests
{
    [Theory]
    [InlineData("demo47251", "demo47251", true)]
    [InlineData("demo47251", "Robin", false)]
    [InlineData("", "", false)] // a name that anybody can have
    public void OnlyWhoIsNamedOnThisMachineDrawsAConsole(string named, string nickname, bool hasOne)
    {
        using var server = new PretendServer();
        server.Answer = path => (200, path == "/gameLogin/getUserInfo"
            ? $$"""{"code":0,"data":"{\"id\":7,\"nickname\":\"{{nickname}}\"}"}"""
            : $$"""{"code":0,"data":"7&x&ws://127.0.0.1:{{server.Port}}/business"}""");
        using var game = new GameStage(new GameStart { Server = server.Address, Scene = "Canvas", Language = 1 });
        game.Stage.Store.Set("ConsoleNickname", named);
        game.Load("Home").WaitOutside(GameStage.IsSignedIn);
        Assert.Equal(hasOne, game.Stage.Find<LogReporter>() is not null);
        if (!hasOne) return;

        Assert.Null(game.Stage.Find("Page/Lines"));
        DrawCircle();
        game.Stage.Log.Info("Here we are");
        game.Advance(0.1f);
        Assert.EndsWith("Info: Here we are", game.Stage.Find("Page/Lines")?.Need<Engine.Canvases.TextGraphic>().Content);
        DrawCircle();
        Assert.Null(game.Stage.Find("Page/Lines"));

        game.Stage.Log.Error("It broke", new InvalidOperationException("because"));
        game.Advance(0.1f);
        var kept = File.ReadAllText(Path.Combine(game.Stage.Installation.DataFolder, "crash_log.txt"));
        Assert.StartsWith("It broke: because\nSystem.InvalidOperationException", kept);

        void DrawCircle()
        {
            // Step 26 lies at 26/24 of a turn, 390 degrees, so the stroke passes its own start by
            // 30 degrees. Pressing waits for the first move, so the stroke begins on the circle,
            // at (750, 360).
            for (var step = 0; step <= 26; step++)
            {
                var (sine, cosine) = MathF.SinCos(step * MathF.Tau / 24);
                game.Stage.Input.Move(new Vector2(600 + 150 * cosine, 360 + 150 * sine));
                if (step == 0) game.Stage.Input.Press();
                game.Advance(1 / 60f);
            }

            game.Stage.Input.Release();
            game.Advance(0.1f);
        }
    }
}
