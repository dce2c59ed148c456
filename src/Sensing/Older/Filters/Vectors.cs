using System.Numerics;

namespace LuTirn;

internal static class Vectors
{
    public static bool IsZero(this Vector3 v) => v.LengthSquared() < 1e-10f;

    /// <summary>Of length one, or zero for a vector too short to tell.</summary>
    public static Vector3 Direction(this Vector3 v) => v.Length() > 1e-5f ? Vector3.Normalize(v) : Vector3.Zero;
}
