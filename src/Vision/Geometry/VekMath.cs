using System.Numerics;
using Lu.Geometry2D.Float;
using Vector = Lu.Geometry2D.Float.Vector;

namespace LuInfraredLocate.Vek;

public static class VekMath
{
    /// <summary>With a lower end above the upper one, the lower one counts.</summary>
    public static T Clamp<T>(T value, T min, T max) where T : INumber<T> => T.Max(min, T.Min(max, value));

    /// <summary>The way that leads there, counter-clockwise from the right: 0 up to 360.</summary>
    public static float DegreeToXAxis(Vector v)
    {
        var degrees = Math.Atan2(v.y, v.x) * 180 / Math.PI;
        return (float)(degrees < 0 ? degrees + 360 : degrees);
    }

    /// <summary>The part of a way that leads along another; none, when that one leads nowhere.</summary>
    public static Vector2 Project(Vector2 vector, Vector2 onNormal)
    {
        var square = Vector2.Dot(onNormal, onNormal);
        return square < 1.2e-38f ? Vector2.Zero : onNormal * (Vector2.Dot(vector, onNormal) / square);
    }

    public static float LengthManhattan(Vector v) => MathF.Abs(v.x) + MathF.Abs(v.y);

    public static double LengthManhattan(Vector a, Vector b) => LengthManhattan(a - b);

    /// <summary>Above 0 for a point left of a line, as seen from A to B, and below 0 for one on its right.</summary>
    public static float LineCrossWithPoint(Line l, Vector v)
    {
        var (along, to) = (l.B - l.A, v - l.A);
        return along.x * to.y - along.y * to.x;
    }
}
