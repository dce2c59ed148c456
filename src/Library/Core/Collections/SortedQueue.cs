using System.Collections;

namespace Lu;

/// <summary>A queue that also knows its values by rank: index 0 is the smallest.</summary>
public sealed class SortedQueue<T> : IReadOnlyCollection<T> where T : IComparable<T>
{
    private readonly Queue<T> queue = new();

    public SortedList<T> SortedList { get; } = [];
    public int Count => queue.Count;
    public T this[int index] => SortedList[index];

    public void Enqueue(T item)
    {
        queue.Enqueue(item);
        SortedList.Add(item);
    }

    public T Dequeue()
    {
        var oldest = queue.Dequeue();
        SortedList.Remove(oldest);
        return oldest;
    }

    /// <summary>The values in the order of their arrival.</summary>
    public IEnumerator<T> GetEnumerator() => queue.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
