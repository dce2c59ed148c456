namespace LuTirn;

/// <summary>Follows by no more than a fixed step.</summary>
public sealed class LuSpeedFilter(float speedLimit) : LimitFilter
{
    private readonly float limit = Math.Abs(speedLimit);

    protected override float Next(float value, float measuredValue) => value + Math.Clamp(measuredValue - value, -limit, limit);
}
