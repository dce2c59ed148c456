using Lu;

namespace Fletchwise.Library.Tests.Core;

public sealed class MultiIntEnumerableTests
{
    [Theory]
    [InlineData(new[] { 3, 2 }, "0,0 1,0 2,0 0,1 1,1 2,1")]
    [InlineData(new[] { -2, 1 }, "0,0 -1,0")]
    [InlineData(new[] { 0, 5 }, "")]
    public void EveryPointOfTheBoxIsVisitedRowByRow(int[] corner, string points)
    {
        var range = Extension.Range(corner);
        Assert.Equal(points, Text(range));
        Assert.Equal(points, Text(range));
    }

    [Theory]
    [InlineData(0, 5, 2, "0 2 4")]
    [InlineData(5, 0, -2, "5 3 1")]
    [InlineData(0, 5, 0, "")]
    [InlineData(1, 1, 1, "")]
    public void AGivenStepIsTaken(int from, int to, int step, string points)
        => Assert.Equal(points, Text(new MultiIntEnumerable<int[]>([from], [to], [step])));

    [Fact]
    public void CornersOfDifferentDimensionFail()
        => Assert.Throws<Exception>(() => new MultiIntEnumerable<int[]>([0], [1, 1]).GetEnumerator());

    [Fact]
    public void PointsOfAnotherTypeAreKept()
    {
        var points = Extension.Range(new global::Lu.Geometry2D.Vector<int>(2, 2)).ToArray();
        Assert.Equal([new(0, 0), new(1, 0), new(0, 1), new(1, 1)], points);
    }

    private static string Text(IEnumerable<int[]> points) => string.Join(' ', points.Select(point => string.Join(',', point)));
}
