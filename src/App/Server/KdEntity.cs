using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Server;

/// <summary>What the business server sees of the game: each can call the other by name.</summary>
public abstract class KdEntity
{
    /// <summary>What the server called it last.</summary>
    public int id { get; private set; }

    /// <summary>null: it was never attached</summary>
    public Channel? channel { get; private set; }

    /// <summary>The server listens.</summary>
    public bool isValid { get; private set; }

    /// <summary>The server has known it before.</summary>
    public bool loaded { get; private set; }

    /// <summary>The parts that the server calls by a name with a point, as "PKComp.onRejectPKInvite".</summary>
    public Dictionary<string, CallTable> components { get; } = [];

    /// <summary>What the server calls by a name without a point.</summary>
    protected virtual CallTable Calls { get; } = [];

    internal WebSocketServer? Line { get; set; } // null: it was never connected

    /// <summary>A name with a point is a question and may get an answer; one without is said and forgotten.</summary>
    /// <param name="args">null: none</param>
    /// <param name="callback">takes the values of the answer, each as its parameter wants it</param>
    /// <returns>false: the server doesn't listen, and nothing was sent</returns>
    public bool call(string func, object?[]? args = null, Delegate? callback = null)
    {
        if (!isValid || channel is null) return false;
        var isQuestion = func.Contains('.');
        channel.writeAndFlush(Json.Write(new Data
        {
            uuid = isQuestion ? CallbackHandler.Instance.Expect(callback) : "",
            type = isQuestion ? DataType.METHOD : DataType.FUNCTION,
            func = func,
            args = args ?? [],
        }));
        return true;
    }

    /// <summary>The server listens for the first time.</summary>
    protected virtual void onLoad() { }

    /// <summary>It listens again.</summary>
    protected virtual void onReload() { }

    /// <summary>It listens no more.</summary>
    protected virtual void onDestroy() { }

    /// <summary>A line ended before the server listened.</summary>
    protected virtual void onMiss() { }

    /// <summary>The server listens on this line from now on.</summary>
    public void Attach(int number, Channel line)
    {
        (id, channel, isValid) = (number, line, true);
        var isKnown = loaded;
        loaded = true;
        if (isKnown) onReload();
        else onLoad();
    }

    /// <summary>An answer, or a call. What it doesn't know, and what doesn't fit, is left out.</summary>
    public void Hear(Data data)
    {
        if (data.type == DataType.METHOD) CallbackHandler.Instance.handleCallback(data);
        else if (data.type == DataType.FUNCTION && isValid && !Call(data))
            Stage.Current.Log.Info($"The server's call '{data.func}' is left out");
    }

    internal void Detach()
    {
        if (!isValid)
        {
            onMiss();
            return;
        }

        isValid = false;
        onDestroy();
    }

    private bool Call(Data data)
    {
        var point = data.func.LastIndexOf('.');
        var table = point < 0 ? Calls : components.GetValueOrDefault(data.func[..point]);
        return table?.Call(data.func[(point + 1)..], data.args) == true;
    }
}
