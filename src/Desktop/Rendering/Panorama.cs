/*
 * Paints a sky into a texture of its own, strip by strip, so that the work can be spread over
 * several frames. Begin sets the look and starts again at row 0; each Paint adds rows until
 * IsFinished. SkyDome keeps several of these, and shows one while another is being painted.
 */
using Fletchwise.Engine.Rendering;
using Raylib_cs;
using Shader = Fletchwise.Engine.Rendering.Shader;
using Vector4 = System.Numerics.Vector4;

namespace Fletchwise.Desktop.Rendering;

/// <summary>A picture of the whole sky, painted from the horizon up, as much at a time as the frame has room for.</summary>
internal sealed unsafe class Panorama
{
    private readonly int width, height;
    private readonly uint buffer;
    /// <summary>
    /// Rows done so far, from 0 to height; also where the next strip starts.
    /// </summary>
    private int paintedRows;

    public Panorama(int width, int height, bool isSmooth)
    {
        (this.width, this.height) = (width, height);
        Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        GpuTextures.SetLook(Texture, isSmooth, isRepeating: false);
        buffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(buffer, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }

    public uint Texture { get; }

    /// <summary>What it shows, or will; null: nothing yet.</summary>
    public SkyLook? Look { get; private set; }

    /// <summary>
    /// False for a new one as well, and again right after Begin, although the texture still holds
    /// the former picture.
    /// </summary>
    public bool IsFinished => paintedRows == height;

    public void Begin(SkyLook look) => (Look, paintedRows) = (look, 0);

    /// <summary>Must run before a picture begins, since painting changes where things are drawn to.</summary>
    public void Paint(int rows, GpuPrograms programs, GpuMesh sheet)
    {
        // Without the program no row is counted, so a later call tries the same strip again.
        if (IsFinished || Look is not { } look || programs.Find(Shader.Find("SkyPainter")) is not { } program) return;
        // The last strip may be smaller: with 1024 rows and 32 a call, the 32nd call finishes, and
        // asking for more than is left does no harm.
        rows = Math.Min(rows, height - paintedRows);
        Rlgl.EnableFramebuffer(buffer);
        // The viewport spans the whole texture for each strip, and only the scissor moves. So all
        // strips belong to one undivided picture and meet without a seam.
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(0, paintedRows, width, rows);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();

        program.Use();
        program.Set(FrameValue.DiscDirection, look.DiscDirection);
        program.Set(FrameValue.Zenith, look.Zenith);
        program.Set(FrameValue.Horizon, look.Horizon);
        program.Set(FrameValue.Glow, look.Glow);
        program.Set(FrameValue.CloudLight, look.CloudLight);
        program.Set(FrameValue.CloudShade, look.CloudShade);
        program.Set(FrameValue.SkyShape, new Vector4(look.CloudCover, look.Stars, look.DiscRadians, look.DiscLight));
        program.Set(FrameValue.Exposure, look.Exposure);
        sheet.Draw();
        paintedRows += rows;

        // Puts back culling and the depth test and returns to the window's framebuffer. The
        // viewport keeps the size of the panorama, so whoever draws next sets their own.
        Rlgl.DisableScissorTest();
        Rlgl.DisableFramebuffer();
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling();
    }
}
