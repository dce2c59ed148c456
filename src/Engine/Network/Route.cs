using System.Net;
using System.Net.Sockets;

namespace Fletchwise.Engine.Network;

/// <summary>The way to a server: by whichever of its addresses answers.</summary>
public static class Route
{
    // Many names have an address that a firewall keeps silent. Most others answer sooner, or refuse at once.
    private static readonly TimeSpan HeadStart = TimeSpan.FromMilliseconds(300);

    internal static HttpClient To(Uri server) => new(new SocketsHttpHandler
    {
        // A proxy leads out of the house. It would look for the player's own server on its own machine, and lets nobody through
        // to a friend's, which goes by a plain name, one that ends with .local, or a number.
        UseProxy = server.HostNameType == UriHostNameType.Dns && server.Host.Contains('.')
            && !server.Host.EndsWith(".local", StringComparison.Ordinal),
        ConnectCallback = Connect,
        SslOptions = new()
        {
            RemoteCertificateValidationCallback = (_, certificate, _, errors) => KnownServers.Accepts(server, certificate, errors),
        },
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <param name="places">of one server, the best first</param>
    public static async Task<Socket> Connect(IEnumerable<IPEndPoint> places, CancellationToken stop)
    {
        using var decided = CancellationTokenSource.CreateLinkedTokenSource(stop);
        var (untried, attempts) = (new Queue<IPEndPoint>(places), new List<Task<Socket>>());
        try
        {
            while (true)
            {
                if (untried.TryDequeue(out var place)) attempts.Add(Try(place, decided.Token));
                var first = Task.WhenAny(attempts);
                // Who is stopped ends the attempts, and they end this.
                var patience = untried.Count > 0 ? HeadStart : Timeout.InfiniteTimeSpan;
                await Task.WhenAny(first, Task.Delay(patience, CancellationToken.None));
                if (!first.IsCompleted) continue;

                var attempt = await first;
                attempts.Remove(attempt);
                if (attempt.IsCompletedSuccessfully || attempts.Count + untried.Count == 0) return await attempt;
            }
        }
        finally
        {
            await decided.CancelAsync();
            // Two may have got through at once.
            foreach (var late in attempts)
                _ = late.ContinueWith(static late => late.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        }
    }

    private static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken stop)
    {
        var name = context.DnsEndPoint;
        var addresses = await Dns.GetHostAddressesAsync(name.Host, stop);
        var places = addresses.Select(address => new IPEndPoint(address, name.Port));
        return new NetworkStream(await Connect(places, stop), ownsSocket: true);
    }

    private static async Task<Socket> Try(IPEndPoint place, CancellationToken stop)
    {
        var socket = new Socket(place.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.NoDelay = true;
            await socket.ConnectAsync(place, stop);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}
