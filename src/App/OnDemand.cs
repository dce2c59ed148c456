using Fletchwise.Engine.Scenes;

namespace Fletchwise.App;

/// <summary>
/// A component on an object of its own that is made when somebody first asks for it, and again when it is gone.
/// </summary>
internal sealed class OnDemand<T>(bool isPersistent) where T : Component, new()
{
    private readonly Slot<T?> made = new(static () => null);

    public T Value
    {
        get
        {
            if (made.Value is { } living) return living;
            // Known before its hooks run: they may ask for it.
            var component = made.Value = new T();
            var holder = new GameObject(typeof(T).Name);
            if (isPersistent) holder.Persist();
            return holder.Add(component);
        }
    }
}
