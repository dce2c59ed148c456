using System.Numerics;

namespace Lu.Geometry;

/// <summary>The formulas that the quaternions of both precisions share.</summary>
internal static class Rotation
{
    public static (T x, T y, T z, T w) Normalized<T>(T x, T y, T z, T w) where T : IFloatingPointIeee754<T>
    {
        var lengthSquared = x * x + y * y + z * z + w * w;
        if (lengthSquared == T.One) return (x, y, z, w);

        var length = T.Sqrt(lengthSquared);
        return (x / length, y / length, z / length, w / length);
    }

    /// <summary>Turns about z first, then about x, then about y.</summary>
    public static (T x, T y, T z, T w) Euler<T>(Vector<T> degrees) where T : IFloatingPointIeee754<T>
    {
        var (sx, cx) = HalfSinCos(degrees.x);
        var (sy, cy) = HalfSinCos(degrees.y);
        var (sz, cz) = HalfSinCos(degrees.z);
        return (
            sx * cy * cz + cx * sy * sz,
            cx * sy * cz - sx * cy * sz,
            cx * cy * sz - sx * sy * cz,
            cx * cy * cz + sx * sy * sz);
    }

    /// <summary>Turns a vector; a quaternion that is not of length one scales it, too.</summary>
    public static Vector<T> Turned<T>(T x, T y, T z, T w, Vector<T> v) where T : IFloatingPointIeee754<T>
    {
        var dot = x * v.x + y * v.y + z * v.z;
        var along = dot + dot;
        var keep = w * w - (x * x + y * y + z * z);
        var across = w + w;
        return new Vector<T>(
            x * along + v.x * keep + (y * v.z - z * v.y) * across,
            y * along + v.y * keep + (z * v.x - x * v.z) * across,
            z * along + v.z * keep + (x * v.y - y * v.x) * across);
    }

    private static (T Sin, T Cos) HalfSinCos<T>(T degrees) where T : IFloatingPointIeee754<T>
    {
        var half = degrees * T.CreateTruncating(Math.PI / 180) * T.CreateTruncating(0.5);
        // In double precision also for single: the last digit depends on it.
        var (sin, cos) = Math.SinCos(double.CreateTruncating(half));
        return (T.CreateTruncating(sin), T.CreateTruncating(cos));
    }
}
