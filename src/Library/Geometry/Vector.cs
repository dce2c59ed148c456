using System.Collections;
using Lu.Num;

namespace Lu.Geometry;

/// <summary>Three components of any type that has arithmetic: x to the right, y up, z forward.</summary>
public readonly struct Vector<T> : IIndexedEnumerable<T>, IComparable<Vector<T>>, IEquatable<Vector<T>>
{
    public delegate Vector<T> DNormalNonNormalized(Vector<T> DirA, Vector<T> DirB);

    private static bool ToStringException; // once the JSON text has failed, it is not tried again

    public readonly T x;
    public readonly T y;
    public readonly T z;

    public Vector(T x, T y, T z) => (this.x, this.y, this.z) = (x, y, z);

    /// <summary>Takes the first three items; a missing one leaves its component at the default.</summary>
    public Vector(IEnumerable<T> enumable)
    {
        using var items = enumable.GetEnumerator();
        (x, y, z) = (Components.Next(items), Components.Next(items), Components.Next(items));
    }

    public static Vector<T> Zero { get; } = new(Num<T>.Zero, Num<T>.Zero, Num<T>.Zero);
    public static Vector<T> One { get; } = new(Num<T>.One, Num<T>.One, Num<T>.One);
    public static Vector<T> Left { get; } = new(Num<T>.One.Negative(), Num<T>.Zero, Num<T>.Zero);
    public static Vector<T> Right { get; } = new(Num<T>.One, Num<T>.Zero, Num<T>.Zero);
    public static Vector<T> Down { get; } = new(Num<T>.Zero, Num<T>.One.Negative(), Num<T>.Zero);
    public static Vector<T> Up { get; } = new(Num<T>.Zero, Num<T>.One, Num<T>.Zero);
    public static Vector<T> Back { get; } = new(Num<T>.Zero, Num<T>.Zero, Num<T>.One.Negative());
    public static Vector<T> Forward { get; } = new(Num<T>.Zero, Num<T>.Zero, Num<T>.One);

    /// <summary>Makes the normal of two directions that fits the frame's handedness. It is not normalised.</summary>
    public static DNormalNonNormalized _DNormalNonNormalized
        => Geometry.CoordinateSystem == Geometry.CoordinateSystemType.LeftHand ? (a, b) => a.Cross(b) : (a, b) => b.Cross(a);

    public int Count => 3;

    public T this[int index] => index switch { 0 => x, 1 => y, 2 => z, _ => throw new IndexOutOfRangeException() };

    public T LengthSquared => Dot(this);
    public T Length => LengthSquared.Sqrt();
    public Vector<T> Normalized => this / Length;

    public static Vector<T> operator +(Vector<T> a, Vector<T> b) => new(a.x.Plus(b.x), a.y.Plus(b.y), a.z.Plus(b.z));
    public static Vector<T> operator -(Vector<T> a, Vector<T> b) => new(a.x.Minus(b.x), a.y.Minus(b.y), a.z.Minus(b.z));
    public static Vector<T> operator *(Vector<T> a, Vector<T> b) => new(a.x.Multiply(b.x), a.y.Multiply(b.y), a.z.Multiply(b.z));
    public static Vector<T> operator /(Vector<T> a, Vector<T> b) => new(a.x.Divide(b.x), a.y.Divide(b.y), a.z.Divide(b.z));
    public static Vector<T> operator *(Vector<T> a, T b) => new(a.x.Multiply(b), a.y.Multiply(b), a.z.Multiply(b));
    public static Vector<T> operator *(Vector<T> a, double b) => new(a.x.Multiply(b), a.y.Multiply(b), a.z.Multiply(b));
    public static Vector<T> operator /(Vector<T> a, T b) => new(a.x.Divide(b), a.y.Divide(b), a.z.Divide(b));
    public static Vector<T> operator -(Vector<T> a) => new(a.x.Negative(), a.y.Negative(), a.z.Negative());

    public static bool operator ==(Vector<T> a, Vector<T> b) => a.Equals(b);
    public static bool operator !=(Vector<T> a, Vector<T> b) => !a.Equals(b);

    /// <summary>Drops z.</summary>
    public static implicit operator Geometry2D.Vector<T>(Vector<T> a) => new(a.x, a.y);

    public T Dot(Vector<T> b) => x.Multiply(b.x).Plus(y.Multiply(b.y)).Plus(z.Multiply(b.z));

    public Vector<T> Cross(Vector<T> b) => new(
        y.Multiply(b.z).Minus(z.Multiply(b.y)),
        z.Multiply(b.x).Minus(x.Multiply(b.z)),
        x.Multiply(b.y).Minus(y.Multiply(b.x)));

    public Vector<T2> To<T2>() => new(x.To<T, T2>(), y.To<T, T2>(), z.To<T, T2>());

    /// <summary>The angle to another vector; zero if one of them has no direction.</summary>
    public T Radian(Vector<T> b)
    {
        var cosine = Dot(b).Divide(Length).Divide(b.Length).To<T, double>();
        // Rounding can put the cosine of parallel vectors just outside.
        var radian = Math.Acos(Math.Clamp(cosine, -1, 1));
        return double.IsNaN(radian) ? Num<T>.Zero : radian.To<double, T>();
    }

    /// <summary>The angle to another vector in degrees.</summary>
    public T Angle(Vector<T> b) => Radian(b).Multiply(57.29577951308232.To<double, T>());

    /// <summary>Turned about an axis by degrees; forward about up by 90 gives left.</summary>
    public Vector<T> Rotated(Vector<T> shaft, T angle)
    {
        var radian = angle.To<T, double>() * Math.PI / 180;
        var length = Length;
        var direction = this / length;
        var axis = shaft.Normalized;
        var cosine = Math.Cos(radian).To<double, T>();
        var sine = Math.Sin(radian).To<double, T>();
        var along = axis.Dot(direction).Multiply(Num<T>.One.Minus(cosine));
        return (direction * cosine + direction.Cross(axis) * sine + axis * along) * length;
    }

    /// <summary>
    /// Turned towards a target by at most some degrees, with the length moved by at most some amount. A negative angle
    /// turns away. Parallel vectors have no plane to turn in: all components are then not a number.
    /// </summary>
    public Vector<T> RotateTowards(Vector<T> target, T maxAnglesDelta, T maxMagnitudeDelta)
    {
        var axis = -Cross(target);
        var angle = Angle(target);
        var step = IsPositive(maxAnglesDelta)
            ? Min(maxAnglesDelta, angle)
            : Max(maxAnglesDelta, angle.Minus(180f.To<float, T>()));
        var length = Length;
        return Rotated(axis, step) * ClampedMove(length, target.Length, maxMagnitudeDelta).Divide(length);
    }

    public int CompareTo(Vector<T> b) => Components.Compare(
        Comparer<T>.Default.Compare(x, b.x), Comparer<T>.Default.Compare(y, b.y), Comparer<T>.Default.Compare(z, b.z));

    public bool Equals(Vector<T> b) => EqualityComparer<T>.Default.Equals(x, b.x)
        && EqualityComparer<T>.Default.Equals(y, b.y) && EqualityComparer<T>.Default.Equals(z, b.z);

    public override bool Equals(object? o) => o is Vector<T> b && Equals(b);

    public override int GetHashCode()
        => Components.Hash(x?.GetHashCode() ?? 0, y?.GetHashCode() ?? 0, z?.GetHashCode() ?? 0);

    /// <summary>The JSON text, or the plain one for components that have no JSON text.</summary>
    public override string ToString()
    {
        if (!ToStringException)
        {
            try
            {
                return this.ToJson(Indent: true);
            }
            catch (Exception)
            {
                ToStringException = true;
            }
        }
        return $"[{x}, {y}, {z}]";
    }

    public IEnumerator<T> GetEnumerator() => new IndexedEnumerator<Vector<T>, T>(this);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static T ClampedMove(T lhs, T rhs, T clampedDelta)
    {
        var distance = rhs.Minus(lhs);
        return IsPositive(distance)
            ? lhs.Plus(Min(distance, clampedDelta))
            : lhs.Minus(Min(distance.Negative(), clampedDelta));
    }

    private static bool IsPositive(T a) => Comparer<T>.Default.Compare(a, Num<T>.Zero) > 0;
    private static T Min(T a, T b) => Comparer<T>.Default.Compare(a, b) > 0 ? b : a;
    private static T Max(T a, T b) => Comparer<T>.Default.Compare(a, b) < 0 ? b : a;
}
