using System.Collections.Concurrent;
using System.Reflection;

namespace Lu;

public static partial class Extension
{
    private static readonly ConcurrentDictionary<(Type From, Type To), Func<object?, object?>> UnsafeToBuffer = new();
    private static readonly MethodInfo boxed = ((Delegate)Boxed<int, int>).Method.GetGenericMethodDefinition();

    public static ToT To<T, ToT>(this T a) => Cast<T, ToT>.To(a);

    public static object? To(this object o, Type to) => ToFunc(o.GetType(), to)(o);

    /// <summary>The conversion between two types known only at run time; if there is none, it fails when called.</summary>
    public static Func<object?, object?> ToFunc(Type from, Type to) => UnsafeToBuffer.GetOrAdd(
        (from, to), static pair => boxed.MakeGenericMethod(pair.From, pair.To).CreateDelegate<Func<Func<object?, object?>>>()());

    private static Func<object?, object?> Boxed<T, ToT>() => value => Cast<T, ToT>.To((T)value!);
}
