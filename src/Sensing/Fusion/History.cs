using System.Collections;

namespace Lu.Bow;

/// <summary>The latest states, oldest first. Once full it hands its oldest object out again for the newest state.</summary>
internal sealed class History<T> : IReadOnlyList<T> where T : class, new()
{
    private readonly T[] ring;
    private int oldest;

    public History(int Capacity)
    {
        // All at once: from the first frame on, following a controller leaves no garbage.
        ring = new T[Capacity];
        for (var i = 0; i < Capacity; i++) ring[i] = new T();
    }

    public int Count { get; private set; }

    public T this[int index] => index < Count
        ? ring[(oldest + index) % ring.Length]
        : throw new ArgumentOutOfRangeException(nameof(index));

    public T? Newest => Count == 0 ? null : this[Count - 1]; // null: there is none yet

    /// <summary>Makes room for a new state, which may still hold the values of an old one.</summary>
    public T Next()
    {
        if (Count < ring.Length) return ring[Count++];

        var next = ring[oldest];
        oldest = (oldest + 1) % ring.Length;
        return next;
    }

    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < Count; i++) yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
