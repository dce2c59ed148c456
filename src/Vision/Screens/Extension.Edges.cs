using Fletchwise.Vision.Screens;
using Lu.Geometry2D;
using Side = Fletchwise.Vision.Screens.EdgeOperator.Side;

namespace Lu.Project;

/// <summary>
/// What is done to pictures on the way to a display's sides. Edges are told from 0 to 1, and lead to the brighter side, in
/// degrees; a window of c cells makes a picture of c - 1 cells less.
/// </summary>
public static partial class Extension
{
    private const float Root2 = 1.4142135f;

    /// <summary>In as many directions as the window's rim allows, between blocks of 3 x 3 cells.</summary>
    /// <param name="conSize">at least 4 cells wide</param>
    public static (Matrix Value, Matrix Direction) vekIdentifyEdgeGradientAny(Matrix mat, int conSize)
        => new EdgeOperator(conSize, true, Rim(conSize)).Of(mat, Blocks(mat));

    public static (Matrix Value, Matrix Direction) IdentifyEdge(Matrix mat) => new EdgeOperator(3, true,
        new Side(0, 1, (2, 0, 1), (2, 1, 2), (2, 2, 1)), new Side(90, 1, (0, 2, 1), (1, 2, 2), (2, 2, 1)),
        new Side(45, Root2, (2, 1, 1), (2, 2, 1), (1, 2, 1)), new Side(135, Root2, (0, 1, 1), (0, 2, 1), (1, 2, 1))).Of(mat);

    public static (Matrix Value, Matrix Direction) IdentifyEdge55GradientFull(Matrix mat) => new EdgeOperator(5, true,
        new Side(0, 1, (4, 1, 1), (4, 2, 2), (4, 3, 1)), new Side(90, 1, (1, 4, 1), (2, 4, 2), (3, 4, 1)),
        new Side(45, Root2, (4, 3, 1), (4, 4, 1), (3, 4, 1)), new Side(135, Root2, (0, 3, 1), (0, 4, 1), (1, 4, 1))).Of(mat);

    public static (Matrix Value, Matrix Direction) vekIdentifyEdge55GradientFull(Matrix mat) => new EdgeOperator(5, true,
        OuterRing(1, static k => k % 2 == 0 ? [1, 1.5f, 2] : [1.0606601f, 1.5f, 2])).Of(mat);

    /// <param name="conSizeLevel">the window is four times as wide, and one cell more</param>
    public static (Matrix Value, Matrix Direction) vekIdentifyEdgeGradient45(Matrix mat, int conSizeLevel)
        => new EdgeOperator(4 * conSizeLevel + 1, true, OuterRing(conSizeLevel, static _ => [0, 1, 1.5f])).Of(mat);

    public static Matrix IdentifyEdgeGradient(Matrix mat) => new EdgeOperator(3, false,
        new Side(0, 2, (2, 1, 1)), new Side(90, 2, (1, 2, 1)), new Side(45, Root2, (2, 2, 1)), new Side(135, Root2, (0, 2, 1)))
        .Of(mat).Value;

    public static Matrix IdentifyEdgeGradientX(Matrix mat) => new EdgeOperator(3, false, new Side(0, 1, (2, 1, 1))).Of(mat).Value;

    public static Matrix IdentifyEdgeGradientY(Matrix mat)
        => new EdgeOperator(3, false, new Side(90, 1, (1, 2, 1))).Of(mat).Value;

    public static Matrix IdentifyEdgeVariance(Matrix mat) => EachWindow(mat, 3, static values =>
    {
        var (sum, squares) = (0f, 0f);
        foreach (var value in values) sum += value;
        var mean = sum / values.Length;
        foreach (var value in values) squares += (value - mean) * (value - mean);
        return (squares / values.Length / mean, 0);
    }).Value;

    /// <summary>
    /// Parts each window's cells into a dark and a bright half: an edge leads from the middle of one to the other's.
    /// </summary>
    public static (Matrix Value, Matrix Direction) vekIdentifyEdgeGradientGroup(Matrix mat, int conSize)
        => EachWindow(mat, conSize, values =>
        {
            Span<int> places = stackalloc int[values.Length];
            for (var i = 0; i < places.Length; i++) places[i] = i;
            values.Sort(places);
            var half = values.Length / 2;
            var (dark, bright) = (Middle(values[..half], places[..half]), Middle(values[half..], places[half..]));
            if (dark.Sum + bright.Sum == 0) return default;

            var (x, y) = (bright.X - dark.X, bright.Y - dark.Y);
            var degrees = MathF.Atan(y / x) * 57.295776f;
            return ((bright.Sum - dark.Sum) / ((dark.Sum + bright.Sum) / values.Length + 1), y > 0 ? degrees : -degrees);

            (float Sum, float X, float Y) Middle(Span<float> group, Span<int> where)
            {
                var (sum, sumX, sumY) = (0f, 0f, 0f);
                for (var i = 0; i < group.Length; i++)
                    (sum, sumX, sumY) = (sum + group[i], sumX + where[i] % conSize, sumY + where[i] / conSize);
                return (sum, sumX / group.Length, sumY / group.Length);
            }
        });

    /// <summary>Up the right side of the window from its middle, along the top, and down the left side.</summary>
    private static Side[] Rim(int window)
    {
        var rim = new Side[2 * window - 6];
        var (x, y) = (window - 2, (window - 1) / 2);
        for (var i = 0; i < rim.Length; i++)
        {
            var (acrossX, acrossY) = (2 * x - window + 1, 2 * y - window + 1);
            var slope = (int)(Math.Atan((double)acrossY / acrossX) * 180 / Math.PI);
            rim[i] = new Side(acrossX == 0 ? 90 : acrossX > 0 ? slope : slope + 180,
                1 / MathF.Sqrt(acrossX * acrossX + acrossY * acrossY), (x, y, 1));
            if (x == 1) y--;
            else if (y == window - 2) x--;
            else y++;
        }
        return rim;
    }

    /// <summary>Eight directions through the outermost cells, which are as many cells apart as the level says.</summary>
    /// <param name="weights">of the cells on either side of the middle one, from the outer to the middle one</param>
    private static Side[] OuterRing(int level, Func<int, float[]> weights)
    {
        (int X, int Y)[] ring = [(4, 2), (4, 3), (4, 4), (3, 4), (2, 4), (1, 4), (0, 4), (0, 3)];
        var sides = new Side[ring.Length];
        for (var k = 0; k < sides.Length; k++)
        {
            var (x, y) = (ring[k].X - 2, ring[k].Y - 2);
            var of = weights(k);
            var cells = new (int, int, float)[5];
            for (var i = 0; i < cells.Length; i++)
            {
                var (column, row) = Around(k + i - 2);
                cells[i] = (column * level, row * level, of[2 - Math.Abs(i - 2)]);
            }
            var degrees = MathF.Round(MathF.Atan2(y, x) * 57.295776f, 3);
            sides[k] = new Side(degrees, 2 / MathF.Sqrt(x * x + y * y), cells);
        }
        return sides;

        (int X, int Y) Around(int k) => k < 0 ? Facing(ring[k + 8]) : k >= 8 ? Facing(ring[k - 8]) : ring[k];
        static (int X, int Y) Facing((int X, int Y) cell) => (4 - cell.X, 4 - cell.Y);
    }

    /// <summary>The mean of the 3 x 3 cells around each.</summary>
    private static float[] Blocks(Matrix mat)
    {
        var (cells, width) = (mat.Element, mat.Size.x);
        var blocks = new float[cells.Length];
        Parallel.For(1, mat.Size.y - 1, y =>
        {
            var below = cells.AsSpan((y - 1) * width, width);
            var row = cells.AsSpan(y * width, width);
            var above = cells.AsSpan((y + 1) * width, width);
            var means = blocks.AsSpan(y * width, width);
            for (var x = 1; x < width - 1; x++)
                means[x] = (below[x - 1] + below[x] + below[x + 1] + row[x - 1] + row[x] + row[x + 1]
                    + above[x - 1] + above[x] + above[x + 1]) / 9;
        });
        return blocks;
    }

    private static (Matrix Value, Matrix Direction) EachWindow(Matrix mat, int window, WindowRule rule)
    {
        var size = new Vector<int>(mat.Size.x - window + 1, mat.Size.y - window + 1);
        var (value, direction) = (new Matrix(size, 0, true), new Matrix(size, 0, true));
        Parallel.For(0, size.y, y =>
        {
            Span<float> seen = stackalloc float[window * window];
            for (var x = 0; x < size.x; x++)
            {
                for (var row = 0; row < window; row++)
                    mat.Element.AsSpan(x + (y + row) * mat.Size.x, window).CopyTo(seen[(row * window)..]);
                (value[x, y], direction[x, y]) = rule(seen);
            }
        });
        return (value.Map(0, 1, 10), direction);
    }

    private delegate (float Value, float Direction) WindowRule(Span<float> values);
}
