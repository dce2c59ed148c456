using System.Diagnostics;
using Fletchwise.Game;

namespace Fletchwise.Staging.Online;

/// <summary>Several players at one server, each with a game of his own, side by side.</summary>
public sealed class Party : IDisposable
{
    private static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(60);

    private readonly GameStage[] games;

    /// <param name="server">as "127.0.0.1:11432"</param>
    public Party(string server, int players)
    {
        var start = new GameStart { Server = $"http://{server}", Scene = "Home", Language = 1 };
        games = [.. Enumerable.Range(0, players).Select(_ => new GameStage(start))];
    }

    /// <summary>The game becomes the one that all statics speak of.</summary>
    public GameStage this[int player]
    {
        get
        {
            games[player].Stage.Enter();
            return games[player];
        }
    }

    public T At<T>(int player, Func<T> ask)
    {
        games[player].Stage.Enter();
        return ask();
    }

    /// <summary>All play on, at the pace of the world outside.</summary>
    /// <exception cref="TimeoutException">tells what each game logged last</exception>
    public void Wait(Func<bool> until)
    {
        var (watch, last) = (Stopwatch.StartNew(), TimeSpan.Zero);
        while (!until())
        {
            var now = watch.Elapsed;
            if (now > LongestAnswer)
                throw new TimeoutException(string.Join("\n", games.Select(game => string.Join(" | ", game.Logged.TakeLast(8)))));
            foreach (var game in games) game.Stage.Step((float)(now - last).TotalSeconds);
            last = now;
        }
    }

    public void Dispose()
    {
        foreach (var game in games) game.Dispose();
    }
}
