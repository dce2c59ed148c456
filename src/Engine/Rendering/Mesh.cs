using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// Vertices and triangles. Whoever changes the vertices calls <see cref="Changed"/>, and the window takes them over.
/// </summary>
public sealed class Mesh
{
    /// <summary>Indices are 16 bits wide.</summary>
    private const int MostVertices = ushort.MaxValue;

    public Mesh(Vertex[] vertices, ushort[] indices)
    {
        if (vertices.Length > MostVertices)
            throw new ArgumentException($"{vertices.Length} vertices are too many for one mesh. Split it.");
        Vertices = vertices;
        Indices = indices;
        MeasureBounds();
    }

    public Vertex[] Vertices { get; }
    public ushort[] Indices { get; }
    public Bounds Bounds { get; set; }

    /// <summary>Grows with every change of the vertices.</summary>
    public int Version { get; private set; }

    public int TriangleCount => Indices.Length / 3;

    public void Changed() => Version++;

    /// <summary>The same triangles over vertices of its own.</summary>
    public Mesh Copy() => new([.. Vertices], Indices);

    public void MeasureBounds()
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var vertex in Vertices.AsSpan())
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        Bounds = new Bounds(min, max);
    }
}
