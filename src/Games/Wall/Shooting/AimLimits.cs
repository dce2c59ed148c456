using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Archer.Aiming;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>How far an aim may turn before it leaves the picture of a fixed camera.</summary>
/// <param name="HalfWidthDegrees">from the middle of the picture to its right edge</param>
public readonly record struct AimLimits(float HalfWidthDegrees)
{
    /// <summary>How far the aim turns for each degree of the controller.</summary>
    public const float Gain = 2;

    private const float EdgeDegrees = 0.5f;

    public static AimLimits Of(float width, float height, float fieldOfViewDegrees)
        => new(float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(fieldOfViewDegrees / 2)) * width / height)));

    /// <param name="euler">the aim that is wanted</param>
    /// <param name="baseYaw">the middle of the picture, between 180 and 360 degrees</param>
    /// <param name="isOver">the game is over, and the camera looks down on the end</param>
    /// <param name="edge">see <see cref="AimEdge"/></param>
    public Vector3 Limit(Vector3 euler, float baseYaw, bool isOver, out int edge)
    {
        var (up, down) = isOver ? (-15f, 45f) : (-30f, 30f);
        var (left, right) = (baseYaw - 360 - HalfWidthDegrees, baseYaw - 360 + HalfWidthDegrees);
        var x = Math.Clamp(Halved(euler.X), up, down);
        var y = Math.Clamp(Halved(euler.Y), left, right);
        edge = y < left + EdgeDegrees ? AimEdge.Left
            : y > right - EdgeDegrees ? AimEdge.Right
            : x < -30 + EdgeDegrees ? AimEdge.Top
            : x > 30 - EdgeDegrees ? AimEdge.Bottom
            : AimEdge.None;
        return new Vector3(x, y, euler.Z);
    }

    /// <summary>The aim for a turn of the controller.</summary>
    public static Vector3 Follow(Vector3 start, Quaternion turn)
    {
        var euler = turn.ToEuler();
        return new Vector3(FromZero(start.X), FromZero(start.Y), 0)
            + Gain * new Vector3(Halved(euler.X), Halved(euler.Y), euler.Z);
    }

    private static float Halved(float degrees) => degrees > 180 ? degrees - 360 : degrees;

    private static float FromZero(float degrees) => degrees == 0 ? 0 : degrees - 360;
}
