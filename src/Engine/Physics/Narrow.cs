using System.Numerics;
using Fletchwise.Engine.Rendering;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Fletchwise.Engine.Physics;

/// <summary>Looks closely at shapes whose boxes touch.</summary>
internal sealed class Narrow
{
    private readonly List<Face> faces = [];

    public bool Touches(Leaf a, Leaf b)
    {
        if (a.Collider is FacedCollider mesh) return b.Collider is not FacedCollider && Touches(b, mesh);
        return b.Collider is FacedCollider other ? Touches(a, other) : Touches(a, b, b.Collider.Middle);
    }

    /// <summary>Where a shape first meets another one on its way; null: it doesn't.</summary>
    /// <param name="from">where the middle of the moving shape begins</param>
    /// <param name="reach">the box round its whole way</param>
    public Impact? Sweeps<T>(in T moving, Vector3 from, Vector3 way, in Bounds reach, Leaf other) where T : ISupportMappable
    {
        if (other.Collider is not FacedCollider mesh) return Sweeps(moving, from, way, other, other.Collider.Middle);

        Impact? first = null;
        foreach (var face in Within(mesh, reach))
            if (Sweeps(moving, from, way, face, face.Middle) is { } impact && !(impact.Share >= first?.Share))
                first = impact;
        return first;
    }

    /// <summary>The point of a shape that lies nearest to another point; that point itself where it lies inside.</summary>
    /// <param name="reach">of a mesh, nothing beyond it is looked at</param>
    public Vector3 Nearest(Leaf shape, Vector3 point, float reach)
    {
        if (shape.Collider is not FacedCollider mesh) return Nearest(shape, shape.Collider.Middle, point);

        var nearest = new Vector3(float.PositiveInfinity);
        var distance = float.PositiveInfinity;
        foreach (var face in Within(mesh, float.IsFinite(reach) ? new Bounds(point, point).Grown(reach) : shape.Bounds))
        {
            var found = Nearest(face, face.Middle, point);
            if (Vector3.DistanceSquared(found, point) is var far && far >= distance) continue;
            (nearest, distance) = (found, far);
        }

        return nearest;
    }

    private static bool Touches<T>(Leaf a, in T b, Vector3 middle) where T : ISupportMappable
        => NarrowPhase.Overlap(a, b, JQuaternion.Identity, middle - a.Collider.Middle);

    // The moving shape stands still at its beginning, and the other one comes towards it.
    private static Impact? Sweeps<TMoving, T>(in TMoving moving, Vector3 from, Vector3 way, in T other, Vector3 middle)
        where TMoving : ISupportMappable where T : ISupportMappable
    {
        JVector start = middle - from;
        var isMet = NarrowPhase.Sweep(
            moving, other, JQuaternion.Identity, start, -way, out _, out _, out var normal, out var share);
        return isMet && share <= 1 ? new Impact(share, -(Vector3)normal) : null;
    }

    private static Vector3 Nearest<T>(in T shape, Vector3 middle, Vector3 point) where T : ISupportMappable
    {
        JVector place = middle - point;
        var isOutside = NarrowPhase.Distance(
            SupportPrimitives.CreatePoint(), shape, JQuaternion.Identity, place, out _, out var found, out _, out _);
        return isOutside ? point + (Vector3)found : point;
    }

    private bool Touches(Leaf a, FacedCollider mesh)
    {
        foreach (var face in Within(mesh, a.Bounds))
            if (Touches(a, face, face.Middle))
                return true;
        return false;
    }

    private List<Face> Within(FacedCollider mesh, in Bounds part)
    {
        faces.Clear();
        mesh.Collect(part, faces);
        return faces;
    }
}
