using System.Runtime.CompilerServices;
using Lu.Geometry;
using Lu.Num;

namespace Lu.IMU;

/// <summary>
/// Calibrates a magnetometer while the player turns the controller: keeps one reading for each cell of space, fits an
/// ellipsoid to them now and then, and locks itself after enough good fits.
/// </summary>
public class MagnetometerAutoCalibrater
{
    private const int DefaultFitThreshold = 100;
    private const double FinestCountPerLength = 6;

    // Whoever turns his controller through every direction is sure after 4 to 14 s. Who moves only his wrist would wait for that
    // in vain, and gets a fit that is fair; with more doubt, most are too far off to play with.
    private const double SureDegrees = 0.5, FairDegrees = 3;
    private const long SureMilliseconds = 8000; // the guide waits for 20 s

    // Rounding alone makes a fit of the same readings a little worse.
    private const double MostGrowth = 1.1;

    private readonly Func<long> clock;
    private long? doubtedSince; // null: there was no good fit yet

    /// <param name="clock">Milliseconds since 1970; null is the system's clock.</param>
    public MagnetometerAutoCalibrater(
        double CompleteVarianceThreshold, int MaxCount, int FitThreshold, int FitCountLeft, Func<long>? clock = null)
    {
        this.CompleteVarianceThreshold = CompleteVarianceThreshold;
        this.clock = clock ?? (() => Lu.ToTimestampMilliseconds());
        this.MaxCount = MaxCount;
        this.FitThreshold = FitThreshold == 0 ? DefaultFitThreshold : FitThreshold;
        this.FitCountLeft = FitCountLeft;
        LastTimestamp = this.clock();
        Init();
    }

    /// <summary>The cells that make the grid coarser.</summary>
    public int MaxCount { get; private set; }

    /// <summary>The latest reading of each cell, in the order of their discovery. Null: locked, and no longer needed.</summary>
    public OrderedDictionary<Vector<int>, Vector<double>>? VectorByBlock { get; private set; }

    /// <summary>A cell is 2 to the power of minus this wide.</summary>
    public double CountPerLength { get; private set; }

    /// <summary>The cells found since the last fit, and how urgent they make the next one: in cells x seconds.</summary>
    public int NewBlock { get; private set; }
    public double NewBlockAccumulation { get; private set; }
    public int FitThreshold { get; private set; }

    /// <summary>When the last cell was found, in milliseconds since 1970.</summary>
    public long LastTimestamp { get; private set; }

    public EllipsoidFitting? EllipsoidFitting { get; private set; } // null: no fit yet, or the last one failed

    /// <summary>How far the mapped readings are from a sphere.</summary>
    public double Variance { get; private set; }
    public double CompleteVarianceThreshold { get; }

    /// <summary>The good fits still needed.</summary>
    public int FitCountLeft { get; private set; }
    public bool Lock { get; private set; }

    public bool Complete => EllipsoidFitting is not null && Variance < CompleteVarianceThreshold;

    /// <summary>Takes a line for each reading. Null: nobody listens, and no text is made.</summary>
    public Action<string>? Trace { get; set; }

    public void Init()
    {
        VectorByBlock = [];
        EllipsoidFitting = null;
        CountPerLength = FinestCountPerLength;
        Variance = double.MaxValue;
        FitCountLeft++;
    }

    /// <summary>Whether readings can be mapped.</summary>
    public bool Update(Vector<double> Mag)
    {
        Trace?.Invoke($"Mag: {Mag}");
        if (Lock) return EllipsoidFitting is not null ? true : throw new InvalidOperationException("Lu EllipsoidFitting Null");

        if (VectorByBlock is null || VectorByBlock.Count < MaxCount)
        {
            Add(Mag, TryFitIfNewBlock: true);
            return Complete;
        }

        Fit();
        if (VectorByBlock is not { } finer) return true; // that was the last fit

        CountPerLength--;
        VectorByBlock = [];
        foreach (var reading in finer.Values) Add(reading, TryFitIfNewBlock: false);
        Add(Mag, TryFitIfNewBlock: false);
        return Complete;
    }

    public void Add(Vector<double> Mag, bool TryFitIfNewBlock)
    {
        var blocks = VectorByBlock ??= [];
        Trace?.Invoke($"Mag: {Mag} Length:{Mag.Length} Count:{blocks.Count}");
        var known = blocks.Count;
        blocks[Key(Mag)] = Mag;
        if (blocks.Count == known || !TryFitIfNewBlock) return;

        var now = clock();
        NewBlock++;
        NewBlockAccumulation += NewBlock * (now - LastTimestamp) / 1000.0;
        LastTimestamp = now;
        Trace?.Invoke($"Lu MagnetometerAutoCalibrater NewBlock: {NewBlock}");
        if (blocks.Count > MaxCount / 8 && NewBlockAccumulation >= FitThreshold) Fit();
    }

    /// <summary>
    /// A good fit counts only while its readings leave little doubt about it: those of one side lie close to many ellipsoids.
    /// Nor may it leave more than the last one: beside a loudspeaker, readings bend a fit bit by bit, and each is still good.
    /// </summary>
    public void Fit()
    {
        var (lastFitting, lastVariance, wasComplete) = (EllipsoidFitting, Variance, Complete);
        IReadOnlyCollection<Vector<double>> readings = VectorByBlock is { } blocks ? blocks.Values : [];
        var lastDoubt = wasComplete ? lastFitting?.DoubtDegrees(readings.SkipLast(NewBlock), lastVariance) : null;
        NewBlock = 0;
        NewBlockAccumulation = 0;

        if (FitTo(readings) is not { } fitting)
        {
            Log("Lu EllipsoidFitting Fail");
            if (!KeepsFitAfterFailure) EllipsoidFitting = null;
            return;
        }

        EllipsoidFitting = fitting;
        Variance = readings.Select(reading => fitting.Map(reading).Length).Variance();
        Log($"Lu EllipsoidFitting Successed Variance {Variance}");
        if (Complete && fitting.DoubtDegrees(readings, Variance) > (MostGrowth * lastDoubt ?? MostDoubtDegrees()))
        {
            Log("Lu EllipsoidFitting Doubtful");
            Variance = double.MaxValue;
        }

        if (Complete) FitCountLeft--;

        if (wasComplete && !Complete)
        {
            Log("Lu EllipsoidFitting Interfered, Back To Last Fitting And Lock");
            Lock = true;
            Init();
            EllipsoidFitting = lastFitting;
            Variance = lastVariance;
        }
        else if (FitCountLeft <= 0)
        {
            Log("Lu EllipsoidFitting Finished And Lock");
            Lock = true;
            VectorByBlock = null;
        }
    }

    public Vector<int> Key(Vector<double> Vector) => (Vector * Math.Pow(2, CountPerLength)).To<int>();

    public Vector<double> Map(Vector<double> Vector) => EllipsoidFitting?.Map(Vector) ?? Vector;

    protected virtual bool KeepsFitAfterFailure => false;

    protected virtual EllipsoidFitting? FitTo(IEnumerable<Vector<double>> readings) => EllipsoidFitting.Fit(readings);

    /// <summary>
    /// Its time begins with the first good fit: a controller may lie there for long before, and what it reads then lies close to
    /// no ellipsoid.
    /// </summary>
    private double MostDoubtDegrees()
    {
        var now = clock();
        doubtedSince ??= now;
        return now - doubtedSince < SureMilliseconds ? SureDegrees : FairDegrees;
    }

    protected virtual void Log(string text, [CallerLineNumber] int line = 0) => Lu.Log(text, line: line);
}
