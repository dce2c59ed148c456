using Fletchwise.Engine.Rendering;
using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Lets cameras draw into textures.</summary>
internal sealed unsafe class CameraTargets(GpuTextures textures)
{
    private readonly Dictionary<CameraTexture, (uint Framebuffer, uint Texture)> entries = [];

    public void Begin(CameraTexture texture)
    {
        var id = textures.IdOf(texture);
        if (!entries.TryGetValue(texture, out var entry) || entry.Texture != id) entries[texture] = entry = (Make(texture, id), id);
        Rlgl.EnableFramebuffer(entry.Framebuffer);
    }

    public void End(CameraTexture texture)
    {
        Rlgl.DisableFramebuffer();
        if (!texture.KeepsPixels) return;
        var id = entries[texture].Texture;
        var pixels = Rlgl.ReadTexturePixels(id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8);
        new ReadOnlySpan<Tint>(pixels, texture.Width * texture.Height).CopyTo(texture.Pixels);
        Raylib.MemFree(pixels);
    }

    /// <summary>Lets go of textures that nobody has seen for a while.</summary>
    public void EndFrame()
    {
        foreach (var (texture, entry) in entries)
        {
            if (textures.Has(texture)) continue;
            Rlgl.UnloadFramebuffer(entry.Framebuffer);
            entries.Remove(texture);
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
