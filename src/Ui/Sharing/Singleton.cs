using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Sharing;

/// <summary>The one object of a class, made when it is first asked for.</summary>
public abstract class Singleton<T> where T : class, new()
{
    private static readonly Slot<T> sole = new(static () => new T());

    public static T Instance => sole.Value;
}
