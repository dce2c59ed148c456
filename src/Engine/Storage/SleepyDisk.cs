namespace Fletchwise.Engine.Storage;

/// <summary>What a disk refuses now, it may give in a moment: all but rights that somebody lacks.</summary>
public static class SleepyDisk
{
    // A virus scanner or a sleepy network disk holds a file back for no longer.
    public const int Tries = 8;

    // Whoever has to begin without his files misses all that he has reached: that is worth two seconds.
    public const int TriesAtStart = 40;

    private const int PauseMilliseconds = 50;

    // What Windows, and Linux and macOS, say of a disk that can only be read.
    private static readonly int[] readOnly = [unchecked((int)0x80070013), 30];

    /// <param name="read">as <see cref="File.ReadAllText(string)"/></param>
    /// <returns>null: there is no such file</returns>
    public static T? Read<T>(string path, Func<string, T> read, int tries = Tries) where T : class => Ask(() =>
    {
        try { return read(path); }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException) { return null; }
    }, tries);

    public static void Ask(Action access) => Ask(() =>
    {
        access();
        return true;
    });

    public static T Ask<T>(Func<T> access, int tries = Tries)
    {
        for (var left = tries; ; left--)
        {
            try { return access(); }
            catch (Exception failure) when (left > 1 && CanPass(failure)) { Thread.Sleep(PauseMilliseconds); }
        }
    }

    private static bool CanPass(Exception failure) => failure switch
    {
        // Also a missing file: it is called so, too, where the disk doesn't say whether it is there.
        IOException => !readOnly.Contains(failure.HResult),
        // Windows calls it so, too, when somebody reads what is to be replaced.
        UnauthorizedAccessException => OperatingSystem.IsWindows(),
        _ => false,
    };
}
