using Lu.Geometry;

namespace Lu.IMU;

/// <summary>
/// Finds out how far the sensor sits from the axis it is swung about, and takes the swing's own acceleration out of the
/// accelerometer's reading. It learns from the first moments after each rest.
/// </summary>
public class DistanceToAxis
{
    private const double Gravity = 9.8;
    private const double LearningMilliseconds = 250;
    private const double FarthestMeters = 1;
    private const int MostEstimates = 101;
    private const int EnoughEstimates = 30;
    private const int MiddleEstimates = 9; // to each side of the median

    private readonly SortedQueue<double> estimates = new();
    private Vector<double> lastAcc; // zero: no reading yet
    private Vector<double> restingAcc; // zero: no rest yet
    private double sinceRestMS;
    private double lastGapMS;

    public double Distance { get; private set; } = 0.6;

    /// <summary>Since the last rest, in metres per second along the sensor's axes.</summary>
    public Vector<double> Speed { get; private set; }

    /// <summary>On the circle, at the last correction. Zero: there was none.</summary>
    public Vector<double> LastSpeed { get; private set; }

    public void Update(Vector<double> Gyr, Vector<double> Acc, Vector<double> Mag, double GapMS)
    {
        if (lastAcc == Vector<double>.Zero)
        {
            lastAcc = Acc;
            return;
        }

        var degreesPerSecond = Gyr.Length * 1000;
        var isResting = degreesPerSecond < 1 && (lastAcc - Acc).Length / GapMS * 1000 < 1 && IsGravity(Acc) && IsGravity(lastAcc);
        lastAcc = Acc;
        if (isResting)
        {
            (restingAcc, Speed, sinceRestMS, lastGapMS) = (Acc, Vector<double>.Zero, 0, GapMS);
            return;
        }

        if (restingAcc == Vector<double>.Zero) return;

        var turn = Gyr * GapMS;
        restingAcc = TurnedBack(turn, restingAcc);
        Speed = TurnedBack(turn, Speed) + (Acc - restingAcc) * (Gravity * (lastGapMS + GapMS) / 1000 / 2);
        if (sinceRestMS < LearningMilliseconds && degreesPerSecond > 5) Learn(Speed.Length / degreesPerSecond * 180 / Math.PI);
        sinceRestMS += GapMS;
        lastGapMS = GapMS;
    }

    /// <summary>How fast the sensor moves on its circle, in metres per second.</summary>
    public Vector<double> GyrToSpeed(Vector<double> Gyr, double GapMS)
        => MovedBack(Gyr * GapMS, Vector<double>.Back * Distance) / GapMS * 1000;

    public Vector<double> AccCorrection(Vector<double> Gyr, Vector<double> Acc, double GapMS)
    {
        var before = LastSpeed;
        LastSpeed = GyrToSpeed(Gyr, GapMS);
        return before == Vector<double>.Zero ? Acc : Acc + (LastSpeed - TurnedBack(Gyr * GapMS, before)) / Gravity / GapMS * 1000;
    }

    /// <summary>A vector seen from the sensor after a turn in degrees.</summary>
    protected virtual Vector<double> TurnedBack(Vector<double> turn, Vector<double> v)
        => Geometry.Double.Quaternion.Euler(turn).Inversed * v;

    protected virtual Vector<double> MovedBack(Vector<double> turn, Vector<double> point) => TurnedBack(turn, point) - point;

    private static bool IsGravity(Vector<double> acc) => acc.Length is > 0.95 and < 1.05;

    private void Learn(double meters)
    {
        if (meters >= FarthestMeters) return;
        if (estimates.Count >= MostEstimates) estimates.Dequeue();
        estimates.Enqueue(meters);
        if (estimates.Count <= EnoughEstimates) return;

        var sum = 0.0;
        for (var i = -MiddleEstimates; i <= MiddleEstimates; i++) sum += estimates[estimates.Count / 2 + i];
        Distance = sum / (2 * MiddleEstimates + 1);
    }
}
