using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Games.Archer.Shooting;

/// <summary>The way of an arrow under gravity, as in the hunts. Angles count upwards from the horizon.</summary>
public readonly record struct ThrownWay(
    Vector3 Launch, Vector3 Target, float MetersPerSecond, float AngleRadians, float Gravity)
{
    private const float SteepestDegrees = 89;
    private const float AimMeters = 100;

    // How far the aim may lie from the angle that reaches what was aimed at.
    private const float LargestCorrectionDegrees = 5;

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

    /// <summary>As the bow points.</summary>
    /// <param name="look">the aim's pitch and yaw, in degrees</param>
    public static ThrownWay Along(Vector3 launch, Vector3 look, float metersPerSecond, float gravity)
    {
        var aim = launch + Rotation.Euler(look).Times(Vector3.UnitZ) * AimMeters;
        return new ThrownWay(launch, aim, metersPerSecond, float.DegreesToRadians(Elevation(look)), gravity);
    }

    /// <summary>Helps the archer to hit what was aimed at, as far as the bow points nearly so.</summary>
    /// <param name="look">the aim's pitch and yaw, in degrees</param>
    /// <param name="shake">pitch and yaw by which the release turned it, in degrees</param>
    /// <param name="reaches">false: the arrow will fall short, or the bow points elsewhere</param>
    public static ThrownWay Towards(
        Vector3 launch, Vector3 aim, Vector3 look, Vector2 shake, float metersPerSecond, float gravity, out bool reaches)
    {
        var elevation = Elevation(look);
        var solution = AngleTo(launch, aim, metersPerSecond, gravity) is { } angle ? float.RadiansToDegrees(angle) : (float?)null;
        reaches = solution is { } found && MathF.Abs(found - elevation) <= LargestCorrectionDegrees;
        if (reaches)
        {
            elevation = Limited(solution.GetValueOrDefault() - shake.X);
            aim = launch + Rotation.Turn(Vector3.UnitY, shake.Y).Times(aim - launch);
        }
        else if (solution is not null)
        {
            elevation = Limited(elevation + LargestCorrectionDegrees);
        }

        return new ThrownWay(launch, aim, metersPerSecond, float.DegreesToRadians(elevation), gravity);
    }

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

    private static float Elevation(Vector3 euler) => -Rotation.Signed(euler.X);

    private static float Limited(float degrees) => Math.Clamp(degrees, -SteepestDegrees, SteepestDegrees);
}
