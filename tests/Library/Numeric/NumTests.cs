/*
 * Checks arithmetic that works for any number type through Num<T>, which holds one operation per
 * type and name. Integers follow their own rules for rounding, zero divisors and overflow, while
 * other types bring operators and named members. Operations are static and replaceable, so what
 * one test stores is seen by all code in the process. Missing operations must fail by name at the
 * call.
 */
using Lu;
using Lu.Num;
using Extension = Lu.Num.Extension;

namespace Fletchwise.Library.Tests.Numeric;

public sealed class NumTests
{
    /// <summary>
    /// The quotient is rounded down and the remainder takes the sign of the divisor, so a =
    /// quotient * b + remainder holds in each row: 7 = -3 * -3 - 2. A zero divisor gives -1 or 0 by
    /// the sign of a and leaves a as the remainder.
    /// </summary>
    [Theory]
    [InlineData(-7, 2, -4, 1)]
    [InlineData(7, -2, -4, -1)]
    [InlineData(7, -3, -3, -2)]
    [InlineData(-7, -2, 3, -1)]
    [InlineData(-6, 3, -2, 0)]
    [InlineData(0, -5, 0, 0)]
    [InlineData(5, 0, -1, 5)]
    [InlineData(-5, 0, 0, -5)]
    [InlineData(int.MinValue, -1, int.MinValue, 0)]
    public void IntegersDivideDownAndNeverRaise(int a, int b, int quotient, int remainder)
    {
        Assert.Equal(quotient, a.Divide(b));
        Assert.Equal(remainder, a.Mod(b));
        // As a long this quotient would be 2147483648 without wrapping, so the row holds for int
        // only.
        if (a == int.MinValue) return;
        Assert.Equal(quotient, ((long)a).Divide(b));
        Assert.Equal((short)remainder, ((short)a).Mod((short)b));
    }

    [Fact]
    public void TheEdgesOfTheIntegersWrapAround()
    {
        Assert.Equal(short.MinValue, short.MinValue.Divide((short)-1));
        Assert.Equal(long.MinValue, long.MinValue.Divide(-1L));
        Assert.Equal(int.MinValue, Num<int>.Abs(int.MinValue));
        Assert.Equal(int.MinValue, int.MinValue.Negative());
        Assert.Equal(int.MinValue, Extension.Sum([int.MaxValue, 1]));
        // Unsigned division by zero gives 0, where a positive int gives -1.
        Assert.Equal((0u, 5u), (5u.Divide(0u), 5u.Mod(0u)));
        // Short raises here, although int wraps to its minimum above.
        Assert.Throws<OverflowException>(() => Num<short>.Abs(short.MinValue));
    }

    [Theory]
    [InlineData(-1.5, 1, 0.5)]
    [InlineData(1.5, -1, -0.5)]
    [InlineData(-2, 1, 0)]
    [InlineData(1, 0, double.NaN)]
    public void TheRemainderOfRealsHasTheSignOfTheDivisor(double a, double b, double remainder)
    {
        Assert.Equal(remainder, a.Mod(b));
        Assert.Equal((float)remainder, ((float)a).Mod((float)b));
    }

    [Fact]
    public void ARateIsTakenInDoubleAndCutToTheType()
    {
        // Rates cut towards zero, so -3.5 becomes -3, while Divide would round down to -4.
        Assert.Equal((3, -3), (7.Multiply(0.5), (-7).Multiply(0.5)));
        // 131070 does not fit and keeps its low 16 bits, 131070 - 65536 = 65534.
        Assert.Equal((ushort)65534, ((ushort)65535).Multiply(2.0));
        Assert.Equal(4294967291u, 10u.Multiply(-0.5));
        Assert.Equal((float)((double)0.1f * 3), 0.1f.Multiply(3.0));
        // The products are added as doubles and cut once; cutting each 0.5 first would give 0.
        Assert.Equal(1, Num<int>.DelegateRateSum([(1, 0.5), (1, 0.5)]));
    }

    [Fact]
    public void SumMeanAndVariance()
    {
        // The sum stays in float, where 1e8 + 1 rounds back to 1e8.
        Assert.Equal(0, Extension.Sum([1e8f, 1, -1e8f]));
        Assert.Equal(2.5, Extension.Mean([1.0, 2, 3, 4]));
        Assert.Equal(1.25, Extension.Variance([1.0, 2, 3, 4]));
        Assert.Equal(double.NaN, Extension.Mean<double>([]));
        // In double 49 * (1 / 49.0) is just below 1, and cutting that would give 0.
        Assert.Equal(1, Extension.Mean(Enumerable.Repeat(1, 49)));
        Assert.Equal(0, Extension.Mean<int>([]));
    }

    [Fact]
    public void AMissingOperationIsNamedAtEveryCall()
    {
        // The second round makes sure that a remembered failure still raises the same plain
        // exception with the same name.
        for (var call = 0; call < 2; call++)
        {
            AssertMissing("op_UnaryNegation", () => 1u.Negative());
            AssertMissing("sqrt", () => 1.Sqrt());
            AssertMissing("op_Addition", () => true.Plus(true));
            AssertMissing("op_Modulus", () => Lu.Geometry.Vector<double>.One.Mod(Lu.Geometry.Vector<double>.One));
        }

        static void AssertMissing(string name, Func<object> operation)
            => Assert.Equal($"Lu Num {name} Not Found", Assert.Throws<Exception>(operation).Message);
    }

    [Fact]
    public void ATypeOfItsOwnBringsItsOperations()
    {
        var (two, three) = (new Steps(2), new Steps(3));

        Assert.Equal(5, two.Plus(three).Value);
        Assert.Equal(6, three.Multiply(2.0).Value); // its factor comes first
        Assert.Equal(3, Num<Steps>.Abs(new Steps(-3)).Value);
        Assert.Equal(1, Num<Steps>.One.Value);
        // The type's own Mean wins over adding and dividing, which could never give 7.
        Assert.Equal(Steps.Seven, Extension.Mean([two, three]));
    }

    [Fact]
    public void AStoredOperationCountsWhereverTheTypeIsComputed()
    {
        // This stays in force for the process, so any later sum of ulongs yields the larger value.
        // The vector shows it per component.
        Num<ulong>.Plus = Math.Max;
        Assert.Equal(5ul, 5ul.Plus(3ul));
        Assert.Equal(5ul, Extension.Sum([2ul, 5ul, 3ul]));
        Assert.Equal(new(3, 2, 3), new Lu.Geometry.Vector<ulong>(1, 2, 3) + new Lu.Geometry.Vector<ulong>(3, 1, 2));
    }

    [Fact]
    public void OnlyZeroIsTheDefault()
    {
        Assert.True(Default<double>.IsDefault(-0.0));
        Assert.False(Default<double>.IsDefault(double.NaN));
        Assert.True(Default<Lu.Geometry.Vector<double>>.IsDefault(new(0, -0.0, 0)));
        Assert.False(Default<Lu.Geometry.Vector<double>>.IsDefault(new(0, 0, 1e-300)));
        Assert.True(Default<int?>.IsDefault(null));
        // For a nullable type only null is the default; a zero inside it is a value.
        Assert.False(Default<int?>.IsDefault(0));
        Assert.False(Default<string>.IsDefault(""));
    }

    private sealed class Steps(int value)
    {
        public static readonly Steps Seven = new(7);
        /// <summary>
        /// The private one and abs are found although Num spells them One and Abs, so neither
        /// visibility nor case matters.
        /// </summary>
        private static Steps one() => new(1);

        public int Value => value;
        private Steps abs => new(Math.Abs(value));

        public static Steps operator +(Steps a, Steps b) => new(a.Value + b.Value);
        public static Steps operator *(double a, Steps b) => new((int)(a * b.Value));
        public static Steps Mean(IEnumerable<Steps> _) => Seven;
    }
}
