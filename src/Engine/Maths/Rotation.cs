using System.Numerics;

namespace Fletchwise.Engine.Maths;

/// <summary>
/// Rotations of a left-handed world: x right, y up, z forward. Positive pitch looks down, positive yaw turns right.
/// </summary>
public static class Rotation
{
    private const float Radians = MathF.PI / 180;
    private const float Degrees = 180 / MathF.PI;

    /// <summary>Turns about z, then x, then y.</summary>
    public static Quaternion Euler(Vector3 degrees)
        => Turn(Vector3.UnitY, degrees.Y) * Turn(Vector3.UnitX, degrees.X) * Turn(Vector3.UnitZ, degrees.Z);

    public static Quaternion Euler(float pitchDegrees, float yawDegrees, float rollDegrees = 0)
        => Euler(new Vector3(pitchDegrees, yawDegrees, rollDegrees));

    public static Quaternion Turn(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, degrees * Radians);

    /// <summary>The angles of <see cref="Euler(Vector3)"/>, each from 0 up to 360 degrees.</summary>
    public static Vector3 ToEuler(this Quaternion q)
    {
        q = Quaternion.Normalize(q);
        var sine = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sine) > 0.99999f)
        {
            // Straight up or down, yaw and roll are the same turn: all of it is read as yaw.
            var yaw = 2 * MathF.Atan2(q.Y, q.W) * Degrees;
            return new Vector3(sine > 0 ? 90 : 270, Circle(yaw), 0);
        }

        return new Vector3(
            Circle(MathF.Asin(sine) * Degrees),
            Circle(MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * Degrees),
            Circle(MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * Degrees));
    }

    /// <summary>The same angle from 0 up to 360 degrees.</summary>
    private static float Circle(float degrees)
    {
        var rest = degrees % 360;
        if (rest < 0) rest += 360;
        return rest >= 360 ? 0 : rest;
    }

    /// <summary>The same angle from -180 up to 180 degrees.</summary>
    public static float Signed(float degrees)
    {
        var circle = Circle(degrees);
        return circle > 180 ? circle - 360 : circle;
    }

    public static Quaternion Look(Vector3 forward) => Look(forward, Vector3.UnitY);

    /// <summary>Looks along <paramref name="forward"/> with no roll against <paramref name="up"/>.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        var z = forward.Unit();
        if (z == Vector3.Zero) return Quaternion.Identity;

        var x = Vector3.Cross(up, z).Unit();
        if (x == Vector3.Zero) return FromTo(Vector3.UnitZ, z);

        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0,
            y.X, y.Y, y.Z, 0,
            z.X, z.Y, z.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>The shortest turn that brings one direction onto another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        var a = from.Unit();
        var b = to.Unit();
        if (a == Vector3.Zero || b == Vector3.Zero) return Quaternion.Identity;

        var cosine = Vector3.Dot(a, b);
        if (cosine < -0.999999f)
        {
            var side = Vector3.Cross(Vector3.UnitX, a);
            if (side.LengthSquared() < 1e-6f) side = Vector3.Cross(Vector3.UnitY, a);
            return Turn(Vector3.Normalize(side), 180);
        }

        var cross = Vector3.Cross(a, b);
        return Quaternion.Normalize(new Quaternion(cross, 1 + cosine));
    }

    public static float AngleTo(this Quaternion a, Quaternion b)
    {
        var dot = MathF.Abs(Quaternion.Dot(a, b));
        return dot > 0.999999f ? 0 : 2 * MathF.Acos(MathF.Min(dot, 1)) * Degrees;
    }

    /// <summary>Along the shorter arc at an even pace; the share is cut to 0..1.</summary>
    public static Quaternion Slerp(Quaternion a, Quaternion b, float share) => Quaternion.Slerp(a, b, Math.Clamp(share, 0, 1));

    /// <summary>Along the shorter arc, cheaper and a little faster in the middle; the share is cut to 0..1.</summary>
    public static Quaternion Nlerp(Quaternion a, Quaternion b, float share) => Quaternion.Lerp(a, b, Math.Clamp(share, 0, 1));

    public static Quaternion Towards(Quaternion from, Quaternion to, float maxDegrees)
    {
        var angle = from.AngleTo(to);
        return angle <= maxDegrees ? to : Slerp(from, to, maxDegrees / angle);
    }

    public static Vector3 Times(this Quaternion rotation, Vector3 vector) => Vector3.Transform(vector, rotation);

    public static bool IsFinite(this Quaternion q) => float.IsFinite(q.X + q.Y + q.Z + q.W);
}
