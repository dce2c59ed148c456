using System.Collections;

namespace Lu;

/// <summary>Walks a box of integer points. When T is an array it is always the same one, so a kept point changes.</summary>
public class MultiIntEnumerator<T> : IEnumerator<T> where T : IEnumerable<int>
{
    private readonly int[] from;
    private readonly int[] to;
    private readonly int[]? step; // null: the box is empty
    private readonly int[] current;

    public MultiIntEnumerator(IEnumerable<int> From, IEnumerable<int> To, IEnumerable<int>? Step)
    {
        from = From.ToArray();
        to = To.ToArray();
        if (from.Length != to.Length) throw new Exception("Lu MultiIntEnumerator, From And To Differ In Length");
        var steps = Step?.ToArray() ?? [.. to.Zip(from, (end, start) => end.CompareTo(start))];
        step = Extension.Range(from.Length).Any(i => steps[i] == 0) ? null : steps;
        current = new int[from.Length];
        Reset();
    }

    public T Current => current is T same ? same : current.To<int[], T>();

    object IEnumerator.Current => Current;

    public virtual bool MoveNext()
    {
        if (step is null) return false;
        for (var i = 0; i < to.Length; i++)
        {
            current[i] += step[i];
            if (step[i] > 0 ? current[i] >= to[i] : current[i] <= to[i]) continue;
            Array.Copy(from, current, i);
            return true;
        }
        return false;
    }

    public void Reset()
    {
        from.CopyTo(current, 0);
        if (step is not null) current[0] -= step[0];
    }

    public void Dispose() { }
}
