/*
 * Checks the geometry that carries points between a camera picture and the display seen in it,
 * with numbers that can be worked out by hand. Most tests build a quadrilateral through Quad and
 * compare points through Near, which allows for rounding. Corners go top left, top right, bottom
 * left, bottom right, not around the outline.
 */
using System.Numerics;
using LuInfraredLocate.Vek;
using Vector = Lu.Geometry2D.Float.Vector;

namespace Fletchwise.Vision.Tests;

public sealed class ScreenMapTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so a quadrilateral set in one does not reach
    /// another.
    /// </summary>
    private readonly ScreenMap map = new(new FixedCamera());

    [Fact]
    public void EachPixelShowsAPlaceOnTheDisplay()
    {
        Assert.Equal(new Vector2(0.5f, 0.25f), map.UVNormalized(new Vector2(160, 60))); // of the whole picture, before
        map.QuadInCamera = Quad(80, 60, 240, 60, 100, 180, 220, 180);
        // 120 is the length of the bottom side; 121.655 is that of a slanted one, the root of 20²
        // + 120².
        Near(new Vector2(120, 121.655f), map.UVSize);
        // Halfway down the picture is only 3/7 down the display, 52.14 of 121.655, because the
        // mapping follows perspective: the top side is 160 wide and the bottom 120.
        Near(new Vector2(60, 52.14f), map.TransformToScreen(new Vector2(160, 120)));
        Near(map.UVSize, map.TransformToScreen(new Vector2(220, 180)));
        Near(new Vector2(160, 120), map.TransformToCamera(new Vector2(60, 52.14f)));
        Assert.Equal((new Vector2(80, 60), new Vector2(160, 120)), map.QuadRect);
        // X equal to the width already counts as outside.
        Assert.False(map.UVInScreen(map.UVSize with { Y = 1 }));

        map.QuadInCamera = null;
        Assert.Equal(new Vector2(7, 7), map.TransformToScreen(new Vector2(7, 7)));
    }

    [Theory]
    [InlineData(AspectRatioSetting.FixedHeight, 32, 60)]
    [InlineData(AspectRatioSetting.FixedWidth, 64, 75)]
    [InlineData(AspectRatioSetting.FixedAll, 64, 60)]
    public void CornersMoveWithTheSizeOfThePictures(AspectRatioSetting setting, float x, float y)
    {
        // A fixed height scales both axes by 240 / 720 about the centre: X is 160 + (256 - 640) /
        // 3 = 32. A fixed width scales by 1 / 4, so Y is 120 - 180 / 4 = 75. FixedAll scales each
        // axis by its own ratio.
        var quad = Quad(256, 180, 900, 180, 256, 600, 900, 600, 1280, 720);
        quad.ReSize(new Vector(320, 240), setting);
        Near(new Vector2(x, y), quad.Quad.A.EngineVector());
        Assert.Equal(new Vector(320, 240), quad.CameraSize);
    }

    [Fact]
    public void ADisplayLiesWithinThePictureInItsOrder()
    {
        Assert.True(Quad(80, 60, 240, 60, 100, 180, 220, 180).IsQuadComplete());
        Assert.False(Quad(240, 60, 80, 60, 100, 180, 220, 180).IsQuadComplete());
        // A corner on the picture's border, here X = 0, makes it incomplete.
        Assert.False(Quad(0, 60, 240, 60, 100, 180, 220, 180).IsQuadComplete());
    }

    [Fact]
    public void PlacesBetweenTheSidesAreSharesOfThem()
    {
        var quad = Quad(80, 60, 240, 60, 100, 180, 220, 180).Quad;
        Near(Vector2.Zero, quad.InterpolationFactors(new Vector2(80, 60)));
        Near(Vector2.One, quad.InterpolationFactors(new Vector2(220, 180)));
        // These shares ignore perspective, so the same point gives one half here.
        Near(new Vector2(0.5f), quad.InterpolationFactors(new Vector2(160, 120)));
        // Index 5 wraps round to B, but -1 gives A and does not count from the end.
        Assert.Equal((quad.B, quad.A), (quad[5], quad[-1]));

        Vector[] pixels = [new(5, 5), new(300, 9), new(20, 200), new(310, 230), new(150, 100), new(6, 4)];
        // The first four pixels lie nearest the picture's corners; (6, 4) loses narrowly to (5,
        // 5), with squared distances 52 and 50.
        Assert.Equal(new OrdinalQuadrilateral(pixels), OrdinalQuadrilateral.Fit(pixels, new Vector(320, 240)));
    }

    /// <summary>
    /// Y grows downwards, so up is 270, and angles below zero come out as their positive equal: -45
    /// as 315.
    /// </summary>
    [Theory]
    [InlineData(0, -1, 270)]
    [InlineData(-1, 0, 180)]
    [InlineData(1, 0, 0)]
    [InlineData(1, -1, 315)]
    public void WaysAreCountedFromTheRight(float x, float y, float degrees)
        => Assert.Equal(degrees, VekMath.DegreeToXAxis(new Vector(x, y)));

    private static QuadrilateralInCamera Quad(
        float ax, float ay, float bx, float by, float cx, float cy, float dx, float dy, float width = 320, float height = 240)
        => new([new Vector2(ax, ay), new(bx, by), new(cx, cy), new(dx, dy)], new Vector2(width, height));

    private static void Near(Vector2 expected, Vector2 actual)
        => Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{actual} is not {expected}");
}
