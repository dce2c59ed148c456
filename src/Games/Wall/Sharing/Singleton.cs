using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Sharing;

/// <summary>The one object of a class while the game is played, made when it is first asked for.</summary>
public abstract class Singleton<T> : ISingletonExpand where T : Singleton<T>, new()
{
    private static readonly Slot<Slot> Made = new(static () => new Slot());

    /// <summary>For those who only want to say goodbye; null: nobody has asked for it yet.</summary>
    public static T? Present => Made.Value.Instance;

    public static T GetInstance()
    {
        var slot = Made.Value;
        if (slot.Instance is { } present) return present;
        SingletonManager.singletons.Add(slot.Instance = new T());
        return slot.Instance;
    }

    public void ClearSingleton()
    {
        if (Made.Value is var slot && slot.Instance == this) slot.Instance = null;
    }

    private sealed class Slot
    {
        public T? Instance;
    }
}
