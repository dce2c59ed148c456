using Lu.Geometry;
using Lu.IMU;

namespace Lu.Bow;

/// <summary>
/// Follows a controller's attitude sample by sample. It remembers its latest states, so that a shot's jolt can be taken out
/// of them again, and so that the pose of the last moments can become the new straight ahead.
/// </summary>
public abstract class AttitudeFusion(int StatesMaxCount)
{
    protected const double Unsure = 1000;
    private const int StatesOfZeroAttitude = 50;
    private const int SamplesToFindPose = 50;

    private readonly History<State> states = new(StatesMaxCount);
    private int sinceKnown; // samples since the pose was declared or found; below zero: it is still being found

    public IReadOnlyList<State> States => states;

    /// <summary>The samples left for which the last shot's accelerometer variance holds.</summary>
    public int ShakeFrame { get; private set; }

    /// <summary>How little the accelerometer is trusted after a shot; 0: as its readings deserve.</summary>
    public int AccVarianceInput { get; private set; }

    public abstract ZeroAttitude Zero { get; set; }

    /// <summary>The directions that a fresh state starts from.</summary>
    protected virtual ZeroAttitude Start => Zero;

    /// <summary>How sure the fusion is of the pose that the player just declared to be straight ahead.</summary>
    protected virtual double VarianceOfZeroAttitude => 1e-7;

    /// <summary>The newest state itself, not a copy. It is written over once it has left the history.</summary>
    public State getLastState() => states.Newest ?? throw new InvalidOperationException("There is no sample yet.");

    /// <summary>
    /// Goes through the last samples again with another accelerometer variance, which then stays for a while. What lies behind
    /// a centring, or behind a moment in which nobody knew the pose, leads elsewhere and is left alone.
    /// </summary>
    public virtual void OnShot(int TrackBack, int ShakeFrame, int AccVarianceInput)
    {
        if (sinceKnown < 0) return; // without gravity the pose would not be found

        this.AccVarianceInput = AccVarianceInput;
        this.ShakeFrame = 0; // the countdown of the shot before must not end this one's protection
        var first = states.Count - Math.Min(sinceKnown, Math.Min(states.Count, TrackBack) - 1);
        for (var i = first; i < states.Count; i++) Process9Axis(states[i - 1], states[i]);
        this.ShakeFrame = ShakeFrame;
    }

    /// <summary>Makes the pose of the last half second straight ahead.</summary>
    public Quaternion SetIdentity()
    {
        if (states.Newest is not { } newest) return Quaternion.Identity;

        var (acc, mag) = (Vector<double>.Zero, Vector<double>.Zero);
        var count = Math.Min(states.Count, StatesOfZeroAttitude);
        for (var i = states.Count - count; i < states.Count; i++)
        {
            var directions = Directions(states[i]);
            acc += directions.Acc;
            mag += directions.Mag;
        }

        Zero = new(acc / count, mag / count);

        newest.Qua = newest.QuaSmooth = newest.QuaAccMag = Quaternion.Identity;
        newest.QuaAccMagCount = 0;
        newest.SetVariances(VarianceOfZeroAttitude);
        sinceKnown = 0;
        return newest.Qua;
    }

    /// <summary>Forgets how sure the fusion is of the newest sample.</summary>
    public virtual void Init()
    {
        var newest = getLastState();
        var variance = newest.Variance;
        newest.SetVariances(Unsure);
        newest.Variance = variance;
        sinceKnown = 0;
    }

    /// <summary>Nobody saw how the controller came to its present pose: the next samples tell it, not the way there.</summary>
    public void ForgetPose()
    {
        getLastState().SetVariances(Unsure);
        sinceKnown = -SamplesToFindPose;
        ShakeFrame = AccVarianceInput = 0;
    }

    /// <summary>One step from a state to the one after it, whose sample is set.</summary>
    protected abstract Quaternion Process9Axis(State Last, State state);

    /// <summary>What a state tells about the pose it was taken in.</summary>
    protected virtual ZeroAttitude Directions(State state) => new(state.Acc, state.Mag);

    /// <summary>The identity until there is something to fuse.</summary>
    protected Quaternion Follow(AxisPreProcessor attitude, in Sample sample)
    {
        if (sample == default) return Quaternion.Identity;

        // Without a calibrated magnetometer the last sample comes again and again; its turn must not.
        if (!attitude.MagCalibrater.Complete) return states.Newest?.QuaSmooth ?? Quaternion.Identity;
        return Fuse(sample);
    }

    protected Quaternion Fuse(in Sample sample)
    {
        var last = states.Newest;
        var state = states.Next();
        state.Begin(sample, Start);
        sinceKnown++;
        return last is null ? Quaternion.Identity : Process9Axis(last, state);
    }

    /// <summary>
    /// Pulls a predicted attitude towards gravity and the earth's field. Both pull as strongly as the weaker one deserves, then
    /// the stronger one pulls the rest of its way alone.
    /// </summary>
    protected Quaternion Pulled(Quaternion predicted, in ZeroAttitude measured, (double Gyr, double Acc, double Mag) variance)
    {
        var (gyr, acc, mag) = variance;
        var (accZero, magZero) = (Zero.Acc.To<float>(), Zero.Mag.To<float>());
        var (accNow, magNow) = (measured.Acc.To<float>(), measured.Mag.To<float>());
        var both = gyr / (gyr + Math.Max(acc, mag));
        var stronger = gyr / (gyr + Math.Min(acc, mag));
        var rest = (float)((stronger - both) / (1 - both));

        var reference = Quaternion.FormQuaternion(accZero, magZero, accNow, magNow, (float)(acc / (acc + mag)));
        var pulled = QuaCheck(Quaternion.SLerp(predicted, reference, (float)both), predicted);
        return QuaCheck(acc < mag
            ? Quaternion.FormQuaternion(pulled, accZero, accNow, rest)
            : Quaternion.FormQuaternion(pulled, magZero, magNow, rest), pulled);
    }

    /// <summary>Of length one; the other quaternion if this one is no rotation.</summary>
    protected static Quaternion QuaCheck(Quaternion quaternion, Quaternion backUp)
    {
        // Rounding makes each product a little longer. Left alone, after some minutes the references would no longer pull.
        var unit = new Quaternion(quaternion.x, quaternion.y, quaternion.z, quaternion.w);
        return float.IsFinite(unit.x + unit.y + unit.z + unit.w) ? unit : backUp;
    }

    /// <summary>How little to trust a direction whose length should be one.</summary>
    protected static double OffOne(Vector<double> v) => Math.Pow(5 * Math.Abs(v.Length - 1), 4);

    protected void CountDownShake()
    {
        if (ShakeFrame > 0 && --ShakeFrame == 0) AccVarianceInput = 0;
    }

    public sealed class State
    {
        public double TimeGap { get; private set; }
        public Vector<double> Acc { get; private set; }
        public Vector<double> AccSmooth { get; internal set; }
        public Vector<double> Gyr { get; private set; }
        public Vector<double> Mag { get; private set; }
        public Vector<double> MagSmooth { get; internal set; }
        public Quaternion Qua { get; internal set; }
        public Quaternion QuaSmooth { get; internal set; }
        public double Variance { get; internal set; }
        public double GyrVariance { get; internal set; }
        public double AccVariance { get; internal set; }
        public double MagVariance { get; internal set; }
        public Quaternion QuaAccMag { get; internal set; }
        public int QuaAccMagCount { get; internal set; }
        public double AccMagVariance { get; internal set; }
        public double TotalVariance { get; internal set; }

        /// <summary>How far the controller turned since the state before, in degrees about its axes.</summary>
        internal Vector<double> Turn => Gyr * TimeGap;

        internal void Begin(in Sample sample, in ZeroAttitude start)
        {
            (Gyr, Acc, Mag, TimeGap) = sample;
            (AccSmooth, MagSmooth) = start;
            Qua = QuaSmooth = QuaAccMag = Quaternion.Identity;
            QuaAccMagCount = 0;
            SetVariances(1);
        }

        internal void SetVariances(double variance)
            => Variance = GyrVariance = AccVariance = MagVariance = AccMagVariance = TotalVariance = variance;
    }
}
