using Lu.Geometry;
using Lu.IMU;

namespace Fletchwise.Sensing.Tests;

public sealed class MagnetometerTests
{
    private readonly MagnetometerAutoCalibrater calibrater = new(0.001, 1000, 0, 5, () => 0);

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
        for (var fits = 0; fits < 6; fits++)
        {
            Assert.False(calibrater.Lock);
            Collect(Sphere.Points(default, radius: 2, count: 200 + 50 * fits));
            calibrater.Fit();
        }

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

    /// <summary>They lie close to many ellipsoids, and by a wrong one the player would aim past everything.</summary>
    [Fact]
    public void ReadingsOfOneSideDontEndIt()
    {
        Collect(NoisyReadings().Where(IsOfOneSide));
        calibrater.Fit();
        Assert.False(calibrater.Complete);

        Collect(NoisyReadings());
        calibrater.Fit();
        Assert.True(calibrater.Complete);
    }

    /// <summary>As where a bow lies beside a loudspeaker: such a fit is worse, and still counts as good.</summary>
    [Fact]
    public void ReadingsOfABentFieldDontSpoilASureFit()
    {
        Collect(NoisyReadings());
        calibrater.Fit();
        var sure = calibrater.EllipsoidFitting;

        Collect(NoisyReadings().Where(IsOfOneSide).Select(reading => reading + new Vector<double>(0, 5, 0)));
        calibrater.Fit();
        Assert.Same(sure, calibrater.EllipsoidFitting);
        Assert.True(calibrater.Lock);
    }

    /// <summary>
    /// However long it lay there, and however often its sensor reads anew. What a smaller part tells would be 40 degrees off.
    /// </summary>
    [Theory]
    [InlineData(10, 40, true)]
    [InlineData(50, 40, true)]
    [InlineData(10, 30, true)]
    [InlineData(10, 45, false)]
    [InlineData(50, 45, false)]
    public void WhoeverTurnsForLongGetsTheBestThereIsIfItIsFair(int gapMilliseconds, int leastX, bool isFair)
    {
        const int RestMilliseconds = 30_000;
        var atRest = Noisy(Enumerable.Repeat(new Vector<double>(70, -10, 5), RestMilliseconds / gapMilliseconds));
        var readings = NoisyReadings().Where(reading => reading.x > leastX).ToArray();
        new Random(1).Shuffle(readings);
        var milliseconds = MillisecondsUntilDone(atRest.Concat(readings), gapMilliseconds);
        Assert.Equal(isFair, milliseconds is not null);
        if (isFair) Assert.InRange(milliseconds - RestMilliseconds ?? 0, 8000, 30_000);
    }

    /// <summary>All that such readings tell of the third direction is their noise: some players aimed 60 degrees off.</summary>
    [Fact]
    public void SpinningRoundOneAxisDoesntEndIt()
    {
        var takenUp = Enumerable.Repeat(new Vector<double>(65, 10, 35), 100);
        var spun = Enumerable.Range(0, 2000).Select(i => Math.SinCos(i * Math.PI / 300))
            .Select(turned => new Vector<double>(50 + 40 * turned.Cos, 40 * turned.Sin, 30));
        Assert.Null(MillisecondsUntilDone(Noisy(takenUp.Concat(spun)), gapMilliseconds: 10));
    }

    /// <returns>null: the readings were not enough</returns>
    private static int? MillisecondsUntilDone(IEnumerable<Vector<double>> readings, int gapMilliseconds)
    {
        var milliseconds = 0;
        var turned = new MagnetometerAutoCalibrater(0.001, 1000, 0, 5, () => milliseconds);
        foreach (var reading in readings)
        {
            if (turned.Update(reading)) return milliseconds;
            milliseconds += gapMilliseconds;
        }

        return null;
    }

    private static bool IsOfOneSide(Vector<double> reading) => reading.x > 45;

    private static IEnumerable<Vector<double>> NoisyReadings()
        => Noisy(Sphere.Points(new(20, -10, 5), radius: 50, count: 8000));

    private static IEnumerable<Vector<double>> Noisy(IEnumerable<Vector<double>> readings)
    {
        var random = new Random(1);
        double Noise() => random.NextDouble() - 0.5;
        return readings.Select(reading => reading + new Vector<double>(Noise(), Noise(), Noise()));
    }

    private void Collect(IEnumerable<Vector<double>> readings)
    {
        foreach (var reading in readings) calibrater.Add(reading, TryFitIfNewBlock: false);
    }

    private static void Near(Vector<double> expected, Vector<double> actual) => Assert.Equal(0, (expected - actual).Length, 6);
}
