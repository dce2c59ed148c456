using System.Diagnostics;
using System.Text.Json;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Desktop.Running;

/// <summary>How a run went, for whoever measures or tests the program from outside.</summary>
internal sealed class RunReport
{
    // Scenes load and code warms up in these.
    private const int UnsteadyFrames = 120;

    private readonly List<double> milliseconds = new(100_000);
    private readonly List<long> bytes = new(100_000);
    private long frameStart = Stopwatch.GetTimestamp();
    private long allocated = GC.GetAllocatedBytesForCurrentThread();
    private double? secondsToFirstPicture;

    /// <summary>The work of one frame is done; waiting for the next does not count.</summary>
    public void EndWork()
    {
        milliseconds.Add(Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds);
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
    }

    public void BeginFrame()
    {
        frameStart = Stopwatch.GetTimestamp();
        allocated = GC.GetAllocatedBytesForCurrentThread();
    }

    public void MarkPicture() => secondsToFirstPicture ??= (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    public void Write(string file, Log log)
    {
        var steady = Math.Min(UnsteadyFrames, milliseconds.Count / 2);
        var times = milliseconds.Skip(steady).Order().ToList();
        var allocations = bytes.Skip(steady).Order().ToList();
        var report = JsonSerializer.Serialize(new
        {
            frames = milliseconds.Count,
            medianFrameMilliseconds = At(times, 0.5),
            p99FrameMilliseconds = At(times, 0.99),
            bytesPerSteadyFrame = At(allocations, 0.5),
            secondsToFirstPicture,
            errors = log.ErrorCount,
        }, new JsonSerializerOptions { WriteIndented = true });
        try
        {
            File.WriteAllText(file, report);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            log.Error("The report on this run could not be written", failure);
        }
    }

    private static T? At<T>(List<T> sorted, double share) => sorted.Count == 0 ? default : sorted[(int)((sorted.Count - 1) * share)];
}
