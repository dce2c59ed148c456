using System.Diagnostics;

namespace Fletchwise.Desktop.Running;

/// <summary>Holds the loop to exactly sixty frames a second: several games count frames.</summary>
internal sealed class FramePacer
{
    private static readonly double FrameTicks = Stopwatch.Frequency / 60.0;

    // Sleeping is coarse, so the last bit is waited out awake.
    private static readonly double AwakeTicks = Stopwatch.Frequency * 0.0015;

    private double next = Stopwatch.GetTimestamp();

    public void Wait()
    {
        next += FrameTicks;
        var left = next - Stopwatch.GetTimestamp();
        if (left < -FrameTicks)
        {
            // Too late to catch up: a hurried burst of frames would only be seen as another jerk.
            next = Stopwatch.GetTimestamp();
            return;
        }
        if (left > AwakeTicks) Thread.Sleep(TimeSpan.FromSeconds((left - AwakeTicks) / Stopwatch.Frequency));
        while (Stopwatch.GetTimestamp() < next) Thread.SpinWait(20);
    }
}
