namespace Fletchwise.Engine.Animation;

/// <summary>What the game tells a state machine; the changes between its states ask for it.</summary>
public sealed class Parameters
{
    private readonly Dictionary<string, float> values = [];
    private readonly HashSet<string> calls = [];

    public bool Flag(string name) => values.GetValueOrDefault(name) != 0;

    public float Number(string name) => values.GetValueOrDefault(name);

    public void Set(string name, bool value) => values[name] = value ? 1 : 0;

    public void Set(string name, float value) => values[name] = value;

    /// <summary>Waits for the first change that listens to it.</summary>
    public void Call(string name) => calls.Add(name);

    public void Forget(string name) => calls.Remove(name);

    internal bool IsCalled(string name) => calls.Contains(name);

    internal void Clear()
    {
        values.Clear();
        calls.Clear();
    }
}
