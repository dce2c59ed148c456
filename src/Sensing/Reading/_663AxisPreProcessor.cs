using Lu.Geometry;

namespace Lu.IMU;

/// <summary>Makes samples of a controller with a magnetometer and two of the other sensors, which are averaged.</summary>
public sealed class _663AxisPreProcessor(
    Vector<int> Gyr1ByteIndex, Vector<int> Gyr2ByteIndex, Vector<int> Acc1ByteIndex, Vector<int> Acc2ByteIndex,
    Vector<int> MagByteIndex, bool AccCorrection, Func<long>? clock = null)
    : AxisPreProcessor(MagByteIndex.Or(-3, -1, 2), AccCorrection, clock)
{
    private readonly Vector<int> gyr1Index = Gyr1ByteIndex.Or(-3, -2, -1);
    private readonly Vector<int> gyr2Index = Gyr2ByteIndex.Or(-3, -2, -1);
    private readonly Vector<int> acc1Index = Acc1ByteIndex.Or(-3, -2, -1);
    private readonly Vector<int> acc2Index = Acc2ByteIndex.Or(-3, -2, -1);
    private readonly ByteToShorts gyr1 = new(Count: 3, Reverse: false);
    private readonly ByteToShorts gyr2 = new(Count: 3, Reverse: false);
    private readonly ByteToShorts acc1 = new(Count: 3, Reverse: false);
    private readonly ByteToShorts acc2 = new(Count: 3, Reverse: false);

    public MeanMaintainer<Vector<double>> GyrCalibrater1 { get; private set; } = new();
    public MeanMaintainer<Vector<double>> GyrCalibrater2 { get; private set; } = new();

    public Sample Update(
        ReadOnlySpan<byte> gyr1Byte, ReadOnlySpan<byte> gyr2Byte, ReadOnlySpan<byte> acc1Byte, ReadOnlySpan<byte> acc2Byte,
        ReadOnlySpan<byte> magByte, byte min, byte sec, byte ms1, byte ms2)
        => ReadClock(min, sec, ms1, ms2, out var gapMS)
            ? Update(gyr1Byte, gyr2Byte, acc1Byte, acc2Byte, magByte, gapMS)
            : Repeat();

    public Sample Update(
        ReadOnlySpan<byte> gyr1Byte, ReadOnlySpan<byte> gyr2Byte, ReadOnlySpan<byte> acc1Byte, ReadOnlySpan<byte> acc2Byte,
        ReadOnlySpan<byte> magByte, double GapMS)
        => Read(
            gyr1.Update(gyr1Byte) & gyr2.Update(gyr2Byte) & acc1.Update(acc1Byte) & acc2.Update(acc2Byte)
                & ByteToMag.Update(magByte),
            GapMS);

    protected override void ForgetDrift() => (GyrCalibrater1, GyrCalibrater2) = (new(), new());

    protected override Vector<double> ReadGyr()
        => (ReadGyr(gyr1, GyrCalibrater1, gyr1Index) + ReadGyr(gyr2, GyrCalibrater2, gyr2Index)) * 0.5;

    protected override Vector<double> ReadAcc() => (Acc(acc1, acc1Index) + Acc(acc2, acc2Index)) * 0.5;
}
