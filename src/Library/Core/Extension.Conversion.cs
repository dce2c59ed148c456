using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Lu;

public static partial class Extension
{
    private static readonly ConcurrentDictionary<(Type From, Type To), Func<object?, object?>> UnsafeToBuffer = new();
    private static readonly MethodInfo BoxedConversion = ((Delegate)Boxed<int, int>).Method.GetGenericMethodDefinition();

    public static ToT To<T, ToT>(this T a)
    {
        if (Cast<T, ToT>.IsStored) return Cast<T, ToT>.To(a);

        // In place where vectors convert most: the call through the table costs more than the conversion.
        if (typeof(T) == typeof(ToT)) return Unsafe.As<T, ToT>(ref a);
        if (typeof(T) == typeof(int) && typeof(ToT) == typeof(double)) return Made((double)Unsafe.BitCast<T, int>(a));
        if (typeof(T) == typeof(float) && typeof(ToT) == typeof(double)) return Made((double)Unsafe.BitCast<T, float>(a));
        if (typeof(T) == typeof(double) && typeof(ToT) == typeof(float)) return Made((float)Unsafe.BitCast<T, double>(a));
        return Cast<T, ToT>.To(a);

        static ToT Made<TReal>(TReal value) => Unsafe.BitCast<TReal, ToT>(value);
    }

    public static object? To(this object o, Type to) => ToFunc(o.GetType(), to)(o);

    /// <summary>The conversion between two types known only at run time; if there is none, it fails when called.</summary>
    public static Func<object?, object?> ToFunc(Type from, Type to) => UnsafeToBuffer.GetOrAdd((from, to), static pair
        => BoxedConversion.MakeGenericMethod(pair.From, pair.To).CreateDelegate<Func<Func<object?, object?>>>()());

    private static Func<object?, object?> Boxed<T, ToT>() => value => Cast<T, ToT>.To((T)value!);
}
