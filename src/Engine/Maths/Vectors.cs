using System.Numerics;

namespace Fletchwise.Engine.Maths;

public static class Vectors
{
    /// <summary>The direction of a vector; one that is shorter than a hundredth of a millimetre has none.</summary>
    public static Vector3 Unit(this Vector3 v)
    {
        var length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }

    public static Vector2 Unit(this Vector2 v)
    {
        var length = v.Length();
        return length > 1e-5f ? v / length : Vector2.Zero;
    }

    /// <summary>Equal for every purpose of the game: less than a hundredth of a millimetre apart.</summary>
    public static bool IsSame(this Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;

    public static float AngleTo(this Vector3 a, Vector3 b)
    {
        var lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * (180 / MathF.PI);
    }

    public static float AngleTo(this Vector2 a, Vector2 b) => new Vector3(a, 0).AngleTo(new Vector3(b, 0));

    public static Vector3 Lerp(Vector3 a, Vector3 b, float share) => Vector3.Lerp(a, b, Math.Clamp(share, 0, 1));

    public static float Lerp(float a, float b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);

    /// <summary>Never goes beyond the goal.</summary>
    public static Vector3 Towards(this Vector3 from, Vector3 to, float maxDistance)
    {
        var way = to - from;
        var distance = way.Length();
        return distance <= maxDistance || distance == 0 ? to : from + way / distance * maxDistance;
    }

    public static float Towards(float from, float to, float maxDistance)
        => MathF.Abs(to - from) <= maxDistance ? to : from + MathF.Sign(to - from) * maxDistance;

    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);
}
