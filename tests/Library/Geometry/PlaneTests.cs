/*
 * Checks lines and vectors of the plane in single precision: crossings, end order, length, slope,
 * comparison and hashes. The crossing cases feed one test that asks for each pair twice, as
 * endless lines and as segments. Exact hash values are asserted, so a change to the hash formula
 * fails here.
 */
using Lu.Geometry2D.Float;

namespace Fletchwise.Library.Tests.Geometry;

public sealed class PlaneTests
{
    private static readonly Line diagonal = new(new(0, 0), new(2, 2));

    /// <summary>
    /// tA and tB are the fractions of each line at which they cross. In the second case the
    /// crossing (2, 0) lies at twice the length of the first line, so it is no crossing of
    /// segments, while a touch at exactly 1 still counts. Parallel lines give null and zeros.
    /// </summary>
    public static TheoryData<Line, Line, Vector?, Vector?, float, float> Crossings => new()
    {
        // as lines, as segments, tA, tB
        { diagonal, new(new(0, 2), new(2, 0)), new(1, 1), new(1, 1), 0.5f, 0.5f },
        { new(new(0, 0), new(1, 0)), new(new(2, -1), new(2, 1)), new(2, 0), null, 2, 0.5f },
        { new(new(0, 0), new(1, 0)), new(new(1, -1), new(1, 1)), new(1, 0), new(1, 0), 1, 0.5f },
        { new(new(0, 0), new(1, 1)), new(new(0, 1), new(1, 2)), null, null, 0, 0 },
    };

    [Theory]
    [MemberData(nameof(Crossings))]
    public void LinesCross(Line a, Line b, Vector? asLines, Vector? asSegments, float tA, float tB)
    {
        Assert.Equal(asLines, a.Intersect(b, LineSegment: false));
        // The fractions are filled in even when the segments miss each other and the result is
        // null.
        Assert.Equal(asSegments, a.Intersect(b, out var alongA, out var alongB, LineSegment: true));
        Assert.Equal((tA, tB), (alongA, alongB));
    }

    [Fact]
    public void TheEndsOfALineStayOrdered()
    {
        var line = new Line(new(2, 2), new(0, 0));
        Assert.True(line == diagonal && line.GetHashCode() == diagonal.GetHashCode());

        // The line holds (0, 0), (2, 2) before this, so the new end sorts first and the old start
        // becomes B.
        line.B = new(-1, 0);
        Assert.Equal([new(-1, 0), new(0, 0)], line);
        Assert.False(line == diagonal || line.GetHashCode() == diagonal.GetHashCode());
        Assert.Equal(-267896335, new Line(new(0, 0), new(1, 1)).GetHashCode());
        Assert.Equal((1, -1), (line.CompareTo(null), line.CompareTo(diagonal)));
    }

    [Fact]
    public void ALineKnowsItsLengthAndSlope()
    {
        var line = new Line(new(0, 0), new(3, 4)) + new Vector(1, 1);
        Assert.Equal((5, new Vector(4, 5)), (line.Length, line.B));
        // The slope is passed in: y = 1 at slope 0.5 gives x = 1 / 0.5 = 2. An infinite slope
        // keeps the x of the vertical line.
        Assert.Equal(2, new Line(new(0, 0), new(2, 1)).YToX(1, 0.5f));
        Assert.Equal(1, new Line(new(1, 0), new(1, 3)).YToX(2, float.PositiveInfinity));
    }

    [Fact]
    public void VectorsOfThePlane()
    {
        Assert.Equal(new(0.6f, 0.8f), new Vector(3, 4).Normalized);
        Assert.Equal(new(float.NaN, float.NaN), Vector.Zero.Normalized);
        Assert.Equal(-1, new Vector(float.NaN, 0).CompareTo(new(float.NegativeInfinity, 0)));
        // The first hash is 17 * 31 * 31, so negative zero must hash as zero, which it equals.
        Assert.Equal((16337, -1333772335), (new Vector(-0f, 0).GetHashCode(), new Vector(1, 0).GetHashCode()));

        // Integer vectors divide downwards: -3 / 2 is -2, not -1.
        Assert.Equal(new(-2, 1), new Lu.Geometry2D.Vector<int>(-3, 3) / 2);
        Assert.Equal((16370, -1106231343),
            (new Lu.Geometry2D.Vector<int>(1, 2).GetHashCode(), new Lu.Geometry2D.Vector<double>(1, 0).GetHashCode()));
        Assert.Throws<IndexOutOfRangeException>(() => Vector.One[2]);
    }
}
