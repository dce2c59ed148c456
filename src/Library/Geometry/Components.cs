using Lu.Num;

namespace Lu.Geometry;

/// <summary>What every value made of a few components shares: one hash and one order.</summary>
internal static class Components
{
    public static int Hash(params ReadOnlySpan<int> componentHashes)
    {
        var hash = 17;
        foreach (var component in componentHashes) hash = hash * 31 + component;
        return hash;
    }

    /// <summary>The first comparison that tells two values apart.</summary>
    public static int Compare(params ReadOnlySpan<int> comparisons)
    {
        foreach (var comparison in comparisons)
            if (comparison != 0) return comparison;
        return 0;
    }

    /// <summary>The next component of a list that may be too short.</summary>
    public static T Next<T>(IEnumerator<T> items) => items.MoveNext() ? items.Current : Num<T>.Zero;
}
