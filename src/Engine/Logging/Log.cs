using System.Collections.Concurrent;

namespace Fletchwise.Engine.Logging;

/// <summary>Takes lines from any thread and hands them to its listeners on the stage's own.</summary>
public sealed class Log
{
    private readonly ConcurrentQueue<LogLine> waiting = new();
    private int errors;

    /// <summary>Each line, on the main thread, at the latest in the next frame.</summary>
    public event Action<LogLine>? Written;

    /// <summary>Each line at once, on the thread that wrote it: for consoles and files.</summary>
    public event Action<LogLine>? WrittenAtOnce;

    public int ErrorCount => Volatile.Read(ref errors);

    public void Info(string message) => Write(new LogLine(LogLevel.Info, message, null));

    public void Warning(string message) => Write(new LogLine(LogLevel.Warning, message, null));

    public void Error(string message) => Write(new LogLine(LogLevel.Error, message, null));

    public void Error(string message, Exception exception)
        => Write(new LogLine(LogLevel.Error, $"{message}: {exception.Message}", exception.ToString()));

    private void Write(LogLine line)
    {
        if (line.Level == LogLevel.Error) Interlocked.Increment(ref errors);
        WrittenAtOnce?.Invoke(line);
        waiting.Enqueue(line);
    }

    internal void Deliver()
    {
        // Only what stands here now: a listener that logs must not keep the frame from ending.
        for (var left = waiting.Count; left > 0 && waiting.TryDequeue(out var line); left--)
        {
            try { Written?.Invoke(line); }
            catch (Exception exception)
            {
                // Not into the queue, where it would fail again in every frame.
                Interlocked.Increment(ref errors);
                WrittenAtOnce?.Invoke(new LogLine(LogLevel.Error, "A listener of the log failed", exception.ToString()));
            }
        }
    }
}
