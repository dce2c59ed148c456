using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Diagnosis;

/// <summary>
/// Sends what is measured of each shot to a developer's machine. Nothing leaves this one unless that was named.
/// </summary>
public sealed class ShotLog(string host) : Component
{
    private const string Greeting = "shots";

    private WebSocketLink? webSocket; // null: nobody listens there

    protected override void OnCreated()
    {
        StartSocket();
        if (ShootCheck.ins is not { } check) return;
        check.Measured += Send;
        check.ArrowMeasured += Send;
    }

    protected override void OnDestroyed() => webSocket?.Dispose();

    private void StartSocket()
    {
        var socket = webSocket = new WebSocketLink($"ws://{host}:8088/Ble/", Stage.MainQueue);
        socket.Opened += () =>
        {
            Log.Info("OnOpen: ");
            socket.Send(Greeting);
        };
        socket.Received += text => Log.Info($"OnMessageRecv: msg={text}");
        socket.Closed += failure =>
        {
            webSocket = null;
            Log.Info(failure is null ? "OnClosed" : $"OnError: error occured: {failure}");
        };
        socket.Open();
    }

    /// <summary>Whoever doesn't listen yet is called again with each shot, and gets the next one.</summary>
    private void Send(string text)
    {
        if (webSocket is null) StartSocket();
        webSocket?.Send(text);
    }
}
