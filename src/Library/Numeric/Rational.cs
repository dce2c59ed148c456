/*
 * Connects Fraction to the generic number code. Find looks up a conversion delegate by its exact
 * type, while FillOperations stores the arithmetic in the static members of Num<Fraction>. Those
 * members are shared by the whole process, so FillOperations has to run before anything calculates
 * with them.
 */
using System.Globalization;
using Fractions;

namespace Lu.Num;

/// <summary>Makes the exact rational number a full member of the numeric core.</summary>
internal static class Rational
{
    /// <summary>
    /// Each lambda has the natural type Func&lt;from, to&gt; and serves exactly that pair of types:
    /// Find&lt;Fraction, int&gt;() gets the ToInt32 entry.
    /// </summary>
    private static readonly Delegate[] Conversions =
    [
        (Fraction value) => value.ToDouble(),
        (Fraction value) => (float)value.ToDouble(),
        (Fraction value) => (ushort)value.ToUInt32(),
        (Fraction value) => (short)value.ToInt32(),
        (Fraction value) => value.ToUInt32(),
        (Fraction value) => value.ToInt32(),
        (Fraction value) => value.ToUInt64(),
        (Fraction value) => value.ToInt64(),
        (Fraction value) => value.ToString(),
        (double value) => Fraction.FromDoubleRounded(value),
        (float value) => Fraction.FromDoubleRounded(value),
        (ushort value) => new Fraction((uint)value),
        (short value) => new Fraction((int)value),
        (uint value) => new Fraction(value),
        (int value) => new Fraction(value),
        (ulong value) => new Fraction(value),
        (long value) => new Fraction(value),
        (string value) => Fraction.FromString(value, CultureInfo.InvariantCulture),
    ];

    /// <summary>Null: not a conversion from or to a rational number.</summary>
    public static Func<T, ToT>? Find<T, ToT>()
        => (Func<T, ToT>?)Array.Find(Conversions, conversion => conversion.GetType() == typeof(Func<T, ToT>));

    public static void FillOperations()
    {
        Num<Fraction>.Plus = (a, b) => a + b;
        Num<Fraction>.Minus = (a, b) => a - b;
        Num<Fraction>.Multiply = (a, b) => a * b;
        Num<Fraction>.Divide = (a, b) => a / b;
        Num<Fraction>.Negative = a => Fraction.Zero - a;
        Num<Fraction>.Abs = a => a.Abs();
        Num<Fraction>.One = Fraction.One;
        // FromDouble keeps the exact binary value of the rate, unlike the FromDoubleRounded of the
        // conversions: 0.1 enters as 3602879701896397/36028797018963968.
        Num<Fraction>.Rate = (a, rate) => a * Fraction.FromDouble(rate);
        // A weighted sum, not divided by the rates: 2 at 0.5 and 4 at 0.25 give 2, no pairs give
        // zero.
        Num<Fraction>.DelegateRateSum = pairs =>
        {
            var sum = Fraction.Zero;
            foreach (var (value, rate) in pairs) sum += value * Fraction.FromDouble(rate);
            return sum;
        };
    }
}
