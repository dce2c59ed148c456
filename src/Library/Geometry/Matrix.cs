/*
 * Adds a contrast stretch, the clipping of a line to the picture and a text form to the grid of
 * floats. Map works on the cell store directly and writes to a new matrix, leaving this one
 * unchanged. MaskLine needs only Size, and ToString reads cells through the indexer.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Lu.Geometry2D;
using Lu.Geometry2D.Float;
using Point = Lu.Geometry2D.Float.Vector;

namespace Lu;

/// <summary>A picture of one channel.</summary>
public sealed class Matrix(Vector<int> Size, float Init, bool Tiling) : Matrix<float>(Size, Init, Tiling)
{
    /// <summary>
    /// Stretches the contrast into a range. As many extreme cells as are to be ignored, at either end, are cut off there.
    /// </summary>
    public Matrix Map(float min, float max, int ignoreExtremum)
    {
        // Starts filled with 0, and both early returns hand it back like that, whatever min is.
        var mapped = new Matrix(Size, 0, true);
        var range = max - min;
        if (range == 0) return mapped;

        // Asks for one cell more than is ignored, so the limit is the first that counts: with
        // ignoreExtremum 2, the third lowest.
        var lowest = Lu.Min(Element, ignoreExtremum + 1).Last();
        var highest = Lu.Max(Element, ignoreExtremum + 1).First();
        var contrast = highest - lowest;
        if (contrast == 0) return mapped;

        var (from, to) = (Element, mapped.Element);
        // Each part writes only the cells of its own index range, so no lock is needed.
        Parallel.ForEach(Partitioner.Create(0, from.Length), part =>
        {
            for (var i = part.Item1; i < part.Item2; i++)
            {
                var value = from[i];
                // With limits 2 and 6 and a target of 0 to 1, a cell of 3 becomes (3 - 2) / 4 * 1
                // + 0 = 0.25.
                to[i] = value <= lowest ? min : value >= highest ? max : (value - lowest) / contrast * range + min;
            }
        });
        return mapped;
    }

    /// <summary>The part that lies over the picture of a line through a point, with a slope in degrees.</summary>
    public Line MaskLine(Point pointOnLine, float lineDirection)
    {
        var (right, top) = (Size.x - 1, Size.y - 1);
        // Level and upright lines are handled first, since AtRow divides by the slope and an
        // upright line has no finite one.
        if (lineDirection == 0) return new(new(0, pointOnLine.y), new(right, pointOnLine.y));
        if (lineDirection == 90) return new(new(pointOnLine.x, 0), new(pointOnLine.x, top));

        var slope = Math.Tan(lineDirection / 180 * Math.PI);
        var start = AtColumn(0);
        // In a 10 by 10 picture, a slope of 2 through (5, 5) has y = -5 at column 0, so the start
        // moves to row 0 at x = 2.5. The end moves likewise from y = 13 to row 9 at x = 7.
        if (start.y < 0) start = AtRow(0);
        else if (start.y > top) start = AtRow(top);

        var end = AtColumn(right);
        if (end.y > top) end = AtRow(top);
        else if (end.y < 0) end = AtRow(0);
        return new(start, end);

        Point AtColumn(float x) => new(x, (float)(slope * (x - pointOnLine.x) + pointOnLine.y));
        Point AtRow(float y) => new((float)((y - pointOnLine.y) / slope + pointOnLine.x), y);
    }

    public override string ToString()
    {
        var text = new StringBuilder("[");
        for (var y = 0; y < Size.y; y++)
        {
            text.Append(y == 0 ? "[" : ",\n[");
            // The invariant culture keeps the decimal sign a point, so it cannot be mistaken for
            // the comma between cells.
            for (var x = 0; x < Size.x; x++)
                text.Append(x == 0 ? "" : ",\t").Append(this[x, y].ToString("0.00000", CultureInfo.InvariantCulture));
            text.Append(']');
        }
        return text.Append(']').ToString();
    }
}
