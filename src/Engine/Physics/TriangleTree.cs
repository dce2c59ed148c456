using System.Numerics;
using System.Runtime.CompilerServices;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

/// <summary>The triangles of a mesh in boxes within boxes, so that a ray asks only a few of them.</summary>
internal sealed class TriangleTree
{
    private const int MostInLeaf = 4;

    private static readonly ConditionalWeakTable<Mesh, TriangleTree> Known = [];

    private readonly List<Node> nodes = [];
    private readonly Face[] triangles;
    private readonly int version;

    private TriangleTree(Mesh mesh)
    {
        version = mesh.Version;
        triangles = new Face[mesh.TriangleCount];
        for (var i = 0; i < triangles.Length; i++) triangles[i] = new Face(Corner(3 * i), Corner(3 * i + 1), Corner(3 * i + 2));
        if (triangles.Length > 0) Split(0, triangles.Length);

        Vector3 Corner(int index) => mesh.Vertices[mesh.Indices[index]].Position;
    }

    public Bounds Bounds => nodes[0].Bounds;

    /// <summary>Shared by all colliders of the mesh; null: it has no triangles.</summary>
    public static TriangleTree? Of(Mesh mesh)
    {
        if (!Known.TryGetValue(mesh, out var tree) || tree.version != mesh.Version)
        {
            tree = new TriangleTree(mesh);
            Known.AddOrUpdate(mesh, tree);
        }

        return tree.triangles.Length > 0 ? tree : null;
    }

    /// <summary>The first outer side along the way.</summary>
    /// <param name="reach">how many times the way is looked along; then, how many times it was gone</param>
    public bool Meets(Vector3 from, Vector3 way, ref float reach, out Vector3 normal)
    {
        normal = default;
        var isMet = false;
        var inverse = Vector3.One / way;
        Span<int> open = stackalloc int[64];
        var count = 1;
        open[0] = 0;
        while (count > 0)
        {
            var at = open[--count];
            var node = nodes[at];
            if (!Passes(node.Bounds, from, inverse, reach)) continue;
            if (node.Second > 0)
            {
                open[count++] = node.Second;
                open[count++] = at + 1;
                continue;
            }

            for (var i = node.First; i < node.First + node.Count; i++)
                isMet |= triangles[i].Meets(from, way, ref reach, ref normal);
        }

        return isMet;
    }

    /// <summary>Adds the triangles whose boxes lie in a part of the mesh.</summary>
    public void Collect(in Bounds part, List<Face> faces)
    {
        for (var at = 0; at < nodes.Count;)
        {
            var node = nodes[at];
            if (!node.Bounds.Overlaps(part)) at = node.Next;
            else if (node.Second > 0) at++;
            else
            {
                for (var i = node.First; i < node.First + node.Count; i++) faces.Add(triangles[i]);
                at = node.Next;
            }
        }
    }

    private static bool Passes(in Bounds box, Vector3 from, Vector3 inverse, float reach)
    {
        var a = (box.Min - from) * inverse;
        var b = (box.Max - from) * inverse;
        var enter = Vector3.MinNumber(a, b);
        var exit = Vector3.MaxNumber(a, b);
        return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0))
            <= MathF.Min(MathF.Min(exit.X, exit.Y), MathF.Min(exit.Z, reach));
    }

    private void Split(int first, int count)
    {
        var bounds = Bounds.Empty;
        foreach (ref readonly var triangle in triangles.AsSpan(first, count))
            bounds = bounds.With(triangle.A).With(triangle.B).With(triangle.C);

        var at = nodes.Count;
        nodes.Add(new Node(bounds, first, count, 0, at + 1));
        if (count <= MostInLeaf) return;

        var size = bounds.Size;
        var axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        triangles.AsSpan(first, count).Sort((a, b) => a.Middle[axis].CompareTo(b.Middle[axis]));
        Split(first, count / 2);
        var second = nodes.Count;
        Split(first + count / 2, count - count / 2);
        nodes[at] = new Node(bounds, first, count, second, nodes.Count);
    }

    /// <param name="Second">its first half follows at once; 0: it isn't halved</param>
    /// <param name="Next">the first node that isn't part of it</param>
    private readonly record struct Node(Bounds Bounds, int First, int Count, int Second, int Next);
}
