namespace LuTirn;

/// <summary>Follows slowly inside a fixed band and nearly at once to its edge outside. The limit has no effect.</summary>
public sealed class LuFilter : LimitFilter
{
    private const float Noise = 6;

    public LuFilter(float accelerationLimit) { }

    protected override float Next(float value, float measuredValue)
    {
        var way = measuredValue - value;
        return Math.Abs(way) <= Noise ? value + way * 0.1f : value + (way - MathF.CopySign(Noise, way)) * 0.9f;
    }
}
