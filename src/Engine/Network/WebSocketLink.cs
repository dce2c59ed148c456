using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Network;

/// <summary>Texts to and from a server, in order. All events come on the main thread.</summary>
public sealed class WebSocketLink(string address, MainQueue queue) : IDisposable
{
    private const int MostBytes = 4 << 20; // several times all friends of somebody who has as many as he may
    private static readonly TimeSpan PatienceAtTheEnd = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan Pulse = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(10);

    private static readonly TimeSpan Breath = TimeSpan.FromMilliseconds(5);

    private readonly Channel<string> outbox = Channel.CreateUnbounded<string>(new() { SingleReader = true });
    private readonly CancellationTokenSource stop = new();

    public event Action? Opened;

    public event Action<string>? Received;

    /// <summary>Once, however it ended: with what went wrong, or null where one side simply closed.</summary>
    public event Action<string?>? Closed;

    /// <summary>Then it has failed to open: the login page of a hotel may take a line, and never say a word.</summary>
    public TimeSpan LongestStart { get; init; } = TimeSpan.FromSeconds(20);

    public bool IsOpen { get; private set; }

    /// <summary>Begins to connect; whoever wants to hear of it listens before.</summary>
    public void Open() => _ = Task.Run(Run);

    /// <summary>Without an open link the text is lost.</summary>
    public void Send(string text)
    {
        if (IsOpen) outbox.Writer.TryWrite(text);
    }

    /// <summary>Closes it; what was sent before still goes out.</summary>
    public void Dispose()
    {
        outbox.Writer.TryComplete();
        stop.CancelAfter(PatienceAtTheEnd);
    }

    private async Task Run()
    {
        string? failure = null;
        using var socket = new ClientWebSocket();
        // A cable that was pulled says nothing: whoever doesn't answer is gone.
        socket.Options.KeepAliveInterval = Pulse;
        socket.Options.KeepAliveTimeout = LongestSilence;
        try
        {
            await Connect(socket);
            queue.Add(() =>
            {
                IsOpen = true;
                Opened.Tell();
            });
            await Task.WhenAll(SendAll(socket), ReceiveAll(socket));
        }
        catch (Exception exception) { failure = exception.GetBaseException().Message; }

        queue.Add(() =>
        {
            IsOpen = false;
            Closed.Tell(failure);
        });
    }

    private async Task Connect(ClientWebSocket socket)
    {
        var server = new Uri(address);
        using var route = Route.To(server);
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
        patience.CancelAfter(LongestStart);
        await socket.ConnectAsync(server, route, patience.Token);
    }

    private async Task SendAll(ClientWebSocket socket)
    {
        await foreach (var text in outbox.Reader.ReadAllAsync())
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, stop.Token);
        if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, stop.Token);
    }

    private async Task ReceiveAll(ClientWebSocket socket)
    {
        try
        {
            var part = new byte[8192];
            using var message = new MemoryStream();
            while (await socket.ReceiveAsync(part, stop.Token) is { MessageType: not WebSocketMessageType.Close } received)
            {
                message.Write(part, 0, received.Count);
                if (message.Length > MostBytes) throw new InvalidDataException("The server sent a text without end");
                if (!received.EndOfMessage) continue;

                var text = Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length);
                message.SetLength(0);
                if (received.MessageType != WebSocketMessageType.Text) continue;

                // Nothing is lost: whoever sends faster than the game hears has to wait.
                while (!queue.TryAdd(() => Received.Tell(text), text.Length * sizeof(char))) await Task.Delay(Breath, stop.Token);
            }
        }
        finally { outbox.Writer.TryComplete(); }
    }
}
