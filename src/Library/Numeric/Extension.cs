using System.Runtime.CompilerServices;
using Lu.Geometry;

namespace Lu.Num;

/// <summary>
/// Arithmetic for generic code, over numbers and vectors alike. Reals, and the vectors that sensing averages, are
/// computed in place: going through the table would cost five times the sum itself.
/// </summary>
public static class Extension
{
    public static T Plus<T>(this T a, T b)
    {
        if (typeof(T) == typeof(double)) return Real<T>(Double(a) + Double(b));
        if (typeof(T) == typeof(float)) return Real<T>(Single(a) + Single(b));
        if (typeof(T) == typeof(Vector<double>)) return Real<T>(Vector(a) + Vector(b));
        return Num<T>.Plus(a, b);
    }

    public static T Minus<T>(this T a, T b)
    {
        if (typeof(T) == typeof(double)) return Real<T>(Double(a) - Double(b));
        if (typeof(T) == typeof(float)) return Real<T>(Single(a) - Single(b));
        if (typeof(T) == typeof(Vector<double>)) return Real<T>(Vector(a) - Vector(b));
        return Num<T>.Minus(a, b);
    }

    public static T Multiply<T>(this T a, T b)
    {
        if (typeof(T) == typeof(double)) return Real<T>(Double(a) * Double(b));
        if (typeof(T) == typeof(float)) return Real<T>(Single(a) * Single(b));
        if (typeof(T) == typeof(Vector<double>)) return Real<T>(Vector(a) * Vector(b));
        return Num<T>.Multiply(a, b);
    }

    /// <summary>Scales by a real factor.</summary>
    public static T Multiply<T>(this T a, double b)
    {
        if (typeof(T) == typeof(double)) return Real<T>(Double(a) * b);
        if (typeof(T) == typeof(float)) return Real<T>((float)(Single(a) * b));
        if (typeof(T) == typeof(Vector<double>)) return Real<T>(Vector(a) * b);
        return Num<T>.Rate(a, b);
    }

    public static T Divide<T>(this T a, T b)
    {
        if (typeof(T) == typeof(double)) return Real<T>(Double(a) / Double(b));
        if (typeof(T) == typeof(float)) return Real<T>(Single(a) / Single(b));
        if (typeof(T) == typeof(Vector<double>)) return Real<T>(Vector(a) / Vector(b));
        return Num<T>.Divide(a, b);
    }

    public static T Mod<T>(this T a, T b) => Num<T>.Mod(a, b);
    public static T Negative<T>(this T a) => Num<T>.Negative(a);
    public static T Sqrt<T>(this T a) => Num<T>.Sqrt(a);

    /// <summary>Adds from left to right in the type's own arithmetic, without a wider accumulator.</summary>
    public static T Sum<T>(this IEnumerable<T> a)
    {
        var sum = Num<T>.Zero;
        foreach (var value in a) sum = sum.Plus(value);
        return sum;
    }

    public static T Mean<T>(this IEnumerable<T> a) => Num<T>.DelegateMean(a);

    /// <summary>The population variance: divided by the number of values.</summary>
    public static T Variance<T>(this IEnumerable<T> a) => Num<T>.DelegateVariance(a);

    private static double Double<T>(T a) => Unsafe.BitCast<T, double>(a);
    private static float Single<T>(T a) => Unsafe.BitCast<T, float>(a);
    private static Vector<double> Vector<T>(T a) => Unsafe.BitCast<T, Vector<double>>(a);
    private static T Real<T>(double a) => Unsafe.BitCast<double, T>(a);
    private static T Real<T>(float a) => Unsafe.BitCast<float, T>(a);
    private static T Real<T>(Vector<double> a) => Unsafe.BitCast<Vector<double>, T>(a);
}
