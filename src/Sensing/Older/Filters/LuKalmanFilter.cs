namespace LuTirn;

/// <summary>Weighs each measurement by how sure it is against the estimate, and grows surer with each.</summary>
public class LuKalmanFilter(float measuredValueDeviation) : LimitFilter
{
    private readonly float measured = measuredValueDeviation * measuredValueDeviation;
    private float estimatedValueDeviation = measuredValueDeviation;

    /// <summary>Where a subclass may look ahead.</summary>
    protected virtual (float Value, float Deviation) nextEstimatedValue(float OptimalValue, float OptimalValueDeviation)
        => (OptimalValue, OptimalValueDeviation);

    protected sealed override float Next(float value, float measuredValue)
    {
        var estimated = estimatedValueDeviation * estimatedValueDeviation;
        var gain = MathF.Sqrt(estimated / (measured + estimated));
        (value, estimatedValueDeviation) = nextEstimatedValue(
            value + (measuredValue - value) * gain, MathF.Sqrt(estimated * (1 - gain)));
        return value;
    }
}
