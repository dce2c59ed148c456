using System.Diagnostics;
using Fletchwise.App.Server;
using Fletchwise.Game;

namespace Fletchwise.Staging.Online;

/// <summary>Several players at one server, each with a game of his own, side by side.</summary>
public class Party : IDisposable
{
    private static readonly TimeSpan LongestAnswer = TimeSpan.FromMinutes(5);

    /// <param name="server">as "127.0.0.1:11432"</param>
    public Party(string server, int players)
    {
        var start = new GameStart { Server = $"http://{server}", Scene = "Home", Language = 1 };
        Games = [.. Enumerable.Range(0, players).Select(_ => new GameStage(start))];
    }

    protected GameStage[] Games { get; }

    /// <summary>What each game logged last: for who waits in vain.</summary>
    protected string LastWords => string.Join("\n", Games.Select(static game => string.Join(" | ", game.Logged.TakeLast(12))));

    /// <summary>The game becomes the one that all statics speak of.</summary>
    public GameStage this[int player]
    {
        get
        {
            Games[player].Stage.Enter();
            return Games[player];
        }
    }

    public T At<T>(int player, Func<T> ask)
    {
        Games[player].Stage.Enter();
        return ask();
    }

    /// <summary>Asks once: who asks in each frame loses his line. What he did before counts already.</summary>
    public List<Friend> FriendsOf(int player)
    {
        List<Friend>? friends = null;
        At(player, () => FriendComp.Instance.getMyFriends(known => friends = known));
        Wait(() => friends is not null);
        return friends!;
    }

    /// <summary>All play on, at the pace of the world outside.</summary>
    public void Wait(Func<bool> until)
    {
        var (watch, last) = (Stopwatch.StartNew(), TimeSpan.Zero);
        while (!until())
        {
            var now = watch.Elapsed;
            if (now > LongestAnswer) throw new TimeoutException(LastWords);
            foreach (var game in Games) game.Stage.Step((float)(now - last).TotalSeconds);
            last = now;
            Thread.Sleep(1); // whoever is to answer may need this core
        }
    }

    public virtual void Dispose()
    {
        foreach (var game in Games) game.Dispose();
    }
}
