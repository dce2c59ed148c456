namespace LuTirn;

/// <summary>Follows with a speed that changes by no more than a fixed amount, and so overshoots.</summary>
public sealed class LuAccelerationFilter(float accelerationLimit) : LimitFilter
{
    private readonly float limit = Math.Abs(accelerationLimit);
    private float speed;

    protected override float Next(float value, float measuredValue)
    {
        speed += Math.Clamp(measuredValue - value - speed, -limit, limit);
        return value + speed;
    }
}
