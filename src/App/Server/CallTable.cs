using System.Collections;

namespace Fletchwise.App.Server;

/// <summary>What a server may call by its name, and nothing else.</summary>
public sealed class CallTable : IEnumerable<string>
{
    private readonly Dictionary<string, Delegate> methods = [];

    public void Add(string name, Delegate method) => methods.Add(name, method);

    /// <returns>false: there is no such name, or the values don't fit it</returns>
    internal bool Call(string name, IReadOnlyList<object?> args)
        => methods.TryGetValue(name, out var method) && Utility.Call(method, args);

    IEnumerator<string> IEnumerable<string>.GetEnumerator() => methods.Keys.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => methods.Keys.GetEnumerator();
}
