/*
 * Reads from a class, once per type, its order number (0 without an OrderAttribute) and which
 * frame hooks it overrides. A hook inherited from a class between it and Component counts too,
 * since only Component's empty version is ruled out.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Fletchwise.Engine.Scenes;

/// <summary>Which hooks a class of components has, so that nobody is called for nothing.</summary>
internal sealed record Hooks(int Order, bool Step, bool Frame, bool AfterFrame)
{
    private static readonly ConcurrentDictionary<Type, Hooks> Known = new();

    public static Hooks Of(Type type) => Known.GetOrAdd(type, static t => new Hooks(
        t.GetCustomAttribute<OrderAttribute>()?.Number ?? 0,
        Has(t, "OnStep"), Has(t, "OnFrame"), Has(t, "OnAfterFrame")));

    private static bool Has(Type type, string hook)
        => type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType
            != typeof(Component);
}
