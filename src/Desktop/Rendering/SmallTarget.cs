/*
 * Keeps a colour texture and a depth buffer of a chosen size, and stretches the colours over the
 * window. Drawing between Begin and ShowInWindow lands in the texture; Begin makes the buffers
 * anew only when the size differs from the last one.
 */
using System.Numerics;
using Raylib_cs;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Where the world is drawn with fewer pixels than the window has, which it then fills.</summary>
internal sealed unsafe class SmallTarget(GpuPrograms programs)
{
    private readonly GpuMesh sheet = GpuMesh.MakeSheet();
    private uint framebuffer, color, depth;
    /// <summary>
    /// Starts as 0 by 0, so the first Begin with a real size calls Make.
    /// </summary>
    private (int Width, int Height) size;

    public void Begin(int width, int height)
    {
        if (size != (width, height)) Make(width, height);
        Rlgl.EnableFramebuffer(framebuffer);
    }

    public void ShowInWindow(int width, int height)
    {
        // The window must be in use before the sheet is drawn, and also when the program is
        // missing and nothing is drawn.
        Rlgl.DisableFramebuffer();
        if (programs.Find(Shader.Find("Canvas")) is not { } program) return;
        Rlgl.Viewport(0, 0, width, height);
        // The picture should replace the window's pixels without mixing by alpha. Blending and
        // culling come back afterwards, the depth test does not.
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        program.Use();
        program.Set(FrameValue.ViewProjection, Matrix4x4.Identity);
        program.SetTexture(FrameValue.Picture, 0, color);
        sheet.Draw();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableColorBlend();
    }

    private void Make(int width, int height)
    {
        if (framebuffer != 0)
        {
            // Its depth goes with it.
            Rlgl.UnloadFramebuffer(framebuffer);
            // Unloading the framebuffer leaves the colour texture alive, so it is freed here.
            Rlgl.UnloadTexture(color);
        }
        size = (width, height);
        color = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        // Smooth, because the texture's pixels rarely match those of the window when stretched.
        GpuTextures.SetLook(color, isSmooth: true, isRepeating: false);
        depth = Rlgl.LoadTextureDepth(width, height, useRenderBuffer: true);
        framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(
            framebuffer, color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }
}
