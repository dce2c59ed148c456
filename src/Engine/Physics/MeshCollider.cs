/*
 * Lets rays, sweeps and overlap tests meet the single triangles of a mesh. Place has to run first:
 * it fetches the triangle tree and stores the matrices that the other methods rely on. Collect and
 * Meets carry the question into the space of the mesh, ask the tree there and carry the answer
 * back, so a moved object needs no new tree.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

/// <summary>The very triangles of a mesh.</summary>
public sealed class MeshCollider : FacedCollider
{
    private Mesh? mesh;
    private TriangleTree? triangles;
    private Matrix4x4 toWorld;
    private Matrix4x4 toMesh;

    /// <summary>null: nothing to meet</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set => Change(ref mesh, value);
    }

    internal override void Collect(in Bounds part, List<Face> faces)
    {
        var first = faces.Count;
        triangles?.Collect(part.Through(toMesh), faces);
        // Only the faces that this call added are still in mesh space; those before first stay
        // untouched.
        foreach (ref var face in CollectionsMarshal.AsSpan(faces)[first..]) face = face.Through(toWorld);
    }

    internal override Bounds? Place()
    {
        triangles = mesh is null ? null : TriangleTree.Of(mesh);
        toWorld = Matrix4x4.CreateTranslation(Centre) * Transform.World;
        // A scale of 0 along one axis can't be inverted; null then keeps the collider out of
        // searches.
        if (triangles is null || !Matrix4x4.Invert(toWorld, out toMesh)) return null;

        var bounds = triangles.Bounds.Through(toWorld);
        Middle = bounds.Centre;
        return bounds;
    }

    internal override Vector3 Farthest(Vector3 direction)
    {
        // The transposed matrix brings the direction to the vertices, so only the winner has to be
        // transformed.
        var way = Vector3.TransformNormal(direction, Matrix4x4.Transpose(toWorld));
        var (farthest, most) = (Vector3.Zero, float.NegativeInfinity);
        foreach (ref readonly var vertex in mesh is null ? [] : mesh.Vertices.AsSpan())
        {
            var far = Vector3.Dot(vertex.Position, way);
            if (far > most) (farthest, most) = (vertex.Position, far);
        }

        return Vector3.Transform(farthest, toWorld) - Middle;
    }

    internal override bool Meets(in Ray ray, float length, out float distance, out Vector3 normal)
    {
        distance = length;
        normal = default;
        if (triangles is null) return false;

        // The way keeps its scaled length, so that distances stay those of the world.
        var from = Vector3.Transform(ray.Origin, toMesh);
        var way = Vector3.TransformNormal(ray.Direction, toMesh);
        if (!triangles.Meets(from, way, ref distance, out var face)) return false;

        // Normals go by the transposed inverse; with uneven scale, toWorld would tilt them off the
        // surface.
        normal = Vector3.TransformNormal(face, Matrix4x4.Transpose(toMesh)).Unit();
        return true;
    }
}
