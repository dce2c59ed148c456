using System.Numerics;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>The way of an arrow on the range: an arc to where the archer aimed, or short of it when it is too slow.</summary>
/// <param name="Seconds">from the launch to the target point, before the flight is slowed down to be seen</param>
/// <param name="Height">of the arc, above the straight way</param>
/// <param name="FallsShort">it would take longer than an arrow flies on the range</param>
public readonly record struct ArcWay(Vector3 Launch, Vector3 Target, float Seconds, float Height, bool FallsShort)
{
    private const float MaxSeconds = 2;

    private const float MinHeight = 0.3f;
    private const float MaxHeight = 1;
    private const float HighestAtMeters = 70;

    public static ArcWay Between(Vector3 launch, Vector3 aim, float metersPerSecond)
    {
        var meters = Vector3.Distance(launch, aim);
        var seconds = meters / metersPerSecond;
        var fallsShort = seconds > MaxSeconds;
        if (fallsShort)
        {
            aim = Vector3.Lerp(launch, aim, MaxSeconds / seconds);
            (meters, seconds) = (meters * MaxSeconds / seconds, MaxSeconds);
        }

        var height = float.Lerp(MinHeight, MaxHeight, MathF.Min(meters / HighestAtMeters, 1));
        return new ArcWay(launch, aim, seconds, height, fallsShort);
    }

    /// <param name="share">of the way, from 0 to 1</param>
    public Vector3 At(float share) => Vector3.Lerp(Launch, Target, share) + new Vector3(0, 4 * share * (1 - share) * Height, 0);
}
