using System.Diagnostics;
using System.Runtime;
using Arclume;
using Fletchwise.App.Texts;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Application;
using Fletchwise.Game;
using Fletchwise.Staging;
using Fletchwise.Ui.Views;

namespace Fletchwise.Bench;

/// <summary>
/// The settings, opened from the home screen, and another language on them: goals are 33 ms for the first, 200 ms for the second.
/// </summary>
public static class SettingsPage
{
    private const int FramesOfRest = 180, SecondsOfRehearsal = 5;

    public static void Run()
    {
        using var game = new GameStage(new GameStart { IsStandalone = true, Language = 1 });
        // The window does the same.
        Rehearsal.Begin(game.Stage.Log);
        Rest();
        Thread.Sleep(SecondsOfRehearsal * 1000);
        for (var round = 0; round < 6; round++)
        {
            Tell("opened", static () => ViewManager2.ShowView(ViewManager2.Path_SettingsView));
            Rest();
            var language = (LanguageEnum)(round % 3);
            Tell($"in {language}", () => LanguageSwitch.To(language));
            ViewManager2.HideView(ViewManager2.Path_SettingsView);
            Rest();
        }

        void Tell(string what, Action deed)
        {
            var (start, compiled) = (Stopwatch.GetTimestamp(), JitInfo.GetCompilationTime(currentThread: true));
            deed();
            Show();
            var time = Stopwatch.GetElapsedTime(start);
            compiled = JitInfo.GetCompilationTime(currentThread: true) - compiled;
            Console.WriteLine(
                $"{what,-12} {time.TotalMilliseconds,8:0.0} ms, {compiled.TotalMilliseconds,5:0.0} ms of them the compiler's");
        }

        void Rest()
        {
            for (var frame = 0; frame < FramesOfRest; frame++) Show();
        }

        void Show()
        {
            game.Stage.Step(1 / 60f);
            game.Stage.Canvases.Paint();
        }
    }
}
