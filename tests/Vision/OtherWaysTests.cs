/*
 * Tries single steps of picture analysis against inputs with known answers: finding the sides of a
 * simulated display, parting an edge, equalizing brightness and grouping points. The first test
 * runs a chain, from camera picture to matrix to gradients to sides; the others call one step
 * directly. No state is shared between tests.
 */
using System.Numerics;
using Fletchwise.Vision.Cameras;
using Fletchwise.Vision.Screens;
using Lu.Project;
using Vek.Image;
using Extension = Lu.Project.Extension;

namespace Fletchwise.Vision.Tests;

/// <summary>What is there to compare the search with, and to try things out.</summary>
public sealed class OtherWaysTests
{
    [Fact]
    public void APictureOfADisplayTellsItsSides()
    {
        using var camera = new SimulatedCamera { Cover = (Vector2.Zero, Vector2.One, 1), PicturesForChange = 0 };
        camera.Resize(1280, 720);
        var picture = new CameraPicture();
        camera.Trade(ref picture);
        var seen = picture.AutoLight(10).ToLuMat();
        var (edges, directions) = Extension.vekIdentifyEdgeGradientAny(seen, 15);
        var sides = Extension.VekIdentifyQuadLSD(
            seen, edges, directions, out var known, out var possible, out var all, null, 15, 100);
        Assert.Null(known);
        Assert.Equal(all.Count, possible.Count);
        var truth = camera.CornersAt(1280, 720);
        // Expected order is top, right, bottom, left. C is the bottom-left corner, so the right
        // side joins B and D. Even sides are compared by Y, odd ones by X.
        float[] middles =
        [
            (truth.A.Y + truth.B.Y) / 2, (truth.B.X + truth.D.X) / 2, (truth.C.Y + truth.D.Y) / 2, (truth.A.X + truth.C.X) / 2,
        ];
        for (var side = 0; side < sides.Count; side++)
        {
            var middle = (sides[side]!.A + sides[side]!.B) / 2;
            Assert.InRange(side % 2 == 0 ? middle.y : middle.x, middles[side] - 15, middles[side] + 15);
        }
    }

    [Fact]
    public void AnEdgePartsTheDarkFromTheBright()
    {
        float[] pixels = [0, 0.1f, 1, 0, 0.1f, 1, 0, 0.1f, 1];
        var edge = new ConvEdge(new ImgProcessGray(pixels, 3, 3), new(1, 1), 3, 1);
        Assert.True(edge.Variance > 0.1f);
        Assert.Equal((1, 0), (edge.AreaOfPoint(new(2, 1)), edge.AreaOfPoint(new(0, 1))));
        Assert.Equal(0, new ConvEdge(new ImgProcessGray(new float[9], 3, 3), new(1, 1), 3, 1).Variance);
        // The border is lost: 3 by 3 pixels leave a single value.
        var (values, width, height) = new ImgProcessGray(pixels, 3, 3).FindLines();
        Assert.Equal((1, 1, 1), (values[0], width, height));
        Assert.Throws<ArgumentException>(static () => new ImgProcessGray(new float[8], 3, 3));
    }

    [Fact]
    public void BrightnessesAreSpreadByTheirNumber()
    {
        // The array is changed in place. For 0.4, five values reach up to it and two are the
        // lowest, so it becomes (5 - 2) / (6 - 2) = 0.75.
        float[] values = [0, 0, 0.2f, 0.2f, 0.4f, 0.8f];
        Assert.True(Levels.Equalize(values, 256));
        Assert.Equal([0, 0, 0.5f, 0.5f, 0.75f, 1], values);
        Assert.False(Levels.Equalize(new float[4], 256));
    }

    [Fact]
    public void PointsThatLieCloseTogetherAreAGroup()
    {
        Vector2[] points = [new(0, 0), new(1, 0), new(2, 0), new(9, 9), new(20, 0), new(20, 1), new(21, 0)];
        // (0, 0) and (2, 0) lie farther apart than 1.5 but are joined through (1, 0); (9, 9) has
        // no neighbour and is left out.
        var groups = Dbscan.Run(points, Dbscan.ExampleDistanceFunction, 1.5, 2);
        Assert.Equal([3, 3], groups.Select(static group => group.Count));
    }
}
