using System.Diagnostics;
using Fletchwise.App.Texts;
using Fletchwise.Game;
using Fletchwise.Staging;
using Fletchwise.Ui.Views;

namespace Fletchwise.Bench;

/// <summary>
/// The settings, opened from the home screen, and another language on them: goals are 33 ms for the first, 200 ms for the second.
/// </summary>
public static class SettingsPage
{
    public static void Run()
    {
        using var game = new GameStage(new GameStart { Scene = "Home", IsStandalone = true, Language = 1 });
        game.Advance(3);
        for (var round = 0; round < 6; round++)
        {
            Tell("opened", static () => ViewManager2.ShowView(ViewManager2.Path_SettingsView));
            game.Advance(1);
            var language = (LanguageEnum)(round % 3);
            Tell($"in {language}", () => LanguageSwitch.To(language));
            ViewManager2.HideView(ViewManager2.Path_SettingsView);
            game.Advance(1);
        }

        void Tell(string what, Action deed)
        {
            var start = Stopwatch.GetTimestamp();
            deed();
            game.Stage.Step(1 / 60f);
            game.Stage.Canvases.Paint();
            Console.WriteLine($"{what,-12} {Stopwatch.GetElapsedTime(start).TotalMilliseconds,8:0.0} ms");
        }
    }
}
