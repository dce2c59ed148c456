using Lu.Num;

namespace Lu;

/// <summary>
/// The running mean of squared distances from the mean so far. It compares two streams; it is neither the
/// population's nor the sample's variance.
/// </summary>
public class VarianceMaintainer<T> : MeanMaintainer<T>
{
    public T Variance = Num<T>.Zero;

    /// <summary>Adds a value and returns the new variance.</summary>
    public override T Add(T Value)
    {
        base.Add(Value);
        var deviation = Value.Minus(Mean);
        return Add(ref Variance, deviation.Multiply(deviation), Count);
    }

    public static implicit operator T(VarianceMaintainer<T> maintainer) => maintainer.Variance;

    public override string ToString() => Variance?.ToString() ?? "";
}
