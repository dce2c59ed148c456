/*
 * Turns the raw bytes of one report into an attitude. Update has the preprocessor make a sample of
 * them, and Follow passes it on to Process9Axis once there is data and the magnetometer is
 * calibrated. Process9Axis predicts the pose from the gyroscopes, then pulls it towards gravity
 * and the field according to their variances. The zero attitude lies in SharedZeros, so the static
 * properties and Zero work on the same pair.
 */
using Lu.Geometry;
using Lu.IMU;

namespace Lu.Bow;

/// <summary>The attitude of a controller with two gyroscopes and two accelerometers.</summary>
public sealed class Lu663Axis(
    Vector<int> Gyr1ByteIndex, Vector<int> Gyr2ByteIndex, Vector<int> Acc1ByteIndex, Vector<int> Acc2ByteIndex,
    Vector<int> MagByteIndex, Func<long>? clock = null) : AttitudeFusion(StatesMaxCount: 1000)
{
    private const double Sure = 1e-7;
    /// <summary>
    /// Added for each sample even at rest, so that the references keep some pull on the prediction.
    /// </summary>
    private const double GyrVariancePerSample = 0.001;

    private double lastVariance;

    public static Vector<double> AccIdentity
    {
        get => SharedZeros.Find().OfTwinSensors.Acc;
        // The pair is replaced whole, so the other half is read and put back with it.
        set => SharedZeros.Find().OfTwinSensors = new(value, MagIdentity);
    }

    public static Vector<double> MagIdentity
    {
        get => SharedZeros.Find().OfTwinSensors.Mag;
        set => SharedZeros.Find().OfTwinSensors = new(AccIdentity, value);
    }

    public _663AxisPreProcessor Attitude { get; set; } =
        new(Gyr1ByteIndex, Gyr2ByteIndex, Acc1ByteIndex, Acc2ByteIndex, MagByteIndex, AccCorrection: false, clock);

    public override ZeroAttitude Zero
    {
        get => SharedZeros.Find().OfTwinSensors;
        set => SharedZeros.Find().OfTwinSensors = value;
    }

    public Quaternion Update(
        ReadOnlySpan<byte> gyr1Byte, ReadOnlySpan<byte> gyr2Byte, ReadOnlySpan<byte> acc1Byte, ReadOnlySpan<byte> acc2Byte,
        ReadOnlySpan<byte> magByte, byte min, byte sec, byte ms1, byte ms2)
    {
        // Logs only when the variance has changed since the last call, not once per sample.
        if (Attitude.MagCalibrater.Variance != lastVariance)
        {
            lastVariance = Attitude.MagCalibrater.Variance;
            Lu.Log($"{lastVariance}");
        }

        return Follow(Attitude, Attitude.Update(gyr1Byte, gyr2Byte, acc1Byte, acc2Byte, magByte, min, sec, ms1, ms2));
    }

    public override void OnShot(int TrackBack, int ShakeFrame, int AccVarianceInput)
    {
        base.OnShot(TrackBack, ShakeFrame, AccVarianceInput);
        Lu.Log("OnShot");
    }

    protected override Quaternion Process9Axis(State Last, State state)
    {
        var degrees = state.Turn.Length;
        // Fast turns count far more than slow ones: 10 degrees add 27, 1 degree adds 0.027.
        var gyr = Last.Variance + Math.Pow(0.3 * degrees, 3) + GyrVariancePerSample;
        // An infinite value would make the quotient for state.Variance NaN, and the next state
        // builds on that variance.
        if (!double.IsFinite(gyr)) gyr = Sure;
        // After a shot the given variance replaces the measured one until CountDownShake clears
        // it.
        var acc = Known(AccVarianceInput != 0
            ? AccVarianceInput
            : Math.Max(degrees, state.Acc.Angle(Last.Acc)) + OffOne(state.Acc));
        var mag = Known(OffOne(state.Mag) + 10);
        state.Variance = Known(gyr * (acc + mag) / (gyr + acc + mag));

        var predicted = QuaCheck(Last.Qua * Quaternion.Euler(state.Turn.To<float>()), Last.Qua);
        state.Qua = Pulled(predicted, new(state.Acc, state.Mag), (gyr, acc, mag));
        state.QuaSmooth = Quaternion.SLerp(Last.QuaSmooth, state.Qua, 0.3f);
        CountDownShake();
        return state.QuaSmooth;
    }

    private static double Known(double variance) => double.IsNaN(variance) ? Sure : variance;
}
