using System.Diagnostics;

namespace Fletchwise.Bench;

/// <summary>Prints what one step of a loop costs, in time and on the heap.</summary>
public static class Measure
{
    /// <summary>The loop takes a number of steps and returns something that depends on all of them.</summary>
    public static double Loop<T>(string what, Func<int, T> loop, int steps = 1_000_000)
    {
        // The runtime improves its code in several stages, each after a pause and some more calls.
        for (var stage = 0; stage < 5; stage++)
        {
            for (var call = 0; call < 40; call++) loop(Math.Max(1, steps / 40));
            Thread.Sleep(150);
        }

        var best = double.MaxValue;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        const int Rounds = 7;
        for (var round = 0; round < Rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            loop(steps);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalNanoseconds / steps);
        }
        var bytes = (GC.GetAllocatedBytesForCurrentThread() - allocated) / (double)steps / Rounds;
        Console.WriteLine($"{what,-44} {best,12:N2} ns {bytes,10:N1} B");
        return best;
    }
}
