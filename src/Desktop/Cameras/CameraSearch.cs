namespace Fletchwise.Desktop.Cameras;

/// <summary>Opens the camera that the player means: of several, the one that he has plugged in last.</summary>
/// <param name="path">as /dev/video0, where he names one himself; null: he doesn't</param>
internal sealed class CameraSearch(string? path)
{
    private const int PauseMilliseconds = 1000;

    private (DateTime Since, string Path)[] files = []; // of all cameras, when it looked last
    private long lookedAt; // in milliseconds

    /// <exception cref="IOException">there is none, or another program has it</exception>
    public VideoDevice Open()
    {
        if (path is not null) return new VideoDevice(path);

        var failure = new IOException("No camera is plugged in");
        foreach (var (_, file) in files = Files())
        {
            try { return new VideoDevice(file); }
            catch (IOException reason) { failure = reason; } // it may only tell about another file's pictures
        }

        throw failure;
    }

    /// <summary>A laptop's own camera is there before the right one is, and takes over when that one is pulled out.</summary>
    /// <exception cref="IOException">another one has come: it is time to choose again</exception>
    public void LookAround()
    {
        if (path is not null || Environment.TickCount64 - lookedAt < PauseMilliseconds) return;

        lookedAt = Environment.TickCount64;
        var known = files;
        files = Files();
        // One that has just come doesn't open yet. Its time changes once more when it may be used.
        if (files.Except(known).Any()) throw new IOException("Another camera was plugged in");
    }

    /// <summary>
    /// What the player has plugged in, the last one first, before what is built in or made by a program. Their numbers don't
    /// tell: they are used again, and mixed when the machine starts.
    /// </summary>
    private static (DateTime Since, string Path)[] Files() =>
    [
        .. Directory.GetFiles("/dev", "video*").Select(static path => (File.GetLastWriteTimeUtc(path), path))
            .OrderByDescending(static file => IsPluggedIn(file.path)).ThenByDescending(static file => file),
    ];

    private static bool IsPluggedIn(string file)
    {
        try
        {
            // It lies three folders below its USB device, which knows whether its socket can be reached.
            var place = File.ResolveLinkTarget("/sys/class/video4linux/" + Path.GetFileName(file), returnFinalTarget: false);
            return place is not null && File.ReadAllText(place.FullName + "/../../../removable").Trim() != "fixed";
        }
        catch (Exception unknown) when (unknown is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
