using Lu.Geometry;
using Lu.IMU;

namespace Lu.Bow;

/// <summary>
/// Fuses the samples of one gyroscope, accelerometer and magnetometer: the gyroscope carries the attitude on, and gravity
/// and the earth's field pull it back, each as strongly as it deserves.
/// </summary>
public abstract class NineAxisFusion(
    Vector<int> GyrByteIndex, Vector<int> AccByteIndex, Vector<int> MagByteIndex, Func<long>? clock)
    : AttitudeFusion(StatesMaxCount: 1000)
{
    private const int NoiseReadings = 1000;
    private const double GyrVariancePerDegree = 0.3;
    private const double GyrVariancePerMillisecond = 0.001;
    private const double MagVariance = 100;
    private const double SmoothMagVariance = 25;

    /// <summary>Another one may be put in its place at any time.</summary>
    public _9AxisPreProcessor Attitude { get; set; } = new(GyrByteIndex, AccByteIndex, MagByteIndex, AccCorrection: false, clock);

    public HardwareVariance GyrHardwareVariance { get; } = new(NoiseReadings);
    public HardwareVariance AccHardwareVariance { get; } = new(NoiseReadings);
    public HardwareVariance MagHardwareVariance { get; } = new(NoiseReadings);

    /// <summary>The smallest variance that the history holds.</summary>
    public double InitVariance
    {
        get
        {
            var smallest = double.MaxValue;
            for (var i = 0; i < States.Count; i++)
                if (double.IsFinite(States[i].Variance)) smallest = Math.Min(smallest, States[i].Variance);
            return smallest;
        }
    }

    protected override double VarianceOfZeroAttitude => InitVariance;

    /// <summary>Takes the words and the clock of a frame; the identity until there is something to fuse.</summary>
    public Quaternion Update(
        ReadOnlySpan<byte> gyrByte, ReadOnlySpan<byte> accByte, ReadOnlySpan<byte> magByte,
        byte min, byte sec, byte ms1, byte ms2)
    {
        var sample = Attitude.Update(gyrByte, accByte, magByte, min, sec, ms1, ms2);
        if (sample != default)
        {
            LogNoise("Gyr", GyrHardwareVariance.Update(Attitude.LastGyr));
            LogNoise("Acc", AccHardwareVariance.Update(sample.Acc));
            LogNoise("Mag", MagHardwareVariance.Update(sample.Mag));
        }

        return Follow(Attitude, sample);
    }

    protected override ZeroAttitude Directions(State state) => new(state.AccSmooth, state.MagSmooth);

    protected override Quaternion Process9Axis(State Last, State state)
    {
        MagSmooth(Last, state);
        var predicted = QuaCheck(Last.QuaSmooth * Quaternion.Euler(state.Turn.To<float>()), Last.QuaSmooth);
        state.Qua = state.QuaSmooth = Pulled(predicted, new(state.Acc, state.Mag), CalVariance(Last, state));
        CountDownShake();
        return state.QuaSmooth;
    }

    // Only a new zero attitude uses the smooth directions. What is kept as their variances are the inverse ones, which the next
    // step takes as they are: at rest, that settles near one.
    private void MagSmooth(State Last, State state)
    {
        var turned = state.Turn.LengthSquared;
        var accVariance = AccVarianceInput != 0 ? AccVarianceInput : turned + Math.Pow(30 * OffGravity(state.Acc), 2);
        var prior = Last.MagVariance + turned;
        // After a shot the accelerometer is hardly heard for a while: what it told before turns along with the hand.
        var gravity = AccVarianceInput == 0 ? Last.AccSmooth
            : Geometry.Double.Quaternion.Euler(state.Turn).Inversed * Last.AccSmooth;
        state.AccSmooth = gravity + (state.Acc - gravity) * (prior / (prior + accVariance));
        state.AccVariance = (prior + accVariance) / prior / accVariance;
        state.MagSmooth = Last.MagSmooth + (state.Mag - Last.MagSmooth) * (prior / (prior + SmoothMagVariance));
        state.MagVariance = (prior + SmoothMagVariance) / prior / SmoothMagVariance;
    }

    private (double Gyr, double Acc, double Mag) CalVariance(State Last, State state)
    {
        var degrees = state.Turn.Length;
        var gyr = Finite(Last.Variance + GyrVariancePerDegree * degrees + GyrVariancePerMillisecond * state.TimeGap);
        var acc = Finite(AccVarianceInput != 0 ? AccVarianceInput : Math.Max(1000 * degrees, 10000 * OffGravity(state.Acc)));
        var weaker = Math.Max(acc, MagVariance);
        state.Variance = Finite(gyr * weaker / (gyr + weaker));
        return (gyr, acc, MagVariance);
    }

    private double Finite(double variance) => double.IsFinite(variance) ? variance : InitVariance;

    private static double OffGravity(Vector<double> acc) => Math.Abs(acc.Length - 1);

    private static void LogNoise(string sensor, Vector<double> variance)
    {
        if (variance != Vector<double>.Zero) Lu.Log($"{sensor}HardwareVariance: {variance.Length}");
    }
}
