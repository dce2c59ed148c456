/*
 * Checks the meshes that two line graphics and the corner fans produce, by counting vertices or
 * looking at where they lie. Show puts a graphic on a canvas first, so that it has a size, and the
 * points are set afterwards; the mesh is then read straight away, without advancing the stage. The
 * expected numbers follow from quads of four vertices and two triangles.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using LineUI;
using Vek;

namespace Fletchwise.Ui.Tests.Widgets;

public sealed class LineTests : IDisposable
{
    private static readonly Vector2[] Rectangle = [new(0, 0), new(200, 0), new(200, 100), new(0, 100)];

    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// With soft edges there are three quads side by side, so 3 * 4 = 12 vertices and 6 triangles.
    /// At 0.01 only the middle one remains, with 4 and 2; the limit itself counts as no edge.
    /// </summary>
    [Theory]
    [InlineData(2, 12, 6)]
    [InlineData(0.011f, 12, 6)]
    [InlineData(0.01f, 4, 2)] // no soft edge
    public void ALineHasSoftEdgesOnBothSides(float antiAliasValue, int vertices, int triangles)
    {
        var line = Show(new Line { antiAliasValue = antiAliasValue });
        line.SetLine([new(0, 0), new(50, 0)]);
        Assert.Equal((vertices, triangles * 3), (line.Mesh.VertexCount, line.Mesh.Indices.Length));
    }

    /// <summary>
    /// Vertices come in pairs, one on either side of the line. Two separate pieces need 2 * 2 = 4
    /// pairs, and a rounding of 3 adds four more at the corner.
    /// </summary>
    [Theory]
    [InlineData(0, 4)] // plain settings: no join
    [InlineData(3, 8)]
    public void AnyRoundingGivesAWholeLine(int roundCount, int pairs)
    {
        var line = Show(new Line { roundCount = roundCount, antiAliasValue = 0, bDrawQuad = false });
        line.SetLine([new(0, 0), new(50, 0), new(50, 50)]);
        Assert.Equal(pairs * 2, line.Mesh.VertexCount);
        // The farthest point, (50, 50), is about 71 from the origin, so a vertex that a join
        // throws far out is noticed.
        foreach (var vertex in line.Mesh.Vertices) Assert.InRange(vertex.Position.Length(), 0, 100);
    }

    [Fact]
    public void FansFillTheInnerAnglesWhicheverWayALineGoes()
    {
        // The sign tells the way round, the size stays 90: reversing the points only turns the
        // sweep.
        Assert.All(Fans(Rectangle), static fan => Assert.Equal(90, fan.SweepDegrees, 0.01f));
        Assert.All(Fans([.. Rectangle.Reverse()]), static fan => Assert.Equal(-90, fan.SweepDegrees, 0.01f));

        var line = Show(new Line { loop = true, bDrawFan = true, fanOuterRadius = 10, arrowDis = 0 });
        line.SetLine([.. Rectangle]);
        Assert.NotEqual(0, line.Mesh.VertexCount);
        Assert.All(line.ArrowInfos, static arrow => Assert.True(arrow.Position is { X: > 0 and < 200, Y: > 0 and < 100 }));

        // The remainder closes the ring: for i = 3 the points are 3, 0 and 1, so the corner at
        // point 0 is looked at too.
        static IEnumerable<CornerFan> Fans(Vector2[] points)
            => Enumerable.Range(0, 4).Select(i => CornerFan.Between(points[i], points[(i + 1) % 4], points[(i + 2) % 4]));
    }

    /// <summary>
    /// Dashes of 10 and gaps of 5 give 0 to 10 and then 15 to 25, which is cut at 23.
    /// </summary>
    [Theory]
    [InlineData(10, 5, new float[] { 0, 10, 15, 23 })]
    [InlineData(0, 0, new float[] { 0, 23 })] // no dashes at all: whole
    public void DashesAreCutAtTheEnd(float dash, float gap, float[] ends)
    {
        // 46 wide, with its pivot in the middle: from there to the right edge are 23.
        var line = Show(new LineGenerator { IsDashed = true, DashLength = dash, GapLength = gap }, width: 46);
        line.Points = [new(0, 0), new(1, 0)];

        // The vertices of both sides share their x, and the set keeps each place once; rounding
        // keeps float noise from splitting one.
        var places = new HashSet<float>();
        foreach (var vertex in line.Mesh.Vertices) places.Add(MathF.Round(vertex.Position.X, 3));
        Assert.Equal(ends, places.Order());
    }

    private static T Show<T>(T graphic, float width = 400) where T : Graphic
    {
        _ = new GameObject("Canvas", new RectTransform())
        {
            With = [new Canvas()],
            Children = [new GameObject("Line", new RectTransform { SizeDelta = new(width, 300) }) { With = [graphic] }],
        };
        return graphic;
    }
}
