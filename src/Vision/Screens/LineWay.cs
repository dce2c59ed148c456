using Lu;
using Point = Lu.Geometry2D.Float.Vector;

namespace Fletchwise.Vision.Screens;

/// <summary>Goes along an edge one way, column by column; in a steep one x and y are exchanged.</summary>
internal readonly record struct LineWay(Matrix Strength, Matrix Direction, float Degrees, bool IsSteep)
{
    public int RowsBeside { get; init; } = 3; // on either side of the line
    public int ColumnsAhead { get; init; } = 2;
    public float MostDegreesOff { get; init; } = 30;

    /// <summary>Towards an end, as long as some cell near the line leads to the same side as the line does.</summary>
    public (Point End, float Strength) Follow(Point start, Point end)
    {
        var (x, last) = ((int)MathF.Round(start.x), (int)MathF.Round(end.x));
        var step = start.x < end.x ? 1 : -1;
        if ((last - x) * step <= 0) return (start, 0);

        var rate = (end.y - start.y) / (end.x - start.x);
        var sum = At(Strength, x, (int)MathF.Round(start.y));
        while (x != last)
        {
            var (isLed, strongest) = (false, 0f);
            for (var ahead = 1; ahead <= ColumnsAhead; ahead++)
            {
                var column = x + ahead * step;
                var row = (column - start.x) * rate + start.y;
                var (below, above) = ((int)MathF.Floor(row), (int)MathF.Ceiling(row));
                for (var beside = 0; beside < RowsBeside; beside++)
                {
                    Look(column, below - beside, ref isLed, ref strongest);
                    Look(column, above + beside, ref isLed, ref strongest);
                }
            }
            if (!isLed) break;
            sum += strongest;
            x += step;
        }
        return (new Point(x, (x - start.x) * rate + start.y), sum);
    }

    private void Look(int column, int row, ref bool isLed, ref float strongest)
    {
        strongest = MathF.Max(strongest, At(Strength, column, row));
        isLed = isLed || Angles.Apart(At(Direction, column, row), Degrees) < MostDegreesOff;
    }

    private float At(Matrix cells, int x, int y) => IsSteep ? cells[y, x] : cells[x, y];
}
