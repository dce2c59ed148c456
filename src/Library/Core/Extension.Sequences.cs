namespace Lu;

/// <summary>Small operations on sequences, collections, values and streams.</summary>
public static partial class Extension
{
    public static IEnumerable<int> Range(int End) => Range(0, End);

    /// <summary>Walks towards <paramref name="End"/>, up or down, and stops before it.</summary>
    public static IEnumerable<int> Range(int Start, int End)
        => Start == End ? NullIEnumerable<int>() : Range(Start, End, Start < End ? 1 : -1);

    public static IEnumerable<int> Range(int Start, int End, int Step)
    {
        if (Step == 0) throw new Exception("Lu Range, Step Cannot Be Zero");
        // Counted in 64 bits: a step across the last int ends the range instead of wrapping around.
        for (long value = Start; Step > 0 ? value < End : value > End; value += Step)
            yield return (int)value;
    }

    /// <summary>Every point between the origin and an integer vector, row by row.</summary>
    public static MultiIntEnumerable<T> Range<T>(T To) where T : IEnumerable<int> => new(To);

    public static IEnumerable<T> NullIEnumerable<T>() => [];

    /// <summary>The places of all elements. System.Linq has an Index of its own: beside it, call Extension.Index(ts).</summary>
    public static IEnumerable<int> Index<T>(this IEnumerable<T> ts) => ts.Select((_, i) => i);

    public static IEnumerable<(int Index, T Item)> WithIndex<T>(this IEnumerable<T> ts) => ts.Select((item, i) => (i, item));

    /// <summary>The text between two positions; -1 means the end.</summary>
    public static string Sub(this IEnumerable<char> x, int fromIndex, int toIndex = -1)
    {
        var text = x as string ?? string.Concat(x);
        if (toIndex == -1 || toIndex > text.Length) toIndex = text.Length;
        return text.Substring(fromIndex, toIndex - fromIndex);
    }

    /// <summary>The elements between two positions; -1 means the end. Unlike a text's, a reversed range is empty.</summary>
    public static IEnumerable<T> Sub<T>(this IEnumerable<T> x, int fromIndex, int toIndex = -1)
    {
        if (x is string text) return (IEnumerable<T>)(object)text.Sub(fromIndex, toIndex);
        var count = x.Count();
        if (toIndex == -1 || toIndex > count) toIndex = count;
        return toIndex - fromIndex < 1 ? [] : x.Take(fromIndex..toIndex).ToArray();
    }

    public static List<T> Reversed<T>(this IList<T> l)
    {
        var reversed = new List<T>(l);
        reversed.Reverse();
        return reversed;
    }

    public static void Replace<K, V>(this IDictionary<K, V> dic, K key, V value) => dic[key] = value;

    public static V? TryGet<K, V>(this IDictionary<K, V> dic, K key) => dic.TryGetValue(key, out var value) ? value : default;

    public static void AddRange<K>(this HashSet<K> set, IEnumerable<K>? set2)
    {
        if (set2 is not null) set.UnionWith(set2);
    }

    public static bool IsDefault<T>(this T a) => Default<T>.IsDefault(a);

    public static bool IsEqual<T>(this T a, T b) => EqualityComparer<T>.Default.Equals(a, b);
}
