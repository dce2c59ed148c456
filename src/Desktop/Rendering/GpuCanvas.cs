using Fletchwise.Engine.Canvases;
using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>The points of one canvas on the graphics card.</summary>
internal sealed unsafe class GpuCanvas
{
    private uint array;
    private uint buffer;
    private int capacity;
    private int version;

    public void Update(CanvasPicture picture)
    {
        if (version == picture.Version) return;
        version = picture.Version;
        if (picture.Points.Length > capacity) Grow(picture.Points.Length);
        fixed (CanvasPoint* points = picture.Points)
            Rlgl.UpdateVertexBuffer(buffer, points, picture.Points.Length * CanvasPoint.SizeInBytes, 0);
    }

    public void Draw(in CanvasBatch batch)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArray(batch.First, batch.Count);
        DrawTally.Add(batch.Count);
    }

    public void Unload()
    {
        if (capacity == 0) return;
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
    }

    private void Grow(int points)
    {
        Unload();
        capacity = Math.Max(points + points / 2, 1024);
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, capacity * CanvasPoint.SizeInBytes, true);
        Describe(0, 3, Rlgl.FLOAT, 0);
        Describe(2, 4, Rlgl.UNSIGNED_BYTE, 20);
        Describe(4, 2, Rlgl.FLOAT, 12);
        Rlgl.DisableVertexArray();
    }

    private static void Describe(uint attribute, int size, int type, int offset)
    {
        Rlgl.SetVertexAttribute(attribute, size, type, type == Rlgl.UNSIGNED_BYTE, CanvasPoint.SizeInBytes, offset);
        Rlgl.EnableVertexAttribute(attribute);
    }
}
