using Lu.Geometry;

namespace Lu.IMU;

/// <summary>Makes samples of a controller with one gyroscope, accelerometer and magnetometer.</summary>
public sealed class _9AxisPreProcessor : AxisPreProcessor
{
    /// <param name="clock">Milliseconds since 1970, for the magnetometer's calibration; null is the system's clock.</param>
    public _9AxisPreProcessor(
        Vector<int> GyrByteIndex, Vector<int> AccByteIndex, Vector<int> MagByteIndex,
        bool AccCorrection, Func<long>? clock = null)
        : base(MagByteIndex.Or(-3, 2, 1), AccCorrection, clock)
    {
        Lu.Log("Lu.IMU._9AxisPreProcessor Constructor");
        this.GyrByteIndex = GyrByteIndex.Or(3, -2, 1);
        this.AccByteIndex = AccByteIndex.Or(3, -2, 1);
    }

    public Vector<int> GyrByteIndex { get; private set; }
    public Vector<int> AccByteIndex { get; private set; }
    public ByteToShorts ByteToGyr { get; private set; } = new(Count: 3, Reverse: false);
    public ByteToShorts ByteToAcc { get; private set; } = new(Count: 3, Reverse: false);

    /// <summary>The drift: what the gyroscope reads at rest.</summary>
    public MeanMaintainer<Vector<double>> GyrCalibrater { get; private set; } = new();

    public Sample Update(
        ReadOnlySpan<byte> gyrByte, ReadOnlySpan<byte> accByte, ReadOnlySpan<byte> magByte,
        byte min, byte sec, byte ms1, byte ms2)
        => ReadClock(min, sec, ms1, ms2, out var gapMS) ? Update(gyrByte, accByte, magByte, gapMS) : Repeat();

    public Sample Update(ReadOnlySpan<byte> gyrByte, ReadOnlySpan<byte> accByte, ReadOnlySpan<byte> magByte, double GapMS)
        => Read(ByteToGyr.Update(gyrByte) & ByteToAcc.Update(accByte) & ByteToMag.Update(magByte), GapMS);

    protected override void ForgetDrift() => GyrCalibrater = new();

    protected override Vector<double> ReadGyr() => ReadGyr(ByteToGyr, GyrCalibrater, GyrByteIndex);

    protected override Vector<double> ReadAcc() => Acc(ByteToAcc, AccByteIndex);
}
