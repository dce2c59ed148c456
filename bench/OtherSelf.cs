using System.Diagnostics;

namespace Fletchwise.Bench;

/// <summary>This program again, with another role to play: whoever measures has nothing else to do.</summary>
internal static class OtherSelf
{
    /// <param name="measurement">whose class knows the role</param>
    public static Process Start(string measurement, params string[] role)
    {
        string[] words = [.. Environment.GetCommandLineArgs().Take(1), measurement, .. role];
        var isHosted = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        return Process.Start(new ProcessStartInfo(Environment.ProcessPath ?? "", isHosted ? words : words[1..])
        {
            RedirectStandardOutput = true,
        }) ?? throw new InvalidOperationException("This program can't be started again");
    }
}
