using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Where the world is drawn with several samples for each pixel, before it comes into the window.</summary>
internal sealed class SmoothTarget(GraphicsChip chip)
{
    // From the OpenGL registry.
    private const uint Rgba8 = 0x8058, Depth24 = 0x81A6;

    private uint framebuffer, color, depth;
    private (int Width, int Height, int Samples) size;

    /// <summary>False: the world is drawn straight into the window.</summary>
    public bool Begin(int width, int height, int wantedSamples)
    {
        var samples = Math.Min(wantedSamples, chip.MostSamples);
        if (samples < 2) return false;
        if (size != (width, height, samples)) Make(width, height, samples);
        Rlgl.EnableFramebuffer(framebuffer);
        return true;
    }

    public void ShowInWindow()
    {
        Rlgl.BindFramebuffer(Blit.ReadFramebuffer, framebuffer);
        Rlgl.BindFramebuffer(Blit.DrawFramebuffer, 0);
        Blit.Copy(size.Width, size.Height, Blit.Color);
        Rlgl.DisableFramebuffer();
    }

    private void Make(int width, int height, int samples)
    {
        if (framebuffer != 0)
        {
            Rlgl.UnloadFramebuffer(framebuffer);
            chip.DeleteRenderbuffer(color);
            chip.DeleteRenderbuffer(depth);
        }
        size = (width, height, samples);
        color = chip.MakeRenderbuffer(samples, Rgba8, width, height);
        depth = chip.MakeRenderbuffer(samples, Depth24, width, height);
        framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(framebuffer, color, FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }
}
