using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Desktop.Rendering;

/// <summary>The part of the world that a camera sees, as planes that look inwards.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 left, right, bottom, top, near, far;

    public Frustum(in Matrix4x4 m)
    {
        Vector4 x = new(m.M11, m.M21, m.M31, m.M41), y = new(m.M12, m.M22, m.M32, m.M42), z = new(m.M13, m.M23, m.M33, m.M43),
            w = new(m.M14, m.M24, m.M34, m.M44);
        (left, right, bottom, top, near, far) = (Unit(w + x), Unit(w - x), Unit(w + y), Unit(w - y), Unit(w + z), Unit(w - z));
    }

    public bool Sees(Vector3 centre, float radius)
    {
        var point = new Vector4(centre, 1);
        return Vector4.Dot(left, point) > -radius && Vector4.Dot(right, point) > -radius && Vector4.Dot(near, point) > -radius
            && Vector4.Dot(bottom, point) > -radius && Vector4.Dot(top, point) > -radius && Vector4.Dot(far, point) > -radius;
    }

    /// <summary>Whether a box may be seen, given in the space that a matrix carries into the world.</summary>
    public bool Sees(in Bounds box, in Matrix4x4 world) =>
        Reaches(near, box, world) && Reaches(far, box, world) && Reaches(left, box, world) && Reaches(right, box, world)
        && Reaches(bottom, box, world) && Reaches(top, box, world);

    private static bool Reaches(Vector4 plane, in Bounds box, in Matrix4x4 m)
    {
        // The plane as the box sees it; then the corner that lies furthest inwards decides.
        var normal = new Vector3(
            Vector4.Dot(new(m.M11, m.M12, m.M13, m.M14), plane),
            Vector4.Dot(new(m.M21, m.M22, m.M23, m.M24), plane),
            Vector4.Dot(new(m.M31, m.M32, m.M33, m.M34), plane));
        var distance = Vector4.Dot(new(m.M41, m.M42, m.M43, m.M44), plane);
        return distance + Vector3.Dot(normal, box.Centre) + Vector3.Dot(Vector3.Abs(normal), box.Size / 2) > 0;
    }

    private static Vector4 Unit(Vector4 plane) => plane / plane.AsVector3().Length();
}
