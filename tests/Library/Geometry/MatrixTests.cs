/*
 * Pins down how grids map cells to indexes, enumerate, compare, draw lines, stretch contrast and
 * clip a line. Most tests build a small grid whose result can be worked out by hand. Positions are
 * column first, then row, and cells are stored row by row, so an index is y * width + x.
 */
using Lu;
using Lu.Geometry2D;
using Line = Lu.Geometry2D.Float.Line;

namespace Fletchwise.Library.Tests.Geometry;

public sealed class MatrixTests
{
    [Fact]
    public void CellsHaveAPlace()
    {
        var grid = new Matrix<float>(new(3, 2), 0, Tiling: true);
        // With tiling each coordinate wraps first: (1, 1) is 1 * 3 + 1 = 4, (-1, 0) becomes (2,
        // 0), and (3, 2) becomes (0, 0).
        Assert.Equal((4, 2, 0), (grid.Index(1, 1), grid.Index(-1, 0), grid.Index(3, 2)));
        Assert.Equal(((1, 1), (-1, 0)), (grid.Position(4), grid.Position(-1)));

        grid.Tiling = false;
        // Without tiling nothing wraps or is checked: 1 * 3 - 1 = 2, a cell of the row above.
        // Access fails only once the index leaves the six cells, as 2 * 3 + 0 = 6 does.
        Assert.Equal(2, grid.Index(-1, 1));
        Assert.Throws<IndexOutOfRangeException>(() => grid[0, 2]);
    }

    [Fact]
    public void AGridIsWalkedRowByRow()
    {
        Assert.Equal([(new(0, 0), 5), (new(1, 0), 5), (new(0, 1), 5), (new(1, 1), 5)], new Matrix<int>(new(2, 2), 5, true));
        Assert.Equal([new(0, 0), new(1, 0), new(0, 1), new(1, 1)], new MultiIntEnumerable<Vector<int>>(new(2, 2)));
        Assert.Empty(new Matrix<int>(new(0, 5), 5, true));
        // The stored cell is 5, so a 7 proves that enumeration reads through the overridable
        // indexer.
        Assert.Equal(7, Assert.Single(new Sevens()).Value);
    }

    [Fact]
    public void GridsAreEqualCellByCell()
    {
        // NaN equals NaN here, and the tiling flag takes no part in equality.
        Assert.True(new Matrix<float>(new(2, 3), float.NaN, true) == new Matrix<float>(new(2, 3), float.NaN, false));
        Assert.False(new Matrix<float>(new(2, 3), 1, true) == new Matrix<float>(new(3, 2), 1, true));
        Assert.False(new Matrix<float>(new(1, 1), 1, true).Equals(new Matrix(new(1, 1), 1, true)));
    }

    [Theory]
    // from, to, extension, thickness: rows with the first and last column drawn
    [InlineData(1, 3, 4, 3, 0, 0, "2:1-4 3:1-4 4:1-4")]
    [InlineData(1, 4, 4, 4, 0, 0, "4:1-4")]
    [InlineData(2, 5, 6, 5, 2, 0, "5:1-7")]
    [InlineData(3, 1, 3, 4, 0, 2, "1:2-4 2:2-4 3:2-4 4:2-4")]
    [InlineData(2, 2, 2, 2, 0, 1, "2:2-2")]
    [InlineData(1, 1, 4, 4, 0, 1.5, "1:1-2 2:0-3 3:1-4 4:2-4 5:3-3")]
    [InlineData(4, 1, 1, 4, 0, 1.5, "0:3-3 1:2-4 2:1-4 3:0-3 4:1-2")]
    public void ALineIsDrawnAsARectangle(float x1, float y1, float x2, float y2, float longer, float thick, string rows)
    {
        var grid = new Matrix<bool>(new(9, 9), false, Tiling: true);
        grid.DrawLine(new Line(new(x1, y1), new(x2, y2)), (_, _) => true, new(longer, thick));

        // The grid is walked row by row and GroupBy keeps the order of first appearance, so rows
        // come out by rising y. An extension of 2 adds one column at each end: 2-6 becomes 1-7.
        var drawn = grid.Where(cell => cell.Value).GroupBy(cell => cell.Position.y, cell => cell.Position.x);
        Assert.Equal(rows, string.Join(' ', drawn.Select(row => $"{row.Key}:{row.Min()}-{row.Max()}")));
    }

    /// <summary>
    /// The ignored count is dropped at both ends of the sorted values before the range is taken.
    /// For 5, 1, 2, 3, 4 with one ignored the range is 2 to 4, so 3 gives 0.5 while 1 and 5 are
    /// clamped to 0 and 1. A range of zero width gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, new float[] { 2, 4, 6, 8 }, new[] { 0, 1 / 3f, 2 / 3f, 1 })]
    [InlineData(0, 1, 1, new float[] { 5, 1, 2, 3, 4 }, new[] { 1, 0, 0, 0.5f, 1 })]
    [InlineData(-1, 1, 0, new float[] { 0, 10 }, new float[] { -1, 1 })]
    [InlineData(5, 5, 0, new float[] { 0, 10 }, new float[] { 0, 0 })]
    [InlineData(0, 1, 0, new float[] { 3, 3 }, new float[] { 0, 0 })]
    public void TheContrastIsStretched(float min, float max, int ignored, float[] cells, float[] stretched)
    {
        var picture = new Matrix(new(cells.Length, 1), 0, false);
        cells.CopyTo(picture.Element, 0);
        Assert.Equal(stretched, picture.Map(min, max, ignored).Element);
    }

    /// <summary>
    /// Columns run 0-9 and rows 0-4. At 45 degrees through (2, 3) the line is y = x + 1, which
    /// enters at (0, 1) and leaves through the last row at (3, 4).
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3, 9, 3)]
    [InlineData(90, 2, 0, 2, 4)]
    [InlineData(45, 0, 1, 3, 4)]
    [InlineData(-45, 1, 4, 5, 0)]
    public void ALineIsCutToThePicture(float degrees, float x1, float y1, float x2, float y2)
    {
        var line = new Matrix(new(10, 5), 0, true).MaskLine(new(2, 3), degrees);
        Assert.Equal(0, (line.A - new Lu.Geometry2D.Float.Vector(x1, y1)).Length, 1e-5f);
        Assert.Equal(0, (line.B - new Lu.Geometry2D.Float.Vector(x2, y2)).Length, 1e-5f);
    }

    private sealed class Sevens() : Matrix<int>(new(1, 1), 5, true)
    {
        public override int this[int x, int y] => 7;
    }
}
