using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A sheet that fills up in rows, from the bottom.</summary>
public sealed class AtlasPage : Texture
{
    private const int Across = 2048, Upright = 1024;

    private int x, y, rowHeight;

    public AtlasPage() : base(Across, Upright)
    {
        Pixels.Fill(new Tint(255, 255, 255, 0));

        // Plain colour is a picture too: so it is drawn in one go with the letters beside it.
        TryTake(4, 4, out _, out _);
        for (var row = 0; row < 4; row++) Pixels.Slice(row * Across, 4).Fill(new Tint(255, 255, 255));
        Changed();
    }

    internal Rect White => new(2f / Across, 2f / Upright, 0, 0);

    internal bool TryTake(int width, int height, out int left, out int bottom)
    {
        if (x + width > Across) (x, y, rowHeight) = (0, y + rowHeight + 1, 0);
        (left, bottom) = (x, y);
        if (y + height > Upright) return false;

        x += width + 1;
        rowHeight = Math.Max(rowHeight, height);
        return true;
    }
}
