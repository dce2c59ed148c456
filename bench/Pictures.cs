using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Fletchwise.Bench;

/// <summary>Frames of the real window, on this machine's graphics: the range, the meadow and the start of the program.</summary>
public static class Pictures
{
    private static readonly string[] scenes = ["Range", "Meadow", "Night", "Fair"];

    public static void Run()
    {
        foreach (var scene in scenes)
        {
            var report = Path.Combine(Path.GetTempPath(), $"fletchwise-{Environment.ProcessId}.json");
            using var program = Process.Start(Program, ["--scene", scene, "--size", "1280x720", "--quit", "12", "--report", report]);
            program.WaitForExit();
            Console.WriteLine($"{scene}: {(File.Exists(report) ? File.ReadAllText(report) : "the program wrote no report")}");
            File.Delete(report);
        }
    }

    /// <summary>Where a build of this repository puts it.</summary>
    private static string Program => Path.Combine(Repository(), "artifacts", "bin", "Desktop", "release", "Fletchwise.Desktop");

    private static string Repository([CallerFilePath] string here = "") =>
        Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here) ?? "", ".."));
}
