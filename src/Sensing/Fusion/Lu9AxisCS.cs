/*
 * Fuses calibrated samples into an attitude and converts between the engine's types and the
 * library's. Update filters the accelerometer and magnetometer readings and hands the sample to
 * Fuse, which fills the next state and calls Process9Axis. That predicts the pose from the
 * gyroscope and pulls it towards the two zero directions. Process9Axis2 is a second weighing that
 * a caller runs on two states itself; both share Predict, which also updates the noise figures and
 * the angles.
 */
using Lu.Geometry;
using Lu.IMU;
using LuProject;
using LuTirn;
using LuQuaternion = Lu.Geometry.Quaternion;
using Quaternion = System.Numerics.Quaternion;
using Vector3 = System.Numerics.Vector3;

namespace Lu.Bow;

/// <summary>The attitude from samples that are calibrated already, in the engine's types.</summary>
public sealed class Lu9AxisCS() : AttitudeFusion(StatesMaxCount: 200)
{
    private const int NoiseSamples = 1000;
    private const double GyrVariancePerSample = 0.001;
    /// <summary>
    /// Keeps the prior in Weigh finite; an infinite one would make share and variance NaN.
    /// </summary>
    private const double LargestPrior = 10000;

    /// <summary>
    /// The filtered directions of the sample in hand, passed from Update to the new state by way of
    /// Start.
    /// </summary>
    private ZeroAttitude smooth;

    public static Vector3 AccIdentity
    {
        get => SharedZeros.Find().OfCalibrated.Acc.ToEngineVector();
        set => SharedZeros.Find().OfCalibrated = new(value.ToLuVector(), MagIdentity.ToLuVector());
    }

    public static Vector3 MagIdentity
    {
        get => SharedZeros.Find().OfCalibrated.Mag.ToEngineVector();
        set => SharedZeros.Find().OfCalibrated = new(AccIdentity.ToLuVector(), value.ToLuVector());
    }

    public Variance HardwareVarianceGyr { get; } = new(NoiseSamples);
    public Variance HardwareVarianceAcc { get; } = new(NoiseSamples);
    public Variance HardwareVarianceMag { get; } = new(NoiseSamples);
    public LuWeightedAverageFilterVector3 AccFilter { get; } = new(RecordCount: 1);
    public LuWeightedAverageFilterVector3 MagFilter { get; } = new(RecordCount: 1);

    /// <summary>The measured attitudes of <see cref="Process9Axis2"/>, as they are and smoothed.</summary>
    public Quaternion[] QuaTest { get; } = [Quaternion.Identity, Quaternion.Identity];

    /// <summary>The angles of the attitude before the newest, in degrees.</summary>
    public float x { get; private set; }
    public float y { get; private set; }
    public float z { get; private set; }

    public override ZeroAttitude Zero
    {
        get => SharedZeros.Find().OfCalibrated;
        set => SharedZeros.Find().OfCalibrated = value;
    }

    protected override ZeroAttitude Start => smooth;

    public Quaternion Update(Vector3 Acc, Vector3 Gyr, Vector3 Mag, long TimeGap)
    {
        // Has to happen before Fuse, which copies these directions into the state's AccSmooth and
        // MagSmooth.
        smooth = new(AccFilter.Update(Acc).ToLuVector(), MagFilter.Update(Mag).ToLuVector());
        // Sample takes the gyroscope first, unlike this method. Fuse is called directly, without
        // Follow's checks for empty samples and calibration. The first sample gives the identity.
        return Fuse(new Sample(Gyr.ToLuVector(), Acc.ToLuVector(), Mag.ToLuVector(), TimeGap)).ToEngineQuaternion();
    }

    public override void OnShot(int TrackBack, int ShakeFrame, int AccVarianceInput)
    {
        base.OnShot(TrackBack, ShakeFrame, AccVarianceInput);
        Lu.Log("OnShot");
    }

    /// <summary>
    /// Averages the unfiltered directions of up to 50 states. Through a reference of the base type
    /// the base method runs, with the same effect but the library's type.
    /// </summary>
    public new Quaternion SetIdentity() => base.SetIdentity().ToEngineQuaternion();

    /// <summary>
    /// Unlike the base method this also gives up Variance, and OnShot does nothing until 50 more
    /// samples have come. It throws if there is no sample yet.
    /// </summary>
    public override void Init() => ForgetPose();

    protected override LuQuaternion Process9Axis(State Last, State state)
    {
        var predicted = Predict(Last, state);
        var degrees = state.Turn.Length;
        var gyr = Known(Last.Variance + Math.Pow(0.3 * degrees, 3) + GyrVariancePerSample);
        var acc = Known(OffOne(state.AccSmooth) + Math.Max(degrees, state.AccSmooth.Angle(Last.AccSmooth)));
        // The field never counts as surer than 10, so gravity leads while the controller is calm.
        var mag = Known(OffOne(state.MagSmooth) + 10);
        // Always below gyr for positive variances. With a last variance of 1, no turn and lengths
        // of one: gyr 1.001, acc 0, mag 10, so 10.01 / 11.001, about 0.91.
        state.Variance = Known(gyr * (acc + mag) / (gyr + acc + mag));
        state.Qua = Pulled(predicted, new(state.AccSmooth, state.MagSmooth), (gyr, acc, mag));
        state.QuaSmooth = LuQuaternion.SLerp(Last.QuaSmooth, state.Qua, 0.3f);
        // Returns the unsmoothed attitude; QuaSmooth is only kept in the state.
        return state.Qua;
    }

    /// <summary>Another way to weigh the same: each reference has a variance of its own and pulls one after the other.</summary>
    public Quaternion Process9Axis2(State Last, State state)
    {
        var predicted = Predict(Last, state);
        var degrees = state.Turn.Length;
        var turn = Known(Math.Sqrt(degrees + 0.225));
        var drift = Math.Pow(0.3 * degrees + 0.001, 2);
        var acc = Known(AccVarianceInput != 0 ? AccVarianceInput : Math.Max(degrees, 1) + FarOffOne(state.AccSmooth));
        var mag = Known(FarOffOne(state.MagSmooth) + 9);

        // Reached above 3.775 degrees per sample, as 3.775 + 0.225 is 4. The averaged reference
        // then starts again from the prediction instead of trailing behind the turn.
        if (turn > 2)
        {
            (state.QuaAccMag, state.AccMagVariance) = (predicted, 25);
        }
        else
        {
            (var share, state.AccMagVariance) = Weigh(Last.AccMagVariance + Math.Max(turn - 1, 0), acc + mag);
            state.QuaAccMag = LuQuaternion.SLerp(Last.QuaAccMag, Measured(state, 1), share);
        }

        (_, state.GyrVariance) = Weigh(turn + Last.GyrVariance, turn);
        (var magShare, state.MagVariance) = Weigh(drift + Last.MagVariance, mag);
        (var accShare, state.AccVariance) = Weigh(drift + Last.AccVariance, acc);

        // The second pull starts from the result of the first, so the order matters and gravity
        // has the last word.
        var towardsField = LuQuaternion.FormQuaternion(predicted, Zero.Mag.To<float>(), state.MagSmooth.To<float>(), magShare);
        var towardsBoth = LuQuaternion.FormQuaternion(towardsField, Zero.Acc.To<float>(), state.AccSmooth.To<float>(), accShare);
        state.Qua = QuaCheck(towardsBoth, Last.Qua);
        state.QuaSmooth = LuQuaternion.SLerp(Last.QuaSmooth, state.Qua, 0.3f);
        QuaTest[0] = Measured(state, (float)(acc / (acc + mag))).ToEngineQuaternion();
        QuaTest[1] = state.QuaAccMag.ToEngineQuaternion();
        CountDownShake();
        return state.QuaSmooth.ToEngineQuaternion();
    }

    private static double Known(double variance) => double.IsNaN(variance) ? double.MinValue : variance;

    /// <summary>
    /// Up to 0.1 off costs nothing, then it rises steeply: 0.2 off gives 72 to the fourth power,
    /// about 27 million, which all but switches the reference off.
    /// </summary>
    private static double FarOffOne(Vector<double> v) => Math.Abs(v.Length - 1) is > 0.1 and var off ? Math.Pow(360 * off, 4) : 0;

    /// <summary>
    /// Joins two estimates, the less sure one counting less. A prior of 30 and a measured variance
    /// of 10 give a share of 0.75 and a new variance of 7.5.
    /// </summary>
    private static (float Share, double Variance) Weigh(double prior, double measured)
    {
        prior = Math.Min(prior, LargestPrior);
        return ((float)(prior / (measured + prior)), measured * prior / (measured + prior));
    }

    /// <summary>
    /// The arctangent covers only half a circle, so the sign of along picks the half. Across 1
    /// gives 315 with along 1 and 45 with along -1. If both are zero the result is NaN.
    /// </summary>
    private static float Heading(double across, double along)
        => (float)((along >= 0 ? 270 : 90) + double.RadiansToDegrees(Math.Atan(across / along)));

    private LuQuaternion Measured(State state, float rate) => LuQuaternion.FormQuaternion(
        Zero.Acc.To<float>(), Zero.Mag.To<float>(), state.AccSmooth.To<float>(), state.MagSmooth.To<float>(), rate);

    private LuQuaternion Predict(State Last, State state)
    {
        HardwareVarianceGyr.Update((float)state.Gyr.Length);
        HardwareVarianceAcc.Update((float)state.Acc.Angle(Last.Acc));
        HardwareVarianceMag.Update((float)state.Mag.Angle(Last.Mag));

        var (forward, up) = (Last.Qua * Vector<float>.Forward, Last.Qua * Vector<float>.Up);
        (x, y, z) = (Heading(up.y, up.z), Heading(forward.z, forward.x), Heading(up.y, up.x));
        // The turn stands on the right because it is measured about the controller's own axes.
        return QuaCheck(Last.Qua * LuQuaternion.Euler(state.Turn.To<float>()), Last.Qua);
    }
}
