using System.Diagnostics;

namespace Fletchwise.Bench;

/// <summary>The built program in its real window. Needs a display; without one, run it under xvfb-run.</summary>
internal static class RealGame
{
    /// <summary>Plays for some seconds at 1280x720, with a store of its own, and returns the program's report.</summary>
    /// <param name="script">What the player does, line by line.</param>
    public static string Play(int seconds, IEnumerable<string> script, params string[] options)
    {
        var folder = Directory.CreateTempSubdirectory("fletchwise-").FullName;
        try
        {
            var (input, report) = (Path.Combine(folder, "player.txt"), Path.Combine(folder, "report.json"));
            File.WriteAllLines(input, script);
            string[] common =
                ["--size", "1280x720", "--data", folder, "--input", input, "--report", report, "--quit", $"{seconds}"];
            var start = new ProcessStartInfo(Path.Combine(Root(), "play"), [.. options, .. common])
            { RedirectStandardOutput = true };
            using var game = Process.Start(start) ?? throw new InvalidOperationException("The game does not start.");
            game.StandardOutput.ReadToEnd();
            game.WaitForExit();
            return File.Exists(report) ? File.ReadAllText(report) : "The program wrote no report.";
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    private static string Root()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder is not null && !File.Exists(Path.Combine(folder.FullName, "play"))) folder = folder.Parent;
        return folder?.FullName ?? throw new InvalidOperationException("This program lies outside of its project.");
    }
}
