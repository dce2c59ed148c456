using System.Collections.Concurrent;
using System.Diagnostics;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Engine.Scenes;

/// <summary>The one way from other threads into the game: any thread adds, the next frame runs.</summary>
public sealed class MainQueue
{
    private const int MostBytes = 16 << 20;
    private const int BytesOfAnAction = 1024; // a little more than it takes, so that empty messages are few enough too

    private static readonly TimeSpan MostOfAFrame = TimeSpan.FromMilliseconds(4);

    private readonly ConcurrentQueue<Action> actions = new();
    private readonly Log log;
    private long waitingBytes;

    internal MainQueue(Log log) => this.log = log;

    public void Add(Action action) => actions.Enqueue(action);

    /// <summary>For what others send, as much and as fast as they like; false: too much is waiting already.</summary>
    /// <param name="bytes">what has to be kept for the action</param>
    public bool TryAdd(Action action, int bytes)
    {
        if (Interlocked.Read(ref waitingBytes) > MostBytes) return false;

        Interlocked.Add(ref waitingBytes, bytes + BytesOfAnAction);
        Add(() =>
        {
            Interlocked.Add(ref waitingBytes, -(bytes + BytesOfAnAction));
            action();
        });
        return true;
    }

    internal void Run()
    {
        // Only what stands here now, and not for long: a flood must not keep the frame from ending.
        var start = Stopwatch.GetTimestamp();
        for (var left = actions.Count; left > 0 && actions.TryDequeue(out var action); left--)
        {
            try { action(); }
            catch (Exception exception) { log.Error("An action from another thread failed", exception); }

            if (Stopwatch.GetElapsedTime(start) > MostOfAFrame) return;
        }
    }
}
