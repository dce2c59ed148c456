using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Device.Pointing;

/// <summary>Where on the screen a controller points that was turned so far from straight ahead.</summary>
public static class AimedPoint
{
    private const float FarthestYawDegrees = 22.2f;
    private const float FarthestPitchDegrees = 12.5f;

    /// <summary>In pixels from the lower left corner; beyond the screen, its edge.</summary>
    public static Vector2 On(Vector2 screen, Quaternion attitude)
    {
        // Rolling a bow is no pointing.
        var euler = Rotation.Look(attitude.Times(Vector3.UnitZ)).ToEuler();
        return new Vector2(
            Share(Rotation.Signed(euler.Y), FarthestYawDegrees) * screen.X,
            Share(-Rotation.Signed(euler.X), FarthestPitchDegrees) * screen.Y);
    }

    /// <summary>Yaw and pitch in degrees that point at a place on the screen.</summary>
    public static Vector2 DegreesTo(Vector2 screen, Vector2 point)
    {
        var fromMiddle = 2 * point / screen - Vector2.One;
        return new Vector2(fromMiddle.X * FarthestYawDegrees, -fromMiddle.Y * FarthestPitchDegrees);
    }

    private static float Share(float degrees, float farthest) => (Math.Clamp(degrees, -farthest, farthest) / farthest + 1) / 2;
}
