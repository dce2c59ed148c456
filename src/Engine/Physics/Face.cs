using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Fletchwise.Engine.Physics;

/// <summary>One triangle of a mesh; its outer side is the one from which its corners go round clockwise.</summary>
internal readonly record struct Face(Vector3 A, Vector3 B, Vector3 C) : ISupportMappable
{
    public Vector3 Middle => (A + B + C) / 3;

    public Face Through(in Matrix4x4 matrix)
        => new(Vector3.Transform(A, matrix), Vector3.Transform(B, matrix), Vector3.Transform(C, matrix));

    /// <param name="reach">how many times the way is looked along; then, how many times it was gone</param>
    public bool Meets(Vector3 from, Vector3 way, ref float reach, ref Vector3 normal)
    {
        var (ab, ac) = (B - A, C - A);
        var face = Vector3.Cross(ab, ac);
        var towards = -Vector3.Dot(face, way);
        if (towards <= 0) return false;

        var start = from - A;
        var distance = Vector3.Dot(start, face) / towards;
        if (!(distance > 0) || distance > reach) return false;

        var side = Vector3.Cross(start, way);
        var u = Vector3.Dot(ac, side);
        var v = -Vector3.Dot(ab, side);
        if (u < 0 || v < 0 || u + v > towards) return false;

        reach = distance;
        normal = face;
        return true;
    }

    /// <summary>The corner that lies farthest in a direction, seen from the middle.</summary>
    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 way = direction;
        var (a, b, c) = (Vector3.Dot(A, way), Vector3.Dot(B, way), Vector3.Dot(C, way));
        result = (a >= b && a >= c ? A : b >= c ? B : C) - Middle;
    }

    public void GetCenter(out JVector point) => point = default;
}
