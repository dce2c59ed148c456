using System.Numerics;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>The triangles of a graphic, drawn in the order in which they were added and seen from both sides.</summary>
public sealed class CanvasMesh
{
    private readonly List<CanvasVertex> vertices = [];
    private readonly List<int> indices = [];
    private readonly List<(Texture? Texture, int FirstIndex)> parts = [];
    private Texture? texture;

    public int VertexCount => vertices.Count;

    /// <summary>To read and to change; a vertex that is added later may move them.</summary>
    public Span<CanvasVertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    /// <summary>Three for each triangle.</summary>
    public ReadOnlySpan<int> Indices => CollectionsMarshal.AsSpan(indices);

    /// <summary>What the triangles that are added from now on show; null: plain colour.</summary>
    public Texture? Texture
    {
        get => texture;
        set
        {
            if (texture == value) return;
            texture = value;
            if (parts.Count > 0 && parts[^1].FirstIndex == indices.Count) parts.RemoveAt(parts.Count - 1);
            parts.Add((value, indices.Count));
        }
    }

    internal ReadOnlySpan<(Texture? Texture, int FirstIndex)> Parts => CollectionsMarshal.AsSpan(parts);

    public void Clear()
    {
        vertices.Clear();
        indices.Clear();
        parts.Clear();
        texture = null;
    }

    public void AddVertex(in CanvasVertex vertex) => vertices.Add(vertex);

    public void AddVertex(Vector2 position, Color color, Vector2 uv = default)
        => AddVertex(CanvasVertex.Default with { Position = new Vector3(position, 0), Color = (Tint)color, Uv = uv });

    public void AddTriangle(int a, int b, int c)
    {
        indices.Add(a);
        indices.Add(b);
        indices.Add(c);
    }

    /// <summary>Joins the last four vertices, which go round.</summary>
    public void AddQuad()
    {
        var first = vertices.Count - 4;
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    /// <summary>An upright rectangle from its lower left corner, clockwise.</summary>
    public void AddQuad(Rect place, Rect uv, Tint below, Tint above)
    {
        var vertex = CanvasVertex.Default;
        (vertex.Position, vertex.Uv, vertex.Color) = (new Vector3(place.Min, 0), uv.Min, below);
        vertices.Add(vertex);
        (vertex.Position.Y, vertex.Uv.Y, vertex.Color) = (place.Y + place.Height, uv.Y + uv.Height, above);
        vertices.Add(vertex);
        (vertex.Position.X, vertex.Uv.X) = (place.X + place.Width, uv.X + uv.Width);
        vertices.Add(vertex);
        (vertex.Position.Y, vertex.Uv.Y, vertex.Color) = (place.Y, uv.Y, below);
        vertices.Add(vertex);
        AddQuad();
    }

    /// <summary>The triangles as vertices, three for each: of a quad its corners 0, 1, 2, 2, 3, 0.</summary>
    public void ReadTriangles(List<CanvasVertex> triangles)
    {
        triangles.Clear();
        foreach (var index in indices) triangles.Add(vertices[index]);
    }

    /// <summary>Puts back what <see cref="ReadTriangles"/> gave, or several copies of it: each shows the same.</summary>
    public void WriteTriangles(List<CanvasVertex> triangles)
    {
        var (once, textures) = (indices.Count, parts.Count);
        for (var first = once; first < triangles.Count; first += once)
        {
            if (textures > 0 && parts[0].FirstIndex > 0) parts.Add((null, first));
            for (var i = 0; i < textures; i++) parts.Add((parts[i].Texture, first + parts[i].FirstIndex));
        }

        vertices.Clear();
        vertices.AddRange(triangles);
        for (var i = 0; i < triangles.Count; i++)
        {
            if (i < indices.Count) indices[i] = i;
            else indices.Add(i);
        }

        if (indices.Count > triangles.Count) indices.RemoveRange(triangles.Count, indices.Count - triangles.Count);
    }
}
