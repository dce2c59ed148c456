/*
 * Follows one graph for one body: each Advance takes at most one change, then moves the motion on,
 * be it old or new. Show is separate, so a layer that isn't shown keeps its time without posing
 * the body. The graph needs at least one state, as the constructor enters the first.
 */
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Animation;

/// <summary>Where one body is in a graph of states.</summary>
internal sealed class StateLayer
{
    private readonly StateGraph graph;
    private readonly Actor actor;

    public StateLayer(StateGraph graph, GameObject gameObject)
    {
        this.graph = graph;
        actor = new Actor(gameObject);
        State = graph.States[0];
        Enter(State, 0);
    }

    public State State { get; private set; }

    public float Progress => actor.Now?.Progress ?? 0;

    public float Weight { get; set; }

    public void Enter(string state, float share, float progress = 0)
    {
        var next = graph[state];
        Enter(next, share * next.Motion.Seconds);
        // Only after Enter, because Actor.Play sets the seconds to 0.
        if (actor.Now is { } now) now.Seconds = progress * next.Motion.Seconds;
    }

    public void Advance(float seconds, Parameters parameters, Action<string>? reached)
    {
        if (Next(parameters) is { } change)
        {
            // The call is used up only here, once its change is taken.
            if (change.Call is { } call) parameters.Forget(call);
            Enter(graph[change.To], change.FadeSeconds);
        }

        actor.Advance(seconds, reached);
    }

    public void Show() => actor.Show();

    /// <summary>
    /// Always goes first, but not into the present state: a lasting condition would restart it each
    /// frame.
    /// </summary>
    private Change? Next(Parameters parameters) =>
        Open(graph.Always, parameters, closed: State.Name) ?? Open(State.Changes, parameters, closed: null);

    private Change? Open(IReadOnlyList<Change> changes, Parameters parameters, string? closed)
    {
        for (var i = 0; i < changes.Count; i++)
            if (changes[i].To != closed && changes[i].IsOpen(parameters, Progress))
                return changes[i];
        return null;
    }

    private void Enter(State next, float fadeSeconds)
    {
        State = next;
        actor.Play(next.Motion, next.IsLooping, next.Speed, fadeSeconds);
    }
}
