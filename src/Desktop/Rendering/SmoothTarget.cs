/*
 * Lets the world be drawn into a framebuffer with several samples for each pixel, then merges them
 * into the framebuffer that was in use before. That one is remembered in Begin, so a smaller
 * target must be begun first, as WindowPicture does. End belongs only to a Begin that returned
 * true.
 */
using Raylib_cs;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Where the world is drawn with several samples for each pixel, before they become one.</summary>
internal sealed class SmoothTarget(GraphicsChip chip)
{
    // From the OpenGL registry.
    private const uint Rgba8 = 0x8058, Depth24 = 0x81A6;

    private uint target; // the framebuffer that it all belongs into; 0: the window
    private uint framebuffer, color, depth;
    private (int Width, int Height, int Samples) size;

    /// <summary>False: the world is drawn straight to where it belongs.</summary>
    public bool Begin(int width, int height, int wantedSamples)
    {
        target = Rlgl.GetActiveFramebuffer();
        // The smaller number wins: 4 wanted of 8 possible gives 4, and a chip with 0 gives 0.
        // Fewer than 2 would smooth nothing, so the buffers are freed.
        var samples = Math.Min(wantedSamples, chip.MostSamples);
        if (samples < 2)
        {
            Unload();
            Rlgl.EnableFramebuffer(target);
            return false;
        }
        if (size != (width, height, samples)) Make(width, height, samples);
        Rlgl.EnableFramebuffer(framebuffer);
        return true;
    }

    /// <summary>
    /// Copying from several samples to one merges them, for which OpenGL wants both areas equally
    /// large. Only colours are copied; the target gets no depth.
    /// </summary>
    public void End()
    {
        Rlgl.BindFramebuffer(Blit.ReadFramebuffer, framebuffer);
        Rlgl.BindFramebuffer(Blit.DrawFramebuffer, target);
        Blit.Copy(size.Width, size.Height, Blit.Color);
        Rlgl.EnableFramebuffer(target);
    }

    private void Make(int width, int height, int samples)
    {
        Unload();
        size = (width, height, samples);
        color = chip.MakeRenderbuffer(samples, Rgba8, width, height);
        // Colour and depth need the same number of samples, or the framebuffer is incomplete.
        depth = chip.MakeRenderbuffer(samples, Depth24, width, height);
        framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(framebuffer, color, FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(framebuffer, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    private void Unload()
    {
        // A framebuffer of 0 means that nothing is held, so calling this repeatedly is harmless.
        // Resetting size below makes the next smooth Begin call Make.
        if (framebuffer == 0) return;
        Rlgl.UnloadFramebuffer(framebuffer);
        chip.DeleteRenderbuffer(color);
        chip.DeleteRenderbuffer(depth);
        (framebuffer, size) = (0, default);
    }
}
