namespace Lu.Num;

/// <summary>Arithmetic for generic code, over numbers and vectors alike.</summary>
public static class Extension
{
    public static T Plus<T>(this T a, T b) => Num<T>.IsStored ? Num<T>.Plus(a, b) : Num<T>.Own.Plus(a, b);
    public static T Minus<T>(this T a, T b) => Num<T>.IsStored ? Num<T>.Minus(a, b) : Num<T>.Own.Minus(a, b);
    public static T Multiply<T>(this T a, T b) => Num<T>.IsStored ? Num<T>.Multiply(a, b) : Num<T>.Own.Multiply(a, b);

    /// <summary>Scales by a real factor.</summary>
    public static T Multiply<T>(this T a, double b) => Num<T>.IsStored ? Num<T>.Rate(a, b) : Num<T>.Own.Rate(a, b);

    public static T Divide<T>(this T a, T b) => Num<T>.IsStored ? Num<T>.Divide(a, b) : Num<T>.Own.Divide(a, b);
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
}
