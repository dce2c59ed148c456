/*
 * Lets the arithmetic extension methods compute through Num<T>.Own as long as IsStored is false.
 * The base class forwards to the table, where an entry without a fixed operation searches for the
 * operator on its first call. The derived classes compute directly, and Primitives puts their
 * methods into that same table.
 */
using System.Numerics;

namespace Lu.Num;

/// <summary>The arithmetic that generic code needs most, as one object for each type. This one asks the type's table.</summary>
internal class Operations<T>
{
    public virtual T Plus(T a, T b) => Num<T>.Plus(a, b);
    public virtual T Minus(T a, T b) => Num<T>.Minus(a, b);
    public virtual T Multiply(T a, T b) => Num<T>.Multiply(a, b);
    public virtual T Divide(T a, T b) => Num<T>.Divide(a, b);
    public virtual T Rate(T a, double rate) => Num<T>.Rate(a, rate);
}

internal sealed class RealOperations<T> : Operations<T> where T : IFloatingPointIeee754<T>
{
    public override T Plus(T a, T b) => a + b;
    public override T Minus(T a, T b) => a - b;
    public override T Multiply(T a, T b) => a * b;
    public override T Divide(T a, T b) => a / b;
    public override T Rate(T a, double rate) => T.CreateTruncating(double.CreateTruncating(a) * rate);
}

internal class SignedOperations<T> : Operations<T> where T : IBinaryInteger<T>
{
    public override T Plus(T a, T b) => a + b;
    public override T Minus(T a, T b) => a - b;
    public override T Multiply(T a, T b) => a * b;
    public override T Divide(T a, T b) => Num.Divide(a, b);
    /// <summary>
    /// Scaling runs in double and the cast drops the fraction: 7 times 0.5 is 3.5 and gives 3.
    /// </summary>
    public override T Rate(T a, double rate) => Cast<double, T>.To(double.CreateTruncating(a) * rate);
}

internal sealed class UnsignedOperations<T> : SignedOperations<T> where T : IBinaryInteger<T>
{
    /// <summary>
    /// Without a sign there is nothing to round down. By zero it gives 0, where the signed division
    /// of 5 gives -1.
    /// </summary>
    public override T Divide(T a, T b) => T.IsZero(b) ? T.Zero : a / b;
}
