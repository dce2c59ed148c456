using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

/// <summary>The very triangles of a mesh, from their outer side.</summary>
public sealed class MeshCollider : Collider
{
    private Mesh? mesh;
    private TriangleTree? triangles;
    private Matrix4x4 toLocal;

    /// <summary>null: nothing to meet</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set => Change(ref mesh, value);
    }

    internal override Bounds? Place()
    {
        triangles = mesh is null ? null : TriangleTree.Of(mesh);
        var world = Transform.World;
        if (triangles is null || !Matrix4x4.Invert(world, out toLocal)) return null;

        var bounds = Bounds.Empty;
        var box = triangles.Bounds;
        for (var corner = 0; corner < 8; corner++)
        {
            var point = new Vector3(
                (corner & 1) == 0 ? box.Min.X : box.Max.X, (corner & 2) == 0 ? box.Min.Y : box.Max.Y, (corner & 4) == 0 ? box.Min.Z : box.Max.Z);
            bounds = bounds.With(Vector3.Transform(point + Centre, world));
        }

        return bounds;
    }

    internal override bool Meets(in Ray ray, float length, out float distance, out Vector3 normal)
    {
        distance = length;
        normal = default;
        if (triangles is null) return false;

        // The way keeps its scaled length, so that distances stay those of the world.
        var from = Vector3.Transform(ray.Origin, toLocal) - Centre;
        var way = Vector3.TransformNormal(ray.Direction, toLocal);
        if (!triangles.Meets(from, way, ref distance, out var face)) return false;

        normal = Vector3.TransformNormal(face, Matrix4x4.Transpose(toLocal)).Unit();
        return true;
    }
}
