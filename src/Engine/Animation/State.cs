namespace Fletchwise.Engine.Animation;

/// <summary>Something that a body can be busy with, and what may follow.</summary>
public sealed class State(string name, Motion motion)
{
    public string Name { get; } = name;

    public Motion Motion { get; } = motion;

    public bool IsLooping { get; init; }

    public float Speed { get; init; } = 1;

    /// <summary>The first open one is taken.</summary>
    public IReadOnlyList<Change> Changes { get; init; } = [];
}
