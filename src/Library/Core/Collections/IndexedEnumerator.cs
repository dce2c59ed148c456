using System.Collections;

namespace Lu;

/// <summary>Walks a collection by position; a value is walked as it was when the walk began.</summary>
public sealed class IndexedEnumerator<TEnumerable, T>(TEnumerable Enumerable) : IEnumerator<T>
    where TEnumerable : IIndexedEnumerable<T>
{
    private TEnumerable enumerable = Enumerable;
    private int index = -1;

    public T Current => enumerable[index];

    object? IEnumerator.Current => Current;

    public bool MoveNext() => ++index < enumerable.Count;

    public void Reset() => index = -1;

    public void Dispose() { }
}
