using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Game.Games.Archery.Shooting;

/// <summary>The way of an arrow under gravity, as in the hunts. Angles count upwards from the horizon.</summary>
public readonly record struct ThrownFlight(Vector3 Launch, Vector3 Target, float MetersPerSecond, float AngleRadians, float Gravity)
{
    private const float SteepestDegrees = 89;

    private Vector3 Ahead => ((Target - Launch) with { Y = 0 }).Unit();

    /// <summary>The flatter of the two angles under which an arrow reaches a point; null: it is out of reach.</summary>
    /// <param name="gravity">less than 0</param>
    public static float? AngleTo(Vector3 launch, Vector3 target, float metersPerSecond, float gravity)
    {
        var way = target - launch;
        var (x, h) = (new Vector2(way.X, way.Z).Length(), way.Y);
        var k = x * x * gravity / 2 / (metersPerSecond * metersPerSecond);
        var square = x * x - 4 * k * (k - h);
        if (square < 0 || k == 0) return null;

        var root = MathF.Sqrt(square);
        return MathF.Min(MathF.Atan((root - x) / (2 * k)), MathF.Atan((-x - root) / (2 * k)));
    }

    public static float Limited(float degrees) => Math.Clamp(degrees, -SteepestDegrees, SteepestDegrees);

    public Vector3 At(float seconds)
    {
        var (sin, cos) = MathF.SinCos(AngleRadians);
        return Launch + Ahead * (MetersPerSecond * cos * seconds)
            + new Vector3(0, MetersPerSecond * sin * seconds + Gravity * seconds * seconds / 2, 0);
    }

    /// <summary>Positive looks down, as everywhere.</summary>
    public float PitchDegreesAt(float seconds)
    {
        var (sin, cos) = MathF.SinCos(AngleRadians);
        return -float.RadiansToDegrees(MathF.Atan((MetersPerSecond * sin + Gravity * seconds) / (MetersPerSecond * cos)));
    }
}
