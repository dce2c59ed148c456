/*
 * Runs HTTP, WebSocket, TLS and UDP clients against servers on the same machine and checks what
 * arrives and how failures are told. The links hand their news to the stage's MainQueue, which is
 * worked off in Step, so nothing is heard unless frames go on. A test therefore starts a request
 * or link, lets the other side answer, and calls Wait, which steps the stage until its condition
 * holds. Servers that must talk while frames go on run in tasks of their own.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Authentication;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Staging.Online;

namespace Fletchwise.Engine.Tests.Network;

public sealed class NetworkTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly HttpListener server = new() { IgnoreWriteExceptions = true }; // a visitor may go while it closes
    private readonly string address;
    /// <summary>
    /// Filled by handlers that run inside stage.Step, on the thread that also reads it, so no lock
    /// guards it.
    /// </summary>
    private readonly List<string> trace = [];
    /// <summary>
    /// A connection that is used again shows the same address and port, so the number of entries is
    /// the number of connections.
    /// </summary>
    private readonly HashSet<IPEndPoint> visitors = [];

    // Nobody answers there: the player's own server and those of his friends are reached without it.
    static NetworkTests() => HttpClient.DefaultProxy = new WebProxy("127.0.0.1", Ports.Take());

    public NetworkTests()
    {
        // HttpListener takes only prefixes that end in a slash.
        address = $"http://127.0.0.1:{Ports.Take()}/";
        server.Prefixes.Add(address);
        server.Start();
    }

    public void Dispose()
    {
        server.Close();
        stage.Dispose();
    }

    [Fact]
    public void FormsFilesAndRecordsArriveAsServersReadThem()
    {
        // The order matters: Post returns while the request is under way, Answer blocks this
        // thread until it arrives and replies, and Wait then runs the frames. Waiting before
        // answering would only use up the five minutes.
        var form = Http.Post(address, new Form { { "name", "弓 &" }, { "score", 12 } });
        Assert.Equal(("application/x-www-form-urlencoded", "name=%E5%BC%93+%26&score=12"), Answer(200, "好"));
        Wait(form);
        Assert.Equal((true, 200, "好"), (form.IsSuccess, form.Status, form.Text));

        var file = Http.Post(address, new Form { { "id", 7 }, { "file", "a.png", "image/png", "PNG"u8.ToArray() } });
        var (kind, body) = Answer(200, "");
        Assert.StartsWith("multipart/form-data; boundary=", kind);
        Assert.Contains("name=\"id\"\r\n\r\n7\r\n", body);
        Assert.Contains("name=\"file\"; filename=\"a.png\"", body);
        Wait(file);

        var json = Http.PostJson(address, "{\"a\":1}");
        Assert.Equal(("application/json", "{\"a\":1}"), Answer(500, "{\"code\":3}"));
        Wait(json);
        // An error status is no success, yet status and body still reach the caller.
        Assert.Equal((false, 500, "{\"code\":3}"), (json.IsSuccess, json.Status, json.Text));

        // The network may be another one by now: each has a line of its own.
        Assert.Equal(3, visitors.Count);
    }

    [Fact]
    public void EveryFailureIsAReply()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        // Three ways to get no answer: an address that cannot be read, a port nobody listens on,
        // and a listener that never replies, which the time limit ends. Without an answer the
        // status is 0.
        foreach (var reply in new[]
        {
            Http.Get("no address"),
            Http.Get($"http://127.0.0.1:{Ports.Take()}/"),
            Http.Get($"http://127.0.0.1:{PortOf(silent)}/", timeOutSeconds: 0.05f),
        })
        {
            Wait(reply);
            Assert.Equal((false, 0), (reply.IsSuccess, reply.Status));
            Assert.NotNull(reply.Failure);
        }

        var flood = Http.Get(address);
        Answer(200, new string('W', 2_000_000));
        Wait(flood);
        // The server says 200, but two million characters are too many: the reply fails, and its
        // text is empty rather than cut short.
        Assert.Equal((false, ""), (flood.IsSuccess, flood.Text));

        var picture = Http.GetTexture(address, mostPixels: 512);
        Answer(200, "no picture");
        Wait(picture);
        Assert.Equal((false, null), (picture.IsSuccess, picture.Texture));
    }

    [Fact]
    public async Task AServerIsReachedAlsoWhereItsFirstAddressIsSilent()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        // With no backlog, one connection that is never accepted fills the queue, so the route
        // gets nowhere at this address and has to reach the second.
        silent.Start(backlog: 0);
        using var taken = new TcpClient();
        await taken.ConnectAsync(IPAddress.Loopback, PortOf(silent));
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        IPEndPoint[] places = [new(IPAddress.Loopback, PortOf(silent)), new(IPAddress.Loopback, PortOf(server))];

        // Less than a system takes to give up an address.
        using var patience = new CancellationTokenSource(TimeSpan.FromMinutes(1));
        using var line = await Route.Connect(places, patience.Token);
        Assert.Equal(server.LocalEndpoint, line.RemoteEndPoint);
    }

    [Fact]
    public void TextsOfAWebSocketComeInOrderOnTheMainThread()
    {
        var main = Environment.CurrentManagedThreadId;
        using var link = new WebSocketLink(address.Replace("http", "ws"), stage.MainQueue);
        link.Opened += () => link.Send("hello");
        link.Received += text => trace.Add(Environment.CurrentManagedThreadId == main ? text : "wrong thread");
        link.Closed += failure => trace.Add($"closed {failure}");
        // Opening comes last, when the handlers are attached, so that no event is missed.
        link.Open();

        // The main thread is busy stepping frames, so the server side runs beside it. It sends the
        // greeting back and then 10,000 signs of three bytes each, which have to come out as one
        // text of 30,000 bytes.
        _ = Task.Run(async () =>
        {
            var socket = (await (await server.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket;
            var hello = new byte[100];
            var count = (await socket.ReceiveAsync(hello, default)).Count;
            foreach (var text in new[] { Encoding.UTF8.GetString(hello, 0, count), new string('弓', 10_000), "end" })
                await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, default);
            await socket.CloseAsync(WebSocketCloseStatus.NormalClosure, null, default);
        });
        Wait(() => trace.Count == 4);
        Assert.Equal(["hello", new string('弓', 10_000), "end", "closed "], trace);
        Assert.False(link.IsOpen);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWebSocketWithoutAServerCloses(bool isTaken)
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        // A taken port lets the connection in but never answers the handshake, so LongestStart has
        // to end it after 50 milliseconds. On a free port the failed connection itself must close
        // the link.
        var port = isTaken ? PortOf(silent) : Ports.Take();
        using var link = new WebSocketLink($"ws://127.0.0.1:{port}/", stage.MainQueue)
        {
            LongestStart = isTaken ? TimeSpan.FromMilliseconds(50) : TimeSpan.FromMinutes(5),
        };
        string? failure = null;
        link.Closed += reason => failure = reason;
        link.Open();
        Wait(() => failure is not null);
    }

    [Fact]
    public void AServerThatNobodyVouchesForHasToStayTheSame()
    {
        var port = Ports.Take();
        var place = $"https://{Environment.MachineName}:{port}"; // as a friend calls it
        using (Secure(port)) Assert.False(Visit());

        KnownServers.Add(place, "");
        // Secure signs a new certificate at each call. Both visits here meet the same one, and a
        // fingerprint is kept; the next server on this port shows another and is refused.
        using (Secure(port))
        {
            Assert.True(Visit());
            Assert.True(Visit());
            Assert.NotEqual("", KnownServers.FingerprintOf(place));
        }

        using (Secure(port)) Assert.False(Visit());

        bool Visit()
        {
            var reply = Http.Get(place);
            Wait(reply);
            return reply.IsSuccess;
        }
    }

    [Fact]
    public void UdpMessagesComeInOrder()
    {
        var (here, there) = (Ports.Take(), Ports.Take());
        using var app = new UdpLink(here, stage.MainQueue);
        using var peer = new UdpLink(there, stage.MainQueue);
        using var late = new UdpLink(here, stage.MainQueue);
        // A port that is already taken does not throw in the constructor but shows in Failure.
        Assert.Equal((null, null, true), (app.Failure, peer.Failure, late.Failure is not null));

        app.Received += (message, port) => trace.Add($"{Encoding.UTF8.GetString(message)} {port == there}");
        for (var i = 0; i < 3; i++) peer.Send(Encoding.UTF8.GetBytes($"{i}"), here);
        Wait(() => trace.Count == 3);
        Assert.Equal(["0 True", "1 True", "2 True"], trace);
    }

    [Fact]
    public void AFloodKeepsNoFrameFromEnding()
    {
        var heard = 0;
        void Again()
        {
            heard++;
            stage.MainQueue.Add(Again);
        }

        Again();
        // What is added while the queue is worked off waits for the next step: Again runs once by
        // hand and once in this frame, which makes 2.
        stage.Step(0);
        Assert.Equal(2, heard);

        // The queue limits the number of entries too, even when they count for 0 bytes. Should it
        // have no limit, the loop still ends at 100,000 and the range below fails.
        var accepted = 0;
        while (accepted < 100_000 && stage.MainQueue.TryAdd(() => { }, bytes: 0)) accepted++;
        Assert.InRange(accepted, 1000, 99_999);
        Assert.False(stage.MainQueue.TryAdd(() => { }, bytes: 0));
        Wait(() => stage.MainQueue.TryAdd(() => { }, bytes: 0));
    }

    /// <summary>Signs for itself, anew each time, and says "ok" to everybody.</summary>
    private static TcpListener Secure(int port)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var wish = new CertificateRequest("CN=localhost", key, HashAlgorithmName.SHA256);
        using var made = wish.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
        // On Windows, TLS cannot use a private key that exists only in memory; exporting and
        // loading gives one it can use. The loaded certificate also outlives the two objects
        // above, which are disposed when this method returns while the task goes on.
        var certificate = X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pkcs12), null);
        // Create listens on IPv4 and IPv6, as the machine's name may lead to either.
        var door = TcpListener.Create(port);
        door.Start();
        // The loop ends when the caller disposes the listener, which makes the waiting accept
        // throw.
        _ = Task.Run(async () =>
        {
            while (true)
            {
                using var visitor = await door.AcceptTcpClientAsync();
                try
                {
                    using var line = new SslStream(visitor.GetStream());
                    await line.AuthenticateAsServerAsync(certificate);
                    using var request = new StreamReader(line);
                    while (await request.ReadLineAsync() is { Length: > 0 }) { /* whatever it asks */ }
                    // Closing the connection makes the next visit shake hands anew, so that the
                    // certificate is looked at again.
                    await line.WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 2\r\nConnection: close\r\n\r\nok"u8.ToArray());
                }
                catch (Exception refused) when (refused is IOException or AuthenticationException) { /* it comes again, or not */ }
            }
        });
        return door;
    }

    private static int PortOf(TcpListener listener) => ((IPEndPoint)listener.LocalEndpoint).Port;

    private (string? Kind, string Body) Answer(int status, string text)
    {
        // Blocks without stepping the stage until a request is there, so the caller must have
        // started one.
        var context = server.GetContext();
        visitors.Add(context.Request.RemoteEndPoint);
        using var reader = new StreamReader(context.Request.InputStream);
        var body = reader.ReadToEnd();
        context.Response.StatusCode = status;
        context.Response.Close(Encoding.UTF8.GetBytes(text), willBlock: true);
        return (context.Request.ContentType, body);
    }

    private void Wait(IOperation operation) => Wait(() => operation.IsDone);

    // Frames go on while the network takes its time.
    private void Wait(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        // The frame comes before the question, because the handlers that change the answer run in
        // it.
        stage.Step(0);
        return condition();
    }, TimeSpan.FromMinutes(5)));
}
