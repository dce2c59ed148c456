using Fletchwise.Game.App.Accounts;

namespace Fletchwise.Game.Tests.App;

/// <summary>A server that writes down what it is told.</summary>
internal sealed class HeardCalls : ISession
{
    private readonly List<(string Method, object[] Arguments)> calls = [];

    public IEnumerable<object[]> Arguments(string method) => calls.Where(call => call.Method == method).Select(call => call.Arguments);

    public void Call(string method, params object[] arguments) => calls.Add((method, arguments));
}
