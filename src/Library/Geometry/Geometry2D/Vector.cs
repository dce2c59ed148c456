/*
 * Pairs two values of any T; the sums, differences and quotients come from helper methods on T,
 * because T has no constraint that would allow operators. Nothing changes after construction, so
 * each operator returns a new pair. The integer form serves Matrix as its size and as the position
 * of a cell.
 */
using System.Collections;
using Lu.Geometry;
using Lu.Num;

namespace Lu.Geometry2D;

/// <summary>Two components of any type that has arithmetic: a point, or the size of a grid.</summary>
public readonly struct Vector<T> : IIndexedEnumerable<T>, IComparable<Vector<T>>, IEquatable<Vector<T>>
{
    public readonly T x;
    public readonly T y;

    public Vector(T x, T y) => (this.x, this.y) = (x, y);

    /// <summary>Takes the first two items; a missing one leaves its component at the default.</summary>
    public Vector(IEnumerable<T> enumable)
    {
        // One enumerator feeds both calls from left to right, so the first item becomes x and the
        // second y.
        using var items = enumable.GetEnumerator();
        (x, y) = (Components.Next(items), Components.Next(items));
    }

    public static Vector<T> Zero { get; } = new(Num<T>.Zero, Num<T>.Zero);

    public int Count => 2;

    public T this[int index] => index switch { 0 => x, 1 => y, _ => throw new IndexOutOfRangeException() };

    public static Vector<T> operator +(Vector<T> a, Vector<T> b) => new(a.x.Plus(b.x), a.y.Plus(b.y));
    public static Vector<T> operator -(Vector<T> a, Vector<T> b) => new(a.x.Minus(b.x), a.y.Minus(b.y));
    public static Vector<T> operator /(Vector<T> a, T b) => new(a.x.Divide(b), a.y.Divide(b));

    public static bool operator ==(Vector<T> a, Vector<T> b) => a.Equals(b);
    public static bool operator !=(Vector<T> a, Vector<T> b) => !a.Equals(b);

    // Walking a grid's positions makes them from integer arrays.
    public static explicit operator Vector<T>(T[] components) => new(components[0], components[1]);

    /// <summary>
    /// The default comparer needs a T that can be ordered. The compiler does not check this, so
    /// another T can fail here at run time.
    /// </summary>
    public int CompareTo(Vector<T> b)
        => Components.Compare(Comparer<T>.Default.Compare(x, b.x), Comparer<T>.Default.Compare(y, b.y));

    /// <summary>
    /// The default comparer also copes with null components: two nulls are equal.
    /// </summary>
    public bool Equals(Vector<T> b) => EqualityComparer<T>.Default.Equals(x, b.x) && EqualityComparer<T>.Default.Equals(y, b.y);

    public override bool Equals(object? o) => o is Vector<T> b && Equals(b);

    /// <summary>
    /// A null component counts as 0, so pairs that are equal through nulls also hash alike.
    /// </summary>
    public override int GetHashCode() => Components.Hash(x?.GetHashCode() ?? 0, y?.GetHashCode() ?? 0);

    public override string ToString() => this.ToJson(Indent: true);

    public IEnumerator<T> GetEnumerator() => new IndexedEnumerator<Vector<T>, T>(this);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
