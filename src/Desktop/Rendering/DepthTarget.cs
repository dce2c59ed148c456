using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>A square picture of distances, for shadows.</summary>
internal sealed class DepthTarget
{
    private readonly uint buffer;
    private readonly int size;

    public DepthTarget(int size, GraphicsChip chip)
    {
        this.size = size;
        buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(buffer);
        chip.LeaveOutColor();
        Texture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.FramebufferAttach(buffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }

    public uint Texture { get; }

    public void Begin()
    {
        // The rim stays empty: whoever looks beyond it finds no shadow.
        const int rim = 4;
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, size, size);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(rim, rim, size - 2 * rim, size - 2 * rim);
    }

    public void Clear()
    {
        Rlgl.DisableScissorTest();
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableScissorTest();
    }

    public static void End()
    {
        Rlgl.DisableScissorTest();
        Rlgl.DisableFramebuffer();
    }

    public void CopyTo(DepthTarget other, in Area area)
    {
        Rlgl.BindFramebuffer(Blit.ReadFramebuffer, buffer);
        Rlgl.BindFramebuffer(Blit.DrawFramebuffer, other.buffer);
        Blit.CopyInPlace(area, Blit.Depth);
    }
}
