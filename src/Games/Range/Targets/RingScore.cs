using Fletchwise.App.Settings;

namespace Fletchwise.Games.Range.Targets;

/// <summary>What a hit is worth: 10.9 in the very centre, 1.0 at the edge of the face and on the straw around it.</summary>
public static class RingScore
{
    private const float Most = 9.9f;

    /// <summary>Of what was written down, to the last decimal: the same rings in another order must be as many.</summary>
    public static float Sum(float rings, float more) => MathF.Round(rings + more, CommonConfig.ringsPrecision);

    public static float Of(float fromCentre, float radius)
    {
        var rings = 10 - 10 * fromCentre / radius;
        return rings < 0 ? 1 : MathF.Round(MathF.Min(rings, Most) + 1, CommonConfig.ringsPrecision, MidpointRounding.ToEven);
    }
}
