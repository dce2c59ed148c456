using System.Diagnostics;
using System.Globalization;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Fletchwise.Staging.Online;

namespace Fletchwise.Bench;

/// <summary>
/// How late a move of one player comes to the other, the more matches a server has: 100 moves a second of each player, each at
/// his own moment. Goal: one in a hundred of 500 matches may take 10 ms, on 8 cores that have nothing else to do. The players
/// share them.
/// </summary>
public static class OnlineMatches
{
    private const string HostWord = "host";
    private const int Seconds = 5;
    private const int MovesPerSecond = 100;
    private const int Hands = 4; // that make the moves of all
    private const string Beginning = """{"type":1,"func":"UploadPKGameData","args":["bow",""", End = "]}";
    private static readonly TimeSpan BetweenCalls = TimeSpan.FromMilliseconds(25); // who asks too often is let go

    public static void Run()
        => (Environment.GetCommandLineArgs() is [.., HostWord] ? Serve() : Measure()).GetAwaiter().GetResult();

    private static async Task Serve()
    {
        await using var club = new Club();
        // Both are told where to come by their tokens.
        Console.WriteLine((await club.Join("Ann")).Token);
        Console.WriteLine((await club.Join("Bob")).Token);
        await Task.Delay(Timeout.Infinite);
    }

    private static async Task Measure()
    {
        // It collects its garbage as the program for servers does.
        Environment.SetEnvironmentVariable("DOTNET_gcServer", "1");
        using var server = OtherSelf.Start(nameof(OnlineMatches), HostWord);
        // All players stand in one process, and shall not wait for each other there: a message is heard by the thread that it
        // comes on.
        Environment.SetEnvironmentVariable("DOTNET_SYSTEM_NET_SOCKETS_INLINE_COMPLETIONS", "1");
        Environment.SetEnvironmentVariable("DOTNET_SYSTEM_NET_SOCKETS_THREAD_COUNT", $"{Hands}");
        try
        {
            var (ann, bob) = (await SignIn(server), await SignIn(server));
            var matches = new List<(ClientWebSocket First, ClientWebSocket Second)>();
            foreach (var most in new[] { 1, 100, 250, 500 })
            {
                while (matches.Count < most) matches.Add(await Meet(ann, bob));

                var (hosts, players) = (server.TotalProcessorTime, Process.GetCurrentProcess().TotalProcessorTime);
                ClientWebSocket[] all = [.. matches.SelectMany(static match => new[] { match.First, match.Second })];
                var hearing = Task.WhenAll(all.Select(Hear));
                await Task.WhenAll(all.Chunk((all.Length + Hands - 1) / Hands).Select(Move));
                var delays = (await hearing).SelectMany(static each => each).Order().ToArray();
                server.Refresh();
                hosts = server.TotalProcessorTime - hosts;
                players = Process.GetCurrentProcess().TotalProcessorTime - players;
                var moves = delays.Length;
                Console.WriteLine($"{most,4} matches: a move takes {delays[moves / 2],6:N2} ms, one in a hundred "
                    + $"{delays[moves * 99 / 100],7:N2} ms; it costs the server {hosts.TotalMicroseconds / moves:N0} µs "
                    + $"and the players {players.TotalMicroseconds / moves:N0} µs; {moves / Seconds} came each second");
            }
        }
        finally { server.Kill(); }
    }

    private static async Task<Line> SignIn(Process server)
        => await Line.SignIn(await server.StandardOutput.ReadLineAsync() ?? throw new InvalidOperationException("No server"));

    private static async Task<(ClientWebSocket, ClientWebSocket)> Meet(Line ann, Line bob)
    {
        await Task.Delay(BetweenCalls);
        await ann.Ask("pkComp.randomMatch", new { }, 9);
        await bob.Ask("pkComp.randomMatch", new { }, 9);
        var first = await Enter(await ann.Hear("PKComp.onGamePKMatchSuccess"));
        var second = await Enter(await bob.Hear("PKComp.onGamePKMatchSuccess"));
        foreach (var player in new[] { first, second })
            await player.ReceiveAsync(new byte[1024], CancellationToken.None); // ready
        return (first, second);
    }

    private static async Task<ClientWebSocket> Enter(JsonArray match)
    {
        var line = new ClientWebSocket();
        await line.ConnectAsync(new Uri((string)match[3]!), CancellationToken.None);
        var key = Encoding.UTF8.GetBytes($$"""{"type":1,"func":"RequestEnterRoom","args":["{{match[2]}}"]}""");
        await line.SendAsync(key, WebSocketMessageType.Text, true, CancellationToken.None);
        return line;
    }

    /// <summary>One after the other, at an even pace. Each move tells when it was made.</summary>
    private static async Task Move(ClientWebSocket[] players)
    {
        var start = Stopwatch.GetTimestamp();
        for (var move = 0; move < players.Length * MovesPerSecond * Seconds; move++)
        {
            var due = TimeSpan.FromSeconds((double)move / players.Length / MovesPerSecond);
            while (Stopwatch.GetElapsedTime(start) < due) await Task.Delay(1);
            await Say(players[move % players.Length], Stopwatch.GetTimestamp());
        }

        foreach (var player in players) await Say(player, 0);
    }

    private static ValueTask Say(ClientWebSocket player, long moment) => player.SendAsync(
        Encoding.UTF8.GetBytes($"{Beginning}{moment}{End}").AsMemory(), WebSocketMessageType.Text, true, CancellationToken.None);

    /// <returns>how long each move took that came to this player, in milliseconds</returns>
    private static async Task<List<double>> Hear(ClientWebSocket player)
    {
        var (delays, buffer) = (new List<double>(MovesPerSecond * Seconds), new byte[1024]);
        while (true)
        {
            var length = (await player.ReceiveAsync(buffer.AsMemory(), CancellationToken.None)).Count - End.Length;
            var comma = buffer.AsSpan(0, length).LastIndexOf((byte)',');
            var made = long.Parse(buffer.AsSpan((comma + 1)..length), CultureInfo.InvariantCulture);
            if (made == 0) return delays;
            delays.Add(Stopwatch.GetElapsedTime(made).TotalMilliseconds);
        }
    }
}
