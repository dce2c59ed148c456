using System.Numerics;
using Fletchwise.Engine.Rendering;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Fletchwise.Engine.Physics;

/// <summary>Looks closely at two shapes whose boxes touch.</summary>
internal sealed class Narrow
{
    private readonly List<Face> faces = [];

    public bool Touches(Leaf a, Leaf b)
    {
        if (a.Collider is MeshCollider mesh) return b.Collider is not MeshCollider && Touches(b, mesh);
        return b.Collider is MeshCollider other ? Touches(a, other) : Touches(a, b, b.Collider.Middle);
    }

    /// <summary>The share of a way at which the first shape meets the second; null: it doesn't.</summary>
    /// <param name="way">that the first shape has behind it</param>
    public float? Sweeps(Leaf a, Vector3 way, Leaf b)
    {
        if (a.Collider is MeshCollider) return null;
        if (b.Collider is not MeshCollider mesh) return Sweeps(a, way, b, b.Collider.Middle);

        float? first = null;
        foreach (var face in Within(mesh, a.Bounds.With(a.Bounds.Shifted(-way))))
            if (Sweeps(a, way, face, face.Middle) is { } share && !(share >= first))
                first = share;
        return first;
    }

    /// <summary>The point of a shape that lies nearest to another point; that point itself where it lies inside.</summary>
    public Vector3 Nearest(Leaf shape, Vector3 point)
    {
        if (shape.Collider is not MeshCollider mesh) return Nearest(shape, shape.Collider.Middle, point) ?? point;

        var nearest = point;
        var distance = float.PositiveInfinity;
        foreach (var face in Within(mesh, shape.Bounds))
        {
            var found = Nearest(face, face.Middle, point) ?? point;
            if (Vector3.DistanceSquared(found, point) is var far && far >= distance) continue;
            (nearest, distance) = (found, far);
        }

        return nearest;
    }

    private static bool Touches<T>(Leaf a, in T b, Vector3 middle) where T : ISupportMappable
        => NarrowPhase.Overlap(a, b, JQuaternion.Identity, middle - a.Collider.Middle);

    private static float? Sweeps<T>(Leaf a, Vector3 way, in T b, Vector3 middle) where T : ISupportMappable
    {
        // The first shape stands still at the beginning of its way, the second one comes towards it.
        var from = middle - (a.Collider.Middle - way);
        return NarrowPhase.Sweep(a, b, JQuaternion.Identity, from, -way, out _, out _, out _, out var share) && share <= 1 ? share : null;
    }

    private static Vector3? Nearest<T>(in T shape, Vector3 middle, Vector3 point) where T : ISupportMappable
        => NarrowPhase.Distance(SupportPrimitives.CreatePoint(), shape, JQuaternion.Identity, middle - point, out _, out var found, out _, out _)
            ? point + (Vector3)found
            : null;

    private bool Touches(Leaf a, MeshCollider mesh)
    {
        foreach (var face in Within(mesh, a.Bounds))
            if (Touches(a, face, face.Middle))
                return true;
        return false;
    }

    private List<Face> Within(MeshCollider mesh, in Bounds part)
    {
        faces.Clear();
        mesh.Collect(part, faces);
        return faces;
    }
}
