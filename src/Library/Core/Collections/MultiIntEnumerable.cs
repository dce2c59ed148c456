using System.Collections;

namespace Lu;

/// <summary>Every integer point of a box; the first dimension varies fastest, like the last wheel of an odometer.</summary>
/// <param name="Step">Null: one step towards <paramref name="To"/> in every dimension.</param>
public readonly struct MultiIntEnumerable<T>(IEnumerable<int> From, IEnumerable<int> To, IEnumerable<int>? Step = null)
    : IEnumerable<T> where T : IEnumerable<int>
{
    public MultiIntEnumerable(T To) : this(new int[To.Count()], To) { }

    public IEnumerator<T> GetEnumerator() => new MultiIntEnumerator<T>(From, To, Step);

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
