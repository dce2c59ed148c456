using System.Numerics;
using Fletchwise.Engine.Rendering;
using Raylib_cs;
using Mesh = Fletchwise.Engine.Rendering.Mesh;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Trails, lines and particles: one buffer of quads that is filled anew for each camera.</summary>
internal sealed class BillboardPainter(GpuPrograms programs)
{
    private readonly QuadList quads = new();
    private GpuQuads? buffer;

    public void Paint(DrawList drawn, Camera camera, in Matrix4x4 viewProjection)
    {
        drawn.Fill(quads, camera);
        if (quads.Count == 0 || programs.Find(Shader.Find("Billboard")) is not { } program) return;

        program.Use();
        program.Set(FrameValue.ViewProjection, viewProjection);
        Rlgl.DisableBackfaceCulling();
        (buffer ??= new GpuQuads()).Draw(quads);
        Rlgl.EnableBackfaceCulling();
    }
}
