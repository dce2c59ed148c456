namespace Lu;

public static partial class Lu
{
    /// <summary>The place of an element equal to <paramref name="Item"/>, else the place where it would have to go.</summary>
    public static int BinarySearch<T>(IReadOnlyList<T> Sorted, T Item) where T : IComparable<T>
    {
        var low = 0;
        var high = Sorted.Count;
        while (low != high)
        {
            var middle = (low + high) >> 1;
            var order = Sorted[middle].CompareTo(Item);
            if (order == 0) return middle;
            if (order > 0) high = middle;
            else low = middle + 1;
        }
        return low;
    }

    public static int MinIndex<T>(T[] Ts) where T : IComparable<T>
    {
        var best = 0;
        for (var i = 1; i < Ts.Length; i++)
            if (Ts[best].CompareTo(Ts[i]) > 0) best = i;
        return best;
    }

    public static int MaxIndex<T>(T[] Ts) where T : IComparable<T>
    {
        var best = 0;
        for (var i = 1; i < Ts.Length; i++)
            if (Ts[best].CompareTo(Ts[i]) < 0) best = i;
        return best;
    }

    public static int MaxIndex<T>(IReadOnlyList<T> Ts) where T : IComparable<T>
    {
        var best = 0;
        for (var i = 1; i < Ts.Count; i++)
            if (Ts[best].CompareTo(Ts[i]) < 0) best = i;
        return best;
    }

    /// <summary>Only an answer of exactly 1 moves on to the next element.</summary>
    public static int MinIndex<T>(IReadOnlyList<T> Ts, Comparison<T> comparison) => LastMove(Ts, comparison, 1);

    /// <summary>Only an answer of exactly -1 moves on to the next element.</summary>
    public static int MaxIndex<T>(IReadOnlyList<T> Ts, Comparison<T> comparison) => LastMove(Ts, comparison, -1);

    public static T? Min<T>(T[] Ts) where T : IComparable<T> => Ts.Length == 0 ? default : Ts[MinIndex(Ts)];

    public static T? Max<T>(T[] Ts) where T : IComparable<T> => Ts.Length == 0 ? default : Ts[MaxIndex(Ts)];

    public static T? Min<T>(IReadOnlyList<T> Ts, Comparison<T> comparison)
        => Ts.Count == 0 ? default : Ts[MinIndex(Ts, comparison)];

    public static T? Max<T>(IReadOnlyList<T> Ts, Comparison<T> comparison)
        => Ts.Count == 0 ? default : Ts[MaxIndex(Ts, comparison)];

    /// <summary>The first element with the smallest key, and that key.</summary>
    public static (T? Item, TC? Key) Min<T, TC>(IEnumerable<T> Ts, Func<T, TC> comparison) where TC : IComparable<TC>
    {
        using var items = Ts.GetEnumerator();
        if (!items.MoveNext()) return default;
        var best = items.Current;
        var bestKey = comparison(best);
        while (items.MoveNext())
        {
            var key = comparison(items.Current);
            if (bestKey.CompareTo(key) > 0) (best, bestKey) = (items.Current, key);
        }
        return (best, bestKey);
    }

    /// <summary>Every element that shares the smallest key.</summary>
    public static IEnumerable<T> MinMulti<T, TC>(IEnumerable<T> Ts, Func<T, TC> comparison) where TC : IComparable<TC>
        => SharingKey(Ts, comparison, MinIndex);

    /// <summary>Every element that shares the largest key.</summary>
    public static IEnumerable<T> MaxMulti<T, TC>(IEnumerable<T> Ts, Func<T, TC> comparison) where TC : IComparable<TC>
        => SharingKey(Ts, comparison, MaxIndex);

    /// <summary>The smallest elements, at least one; the last of them is the <paramref name="count"/>-th smallest.</summary>
    public static SortedList<T> Min<T>(IEnumerable<T> Ts, int count = 1) where T : IComparable<T> => Best(Ts, count, -1);

    /// <summary>The largest elements, at least one; the first of them is the <paramref name="count"/>-th largest.</summary>
    public static SortedList<T> Max<T>(IEnumerable<T> Ts, int count = 1) where T : IComparable<T> => Best(Ts, count, 1);

    private static int LastMove<T>(IReadOnlyList<T> items, Comparison<T> comparison, int move)
    {
        var best = 0;
        for (var i = 1; i < items.Count; i++)
            if (comparison(items[best], items[i]) == move) best = i;
        return best;
    }

    private static IEnumerable<T> SharingKey<T, TC>(IEnumerable<T> source, Func<T, TC> key, Func<TC[], int> choose)
        where TC : IComparable<TC>
    {
        var items = source.ToArray();
        var keys = Array.ConvertAll(items, item => key(item));
        var chosen = choose(keys);
        return items.Where((_, i) => keys[i].CompareTo(keys[chosen]) == 0);
    }

    /// <param name="direction">1 keeps the largest, -1 the smallest.</param>
    private static SortedList<T> Best<T>(IEnumerable<T> items, int count, int direction) where T : IComparable<T>
    {
        var kept = new SortedList<T>();
        foreach (var item in items)
        {
            if (kept.Count > 0 && kept.Count >= count)
            {
                var worst = direction > 0 ? 0 : kept.Count - 1;
                if (Math.Sign(item.CompareTo(kept[worst])) != direction) continue;
                kept.RemoveAt(worst);
            }
            kept.Add(item);
        }
        return kept;
    }
}
