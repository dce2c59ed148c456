namespace Lu;

/// <summary>A list whose <see cref="Add"/> keeps the elements in ascending order.</summary>
public class SortedList<T> : List<T> where T : IComparable<T>
{
    /// <summary>True once <see cref="Sort"/> was called: from then on every new element sorts the whole list again.</summary>
    public bool IsSorted { get; protected set; }

    public new void Sort()
    {
        IsSorted = true;
        base.Sort();
    }

    public new void Add(T item)
    {
        if (!IsSorted)
        {
            Insert(Lu.BinarySearch(this, item), item);
            return;
        }
        base.Add(item);
        Sort();
    }
}
