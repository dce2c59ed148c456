using System.Numerics;
using System.Runtime.InteropServices;
using Lu.Bow;
using Lu.IMU;
using LuProject;
using LuTirn;
using LuVector = Lu.Geometry.Vector<double>;

namespace Fletchwise.Sensing.Tests;

public sealed class OlderChainsTests
{
    public static TheoryData<Filter<float>, float, float[]> Steps => new()
    {
        { new LuAccelerationFilter(1), 5, [1, 3, 5, 6, 6, 5, 5, 5] },
        { new LuAccelerationExFilter(1), 5, [1, 4, 5, 5] },
        { new LuKalmanFilter(1), 1, [0.70711f, 0.84651f, 0.90250f] },
        { new LuSpeedFilter(2), 5, [2, 4, 5, 5] },
        { new LuFilter3(10), 20, [8] },
        { new LuFilter3(10), 5, [0.5f] },
        { new LuFilter(100), 16, [9] },
        { new LuFilter(100), -3, [-0.3f] },
        { new LuSigmoidIntegrationFilter(10), 7, [7, 7] }, // zero is no value yet
        { new FilterStoreValue<float>(new LuSpeedFilter(2)), 5, [2, 4] },
    };

    [Theory]
    [MemberData(nameof(Steps))]
    public void AFilterWalksFromZeroToTheMeasurement(Filter<float> filter, float measured, float[] expected)
    {
        var value = 0f;
        foreach (var step in expected)
        {
            filter.Update(ref value, measured);
            Assert.Equal(step, value, 0.00001f);
        }
    }

    [Fact]
    public void FiltersOfVectorsFollowEachAxisOrTheWholeWay()
    {
        var value = Vector3.Zero;
        new FilterVector3<LuSpeedFilter>(new(1), new(1), new(1)).Update(ref value, new(5, 0, -5));
        Assert.Equal(new(1, 0, -1), value);

        value = Vector3.UnitX;
        new LuSigmoidIntegrationFilterVector3(10, 1).Update(ref value, new(21, 0, 0));
        Assert.Equal(15.9933f, value.X, 0.0001f);

        var turn = Quaternion.Identity;
        new LuSigmoidIntegrationFilterQuaternion(10, 1).Update(ref turn, Quaternion.CreateFromYawPitchRoll(0.2f, 0, 0));
        Assert.Equal(0.1, 2 * Math.Asin(turn.Y) / 2, 0.00001); // beyond 5.55 degrees it jumps
    }

    [Fact]
    public void NewerVectorsWeighMore()
    {
        var weights = new LuWeightedAverageFilterVector3(3).DefiniteIntegration;
        Assert.Equal([0.2191, 0.3645, 0.4164], weights.Select(weight => Math.Round(weight, 4)));

        var filter = new LuWeightedAverageFilterVector3(2);
        Assert.Equal(Vector3.UnitX, filter.Update(Vector3.UnitX));
        var mean = filter.Update(Vector3.UnitY);
        Assert.Equal(1, mean.Length(), 0.00001f);
        Assert.Equal(0.6090f / 0.3910f, mean.Y / mean.X, 0.001f);
    }

    [Fact]
    public void TheVarianceIsThatOfTheLastSamples()
    {
        var variance = new Variance(3);
        for (var i = 1; i <= 4; i++) variance.Update(i);
        Assert.Equal(2 / 3f, variance.Value, 0.00001f);
    }

    [Fact]
    public void MatricesTurnIntoRotationsAndBack()
    {
        var turn = Quaternion.CreateFromYawPitchRoll(0.3f, -0.2f, 0.9f);
        Assert.Equal(1, Quaternion.Dot(turn, turn.ToMatrix().ToQuaternion()), 0.00001f);

        var matrix = new MatrixF2D(3, [2, 0, 1, 0, 3, 0, 0, 0, 4]);
        Assert.Equal(24, matrix.det, 0.0001f);
        Assert.Equal(4, matrix[-1, -1]);
        Assert.Equal("[[1.00000,\t0.00000],\n[0.00000,\t1.00000]]", MatrixF2D.Identity(2).ToString());
        Assert.All((matrix * matrix.Inverse - MatrixF2D.Identity(3)).Element, element => Assert.Equal(0, element, 0.00001f));
        Assert.Throws<ArgumentException>(() => matrix * new MatrixF2D(2, 2));
    }

    [Fact]
    public void AnOlderCalibraterKeepsItsFitWhenANewOneFails()
    {
        var calibrater = new Lu._9Axis.MagnetometerAutoCalibrater(1000, 0, 3);
        foreach (var point in Sphere.Points(new(0.1, 0, 0), radius: 2)) calibrater.Add(point, TryFitIfNewBlock: false);
        for (var i = 0; i < 3; i++) calibrater.Fit();
        Assert.False(calibrater.Lock);
        Assert.Equal(0.1f, calibrater.EllipsoidFitting?.Center.x);

        calibrater.VectorByBlock?.Clear();
        calibrater.Fit();
        Assert.True(calibrater.Complete);

        foreach (var point in Sphere.Points(default, radius: 2)) calibrater.Add(point, TryFitIfNewBlock: false);
        calibrater.Fit();
        Assert.True(calibrater.Lock);
    }

    [Fact]
    public void MagnetometersAreCalibratedByAnEllipsoidABoxOrSomePoints()
    {
        var readings = Sphere.Points(new(1, 2, 3), radius: 2).Select(point => point.ToEngineVector()).ToArray();
        var ellipsoid = new LuMagneticCalibraterEllipsoidFitting { Calibration = true };
        var box = new LuMagneticCalibraterSimple { Calibration = true };
        var points = new LuMagneticCalibrater { Calibration = true, r = new Random(1) };
        foreach (var reading in readings.Append(new(5, 2, 3)))
        {
            Assert.Equal(reading, ellipsoid.Update(reading));
            box.Update(reading);
        }
        for (var round = 0; round < 20; round++)
            foreach (var reading in readings) points.Update(reading);
        ellipsoid.Calibration = box.Calibration = points.Calibration = false;

        Assert.Contains(new Vector3(5, 2, 3), ellipsoid.BadRecords);
        Assert.Equal(1, ellipsoid.Update(readings[0]).Length(), 0.2f);
        Assert.Equal(3, box.Center.z, 0.01f);
        Assert.Equal(1, points.Update(readings[0]).Length(), 0.2f);
        Assert.InRange(points.CalibratCompletionPercentage(), 80, 100);
    }

    [Fact]
    public void TheManagedFilterStandsInForTheNativeOne()
    {
        Assert.Equal(104, Marshal.SizeOf<Lu9Axis.State>());
        Assert.Equal(68, Marshal.OffsetOf<Lu9Axis.State>(nameof(Lu9Axis.State.Qua)));

        var axis = new Lu9Axis();
        var (down, field) = (axis.getAccIdentity(), axis.getMagIdentity());
        for (var i = 0; i < 201; i++) axis.update(down, new(0, 0.001f * i, 0), field, 10);
        Assert.Equal(200, axis.axisCSBridge.Lu9AxisCS.States.Count);
        Assert.Equal(0.001, axis.axisCSBridge.Lu9AxisCS.States[0].Gyr.y, 0.00001);
        Assert.Equal((10, 0.2f), (axis.getLastState().TimeGap, axis.getGyrOld().Y));

        var store = new Dictionary<string, string>();
        axis.SaveIdentity(store.Add);
        axis.setAccIdentity(Vector3.UnitX);
        axis.LoadIdentity(key => store[key]);
        Assert.Equal((down, field), (axis.getAccIdentity(), axis.getMagIdentity()));
    }

    [Fact]
    public void TwoSensorsOfAKindAreAveraged()
    {
        var attitude = new _663AxisPreProcessor(default, default, default, default, default, AccCorrection: false);
        foreach (var point in Sphere.Points(default, radius: 50)) attitude.MagCalibrater.Add(point, TryFitIfNewBlock: false);
        attitude.MagCalibrater.Fit();

        byte[] turn = [4, 0, 0, 0, 0, 0], opposite = [0xFC, 0, 0, 0, 0, 0];
        byte[] gravity = [0, 0, 8, 0, 0, 0], field = [0x19, 0, 0, 0, 0, 0];
        Sample sample = default;
        for (var i = 0; i < 12; i++) sample = attitude.Update(turn, opposite, gravity, gravity, field, GapMS: 10);
        Assert.Equal(new LuVector(0, 0, 0), sample.Gyr);
        Assert.Equal(new LuVector(0, -1, 0), sample.Acc);
    }

    [Fact]
    public void ASwungSensorLearnsItsDistanceFromTheAxis()
    {
        // Half a metre from the axis, from rest to a turn of 100 degrees a second within a tenth of a second, again and again.
        const double Radius = 0.5;
        var (exact, rough) = (new Lu.IMU.DistanceToAxis(), new Lu.Bow.DistanceToAxis());
        for (var swing = 0; swing < 12; swing++)
            for (var ms = 0; ms < 130; ms += 10)
            {
                var degreesPerSecond = Math.Max(0, ms - 30);
                var alongPath = ms >= 30 ? double.DegreesToRadians(1000) * Radius / 9.8 : 0;
                var (gyr, acc) = (new LuVector(0, degreesPerSecond / 1000.0, 0), new LuVector(alongPath, -1, 0));
                exact.Update(gyr, acc, default, 10);
                rough.Update(gyr, acc, default, 10);
            }
        Assert.Equal(Radius, exact.Distance, 0.1);
        Assert.Equal(exact.Distance, rough.Distance, 0.0001);
    }

    [Fact]
    public void AKeyedListKeepsTheFirstOfEachKey()
        => Assert.Equal(["bow", "arrow"], new Map<int, string>(text => text.Length) { "bow", "hat", "arrow" });
}
