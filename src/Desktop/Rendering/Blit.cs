using System.Runtime.InteropServices;

namespace Fletchwise.Desktop.Rendering;

/// <summary>Copies between the framebuffers that are bound for reading and drawing.</summary>
internal static partial class Blit
{
    // From the OpenGL registry.
    public const int Depth = 0x100, Color = 0x4000;
    public const uint ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9;

    public static void Copy(int width, int height, int what) => Copy(0, 0, width, height, what);

    /// <summary>Takes a part of one to the same place in the other.</summary>
    public static void CopyInPlace(in Area area, int what) =>
        Rectangle(area.Left, area.Bottom, area.Right, area.Top, area.Left, area.Bottom, area.Right, area.Top, what);

    /// <summary>Takes a part of one into the lower left corner of the other.</summary>
    public static void Copy(int x, int y, int width, int height, int what) =>
        Rectangle(x, y, x + width, y + height, 0, 0, width, height, what);

    /// <summary>Raylib-cs 7.0.2 declares this function without its parameters.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Rectangle(int fromLeft, int fromBottom, int fromRight, int fromTop, int left, int bottom,
        int right, int top, int what);
}
