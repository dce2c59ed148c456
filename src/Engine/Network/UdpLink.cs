using System.Net;
using System.Net.Sockets;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Network;

/// <summary>
/// Small messages to and from programs on this machine, in order of their arrival. All events come on the main thread.
/// </summary>
public sealed class UdpLink : IDisposable
{
    private readonly MainQueue queue;
    private readonly UdpClient? client; // null: the port is taken

    public UdpLink(int port, MainQueue queue)
    {
        this.queue = queue;
        try
        {
            client = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
            _ = Task.Run(() => Receive(client));
        }
        catch (SocketException exception) { Failure = exception.Message; }
    }

    /// <summary>The message, and the port that it came from.</summary>
    public event Action<byte[], int>? Received;

    /// <summary>null: it listens</summary>
    public string? Failure { get; }

    public void Send(ReadOnlySpan<byte> message, int toPort)
    {
        try { client?.Send(message, new IPEndPoint(IPAddress.Loopback, toPort)); }
        catch (SocketException) { /* nobody promises that such a message arrives */ }
    }

    public void Dispose() => client?.Dispose();

    private async Task Receive(UdpClient from)
    {
        while (true)
        {
            try
            {
                var message = await from.ReceiveAsync();
                // In a flood some are lost, as on any way through a network.
                queue.TryAdd(() => Received.Tell(message.Buffer, message.RemoteEndPoint.Port), message.Buffer.Length);
            }
            catch (SocketException) { /* a message of ours found nobody: listen on */ }
            catch (ObjectDisposedException) { return; }
        }
    }
}
