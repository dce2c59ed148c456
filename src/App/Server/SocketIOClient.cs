using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.App.Server;

/// <summary>A line to a room: each side calls the other by name, and nobody answers.</summary>
public abstract class SocketIOClient : Component
{
    private WebSocketLink? _ws; // null: there is no line
    private string _uri = "";

    /// <summary>The line is open.</summary>
    public bool isValid { get; private set; }

    /// <summary>It was open before.</summary>
    public bool loaded { get; private set; }

    /// <summary>What the room may call.</summary>
    protected abstract CallTable Calls { get; }

    public void connectServer(string uri)
    {
        _uri = uri;
        var ws = _ws = new WebSocketLink(uri, Stage.MainQueue);
        // What an older line still tells is nobody's.
        ws.Opened += () => { if (_ws == ws) loadEntity(); };
        ws.Received += text => { if (_ws == ws) Hear(text); };
        ws.Closed += reason => { if (_ws == ws) destroyEntity(reason); };
        ws.Open();
    }

    public void reconnectServer()
    {
        closeSocket();
        if (_uri != "") connectServer(_uri);
    }

    /// <summary>Nobody here hears of it: the game wanted it so.</summary>
    public void closeSocket()
    {
        var ws = _ws;
        _ws = null;
        isValid = false;
        ws?.Dispose();
    }

    public void call(string func, params object?[] args)
    {
        if (!isValid) return;
        _ws?.Send(Json.Write(new DataPack { type = DataPack.Call, func = func, args = Array.ConvertAll(args, Encode) }));
    }

    protected virtual void onLoad() { }

    protected virtual void onReload() { }

    /// <summary>The open line was lost.</summary>
    protected virtual void onDestroy() { }

    /// <summary>It never came to an open line.</summary>
    protected virtual void onMiss() { }

    protected override void OnDestroyed() => closeSocket();

    private static object? Encode(object? value)
        => value is null || Utility.IsBaseType(value.GetType()) ? value : JsonText(value);

    private static string JsonText(object value) => Json.ToElement(value).GetRawText();

    private void loadEntity()
    {
        isValid = true;
        var isKnown = loaded;
        loaded = true;
        if (isKnown) onReload();
        else onLoad();
    }

    private void destroyEntity(string? reason)
    {
        if (reason is not null) Log.Info($"The line to the room was lost: {reason}");
        _ws = null;
        var wasValid = isValid;
        isValid = false;
        if (wasValid) onDestroy();
        else onMiss();
    }

    private void Hear(string text)
    {
        if (Json.Read<DataPack>(text) is { type: DataPack.Call } data) Calls.Call(data.func, data.args);
    }
}
