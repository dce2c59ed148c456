using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A sheet that fills up in rows, from the bottom: each for pictures of nearly the same height.</summary>
public sealed class AtlasPage : Texture
{
    private const int Across = 2048, Upright = 1024;
    private const int HeightStep = 8;

    private readonly List<Row> rows = [];
    private int top;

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
        (left, bottom) = (0, 0);
        var rowHeight = (height + HeightStep - 1) / HeightStep * HeightStep;
        var index = rows.FindIndex(row => row.Height == rowHeight && row.End + width <= Across);
        if (index < 0 && top + rowHeight <= Upright)
        {
            index = rows.Count;
            rows.Add(new Row(top, rowHeight, 0));
            top += rowHeight + 1;
        }

        // A nearly full sheet takes small pictures into the rows of larger ones.
        if (index < 0) index = rows.FindIndex(row => row.Height >= height && row.End + width <= Across);
        if (index < 0) return false;

        var found = rows[index];
        (left, bottom) = (found.End, found.Bottom);
        rows[index] = found with { End = found.End + width + 1 };
        return true;
    }

    private readonly record struct Row(int Bottom, int Height, int End);
}
