namespace Fletchwise.Engine.Storage;

/// <summary>What a disk refuses now, it may give in a moment.</summary>
internal static class SleepyDisk
{
    // A virus scanner or a sleepy network disk holds a file back for no longer.
    public const int Tries = 8;

    // Whoever has to begin without his files misses all that he has reached: that is worth two seconds.
    public const int TriesAtStart = 40;

    private const int PauseMilliseconds = 50;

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
            // Windows calls it a lack of rights when somebody reads what is to be replaced.
            catch (Exception failure) when (left > 1 && failure is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }
}
