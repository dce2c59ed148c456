namespace Fletchwise.Device;

/// <summary>
/// Who in the rooms above wants something from here, in the order in which they are asked. Whoever is destroyed has left.
/// </summary>
public sealed class Receivers<T, TRank> where T : class where TRank : struct, Enum
{
    private readonly List<(TRank Rank, T Receiver)> inOrder = [];

    /// <summary>null: nobody is there</summary>
    public T? First
    {
        get
        {
            while (inOrder.Count > 0 && inOrder[0].Receiver.IfPresent() is null) inOrder.RemoveAt(0);
            return inOrder.Count > 0 ? inOrder[0].Receiver : null;
        }
    }

    /// <summary>null: nobody is there, or somebody of another rank</summary>
    public T? FirstOf(TRank rank) => First is { } first && inOrder[0].Rank.Equals(rank) ? first : null;

    /// <param name="rank">the lowest is asked first; among equals, whoever came last</param>
    public void Add(T receiver, TRank rank)
    {
        inOrder.RemoveAll(static entry => entry.Receiver.IfPresent() is null);
        var place = inOrder.FindIndex(entry => Comparer<TRank>.Default.Compare(entry.Rank, rank) >= 0);
        inOrder.Insert(place < 0 ? inOrder.Count : place, (rank, receiver));
    }
}
