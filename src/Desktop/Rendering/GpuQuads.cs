using Fletchwise.Engine.Rendering;
using Raylib_cs;
using Mesh = Fletchwise.Engine.Rendering.Mesh;

namespace Fletchwise.Desktop.Rendering;

/// <summary>A buffer for quads that change with every picture.</summary>
internal sealed class GpuQuads
{
    private readonly GpuMesh mesh = new(new Mesh(new Vertex[QuadList.Most * 4], Triangles()));

    public void Draw(QuadList quads) => mesh.DrawFirst(quads.Vertices.AsSpan(0, quads.Count * 4), quads.Count * 6);

    private static ushort[] Triangles()
    {
        var indices = new ushort[QuadList.Most * 6];
        for (var i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 });
        return indices;
    }
}
