using Lu.Geometry;

namespace Lu.Geometry2D.Float;

/// <summary>A shape is the list of its corners: two of a kind with the same corners are equal.</summary>
public abstract class Geometry<TGeometry> : IndexedEnumerable<Vector>, IComparable<TGeometry>
    where TGeometry : Geometry<TGeometry>
{
    /// <summary>Null: not computed since the last change. A shape empties it whenever a corner moves.</summary>
    protected int? HashCode;

    public static bool operator ==(Geometry<TGeometry>? a, Geometry<TGeometry>? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(Geometry<TGeometry>? a, Geometry<TGeometry>? b) => !(a == b);

    /// <summary>By the number of corners, then by the first corner that differs.</summary>
    public int CompareTo(TGeometry? o)
    {
        if (o is null) return 1;
        var order = Count.CompareTo(o.Count);
        for (var i = 0; order == 0 && i < Count; i++) order = this[i].CompareTo(o[i]);
        return order;
    }

    public override bool Equals(object? o)
        => ReferenceEquals(this, o) || o is TGeometry other && other.GetType() == GetType() && CompareTo(other) == 0;

    public override int GetHashCode()
    {
        if (HashCode is { } known) return known;

        Span<int> hashes = stackalloc int[Count];
        for (var i = 0; i < Count; i++) hashes[i] = this[i].GetHashCode();
        HashCode = Components.Hash(hashes);
        return HashCode.Value;
    }
}
