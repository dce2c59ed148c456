using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Staging;

/// <summary>A server without a network: the player is signed in, and it writes down what it is told.</summary>
public sealed class HeardCalls
{
    private readonly List<Data> heard = [];

    public HeardCalls()
    {
        Session.Attach(1, new Channel(Hear, static () => { }));
        Session.Apply(LoginMgr.myUserInfo);
        Session.onAuthRes(true);
    }

    public UserPlayer Session { get; } = new();

    /// <summary>The texts, as they went out.</summary>
    public List<string> Texts { get; } = [];

    /// <summary>To every question of a name: the list of its values, in JSON.</summary>
    public Dictionary<string, string> Answers { get; } = [];

    public IEnumerable<string> Arguments(string func)
        => heard.Where(message => message.func == func).Select(message => Json.Write(message.args));

    /// <summary>Says it as a real server would.</summary>
    public void Say(string text) => Session.Hear(Json.Read<Data>(text)!);

    private void Hear(string text)
    {
        Texts.Add(text);
        var message = Json.Read<Data>(text)!;
        heard.Add(message);
        if (Answers.TryGetValue(message.func, out var answer))
            Say($$"""{"uuid":"{{message.uuid}}","type":2,"func":"","args":{{answer}}}""");
    }
}
