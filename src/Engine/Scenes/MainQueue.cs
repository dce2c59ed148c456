using System.Collections.Concurrent;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Engine.Scenes;

/// <summary>The one way from other threads into the game: any thread adds, the next frame runs.</summary>
public sealed class MainQueue
{
    private readonly ConcurrentQueue<Action> actions = new();
    private readonly Log log;

    internal MainQueue(Log log) => this.log = log;

    public void Add(Action action) => actions.Enqueue(action);

    internal void Run()
    {
        while (actions.TryDequeue(out var action))
        {
            try { action(); }
            catch (Exception exception) { log.Error("An action from another thread failed", exception); }
        }
    }
}
