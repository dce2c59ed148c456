using System.Numerics;

namespace Lu.Num;

/// <summary>Floored division and modulo, and the weighted sum of the number types.</summary>
public static class Num
{
    /// <summary>Every type's operations are in place on first use, so there is nothing left to prepare.</summary>
    public static void Init() { }

    /// <summary>The quotient rounded down. It never raises: by zero it is 0, or -1 for a positive dividend.</summary>
    public static int LuDivide(int dividend, int divisor) => Divide(dividend, divisor);

    /// <inheritdoc cref="LuDivide(int, int)"/>
    public static long LuDivide(long dividend, long divisor) => Divide(dividend, divisor);

    /// <summary>The remainder with the sign of the divisor. By zero an integer gives the dividend, a real gives NaN.</summary>
    public static int LuMod(int dividend, int divisor) => Mod(dividend, divisor);

    /// <inheritdoc cref="LuMod(int, int)"/>
    public static long LuMod(long dividend, long divisor) => Mod(dividend, divisor);

    /// <inheritdoc cref="LuMod(int, int)"/>
    public static float LuMod(float dividend, float divisor) => RealMod(dividend, divisor);

    /// <inheritdoc cref="LuMod(int, int)"/>
    public static double LuMod(double dividend, double divisor) => RealMod(dividend, divisor);

    internal static T Divide<T>(T dividend, T divisor) where T : IBinaryInteger<T>
    {
        if (T.IsZero(divisor)) return T.IsPositive(dividend) && !T.IsZero(dividend) ? -T.One : T.Zero;
        if (divisor == -T.One) return -dividend; // the processor traps on the minimum divided by -1

        var (quotient, remainder) = T.DivRem(dividend, divisor);
        return !T.IsZero(remainder) && T.IsNegative(dividend) != T.IsNegative(divisor) ? quotient - T.One : quotient;
    }

    internal static T Mod<T>(T dividend, T divisor) where T : IBinaryInteger<T>
    {
        if (T.IsZero(divisor)) return dividend;
        return divisor == -T.One ? T.Zero : WithSignOfDivisor(dividend % divisor, dividend, divisor);
    }

    internal static T RealMod<T>(T dividend, T divisor) where T : IFloatingPointIeee754<T>
        => WithSignOfDivisor(dividend % divisor, dividend, divisor);

    /// <summary>Adds in double precision and converts once, so that small shares of integers are not lost.</summary>
    internal static T LuSum<T>(IEnumerable<(T Value, double Rate)> ValueWithRates)
    {
        var sum = 0.0;
        foreach (var (value, rate) in ValueWithRates) sum += Cast<T, double>.To(value) * rate;
        return Cast<double, T>.To(sum);
    }

    private static T WithSignOfDivisor<T>(T remainder, T dividend, T divisor) where T : INumber<T>
    {
        if (dividend > T.Zero == divisor > T.Zero) return remainder;
        return T.IsZero(remainder) ? T.Zero : remainder + divisor;
    }
}
