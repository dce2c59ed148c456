namespace LuTirn;

/// <summary>Follows with an acceleration that itself changes by no more than a fixed amount.</summary>
public sealed class LuAccelerationExFilter(float accelerationChangeLimit) : LimitFilter
{
    private readonly float limit = Math.Abs(accelerationChangeLimit);
    private float speed;
    private float acceleration;

    protected override float Next(float value, float measuredValue)
    {
        var missing = measuredValue - value - speed;
        acceleration = Math.Clamp(Math.Abs(missing), acceleration - limit, acceleration + limit);
        speed += Math.Clamp(missing, -acceleration, acceleration);
        return value + speed;
    }
}
