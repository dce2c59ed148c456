namespace Lu;

/// <summary>A queue that also knows its values by rank: index 0 is the smallest. Only what stands here may change it.</summary>
public sealed class SortedQueue<T> : Queue<T> where T : IComparable<T>
{
    public SortedList<T> SortedList { get; } = [];
    public T this[int index] => SortedList[index];

    public new void Enqueue(T item)
    {
        base.Enqueue(item);
        SortedList.Add(item);
    }

    public new T Dequeue()
    {
        var oldest = base.Dequeue();
        SortedList.Remove(oldest);
        return oldest;
    }
}
