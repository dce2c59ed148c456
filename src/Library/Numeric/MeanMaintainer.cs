using Lu.Num;

namespace Lu;

/// <summary>The running mean of a stream of values: only the count and the mean are kept.</summary>
public class MeanMaintainer<T>
{
    public int Count;
    public T Mean = Num<T>.Zero;

    /// <summary>Adds a value and returns the new mean.</summary>
    public virtual T Add(T Value) => Add(ref Mean, Value, ++Count);

    /// <summary>Moves a mean that is held elsewhere; the count already includes the value.</summary>
    public static T Add(ref T Mean, T Value, int CountIncludeValue)
        => Mean = Mean.Plus(Value.Minus(Mean).Multiply(1.0 / CountIncludeValue));

    public override string ToString() => Mean?.ToString() ?? "";
}
