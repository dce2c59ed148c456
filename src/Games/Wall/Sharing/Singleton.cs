using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Sharing;

/// <summary>The one object of a class while the game is played, made when it is first asked for.</summary>
public abstract class Singleton<T> : ISingletonExpand where T : Singleton<T>, new()
{
    private static readonly Slot<T?> sole = new(static () => null);

    /// <summary>For those who only want to say goodbye; null: nobody has asked for it yet.</summary>
    public static T? Present => sole.Value;

    public static T GetInstance()
    {
        if (sole.Value is { } present) return present;
        var made = sole.Value = new T();
        SingletonManager.singletons.Add(made);
        return made;
    }

    public void ClearSingleton()
    {
        if (sole.Value == this) sole.Value = null;
    }
}
