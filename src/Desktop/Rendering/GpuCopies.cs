using Fletchwise.Engine.Rendering;
using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>A mesh on the graphics card that is drawn at many places at once.</summary>
internal sealed unsafe class GpuCopies(uint array, uint places, int room, int indexCount)
{
    private int count;

    public int Room => room;

    public void SetPlaces(ReadOnlySpan<Instance> visible)
    {
        count = visible.Length;
        if (count == 0) return;
        fixed (Instance* data = visible) Rlgl.UpdateVertexBuffer(places, data, count * Instance.SizeInBytes, 0);
    }

    public void Draw()
    {
        if (count == 0) return;
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElementsInstanced(0, indexCount, null, count);
        DrawTally.Add(indexCount, count);
    }

    public void Unload()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(places);
    }
}
