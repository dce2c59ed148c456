/*
 * Checks how a grid of spots is parsed from text and shared out among its occupants. A spot is
 * named by row and column and has one holder at a time. Taking a new spot gives up the old one.
 */
using System.Numerics;
using Fletchwise.Games.Hunt.Grid;

namespace Fletchwise.Games.Tests.Hunt;

public sealed class AreaMatrixTests
{
    private readonly object first = new(), second = new();

    [Fact]
    public void TwoWolvesNeverShareASpot()
    {
        var area = AreaMatrix.Parse("0_0_0 1_0_0 2_0_0\n \n0_0_1 1_0_1 2_0_1");
        Assert.Equal(2, area.posMatrix.Count);

        // How high the place lies is all the same.
        Assert.True(area.occupyPos(new Vector3(0.9f, 50, 1.1f), first));
        // The wanted spot is taken, so the second gets column 2 of that row, although column 0
        // lies nearer.
        Assert.True(area.occupyPos(new Vector3(0.9f, 0, 1.1f), second));
        Assert.Equal((first, second), (area.checkOccupy(1, 1), area.checkOccupy(1, 2)));

        // Its own spot is free for it, and a new one frees the old.
        Assert.True(area.occupyPos(new Vector3(1, 0, 1), first));
        Assert.True(area.occupyPos(new Vector3(0, 0, 0), first));
        Assert.Null(area.checkOccupy(1, 1));
        Assert.Equal(Vector3.Zero, area.PlaceOf(first));
    }

    [Fact]
    public void WhereAllIsTakenNobodyGetsASpot()
    {
        var area = AreaMatrix.Parse("0_0_0 1_0_0");
        area.Occupy(0, 0, first);
        area.Occupy(0, 1, new object());
        Assert.False(area.occupyPos(default, second));
        // The wanted spot belongs to another, so the first keeps its own, and that counts as
        // success.
        Assert.True(area.occupyPos(new Vector3(1, 0, 0), first));
        Assert.Equal(Vector3.Zero, area.PlaceOf(first));

        area.releaseOccupy(first);
        Assert.True(area.occupyPos(new Vector3(1, 0, 0), second));
        Assert.False(new AreaMatrix().occupyPos(default, first));
    }
}
