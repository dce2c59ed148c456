/*
 * Checks how bright pixels are grouped into lights and how the brightness of a light and its
 * surroundings is measured. The spots form a square of four around (11, 11) and a pair around (81,
 * 80), far enough apart for one right answer.
 */
using System.Numerics;
using Fletchwise.Vision.Cameras;
using Vek;

namespace Fletchwise.Vision.Tests;

public sealed class ClusterTests
{
    private static readonly List<Vector2> spots = [new(10, 10), new(12, 10), new(10, 12), new(12, 12), new(80, 80), new(82, 80)];

    [Fact]
    public void PixelsArePartedIntoSoManyLights()
    {
        // The seed makes the choice of the centre that isn't given repeatable.
        var clusters = new KMeans(new Random(1)).Cluster(spots, [new(14, 11)], 2, 10);
        Assert.Equal([new(11, 11), new(81, 80)],
            clusters.Select(static cluster => cluster.Centroid).OrderBy(static middle => middle.X));
        Assert.Equal((4 * MathF.Sqrt(2) + 3) / 8, clusters.MinBy(static cluster => cluster.Centroid.X)!.Radius, 0.0001f);
        // Seven lights can't be made of six spots, so there is no result at all.
        Assert.Empty(new KMeans().Cluster(spots, [], 7, 10));
        Assert.Single(new KMeans().InfraredSpotCluster(spots, [], 2, static point => point.X < 50)); // one alone is always clear
    }

    [Fact]
    public void AnAreaHasARingAroundIt()
    {
        var area = new PixelCircleArea(new Vector2(20, 20));
        area.Add(new Vector2(24, 20));
        Assert.Equal((new Vector2(22, 20), 2), (area.Center, area.MaxRadius));
        Assert.True(area.Include(PixelArea.GetGrid(new Vector2(40, 40))));
        Assert.False(area.Include(PixelArea.GetGrid(new Vector2(50, 20))));

        var picture = new CameraPicture().Resize(64, 64);
        picture.Row(20).Slice(20, 5).Fill(255);
        Assert.Equal(0, area.CircleBrightness(out var variance, picture.WindowMeanBrightness, 1));
        Assert.Equal(0, variance);
        // The window is 3 by 3 pixels, and only its middle row is lit: 3 of 9, a third of 255.
        Assert.Equal(255 / 3f, picture.WindowMeanBrightness((22, 20), 3));
        Assert.Equal(4 * 63, area.TotalBrightness(picture, 0)); // the last column doesn't count
    }
}
