using System.Diagnostics;

namespace Fletchwise.Desktop.Running;

/// <summary>Holds the loop to exactly sixty frames a second: several games count frames.</summary>
internal sealed class FramePacer
{
    private static readonly double FrameTicks = Stopwatch.Frequency / 60.0;

    // Sleeping is coarse, so the last bit is waited out awake.
    private static readonly double AwakeTicks = Stopwatch.Frequency * 0.0015;

    // A tap on a touchpad can be over before the next frame looks.
    private static readonly double NapTicks = Stopwatch.Frequency * 0.004;

    private double next = Stopwatch.GetTimestamp();

    /// <param name="isSeen">whether there is a new picture: nobody sees when a frame without one comes a little late</param>
    /// <param name="look">sees what the player does meanwhile</param>
    public void Wait(bool isSeen, Action look)
    {
        next += FrameTicks;
        var left = next - Stopwatch.GetTimestamp();
        if (left < -FrameTicks)
        {
            // Too late to catch up: a hurried burst of frames would only be seen as another jerk.
            next = Stopwatch.GetTimestamp();
            return;
        }

        var end = isSeen ? next - AwakeTicks : next;
        while (end - Stopwatch.GetTimestamp() is > 0 and var asleep)
        {
            Thread.Sleep(TimeSpan.FromSeconds(Math.Min(asleep, NapTicks) / Stopwatch.Frequency));
            look();
        }

        while (isSeen && Stopwatch.GetTimestamp() < next) Thread.SpinWait(20);
    }
}
