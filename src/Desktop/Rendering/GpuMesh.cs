using Fletchwise.Engine.Rendering;
using Raylib_cs;
using Mesh = Fletchwise.Engine.Rendering.Mesh;

namespace Fletchwise.Desktop.Rendering;

/// <summary>A mesh on the graphics card.</summary>
internal sealed unsafe class GpuMesh
{
    private readonly uint array;
    private readonly uint vertexBuffer;
    private readonly uint indexBuffer;
    private readonly int indexCount;
    private int version;

    public GpuMesh(Mesh mesh)
    {
        indexCount = mesh.Indices.Length;
        version = mesh.Version;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (Vertex* vertices = mesh.Vertices)
            vertexBuffer = Rlgl.LoadVertexBuffer(vertices, mesh.Vertices.Length * Vertex.SizeInBytes, true);
        DescribeVertices();
        fixed (ushort* indices = mesh.Indices)
            indexBuffer = Rlgl.LoadVertexBufferElement(indices, indexCount * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public long LastUse { get; set; }

    /// <summary>Covers all that is drawn into.</summary>
    public static GpuMesh MakeSheet()
    {
        return new GpuMesh(new Mesh([Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)], [0, 1, 2, 0, 2, 3]));

        static Vertex Corner(float x, float y) =>
            new() { Position = new(x, y, 0), Uv = new((x + 1) / 2, (y + 1) / 2), Color = new(255, 255, 255) };
    }

    public void Update(Mesh mesh)
    {
        if (version == mesh.Version) return;
        version = mesh.Version;
        fixed (Vertex* vertices = mesh.Vertices)
            Rlgl.UpdateVertexBuffer(vertexBuffer, vertices, mesh.Vertices.Length * Vertex.SizeInBytes, 0);
    }

    public void Draw()
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, indexCount, null);
        DrawTally.Add(indexCount);
    }

    /// <summary>Takes over new first vertices and draws only the first triangles.</summary>
    public void DrawFirst(ReadOnlySpan<Vertex> vertices, int indices)
    {
        fixed (Vertex* data = vertices) Rlgl.UpdateVertexBuffer(vertexBuffer, data, vertices.Length * Vertex.SizeInBytes, 0);
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, indices, null);
        DrawTally.Add(indices);
    }

    /// <summary>The same triangles for many places.</summary>
    public GpuCopies WithPlaces(int count)
    {
        var copies = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(copies);
        Rlgl.EnableVertexBuffer(vertexBuffer);
        DescribeVertices();
        Rlgl.EnableVertexBufferElement(indexBuffer);
        var places = Rlgl.LoadVertexBuffer(null, count * Instance.SizeInBytes, true);
        for (uint i = 0; i < 2; i++)
        {
            Describe(5 + i, 4, Rlgl.FLOAT, Instance.SizeInBytes, (int)i * 16);
            Rlgl.SetVertexAttributeDivisor(5 + i, 1);
        }
        Rlgl.DisableVertexArray();
        return new GpuCopies(copies, places, count, indexCount);
    }

    public void Unload()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
    }

    private static void DescribeVertices()
    {
        Describe(0, 3, Rlgl.FLOAT, Vertex.SizeInBytes, 0);
        Describe(1, 3, Rlgl.FLOAT, Vertex.SizeInBytes, 12);
        Describe(2, 4, Rlgl.UNSIGNED_BYTE, Vertex.SizeInBytes, 24);
        Describe(3, 4, Rlgl.UNSIGNED_BYTE, Vertex.SizeInBytes, 28);
        Describe(4, 2, Rlgl.FLOAT, Vertex.SizeInBytes, 32);
    }

    private static void Describe(uint attribute, int size, int type, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(attribute, size, type, type == Rlgl.UNSIGNED_BYTE, stride, offset);
        Rlgl.EnableVertexAttribute(attribute);
    }
}
