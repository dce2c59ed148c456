using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Sharing;

/// <summary>Knows every <see cref="Singleton{T}"/> that was made, so that each visit of the game starts afresh.</summary>
public static class SingletonManager
{
    private static readonly Slot<HashSet<ISingletonExpand>> All = new(static () => []);

    public static HashSet<ISingletonExpand> singletons => All.Value;

    public static void Clear()
    {
        foreach (var singleton in singletons) singleton.ClearSingleton();
        singletons.Clear();
    }
}
