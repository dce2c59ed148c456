using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Running;

/// <summary>
/// What was worked so far, however many others the machine works for: by the thread that asks, and by all of the program.
/// </summary>
internal readonly partial record struct Effort(TimeSpan Own, TimeSpan All)
{
    // From the headers of the two systems.
    private const int ThreadTimeOfLinux = 3, ThreadTimeOfMac = 16;

    private readonly record struct Time(long Seconds, long Nanoseconds);

    public static Effort Now => new(OfThread(), Environment.CpuUsage.TotalTime);

    public static Effort operator -(Effort end, Effort start) => new(end.Own - start.Own, end.All - start.All);

    private static TimeSpan OfThread()
    {
        // Windows counts in steps of a whole frame: there the clock on the wall says more.
        if (OperatingSystem.IsWindows()) return Stopwatch.GetElapsedTime(0);
        _ = clock_gettime(OperatingSystem.IsMacOS() ? ThreadTimeOfMac : ThreadTimeOfLinux, out var time);
        return TimeSpan.FromTicks(time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick);
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Time time);
}
