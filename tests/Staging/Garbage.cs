namespace Fletchwise.Staging;

public static class Garbage
{
    /// <summary>
    /// How many bytes a turn takes on this thread. The runtime itself may take some once, at any time: the least of several turns
    /// is the game's.
    /// </summary>
    public static long Of(Action turn, int turns = 3)
    {
        var least = long.MaxValue;
        for (; turns > 0; turns--)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            turn();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return least;
    }
}
