namespace LuTirn;

/// <summary>Follows slowly inside a band of noise and quickly outside.</summary>
public sealed class LuFilter3(float noise) : Filter<float>
{
    private readonly float noise = Math.Abs(noise);

    public override void Update(ref float value, float measuredValue)
    {
        var way = measuredValue - value;
        var inside = Math.Clamp(way, -noise, noise);
        value += inside * 0.1f + (way - inside) * 0.7f;
    }
}
