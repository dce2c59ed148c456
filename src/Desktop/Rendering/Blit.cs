using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Copies between the framebuffers that are bound for reading and drawing.</summary>
internal static partial class Blit
{
    // From the OpenGL registry.
    public const int Depth = 0x100, Color = 0x4000;

    public static void Copy(int width, int height, int what) => Rectangle(0, 0, width, height, 0, 0, width, height, what);

    /// <summary>Raylib-cs 7.0.2 declares this function without its parameters.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Rectangle(int x, int y, int width, int height, int toX, int toY, int toWidth, int toHeight, int what);
}
