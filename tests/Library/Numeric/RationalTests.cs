/*
 * Runs the general arithmetic and conversions on fractions, a library type, to show that results
 * stay exact where doubles would round. Fractions fail where built-in numbers give a special
 * value, wrap or clamp.
 */
using Fractions;
using Lu;
using Lu.Num;

namespace Fletchwise.Library.Tests.Numeric;

public sealed class RationalTests
{
    private static readonly Fraction third = new(1, 3);

    [Fact]
    public void RationalNumbersAreExact()
    {
        Assert.Equal(new Fraction(1, 2), third.Plus(new Fraction(1, 6)));
        Assert.Equal(new Fraction(1, 6), third.Multiply(0.5));
        Assert.NotEqual(new Fraction(1, 10), Fraction.One.Multiply(0.1)); // the binary value of 0.1
        Assert.Equal(new Fraction(3, 2), Lu.Num.Extension.Mean([Fraction.One, new(2)]));
        // An empty sum is the fraction's zero, with no element needed to start from.
        Assert.Equal(Fraction.Zero, Num<Fraction>.DelegateRateSum([]));
        Assert.Equal(new Fraction(2, 3), Num<Fraction>.Abs(new(-2, 3)));
    }

    [Fact]
    public void TheyConvertToTheOtherNumbersAndText()
    {
        Assert.Equal((3, -3), (new Fraction(7, 2).To<Fraction, int>(), new Fraction(-7, 2).To<Fraction, int>()));
        // The value passes through int and keeps its low 16 bits, 70000 - 65536 = 4464.
        Assert.Equal(4464, new Fraction(70000).To<Fraction, ushort>());
        Assert.Equal(new Fraction(1, 2), 0.5.To<double, Fraction>());
        Assert.Equal(new Fraction(1, 2), 0.5f.To<float, Fraction>());
        Assert.Equal(third, "1/3".To<string, Fraction>());
        Assert.Equal("1/3", third.To<Fraction, string>());
    }

    [Fact]
    public void WhatHasNoAnswerFails()
    {
        Assert.ThrowsAny<Exception>(() => third.Divide(Fraction.Zero));
        Assert.ThrowsAny<Exception>(() => third.Multiply(double.NaN));
        // 2^40 is beyond int and raises an error, whereas a double of that size would be clamped.
        Assert.ThrowsAny<Exception>(() => new Fraction(1L << 40).To<Fraction, int>());
    }
}
