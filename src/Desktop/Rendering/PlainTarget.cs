/*
 * Keeps a colour texture and a depth buffer outside the window, and brings the colours into the
 * window when the picture is done. Begin makes them anew only when the size changes, so between
 * pictures of one size the old pixels remain; WindowPicture relies on that when it redraws only
 * the changed part. ShowInWindow copies pixel for pixel at equal size and otherwise draws the
 * texture stretched.
 */
using System.Numerics;
using Raylib_cs;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>
/// Where a picture is drawn before it comes into the window: a world with fewer pixels, or screens that change only in parts.
/// </summary>
internal sealed unsafe class PlainTarget(GpuPrograms programs)
{
    private readonly GpuMesh sheet = GpuMesh.MakeSheet();
    private uint framebuffer, color, depth;
    private (int Width, int Height) size;

    public void Begin(int width, int height)
    {
        if (size != (width, height)) Make(width, height);
        Rlgl.EnableFramebuffer(framebuffer);
    }

    /// <summary>
    /// On either way the window's framebuffer is in use afterwards, so that overlays can follow.
    /// </summary>
    public void ShowInWindow(int width, int height)
    {
        if (size == (width, height)) Copy();
        else Stretch(width, height);
    }

    private void Copy()
    {
        // Reading and drawing are bound separately here; DisableFramebuffer then sets both back to
        // the window.
        Rlgl.BindFramebuffer(Blit.ReadFramebuffer, framebuffer);
        Rlgl.BindFramebuffer(Blit.DrawFramebuffer, 0);
        Blit.Copy(size.Width, size.Height, Blit.Color);
        Rlgl.DisableFramebuffer();
    }

    private void Stretch(int width, int height)
    {
        // Comes before the search for the program, so that later drawing reaches the window even
        // if there is none.
        Rlgl.DisableFramebuffer();
        if (programs.Find(Shader.Find("Canvas")) is not { } program) return;
        Rlgl.Viewport(0, 0, width, height);
        // Blending is off so that the picture replaces what is in the window, whatever its alpha.
        // Blending and culling are turned on again below; the depth test stays off.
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
            // The colour texture is not freed with the framebuffer and needs a call of its own.
            Rlgl.UnloadTexture(color);
        }
        size = (width, height);
        color = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        GpuTextures.SetLook(color, isSmooth: true, isRepeating: false);
        depth = Rlgl.LoadTextureDepth(width, height, useRenderBuffer: true);
        framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(
            framebuffer, color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }
}
