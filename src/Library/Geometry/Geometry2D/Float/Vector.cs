/*
 * Holds two floats that cannot change after construction, so each operator returns a new value.
 * Comparison, equality and hash go component by component, with x before y. Line uses that order
 * to decide which of its ends becomes A, and Geometry compares and hashes its corners through the
 * same methods.
 */
using System.Collections;
using Lu.Geometry;

namespace Lu.Geometry2D.Float;

/// <summary>A point, size or direction in a picture, in plain single precision.</summary>
public readonly struct Vector : IIndexedEnumerable<float>, IComparable<Vector>, IEquatable<Vector>
{
    public readonly float x;
    public readonly float y;

    public Vector(float x, float y) => (this.x, this.y) = (x, y);

    /// <summary>Takes the first two items; a missing one is 0.</summary>
    public Vector(IEnumerable<float> enumable)
    {
        // Both calls move the same enumerator on, and a tuple is evaluated from left to right, so
        // the first item becomes x and the second y.
        using var items = enumable.GetEnumerator();
        (x, y) = (Components.Next(items), Components.Next(items));
    }

    public static Vector Zero { get; } = new(0, 0);
    public static Vector One { get; } = new(1, 1);

    public int Count => 2;

    public float this[int index] => index switch { 0 => x, 1 => y, _ => throw new IndexOutOfRangeException() };

    public float LengthSquared => x * x + y * y;
    public float Length => MathF.Sqrt(LengthSquared);
    /// <summary>
    /// A zero vector has no direction: 0 / 0 makes both components NaN.
    /// </summary>
    public Vector Normalized => this / Length;

    public static Vector operator +(Vector a, Vector b) => new(a.x + b.x, a.y + b.y);
    public static Vector operator -(Vector a, Vector b) => new(a.x - b.x, a.y - b.y);
    /// <summary>
    /// Component by component, not the dot product: (2, 3) * (4, 5) is (8, 15), where Dot gives 23.
    /// </summary>
    public static Vector operator *(Vector a, Vector b) => new(a.x * b.x, a.y * b.y);
    public static Vector operator /(Vector a, Vector b) => new(a.x / b.x, a.y / b.y);
    public static Vector operator *(Vector a, float b) => new(a.x * b, a.y * b);
    public static Vector operator /(Vector a, float b) => new(a.x / b, a.y / b);
    public static Vector operator -(Vector a) => new(-a.x, -a.y);

    public static bool operator ==(Vector a, Vector b) => a.Equals(b);
    public static bool operator !=(Vector a, Vector b) => !a.Equals(b);

    public float Dot(Vector b) => x * b.x + y * b.y;

    public int CompareTo(Vector b) => Components.Compare(x.CompareTo(b.x), y.CompareTo(b.y));

    /// <summary>
    /// float.Equals takes NaN as equal to NaN, which == on floats does not, so a vector holding NaN
    /// still equals itself.
    /// </summary>
    public bool Equals(Vector b) => x.Equals(b.x) && y.Equals(b.y);

    public override bool Equals(object? o) => o is Vector b && Equals(b);

    public override int GetHashCode() => Components.Hash(x.GetHashCode(), y.GetHashCode());

    public override string ToString() => this.ToJson(Indent: true);

    public IEnumerator<float> GetEnumerator() => new IndexedEnumerator<Vector, float>(this);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
