using Fletchwise.Engine.Rendering;
using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Lets cameras draw into textures.</summary>
internal sealed unsafe class CameraTargets(GpuTextures textures)
{
    private readonly Dictionary<CameraTexture, uint> framebuffers = [];

    public void Begin(CameraTexture texture)
    {
        var id = textures.IdOf(texture);
        if (!framebuffers.TryGetValue(texture, out var framebuffer))
            framebuffers.Add(texture, framebuffer = Make(texture, id));
        Rlgl.EnableFramebuffer(framebuffer);
    }

    public void End(CameraTexture texture)
    {
        Rlgl.DisableFramebuffer();
        if (!texture.KeepsPixels) return;
        var pixels = Rlgl.ReadTexturePixels(
            textures.IdOf(texture), texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8);
        new ReadOnlySpan<Tint>(pixels, texture.Width * texture.Height).CopyTo(texture.Pixels);
        Raylib.MemFree(pixels);
    }

    /// <summary>Lets go of textures that nobody has seen for a while.</summary>
    public void EndFrame()
    {
        foreach (var (texture, framebuffer) in framebuffers)
        {
            if (textures.Has(texture)) continue;
            Rlgl.UnloadFramebuffer(framebuffer);
            framebuffers.Remove(texture);
        }
    }

    private static uint Make(CameraTexture texture, uint id)
    {
        var framebuffer = Rlgl.LoadFramebuffer();
        var depth = Rlgl.LoadTextureDepth(texture.Width, texture.Height, useRenderBuffer: true);
        Rlgl.FramebufferAttach(framebuffer, id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        return framebuffer;
    }
}
