using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Timing;

namespace Fletchwise.App.Server;

/// <summary>One line to the business server. It ends once, whoever ends it, and then its entity may get another one.</summary>
internal sealed class WebSocketServer
{
    private const float HeartbeatSeconds = 5;

    private readonly WebSocketLink link;
    private readonly KdEntity tempEntity;
    private readonly CallTable calls;
    private Routine? heartbeat; // null: the server doesn't listen
    private bool hasEnded;

    public WebSocketServer(string url, KdEntity entity)
    {
        tempEntity = entity;
        calls = new() { { nameof(loadTempEntity), loadTempEntity }, { nameof(destroyTempEntity), destroyTempEntity } };
        link = new WebSocketLink(url, Stage.Current.MainQueue);
        link.Opened += () => Say(nameof(loadTempEntity));
        link.Received += Hear;
        link.Closed += _ => destroyTempEntity();
    }

    public void Open() => link.Open();

    /// <summary>Another line takes its place: whatever still comes from this one is nobody's.</summary>
    public void Replace()
    {
        End();
        link.Dispose();
    }

    private void loadTempEntity(int id)
    {
        if (hasEnded) return;
        heartbeat ??= TaskStarter.Start(Beat());
        tempEntity.Attach(id, new Channel(link.Send, destroyTempEntity));
    }

    /// <summary>Whoever ends it, on this side or the other.</summary>
    public void destroyTempEntity()
    {
        if (hasEnded) return;
        End();
        link.Dispose();
        tempEntity.Detach();
    }

    private void End()
    {
        hasEnded = true;
        heartbeat?.Stop();
    }

    private void Hear(string text)
    {
        if (hasEnded || Json.Read<Data>(text) is not { } data) return;
        if (data.type == DataType.EVENT) calls.Call(data.func, data.args);
        else tempEntity.Hear(data);
    }

    private void Say(string name) => link.Send(Json.Write(new Data { type = DataType.EVENT, func = name }));

    private IEnumerator<Wait> Beat()
    {
        while (true)
        {
            Say("doHeartBeat");
            yield return Wait.RealSeconds(HeartbeatSeconds);
        }
    }
}
