using System.Numerics;

namespace Lu.Num;

/// <summary>The fixed operations of the primitive types. Integers wrap around and never trap.</summary>
internal static class Primitives
{
    /// <summary>Stores the operations of T, if it is a type with fixed ones.</summary>
    public static void Fill<T>()
    {
        if (typeof(T) == typeof(double)) Real<double>();
        else if (typeof(T) == typeof(float)) Real<float>();
        else if (typeof(T) == typeof(int)) Signed<int>();
        else if (typeof(T) == typeof(long)) Signed<long>();
        else if (typeof(T) == typeof(short))
        {
            Signed<short>();
            Num<short>.Abs = short.Abs; // the one operation that raises, for the minimum
        }
        else if (typeof(T) == typeof(uint)) Unsigned<uint>();
        else if (typeof(T) == typeof(ulong)) Unsigned<ulong>();
        else if (typeof(T) == typeof(ushort)) Unsigned<ushort>();
        else if (typeof(T) == typeof(bool))
        {
            Num<bool>.Negative = a => !a;
            Num<bool>.One = true;
        }
        else if (typeof(T) == typeof(Fractions.Fraction)) Rational.FillOperations();
    }

    private static void Real<T>() where T : IFloatingPointIeee754<T>
    {
        Ring<T>();
        Num<T>.Divide = (a, b) => a / b;
        Num<T>.Mod = (a, b) => Num.RealMod(a, b);
        Num<T>.Negative = a => -a;
        Num<T>.Abs = a => T.Abs(a);
        Num<T>.Sqrt = a => T.Sqrt(a);
        Num<T>.Rate = (a, rate) => T.CreateTruncating(double.CreateTruncating(a) * rate);
    }

    private static void Signed<T>() where T : IBinaryInteger<T>
    {
        Integer<T>();
        Num<T>.Divide = (a, b) => Num.Divide(a, b);
        Num<T>.Mod = (a, b) => Num.Mod(a, b);
        Num<T>.Negative = a => -a;
        Num<T>.Abs = a => T.IsNegative(a) ? -a : a;
    }

    private static void Unsigned<T>() where T : IBinaryInteger<T>
    {
        Integer<T>();
        Num<T>.Divide = (a, b) => T.IsZero(b) ? T.Zero : a / b;
        Num<T>.Mod = (a, b) => T.IsZero(b) ? a : a % b;
        Num<T>.Abs = a => a;
    }

    private static void Integer<T>() where T : IBinaryInteger<T>
    {
        Ring<T>();
        Num<T>.Rate = (a, rate) => Cast<double, T>.To(double.CreateTruncating(a) * rate);

        // Not the sum times 1/n: forty-nine ones times 1/49 stay just below one.
        Num<T>.DelegateMean = values =>
        {
            var (sum, count) = (T.Zero, 0);
            foreach (var value in values)
            {
                sum += value;
                count++;
            }
            return Cast<double, T>.To(double.CreateTruncating(sum) / count);
        };
    }

    private static void Ring<T>() where T : INumber<T>
    {
        Num<T>.Plus = (a, b) => a + b;
        Num<T>.Minus = (a, b) => a - b;
        Num<T>.Multiply = (a, b) => a * b;
        Num<T>.DelegateRateSum = Num.LuSum;
        Num<T>.One = T.One;
    }
}
