using System.Diagnostics;
using System.Globalization;

namespace Fletchwise.Bench;

/// <summary>
/// A minute on the archery range in the real window, an arrow every few seconds. Goals on a software renderer with 8 cores:
/// 30 frames a second, and nothing allocated in a steady frame. Needs a display; without one, run it under xvfb-run.
/// </summary>
public static class RangeMinute
{
    private const int Seconds = 60, SecondsBetweenShots = 6;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("range-minute").FullName;
        try
        {
            var (script, report) = (Path.Combine(folder, "archer.txt"), Path.Combine(folder, "report.json"));
            File.WriteAllLines(script, Play());
            var start = new ProcessStartInfo(Path.Combine(Root(), "play"),
            [
                "--scene", "Game", "--type", "0", "--standalone", "--size", "1280x720", "--data", folder,
                "--input", script, "--report", report, "--quit", $"{Seconds}",
            ]) { RedirectStandardOutput = true };
            using var game = Process.Start(start) ?? throw new InvalidOperationException("The game does not start.");
            game.StandardOutput.ReadToEnd();
            game.WaitForExit();
            Console.WriteLine(File.ReadAllText(report));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    private static IEnumerable<string> Play()
    {
        for (var second = 3; second < Seconds; second += SecondsBetweenShots)
        {
            yield return string.Create(CultureInfo.InvariantCulture, $"{second} aim {second % 5 * 0.05} 0.32");
            yield return $"{second + 2} shoot";
        }
    }

    private static string Root()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder is not null && !File.Exists(Path.Combine(folder.FullName, "play"))) folder = folder.Parent;
        return folder?.FullName ?? throw new InvalidOperationException("This program lies outside of its project.");
    }
}
