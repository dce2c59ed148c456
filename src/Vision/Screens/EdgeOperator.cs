using Lu;
using Lu.Geometry2D;
using Lanes = System.Numerics.Vector<float>;
using SIMD = System.Numerics.Vector;

namespace Fletchwise.Vision.Screens;

/// <summary>
/// Looks at a picture through a square window, in several directions: how much brighter is one side than the one that faces it?
/// </summary>
/// <param name="isRelative">what is bright as a whole shows its edges less</param>
internal sealed class EdgeOperator(int window, bool isRelative, params EdgeOperator.Side[] sides)
{
    /// <summary>
    /// Where the picture turns brighter, and towards which side. Each cell has the place of its window's lower left corner.
    /// </summary>
    /// <param name="looked">what is compared; null: the picture itself</param>
    public (Matrix Value, Matrix Direction) Of(Matrix picture, float[]? looked = null)
    {
        var size = new Vector<int>(picture.Size.x - window + 1, picture.Size.y - window + 1);
        var (value, direction) = (new Matrix(size, 0, true), new Matrix(size, 0, true));
        var pixels = Padded(picture.Element);
        var row = new Row(pixels, looked is null ? pixels : Padded(looked), picture.Size.x, [.. sides.Select(OffsetsOf)]);
        Parallel.For(0, size.y,
            y => Look(row, y, value.Element.AsSpan(y * size.x, size.x), direction.Element.AsSpan(y * size.x, size.x)));
        return (value.Map(0, 1, 10), direction);

        Offsets OffsetsOf(Side side) => new(side.Degrees, side.Weight, Array.ConvertAll(side.Cells, cell => (
            cell.X + cell.Y * picture.Size.x, window - 1 - cell.X + (window - 1 - cell.Y) * picture.Size.x, cell.Weight)));
    }

    // The last windows of the last row are looked at in whole lanes, too.
    private float[] Padded(float[] cells)
    {
        var padded = new float[cells.Length + window + Lanes.Count];
        cells.CopyTo(padded, 0);
        return padded;
    }

    private void Look(in Row row, int y, Span<float> values, Span<float> directions)
    {
        var start = y * row.Stride;
        Span<float> columns = stackalloc float[isRelative ? row.Stride + window + Lanes.Count : 0];
        if (isRelative) AddColumns(row, start, columns);
        for (var x = 0; x < values.Length; x += Lanes.Count)
        {
            var (strongest, towards) = (new Lanes(-1), Lanes.Zero);
            foreach (var side in row.Sides)
            {
                var rise = Lanes.Zero;
                foreach (var (bright, dark, weight) in side.Pairs)
                    rise += (new Lanes(row.Looked, start + x + bright) - new Lanes(row.Looked, start + x + dark)) * weight;
                rise *= side.Weight;
                var ahead = SIMD.ConditionalSelect(
                    SIMD.GreaterThan(rise, Lanes.Zero), new Lanes(side.Degrees), new Lanes(side.Degrees + 180));
                var isStronger = SIMD.GreaterThan(SIMD.Abs(rise), strongest);
                strongest = SIMD.ConditionalSelect(isStronger, SIMD.Abs(rise), strongest);
                towards = SIMD.ConditionalSelect(isStronger, ahead, towards);
            }
            if (isRelative)
            {
                var sum = Lanes.Zero;
                for (var column = 0; column < window; column++) sum += new Lanes(columns[(x + column)..]);
                var isBlack = SIMD.Equals(sum, Lanes.Zero);
                strongest = SIMD.ConditionalSelect(isBlack, Lanes.Zero, strongest / (sum / (window * window) + Lanes.One));
                towards = SIMD.ConditionalSelect(isBlack, Lanes.Zero, towards);
            }
            Put(strongest, values[x..]);
            Put(towards, directions[x..]);
        }
    }

    private void AddColumns(in Row row, int start, Span<float> sums)
    {
        for (var x = 0; x < row.Stride; x += Lanes.Count)
        {
            var sum = Lanes.Zero;
            for (var above = 0; above < window; above++) sum += new Lanes(row.Pixels, start + x + above * row.Stride);
            sum.CopyTo(sums[x..]);
        }
    }

    private static void Put(Lanes lanes, Span<float> cells)
    {
        if (cells.Length >= Lanes.Count) lanes.CopyTo(cells);
        else for (var i = 0; i < cells.Length; i++) cells[i] = lanes[i];
    }

    /// <summary>
    /// The cells on the brighter side of a window; each is compared with the one that faces it through the middle.
    /// </summary>
    internal readonly record struct Side(float Degrees, float Weight, params (int X, int Y, float Weight)[] Cells);

    private readonly record struct Offsets(float Degrees, float Weight, (int Bright, int Dark, float Weight)[] Pairs);

    private readonly record struct Row(float[] Pixels, float[] Looked, int Stride, Offsets[] Sides);
}
