using System.Collections;

namespace Lu.Bow;

/// <summary>The latest states, oldest first. Once full it hands its oldest object out again for the newest state.</summary>
internal sealed class History<T>(int Capacity) : IReadOnlyList<T> where T : class, new()
{
    private readonly List<T> ring = new(Capacity);
    private int oldest;

    public int Count => ring.Count;
    public T this[int index] => ring[(oldest + index) % ring.Count];
    public T? Newest => Count == 0 ? null : this[Count - 1]; // null: there is none yet

    /// <summary>Makes room for a new state, which may still hold the values of an old one.</summary>
    public T Next()
    {
        if (Count < Capacity)
        {
            ring.Add(new T());
            return ring[^1];
        }

        var next = ring[oldest];
        oldest = (oldest + 1) % Capacity;
        return next;
    }

    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < Count; i++) yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
