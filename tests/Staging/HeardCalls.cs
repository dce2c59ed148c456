using System.Text.Json;
using Fletchwise.App.Accounts;

namespace Fletchwise.Staging;

/// <summary>A server that writes down what it is told.</summary>
public sealed class HeardCalls : ISession
{
    private readonly List<(string Method, object[] Arguments)> calls = [];

    public IEnumerable<object[]> Arguments(string method)
        => calls.Where(call => call.Method == method).Select(call => call.Arguments);

    public bool IsReady => true;

    public bool HasFriendRequest => false;

    /// <summary>To every question; null: it never answers.</summary>
    public JsonElement? Answer { get; init; }

    public void Ask(string method, Action<JsonElement> answered, params object[] arguments)
    {
        Call(method, arguments);
        if (Answer is { } answer) answered(answer);
    }

    public void Call(string method, params object[] arguments) => calls.Add((method, arguments));
}
