using Lu.Geometry;
using Lu.IMU;

namespace Fletchwise.Sensing.Tests;

public sealed class MagnetometerTests
{
    private readonly MagnetometerAutoCalibrater calibrater = new(0.001, 1000, 0, 5);

    [Fact]
    public void ASphereIsFoundAtTheFirstFit()
    {
        Collect(Sphere.Points(new(1, 2, 3), radius: 2));
        calibrater.Fit();

        var fit = Assert.IsType<EllipsoidFitting>(calibrater.EllipsoidFitting);
        Near(new(1, 2, 3), fit.Center);
        Near(new(2, 2, 2), fit.Radius);
        Near(new(0.5, 1, 1.5), fit.Map(new(2, 4, 6)));
        Assert.True(calibrater.Complete);
    }

    [Fact]
    public void AStretchedFieldBecomesRoundAgain()
    {
        Collect(Sphere.Points(default, radius: 1).Select(p => new Vector<double>(p.x, 2 * p.y, 4 * p.z)));
        calibrater.Fit();
        Near(new(0, 0, 1), calibrater.Map(new(0, 0, 4)));
    }

    [Theory]
    [InlineData(0.5, -0.5, 0.01, 32, -32, 0)]
    [InlineData(-0.01, 0.01, 0, 0, 0, 0)]
    public void ACellIsASixtyFourthWide(double x, double y, double z, int cellX, int cellY, int cellZ)
        => Assert.Equal(new(cellX, cellY, cellZ), calibrater.Key(new(x, y, z)));

    [Fact]
    public void SixGoodFitsLockIt()
    {
        Collect(Sphere.Points(default, radius: 2));
        for (var i = 0; i < 5; i++) calibrater.Fit();
        Assert.False(calibrater.Lock);

        calibrater.Fit();
        Assert.True(calibrater.Lock);
        Assert.Null(calibrater.VectorByBlock);
        Assert.True(calibrater.Update(new(9, 9, 9)));
    }

    [Fact]
    public void ABadFitAfterAGoodOneLocksTheGoodOne()
    {
        Collect(Sphere.Points(default, radius: 2));
        calibrater.Fit();
        var good = calibrater.EllipsoidFitting;

        Collect(Sphere.Points(new(1, 0, 0), radius: 3));
        calibrater.Fit();

        Assert.True(calibrater.Lock);
        Assert.Same(good, calibrater.EllipsoidFitting);
        Assert.True(calibrater.Complete);
    }

    [Fact]
    public void ReadingsInOnePlaneTellNothing()
    {
        var plane = Sphere.Points(default, radius: 2).Select(p => new Vector<double>(p.x, 0, p.z)).ToArray();
        Collect(plane);
        calibrater.Fit();
        Assert.False(calibrater.Complete);
        Assert.Throws<ArgumentException>(() => new EllipsoidFitting(plane));
    }

    private void Collect(IEnumerable<Vector<double>> readings)
    {
        foreach (var reading in readings) calibrater.Add(reading, TryFitIfNewBlock: false);
    }

    private static void Near(Vector<double> expected, Vector<double> actual) => Assert.Equal(0, (expected - actual).Length, 6);
}
