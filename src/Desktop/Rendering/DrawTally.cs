namespace Fletchwise.Desktop.Rendering;

/// <summary>What the graphics card was asked for since the start: there is one window, and one card that draws it.</summary>
internal static class DrawTally
{
    public static long Calls { get; private set; }

    public static long Triangles { get; private set; }

    public static void Add(int vertices, int copies = 1)
    {
        Calls++;
        Triangles += (long)vertices / 3 * copies;
    }
}
