/*
 * Fills the table of Num<T> from within its static constructor, which keeps the returned object as
 * Own. Real, Signed and Unsigned store what is particular to their family, then pass their object
 * on through Integer or Ring to the last Fill, which stores the five common operations. Those
 * assignments set IsStored, so the constructor has to clear it after this call, not before.
 */
using System.Numerics;

namespace Lu.Num;

/// <summary>The fixed operations of the primitive types. Integers wrap around and never trap.</summary>
internal static class Primitives
{
    /// <summary>Stores the operations of T; null: it is no type with fixed ones.</summary>
    public static Operations<T>? Fill<T>()
    {
        // The helpers need constraints that a bare T cannot meet, so each test names the concrete
        // type; the cast back succeeds because T is that type.
        if (typeof(T) == typeof(double)) return Real<double>() as Operations<T>;
        if (typeof(T) == typeof(float)) return Real<float>() as Operations<T>;
        if (typeof(T) == typeof(int)) return Signed<int>() as Operations<T>;
        if (typeof(T) == typeof(long)) return Signed<long>() as Operations<T>;
        if (typeof(T) == typeof(short))
        {
            // Signed stores a wrapping Abs, so the replacement has to come after it.
            var operations = Signed<short>();
            Num<short>.Abs = short.Abs; // the one operation that raises, for the minimum
            return operations as Operations<T>;
        }
        if (typeof(T) == typeof(uint)) return Unsigned<uint>() as Operations<T>;
        if (typeof(T) == typeof(ulong)) return Unsigned<ulong>() as Operations<T>;
        if (typeof(T) == typeof(ushort)) return Unsigned<ushort>() as Operations<T>;
        if (typeof(T) == typeof(Geometry.Vector<double>)) return Fill(new Geometry.VectorOperations()) as Operations<T>;

        // These types only get table entries; null makes the constructor take the base Operations,
        // which asks the table.
        if (typeof(T) == typeof(bool))
        {
            Num<bool>.Negative = a => !a;
            Num<bool>.One = true;
        }
        else if (typeof(T) == typeof(Fractions.Fraction)) Rational.FillOperations();
        return null;
    }

    private static Operations<T> Real<T>() where T : IFloatingPointIeee754<T>
    {
        Num<T>.Mod = (a, b) => Num.RealMod(a, b);
        Num<T>.Negative = a => -a;
        Num<T>.Abs = a => T.Abs(a);
        Num<T>.Sqrt = a => T.Sqrt(a);
        return Ring(new RealOperations<T>());
    }

    private static Operations<T> Signed<T>() where T : IBinaryInteger<T>
    {
        // The result takes the divisor's sign: -7 by 3 leaves -1, and adding 3 gives 2.
        Num<T>.Mod = (a, b) => Num.Mod(a, b);
        Num<T>.Negative = a => -a;
        Num<T>.Abs = a => T.IsNegative(a) ? -a : a;
        return Integer(new SignedOperations<T>());
    }

    private static Operations<T> Unsigned<T>() where T : IBinaryInteger<T>
    {
        Num<T>.Mod = (a, b) => T.IsZero(b) ? a : a % b;
        Num<T>.Abs = a => a;
        return Integer(new UnsignedOperations<T>());
    }

    private static Operations<T> Integer<T>(Operations<T> operations) where T : IBinaryInteger<T>
    {
        // Not the sum times 1/n: forty-nine ones times 1/49 stay just below one.
        Num<T>.DelegateMean = values =>
        {
            var (sum, count) = (T.Zero, 0);
            foreach (var value in values)
            {
                sum += value;
                count++;
            }
            // The cast truncates towards zero, unlike the floored Divide: the mean of -1 and -2 is
            // -1.5 and gives -1. Without values, 0.0 / 0 is NaN, which converts to 0.
            return Cast<double, T>.To(double.CreateTruncating(sum) / count);
        };
        return Ring(operations);
    }

    private static Operations<T> Ring<T>(Operations<T> operations) where T : INumber<T>
    {
        Num<T>.DelegateRateSum = Num.LuSum;
        // Set here, it spares the constructor its search for a member named one.
        Num<T>.One = T.One;
        return Fill(operations);
    }

    /// <summary>
    /// The object must override all five methods: one left to the base class would call the table
    /// entry that points back to it, without end.
    /// </summary>
    private static Operations<T> Fill<T>(Operations<T> operations)
    {
        (Num<T>.Plus, Num<T>.Minus) = (operations.Plus, operations.Minus);
        (Num<T>.Multiply, Num<T>.Divide, Num<T>.Rate) = (operations.Multiply, operations.Divide, operations.Rate);
        return operations;
    }
}
