using Fletchwise.App.Settings;

namespace Fletchwise.Games.Range.Targets;

/// <summary>What a hit is worth: 10.9 in the very centre, 1.0 at the edge of the face and on the straw around it.</summary>
public static class RingScore
{
    private const float Most = 9.9f;

    public static float Of(float fromCentre, float radius)
    {
        var rings = 10 - 10 * fromCentre / radius;
        return rings < 0 ? 1 : MathF.Round(MathF.Min(rings, Most) + 1, CommonConfig.ringsPrecision, MidpointRounding.ToEven);
    }
}
