using Lu.Geometry;

namespace Lu.IMU;

/// <summary>
/// Makes calibrated samples of a controller's raw words. Until the magnetometer is calibrated, and for a frame that does
/// not fit in, the last sample comes again.
/// </summary>
public abstract class AxisPreProcessor
{
    // Full scale of the sensors: degrees per millisecond, g and units of field.
    private const double GyrRange = 2;
    private const double AccRange = 16;
    private const double MagRange = 256;
    private const double WordRange = 32768;

    private readonly bool accCorrection;
    private ByteToShort milliseconds;
    private MedianFilter<double> gaps;
    private DistanceToAxis distanceToAxis;
    private double lastMS; // 0: no frame yet
    private Sample last;

    protected AxisPreProcessor(Vector<int> MagByteIndex, bool AccCorrection, Func<long>? clock)
    {
        this.MagByteIndex = MagByteIndex;
        accCorrection = AccCorrection;
        MagCalibrater = new(0.001, 1000, 0, 5, clock);
        (milliseconds, gaps, distanceToAxis) = Start(reverse: null);
    }

    public Vector<int> MagByteIndex { get; protected set; }
    public ByteToShorts ByteToMag { get; protected set; } = new(Count: 3, Reverse: false);
    public MagnetometerAutoCalibrater MagCalibrater { get; set; }

    /// <summary>The latest turn, free of drift and not averaged.</summary>
    public Vector<double> LastGyr { get; private set; }

    /// <summary>Collects the gyroscope's drift while the controller lies still. Switching it on forgets the old one.</summary>
    public bool GyrCalibrate
    {
        get;
        set
        {
            field = value;
            if (value) ForgetDrift();
        }
    }

    /// <summary>Whether the clock's first millisecond byte is the high one; null while that is being found out.</summary>
    public bool? ByteReverseMS
    {
        get => milliseconds.MinCount == 0 ? milliseconds.Reverse : null;
        set
        {
            (milliseconds, gaps, distanceToAxis) = Start(value);
            last = default;
        }
    }

    protected abstract void ForgetDrift();

    /// <summary>The turn of the frame just read, free of drift.</summary>
    protected abstract Vector<double> ReadGyr();

    protected abstract Vector<double> ReadAcc();

    protected Vector<double> ReadGyr(ByteToShorts words, MeanMaintainer<Vector<double>> drift, Vector<int> index)
    {
        var gyr = words.Vector(1, 2, 3) * (GyrRange / WordRange);
        if (GyrCalibrate) drift.Add(gyr);
        return (gyr - drift.Mean).Map(index);
    }

    protected static Vector<double> Acc(ByteToShorts words, Vector<int> index) => words.Vector(index) * (AccRange / WordRange);

    /// <summary>False while the clock's byte order is not known, and for its first reading.</summary>
    protected bool ReadClock(byte min, byte sec, byte ms1, byte ms2, out double gapMS)
    {
        gapMS = 0;
        if (!milliseconds.Update(ms2, ms1)) return false;

        var now = (min * 60 + sec) * 1000.0 + milliseconds.Short;
        var isFirst = lastMS == 0;
        gapMS = now - lastMS;
        lastMS = now;
        return !isFirst;
    }

    protected Sample Repeat() => last;

    protected Sample Read(bool isDecoded, double gapMS)
    {
        if (!isDecoded || gapMS <= 0 || !gaps.Enqueue(gapMS)) return last;

        var gyr = ReadGyr();
        var field = ByteToMag.Vector(1, 2, 3) * (MagRange / WordRange);
        if (!MagCalibrater.Update(field) || MagCalibrater.EllipsoidFitting is not { } fit) return last;

        var mag = fit.Map(field).Map(MagByteIndex);
        var acc = ReadAcc();
        if (accCorrection)
        {
            distanceToAxis.Update(gyr, acc, mag, gapMS);
            acc = distanceToAxis.AccCorrection(gyr, acc, gapMS);
        }

        last = new((LastGyr + gyr) * 0.5, acc, mag, gapMS);
        LastGyr = gyr;
        return last;
    }

    private static (ByteToShort, MedianFilter<double>, DistanceToAxis) Start(bool? reverse) => (
        reverse is { } known ? new(CorrectRate: null, MinCount: 0, known) : new(IsMillisecond, MinCount: 10, Reverse: false),
        new(MaxCount: 10, ThresholdRate: 2),
        new());

    private static double IsMillisecond(short value) => (ushort)value < 1000 ? 1 : 0;
}
