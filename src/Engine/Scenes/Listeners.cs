/*
 * Raises events by walking the invocation list and calling each listener in a try of its own,
 * because a plain call of the delegate would end at the first exception. An event without
 * listeners is null and gives an empty walk.
 */
namespace Fletchwise.Engine.Scenes;

/// <summary>Calls the listeners of an event one by one: one that fails is logged, and the others still hear it.</summary>
public static class Listeners
{
    public static void Tell(this Action? listeners)
    {
        // Delegates are immutable: a listener added or removed during the walk counts from the
        // next Tell.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(); }
            catch (Exception exception) { Report(listener, exception); }
        }
    }

    public static void Tell<T>(this Action<T>? listeners, T what)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(what); }
            catch (Exception exception) { Report(listener, exception); }
        }
    }

    public static void Tell<T1, T2>(this Action<T1, T2>? listeners, T1 what, T2 how)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(what, how); }
            catch (Exception exception) { Report(listener, exception); }
        }
    }

    private static void Report(Delegate listener, Exception exception)
        => Stage.Current.Log.Error($"A listener in {listener.Method.DeclaringType?.Name} failed", exception);
}
