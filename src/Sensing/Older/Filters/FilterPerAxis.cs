using System.Runtime.InteropServices;

namespace LuTirn;

/// <summary>Filters each axis of a vector by itself.</summary>
/// <typeparam name="T">A value made of one float for each filter.</typeparam>
public abstract class FilterPerAxis<T>(params Filter<float>?[] filter) : Filter<T> where T : struct
{
    public Filter<float>? X => filter[0];
    public Filter<float>? Y => filter[1];

    /// <summary>null: it has none yet. A vector can be filtered once each axis has one.</summary>
    public Filter<float>? this[int i]
    {
        get => filter[i];
        set => filter[i] = value;
    }

    public sealed override void Update(ref T value, T measuredValue)
    {
        var axes = MemoryMarshal.Cast<T, float>(new Span<T>(ref value));
        var measured = MemoryMarshal.Cast<T, float>(new ReadOnlySpan<T>(in measuredValue));
        for (var i = 0; i < filter.Length; i++)
            (filter[i] ?? throw new InvalidOperationException($"Axis {i} has no filter.")).Update(ref axes[i], measured[i]);
    }
}
