using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>A service of the room that stands in its scene: found there, or made when it is first asked for.</summary>
public abstract class MonoSingleton<T> : Component where T : MonoSingleton<T>, new()
{
    private static readonly Slot<T?> instance = new(static () => Stage.Current.Find<T>());

    /// <summary>For those who only want to say goodbye; null: there is none.</summary>
    public static T? Present => instance.Value;

    public static T GetInstance()
    {
        if (Present is { } present) return present;
        // Known before its hooks run: they may ask for it.
        var made = instance.Value = new T();
        return new GameObject(typeof(T).FullName + "Obj").Add(made);
    }

    /// <summary>Once, when the room opens.</summary>
    public virtual void InitManager() { }
}
