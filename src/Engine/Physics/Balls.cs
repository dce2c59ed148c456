using System.Numerics;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Engine.Physics;

/// <summary>Where a ray enters what is round.</summary>
internal static class Balls
{
    public static bool Meets(in Ray ray, Vector3 centre, float radius, float length, out float distance, out Vector3 normal)
    {
        // From the nearest point of the ray: exact also for a small ball far away.
        var way = Vector3.Dot(centre - ray.Origin, ray.Direction);
        var aside = ray.At(way) - centre;
        var rest = radius * radius - aside.LengthSquared();
        distance = way - MathF.Sqrt(MathF.Max(rest, 0));
        normal = (ray.At(distance) - centre) / radius;
        return rest >= 0 && distance > 0 && distance <= length;
    }
}
