namespace Fletchwise.Engine.Sound;

/// <summary>Straight up to the knee, then bends towards the ceiling and never passes it.</summary>
public readonly record struct Limiter(float Knee, float Ceiling)
{
    public float Limit(float sample)
    {
        var over = Math.Abs(sample) - Knee;
        if (over <= 0) return sample;
        var room = Ceiling - Knee;
        return MathF.CopySign(Knee + room * over / (over + room), sample);
    }
}
