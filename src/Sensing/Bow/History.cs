using System.Collections;

namespace Lu.Bow;

/// <summary>The latest states, oldest first. Once full it hands its oldest object out again for the newest state.</summary>
public sealed class History<T>(int Capacity, Func<T> create) : IReadOnlyList<T> where T : class
{
    private readonly List<T> ring = new(Capacity);
    private int oldest;

    public int Count => ring.Count;
    public T this[int index] => ring[(oldest + index) % ring.Count];

    /// <summary>Null: there is none yet.</summary>
    public T? Newest => Count == 0 ? null : this[Count - 1];

    /// <summary>Makes room for a new state, which still holds the values of an old one.</summary>
    public T Next()
    {
        if (Count < Capacity)
        {
            ring.Add(create());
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
