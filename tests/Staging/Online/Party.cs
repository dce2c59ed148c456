using Fletchwise.App.Server;
using Fletchwise.Game;

namespace Fletchwise.Staging.Online;

/// <summary>Several players at one server, each with a game of his own, side by side.</summary>
public class Party : IDisposable
{
    /// <param name="server">as "127.0.0.1:11432"</param>
    public Party(string server, int players)
    {
        var start = new GameStart { Server = $"http://{server}", Scene = "Home", Language = 1 };
        Games = [.. Enumerable.Range(0, players).Select(_ => new GameStage(start))];
    }

    protected GameStage[] Games { get; }

    protected string LastWords => string.Join("\n", Games.Select(static game => game.LastWords));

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

    /// <summary>Asks once: whoever asks in each frame loses his line. What he did before counts already.</summary>
    public List<Friend> FriendsOf(int player)
    {
        List<Friend>? friends = null;
        At(player, () => FriendComp.Instance.getMyFriends(known => friends = known));
        Wait(() => friends is not null);
        return friends!;
    }

    /// <summary>All play on, at the pace of the world outside.</summary>
    public void Wait(Func<bool> until) => Outside.Await(until, seconds =>
    {
        foreach (var game in Games) game.Stage.Step(seconds);
    }, () => LastWords);

    public virtual void Dispose()
    {
        foreach (var game in Games) game.Dispose();
    }
}
