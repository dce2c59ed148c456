using Fletchwise.App.Server;

namespace Fletchwise.Menus.Social;

/// <summary>
/// Lists as the server told them last: they are shown at once while it is asked again. They go with the player who signed in.
/// </summary>
internal sealed class KnownLists<T> where T : class
{
    private readonly Dictionary<string, T> lists = [];
    private UserPlayer? player; // null: nobody was signed in

    /// <summary>null: the server was not asked yet</summary>
    public T? this[string name]
    {
        get => player == UserPlayer.ins ? lists.GetValueOrDefault(name) : null;
        set
        {
            if (player != UserPlayer.ins) lists.Clear();
            player = UserPlayer.ins;
            if (value is null) lists.Remove(name);
            else lists[name] = value;
        }
    }
}
