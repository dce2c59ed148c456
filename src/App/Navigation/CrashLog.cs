using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Navigation;

/// <summary>Keeps every error in a file beside the player's data, for whoever sends it to developers.</summary>
public sealed class CrashLog : Component
{
    private const string FileName = "crash_log.txt";

    private bool isBroken; // the disk took nothing: that must not become an error to be kept

    protected override void OnCreated() => Log.Written += Keep;

    protected override void OnDestroyed() => Log.Written -= Keep;

    private void Keep(LogLine line)
    {
        if (line.Level != LogLevel.Error || isBroken) return;
        try { File.AppendAllText(Path.Combine(Stage.Installation.DataFolder, FileName), $"{line.Message}\n{line.Stack}\n\n"); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            isBroken = true;
            Log.Warning($"Errors can't be kept in '{FileName}': {failure.Message}");
        }
    }
}
