using System.Collections;

namespace Lu;

/// <summary>Makes a sequence out of what can be counted and indexed.</summary>
public abstract class IndexedEnumerable<T> : IIndexedEnumerable<T>
{
    public abstract T this[int index] { get; set; }
    public abstract int Count { get; }

    public IEnumerator<T> GetEnumerator() => new IndexedEnumerator<IndexedEnumerable<T>, T>(this);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
