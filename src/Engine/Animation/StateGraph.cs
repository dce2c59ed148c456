namespace Fletchwise.Engine.Animation;

/// <summary>The states of a body, shared by all of its kind. The first one is where it starts.</summary>
public sealed class StateGraph(params State[] states)
{
    public IReadOnlyList<State> States { get; } = states;

    /// <summary>Changes that are possible from every state but the one they lead to.</summary>
    public IReadOnlyList<Change> Always { get; init; } = [];

    public State this[string name]
    {
        get
        {
            foreach (var state in States)
                if (state.Name == name)
                    return state;
            throw new ArgumentException($"There is no state '{name}'.");
        }
    }
}
