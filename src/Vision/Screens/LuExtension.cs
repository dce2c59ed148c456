using Lu.Geometry2D.Float;
using Point = Lu.Geometry2D.Float.Vector;

namespace Lu.Project;

public static class LuExtension
{
    private const float DashAndGap = 75, Dash = 35;

    /// <summary>The point of a line that is nearest to another point.</summary>
    /// <param name="inLineSegment">it lies between the line's ends</param>
    public static Point PointPedal(Line l, Point v, out bool inLineSegment)
    {
        var along = l.B - l.A;
        var square = along.Dot(along);
        if (square == 0) throw new DivideByZeroException($"No line leads from {l.A.x}, {l.A.y} to itself.");
        var share = (v - l.A).Dot(along) / square;
        inLineSegment = share is >= 0 and <= 1;
        return l.A + along * share;
    }

    /// <summary>Draws the part of a line that lies within the matrix; on a tiled one it goes on at the opposite edge.</summary>
    /// <param name="size">x longer in all, y thick; zero draws a thin line</param>
    public static void DrawLine(Matrix? matrix, Line? line, Func<int, int, float> setValue, Point size, bool dashedLine)
    {
        if (matrix is null || line is null) return;
        var start = size.x == 0 ? line.A : line.A - (line.B - line.A) * (size.x / 2 / line.Length);
        Matrix.EachCell(line, size, (x, y) =>
        {
            if (dashedLine && (new Point(x, y) - start).Length % DashAndGap >= Dash) return;
            if (matrix.Tiling || (uint)x < (uint)matrix.Size.x && (uint)y < (uint)matrix.Size.y) matrix[x, y] = setValue(x, y);
        });
    }
}
