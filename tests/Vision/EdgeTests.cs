/*
 * Checks the steps that find a screen's edges in a picture: edge operators, line finding, line
 * drawing, the foot of a point on a line and the ellipse that limits the search. Picture makes the
 * input from a formula, so the right direction or length is known beforehand. Edge operators
 * return a value and a direction for each cell, and the line finder takes both and uses up the
 * values.
 */
using Fletchwise.Vision.Screens;
using Lu;
using Lu.Geometry2D.Float;
using Lu.Project;
using Extension = Lu.Project.Extension;

namespace Fletchwise.Vision.Tests;

public sealed class EdgeTests
{
    /// <summary>
    /// Operators that return both strength and direction, so one test can run them all. The first
    /// is held to a tighter tolerance of direction than the others.
    /// </summary>
    private static readonly Func<Matrix, (Matrix Value, Matrix Direction)>[] Operators =
    [
        static mat => Extension.vekIdentifyEdgeGradientAny(mat, 7), static mat => Extension.vekIdentifyEdgeGradientAny(mat, 13),
        Extension.IdentifyEdge, Extension.IdentifyEdge55GradientFull, Extension.vekIdentifyEdge55GradientFull,
        static mat => Extension.vekIdentifyEdgeGradient45(mat, 2),
    ];

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(-1, 0, 180)]
    [InlineData(0, 1, 90)]
    [InlineData(0, -1, 270)]
    [InlineData(1, 1, 45)]
    [InlineData(-1, 1, 135)]
    public void AnEdgeLeadsToTheBrighterSide(int x, int y, float degrees)
    {
        // Half the picture is bright, on the side to which (x, y) points. The middle itself is
        // still dark, so the edge runs right beside it.
        var picture = Picture(41, 41, (column, row) => (column - 20) * x + (row - 20) * y > 0 ? 0.8f : 0.2f);
        foreach (var look in Operators)
        {
            var (value, direction) = look(picture);
            // Taken from the result and not from the picture, because a window can't stand over
            // the rim and the result may be smaller.
            var middle = value.Size.x / 2;
            Assert.InRange(value[middle, middle], 0.85f, 1);
            // Twelve cells into the dark side no window reaches the edge, so the strength is
            // exactly 0.
            Assert.Equal(0, value[middle - 12 * x, middle - 12 * y]);
            // Neighbouring directions see nearly as much, and the plainer operators have only four.
            var off = MathF.Abs(direction[middle, middle] - degrees);
            // The shorter way round the circle counts: 350 and 0 are 10 apart. The first operator
            // has to be exact along the axes.
            Assert.InRange(MathF.Min(off, 360 - off), 0, look == Operators[0] ? x * y == 0 ? 0 : 19 : 45);
        }
        var group = Extension.vekIdentifyEdgeGradientGroup(picture, 5);
        Assert.InRange(group.Value[18, 18], 0.9f, 1);
        Assert.Equal(1, Extension.IdentifyEdgeGradient(picture)[19, 19]);
        // An operator for one axis sees nothing of an edge that runs along it.
        Assert.Equal(x == 0 ? 0 : 1, Extension.IdentifyEdgeGradientX(picture)[19, 19]);
        Assert.Equal(y == 0 ? 0 : 1, Extension.IdentifyEdgeGradientY(picture)[19, 19]);
    }

    /// <summary>A picture as small as the window shows each direction that it can tell.</summary>
    [Fact]
    public void TheWindowsRimTellsItsDirections()
    {
        float[] expected = [0, 26, 45, 63, 90, 117, 135, 154];
        foreach (var degrees in expected)
        {
            var (y, x) = MathF.SinCos(degrees * MathF.PI / 180);
            // A window of 7 fits once into 7 by 7 pixels, so the answer is at [0, 0]. The ramp
            // stays between about 0.29 and 0.71 and is cut off nowhere.
            var ramp = Picture(7, 7, (column, row) => 0.5f + ((column - 3) * x + (row - 3) * y) / 20);
            Assert.Equal(degrees, Extension.vekIdentifyEdgeGradientAny(ramp, 7).Direction[0, 0]);
        }
    }

    [Fact]
    public void TheLongestLineIsFoundOnceAndWipedOut()
    {
        // The bright field is 119 by 59 pixels, so its four sides fit the lengths of 50 to 125
        // asked for below.
        var picture = Picture(200, 120, (x, y) => x > 40 && x < 160 && y > 30 && y < 90 ? 1 : 0.1f);
        var (value, direction) = Extension.vekIdentifyEdgeGradientAny(picture, 7);
        var lines = Extension.IdentifyLineLSD(value, direction, 40, 25, new Vector(16, 11));
        // Rounded to tens, and the remainder makes 360 a 0, so a side at 358 degrees counts as 0.
        Assert.Equal([0, 90, 180, 270], lines.Select(static line => MathF.Round(line.Degrees / 10) * 10 % 360).Order());
        Assert.All(lines, static line => Assert.InRange(line.Line.Length, 50, 125));
        // The first call has wiped the lines it found out of the values, so the same call now
        // finds none.
        Assert.Empty(Extension.IdentifyLineLSD(value, direction, 40, 25, new Vector(16, 11)));
    }

    /// <summary>
    /// Halves round to the even number: row 5 reaches from 4.5 to 5.5, so from 4 to 6, while row 4
    /// reaches from 3.5 to 4.5, which are both 4. The dashed line has 35 cells from 0 and 26 from
    /// 75 to 100, together 61.
    /// </summary>
    [Theory]
    [InlineData(2, 5, 6, 5, 0, 0, false, 15)] // half a cell on either side rounds to three rows
    [InlineData(2, 4, 6, 4, 0, 0, false, 5)]
    [InlineData(3, 1, 3, 4, 0, 2, false, 12)]
    [InlineData(10, 4, 20, 4, 4, 1, false, 15)]
    [InlineData(0, 0, 100, 0, 0, 0, true, 61)] // dashes of 35, gaps of 40
    [InlineData(-10, 4, 4, 4, 0, 0, false, 5)] // beyond the edge nothing is drawn
    public void LinesAreAsThickAsTheyShouldBe(float ax, float ay, float bx, float by, float longer, float thick, bool dashed, int cells)
    {
        // The matrix begins at 0 and the brush writes 1, so the sum counts the cells, and one
        // drawn twice counts once.
        var mat = new Matrix(new(120, 8), 0, false);
        LuExtension.DrawLine(mat, new Line(new(ax, ay), new(bx, by)), static (_, _) => 1, new Vector(longer, thick), dashed);
        Assert.Equal(cells, mat.Element.Sum());
    }

    [Fact]
    public void TheFootOfAPointMayLieBeyondTheLine()
    {
        var line = new Line(new(0, 0), new(10, 0));
        // The foot is returned even when it lies past the end; only the flag tells. A line without
        // length has no direction and throws.
        Assert.Equal((new Vector(5, 0), true), (LuExtension.PointPedal(line, new Vector(5, 5), out var isOn), isOn));
        Assert.Equal((new Vector(15, 0), false), (LuExtension.PointPedal(line, new Vector(15, 5), out isOn), isOn));
        Assert.Throws<DivideByZeroException>(
            () => LuExtension.PointPedal(new Line(new(1, 1), new(1, 1)), new Vector(5, 5), out _));
    }

    /// <summary>
    /// With a width of 0.8 the ellipse ends at 640 + 0.8 * 640 = 1152, so 1216 is out. A point
    /// right on the ellipse is still in.
    /// </summary>
    [Theory]
    [InlineData(1, 640, 360, false)]
    [InlineData(1, 0, 0, true)]
    [InlineData(1, 1280, 360, false)] // on the line
    [InlineData(0.8f, 1216, 360, true)]
    public void BeyondTheEllipseNothingIsLookedFor(float width, float x, float y, bool isOut)
        => Assert.Equal(isOut, new PixelCheaker(new Vector(width, 1)).OutArea2D(new Vector(x, y), new Vector(1280, 720)));

    private static Matrix Picture(int width, int height, Func<int, int, float> brightness)
    {
        var picture = new Matrix(new(width, height), 0, true);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                picture[x, y] = brightness(x, y);
        return picture;
    }
}
