using System.Buffers.Binary;
using Lu.Calibration;
using Lu.Geometry;
using Lu.IMU;

namespace Fletchwise.Sensing.Tests;

public sealed class PreProcessorTests
{
    private static readonly byte[] Still = Words(0, 0, 0);
    private static readonly byte[] Upright = Words(0, 2048, 0);
    private static readonly byte[] Field = Words(0, 5724, -2862);

    [Fact]
    public void TheByteOrderIsKnownAfterTenFrames()
    {
        var decoder = Milliseconds();
        for (byte low = 0x2C; low <= 0x35; low++) Assert.False(decoder.Update(0x01, low));

        Assert.True(decoder.Update(0x01, 0x36));
        Assert.Equal((310, false), (decoder.Short, decoder.Reverse));
    }

    [Fact]
    public void SmoothNumbersTellTheByteOrderOfEachAxis()
    {
        var decoder = new ByteToVector(MinCount: 10, Reverse: false, ThresholdRate: 2);
        for (var i = 0; i <= 10; i++) Assert.False(decoder.Update(1, (byte)(i * i), (byte)(i * i), 1, 0, (byte)(i * i)));

        Assert.True(decoder.Update(1, 2, 2, 1, 0, 3));
        Assert.Equal(new(0x102, 0x102, 3), decoder.Vector);
        Assert.Equal([false, true, false], decoder.Reverse);
    }

    [Fact]
    public void BytesThatMakeNoSenseInEitherOrderAreReported()
    {
        var decoder = Milliseconds();
        for (var i = 0; i < 9; i++) decoder.Update(0xFF, 0xFE);
        var fault = Assert.Throws<InvalidDataException>(() => decoder.Update(0xFF, 0xFE));
        Assert.Equal("Lu ByteToShort Bad Hardware Data. Current Data: 255 254", fault.Message);
    }

    [Fact]
    public void TheSensorsAxesBecomeTheSystems()
    {
        var attitude = Calibrated();
        for (var i = 0; i <= 10; i++) attitude.Update(Words(1000, 2000, 3000), Words(0, 0, 2048), Field, GapMS: 10);

        Assert.Equal(new(-0.18310546875, -0.1220703125, -0.06103515625), attitude.LastGyr);
        var sample = attitude.Update(Words(1000, 2000, 3000), Words(0, 0, 2048), Field, GapMS: 10);
        Assert.Equal(new(-1, 0, 0), sample.Acc);
        Assert.Equal(1, sample.Mag.Length, 3);
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(20, false)]
    [InlineData(5, false)]
    [InlineData(0, false)]
    public void AFrameCountsWhenItsGapIsNearTheUsual(int lastGap, bool counts)
    {
        var attitude = Calibrated();
        for (var i = 0; i < 10; i++) Assert.Equal(default, attitude.Update(Still, Upright, Field, GapMS: 10));

        Assert.Equal(counts, attitude.Update(Still, Upright, Field, lastGap) != default);
    }

    [Fact]
    public void DriftIsLearnedAtRestAndForgottenOnRequest()
    {
        var attitude = Calibrated();
        attitude.GyrCalibrate = true;
        for (var i = 0; i < 30; i++) attitude.Update(Words(100, 0, 0), Upright, Field, GapMS: 10);
        attitude.GyrCalibrate = false;
        Assert.Equal(20, attitude.GyrCalibrater.Count);
        Assert.Equal(Vector<double>.Zero, attitude.LastGyr);

        attitude.GyrCalibrate = true;
        attitude.GyrCalibrate = false;
        Assert.Equal((0, Vector<double>.Zero), (attitude.GyrCalibrater.Count, attitude.GyrCalibrater.Mean));
    }

    private static ByteToShort Milliseconds() => new(value => (ushort)value < 1000 ? 1 : 0, MinCount: 10, Reverse: false);

    private static byte[] Words(short x, short y, short z)
    {
        var bytes = new byte[6];
        BinaryPrimitives.WriteInt16BigEndian(bytes, x);
        BinaryPrimitives.WriteInt16BigEndian(bytes.AsSpan(2), y);
        BinaryPrimitives.WriteInt16BigEndian(bytes.AsSpan(4), z);
        return bytes;
    }

    private static _9AxisPreProcessor Calibrated()
    {
        var attitude = new _9AxisPreProcessor(new(-3, -2, -1), new(-3, -2, -1), new(3, 2, -1), AccCorrection: false);
        foreach (var point in Sphere.Points(default, radius: 50)) attitude.MagCalibrater.Add(point, TryFitIfNewBlock: false);
        attitude.MagCalibrater.Fit();
        return attitude;
    }
}
