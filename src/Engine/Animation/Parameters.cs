namespace Fletchwise.Engine.Animation;

/// <summary>What the game tells a state machine; the changes between its states ask for it.</summary>
public sealed class Parameters
{
    private readonly Dictionary<string, bool> flags = [];
    private readonly HashSet<string> calls = [];

    public bool Flag(string name) => flags.GetValueOrDefault(name);

    public void Set(string name, bool value) => flags[name] = value;

    /// <summary>Waits for the first change that listens to it.</summary>
    public void Call(string name) => calls.Add(name);

    public void Forget(string name) => calls.Remove(name);

    internal bool IsCalled(string name) => calls.Contains(name);

    internal void Clear()
    {
        flags.Clear();
        calls.Clear();
    }
}
