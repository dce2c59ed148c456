using System.Diagnostics;
using System.Text.Json;
using Fletchwise.Desktop.Rendering;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Desktop.Running;

/// <summary>How a run went, for whoever measures or tests the program from outside.</summary>
internal sealed class RunReport(string file, Log log)
{
    // Scenes load and code warms up in these.
    private const int UnsteadyFrames = 120;

    private readonly List<double> milliseconds = new(100_000);
    private readonly List<long> bytes = new(100_000), drawCalls = new(100_000), triangles = new(100_000);
    private long frameStart, allocated;
    private (TimeSpan Main, TimeSpan All) spent; // when the run was steady
    private (long Calls, long Triangles) drawn;
    private double? secondsToFirstPicture;

    public void BeginFrame()
    {
        if (milliseconds.Count == UnsteadyFrames) spent = Spent();
        frameStart = Stopwatch.GetTimestamp();
        drawn = (DrawTally.Calls, DrawTally.Triangles);
        allocated = GC.GetAllocatedBytesForCurrentThread();
    }

    /// <summary>The work of one frame is done; waiting for the next does not count.</summary>
    public void EndWork()
    {
        milliseconds.Add(Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds);
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - allocated);
        drawCalls.Add(DrawTally.Calls - drawn.Calls);
        triangles.Add(DrawTally.Triangles - drawn.Triangles);
    }

    public void MarkPicture() => secondsToFirstPicture ??= (DateTime.UtcNow - StartTime()).TotalSeconds;

    public void Write()
    {
        var firstSteady = Math.Min(UnsteadyFrames, milliseconds.Count / 2);
        var times = milliseconds.Skip(firstSteady).Order().ToList();
        var (main, all) = Spent();
        var report = JsonSerializer.Serialize(new
        {
            frames = milliseconds.Count,
            // What was worked, however many others the machine works for: on the thread of the game, and by those that draw.
            mainThreadMilliseconds = PerFrame(main - spent.Main),
            otherThreadsMilliseconds = PerFrame(all - spent.All - (main - spent.Main)),
            // Nearest to what it is when the machine has nothing else to do.
            p5FrameMilliseconds = At(times, 0.05),
            medianFrameMilliseconds = At(times, 0.5),
            p99FrameMilliseconds = At(times, 0.99),
            bytesPerSteadyFrame = Median(bytes),
            drawCalls = Median(drawCalls),
            triangles = Median(triangles),
            secondsToFirstPicture,
            errors = log.ErrorCount,
        }, new JsonSerializerOptions { WriteIndented = true });
        try
        {
            File.WriteAllText(file, report);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            log.Error($"The report '{file}' can't be written: {failure.Message}");
        }

        double PerFrame(TimeSpan time)
            => Math.Round(time.TotalMilliseconds / Math.Max(milliseconds.Count - UnsteadyFrames, 1), 2);

        long Median(List<long> values) => At(values.Skip(firstSteady).Order().ToList(), 0.5);
    }

    /// <summary>The processor's time so far.</summary>
    private static (TimeSpan Main, TimeSpan All) Spent()
    {
        using var process = Process.GetCurrentProcess();
        // The first thread has the number of its process; elsewhere it has the lowest.
        var threads = process.Threads.Cast<ProcessThread>().ToList();
        var main = threads.Find(thread => thread.Id == process.Id) ?? threads.MinBy(static thread => thread.Id);
        return (main?.TotalProcessorTime ?? default, process.TotalProcessorTime);
    }

    /// <summary>A script that built the game first says when it was done: the process is older than the program.</summary>
    private static DateTime StartTime()
        => long.TryParse(Environment.GetEnvironmentVariable("FLETCHWISE_STARTED"), out var unixMilliseconds)
            ? DateTimeOffset.FromUnixTimeMilliseconds(unixMilliseconds).UtcDateTime
            : Process.GetCurrentProcess().StartTime.ToUniversalTime();

    private static T? At<T>(List<T> sorted, double share)
        => sorted.Count == 0 ? default : sorted[(int)((sorted.Count - 1) * share)];
}
