using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Fletchwise.Desktop.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Desktop.Running;

/// <summary>How a run went, for whoever measures or tests the program from outside.</summary>
internal sealed class RunReport(string file, Stage stage)
{
    private static readonly JsonSerializerOptions options =
        new() { WriteIndented = true, PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    // Scenes load and code warms up in these.
    private const int UnsteadyFrames = 120;

    private const int LongFrames = 12;

    private readonly List<double> milliseconds = new(100_000);
    private readonly List<long> bytes = new(100_000), drawCalls = new(100_000), triangles = new(100_000);
    private readonly PriorityQueue<LongFrame, double> longest = new(LongFrames + 1); // the shortest of them comes first
    private readonly List<Visit> visits = [];
    private Scene? place; // null: the run has not begun
    private long frameStart, allocated;
    private Effort frameEffort, steadyEffort;
    private (long Calls, long Triangles) drawn;
    private double? secondsToFirstPicture;

    public void BeginFrame()
    {
        frameEffort = Effort.Now;
        if (milliseconds.Count == UnsteadyFrames) steadyEffort = frameEffort;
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
        if (place != stage.Scenes.Active) Arrive();
        var effort = Effort.Now - frameEffort;
        visits[^1].Add(milliseconds[^1], effort);
        longest.Enqueue(new(stage.Clock.RealSeconds, milliseconds[^1], effort), milliseconds[^1]);
        if (longest.Count > LongFrames) longest.Dequeue();
    }

    public void MarkPicture() => secondsToFirstPicture ??= (DateTime.UtcNow - StartTime()).TotalSeconds;

    public void Write()
    {
        var firstSteady = Math.Min(UnsteadyFrames, milliseconds.Count / 2);
        var times = milliseconds.Skip(firstSteady).Order().ToList();
        var (main, all) = Effort.Now - steadyEffort;
        if (visits is [.., var last]) last.End();
        var report = JsonSerializer.Serialize(new
        {
            frames = milliseconds.Count,
            // What was worked, however many others the machine works for: on the thread of the game, and by those that draw.
            mainThreadMilliseconds = PerFrame(main),
            otherThreadsMilliseconds = PerFrame(all - main),
            // Nearest to what it is when the machine has nothing else to do.
            p5FrameMilliseconds = At(times, 0.05),
            medianFrameMilliseconds = At(times, 0.5),
            p99FrameMilliseconds = At(times, 0.99),
            bytesPerSteadyFrame = Median(bytes),
            drawCalls = Median(drawCalls),
            triangles = Median(triangles),
            secondsToFirstPicture,
            visits,
            longestFrames = longest.UnorderedItems.Select(static one => one.Element).OrderBy(static frame => frame.AtSeconds)
                .Select(static frame => frame.ToString()),
            errors = stage.Log.ErrorCount,
        }, options);
        try
        {
            File.WriteAllText(file, report);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            stage.Log.Error($"The report '{file}' can't be written: {failure.Message}");
        }

        double PerFrame(TimeSpan time)
            => Math.Round(time.TotalMilliseconds / Math.Max(milliseconds.Count - UnsteadyFrames, 1), 2);

        long Median(List<long> values) => At(values.Skip(firstSteady).Order().ToList(), 0.5);
    }

    private void Arrive()
    {
        if (visits is [.., var last]) last.End();
        place = stage.Scenes.Active;
        visits.Add(new Visit(place.Name));
    }

    /// <summary>A script that built the game first says when it was done: the process is older than the program.</summary>
    private static DateTime StartTime()
        => long.TryParse(Environment.GetEnvironmentVariable("FLETCHWISE_STARTED"), out var unixMilliseconds)
            ? DateTimeOffset.FromUnixTimeMilliseconds(unixMilliseconds).UtcDateTime
            : Process.GetCurrentProcess().StartTime.ToUniversalTime();

    /// <summary>For whoever looks for what holds a picture up: how long it took, and how much of that was worked.</summary>
    private readonly record struct LongFrame(double AtSeconds, double Milliseconds, Effort Effort)
    {
        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"{AtSeconds:0.00} s: {Milliseconds:0.0} ms, "
            + $"{Effort.Own.TotalMilliseconds:0.0} worked, {Effort.All.TotalMilliseconds:0.0} by all");
    }

    private static T? At<T>(List<T> sorted, double share)
        => sorted.Count == 0 ? default : sorted[(int)((sorted.Count - 1) * share)];
}
