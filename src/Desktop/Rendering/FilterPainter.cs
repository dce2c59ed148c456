using System.Numerics;
using Fletchwise.Engine.Rendering;
using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Sends the finished picture of a camera through its filters.</summary>
internal sealed unsafe class FilterPainter(GpuPrograms programs, GpuTextures textures)
{
    private const int PictureSlot = 1;

    private readonly GpuMesh sheet = GpuMesh.MakeSheet();
    private uint copy, copyBuffer;
    private (int Width, int Height) copySize;

    public void Paint(Camera camera, int x, int y, int width, int height)
    {
        var components = camera.GameObject.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is CameraFilter { IsRunning: true } filter)
                for (var pass = 0; pass < filter.Passes; pass++)
                    if (filter.MaterialFor(pass) is { } material) Paint(material, x, y, width, height);
    }

    private void Paint(Engine.Rendering.Material material, int x, int y, int width, int height)
    {
        if (programs.Find(material.Shader, "Canvas") is not { } program) return;
        Copy(x, y, width, height);

        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        program.Use();
        program.Set(FrameValue.ViewProjection, Matrix4x4.Identity);
        program.Apply(material, textures);
        program.SetTexture(FrameValue.Picture, PictureSlot, copy);
        sheet.Draw();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableColorBlend();
    }

    private void Copy(int x, int y, int width, int height)
    {
        var target = Rlgl.GetActiveFramebuffer();
        if (copySize != (width, height)) MakeCopy(width, height);
        Rlgl.BindFramebuffer(Blit.ReadFramebuffer, target);
        Rlgl.BindFramebuffer(Blit.DrawFramebuffer, copyBuffer);
        Blit.Copy(x, y, width, height, Blit.Color);
        Rlgl.EnableFramebuffer(target);
    }

    private void MakeCopy(int width, int height)
    {
        if (copy != 0)
        {
            Rlgl.UnloadFramebuffer(copyBuffer);
            Rlgl.UnloadTexture(copy);
        }
        copySize = (width, height);
        copy = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        // Filters read between pixels and beyond the edges.
        GpuTextures.SetLook(copy, isSmooth: true, isRepeating: false);
        copyBuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(copyBuffer, copy, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }
}
