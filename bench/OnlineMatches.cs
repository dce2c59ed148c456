using System.Diagnostics;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Fletchwise.Staging.Online;

namespace Fletchwise.Bench;

/// <summary>How late a move of one player comes to the other, the more matches a server has. Its players share the machine.</summary>
public static class OnlineMatches
{
    private const int MovesPerSecond = 100;
    private const int Seconds = 5;
    private static readonly TimeSpan BetweenCalls = TimeSpan.FromMilliseconds(25); // who asks too often is let go

    private static readonly byte[] move
        = """{"type":1,"func":"UploadPKGameData","args":["bow","0.1234,0.2345,0.3456,0.4567,0.5,1"]}"""u8.ToArray();

    public static void Run() => Measure().GetAwaiter().GetResult();

    private static async Task Measure()
    {
        await using var club = new Club();
        var (ann, bob) = (await club.Join("Ann"), await club.Join("Bob"));
        var matches = new List<(ClientWebSocket From, ClientWebSocket To)>();
        foreach (var most in new[] { 1, 100, 250, 500 })
        {
            while (matches.Count < most) matches.Add(await Meet(ann, bob));

            var before = Process.GetCurrentProcess().TotalProcessorTime;
            var delays = (await Task.WhenAll(matches.Select(Play))).SelectMany(static each => each).Order().ToArray();
            var cores = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds / Seconds;
            Console.WriteLine($"{most,4} matches: a move takes {delays[delays.Length / 2],6:N2} ms, one in a hundred "
                + $"{delays[delays.Length * 99 / 100],7:N2} ms; players and server keep {cores:N1} cores busy");
        }
    }

    private static async Task<(ClientWebSocket, ClientWebSocket)> Meet(Player ann, Player bob)
    {
        await Task.Delay(BetweenCalls);
        await ann.Line.Ask("pkComp.randomMatch", new { }, 9);
        await bob.Line.Ask("pkComp.randomMatch", new { }, 9);
        var first = await ann.Line.Hear("PKComp.onGamePKMatchSuccess");
        var second = await bob.Line.Hear("PKComp.onGamePKMatchSuccess");
        var (from, to) = (await Enter(first), await Enter(second));
        await to.ReceiveAsync(new byte[1024], CancellationToken.None); // both are there
        return (from, to);
    }

    private static async Task<ClientWebSocket> Enter(JsonArray match)
    {
        var line = new ClientWebSocket();
        await line.ConnectAsync(new Uri((string)match[3]!), CancellationToken.None);
        var key = Encoding.UTF8.GetBytes($$"""{"type":1,"func":"RequestEnterRoom","args":["{{match[2]}}"]}""");
        await line.SendAsync(key, WebSocketMessageType.Text, true, CancellationToken.None);
        return line;
    }

    private static async Task<List<double>> Play((ClientWebSocket From, ClientWebSocket To) match)
    {
        var delays = new List<double>();
        var buffer = new byte[1024];
        for (var moves = 0; moves < MovesPerSecond * Seconds; moves++)
        {
            var start = Stopwatch.GetTimestamp();
            await match.From.SendAsync(move, WebSocketMessageType.Text, true, CancellationToken.None);
            await match.To.ReceiveAsync(buffer, CancellationToken.None);
            delays.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            await Task.Delay(1000 / MovesPerSecond);
        }

        return delays;
    }
}
