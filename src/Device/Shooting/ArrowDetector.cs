using System.Numerics;

namespace Fletchwise.Device.Shooting;

/// <summary>Tells from the accelerations of an early arrow whether it was shot, or only knocked.</summary>
public sealed class ArrowDetector
{
    private const float ThresholdG = 3, SampleSeconds = 0.002f, MetersPerSecondSquaredOfG = 9.80665f;
    private const double PauseSeconds = 1.8;

    private readonly List<ArrowSample> burst = [];
    private double lockedUntilSeconds = double.NegativeInfinity;

    /// <summary>The samples of the last shot.</summary>
    public IReadOnlyList<ArrowSample> Shot { get; private set; } = [];

    /// <param name="seconds">the game's time: after a decision nothing is heard for a while, as an arrow also stops</param>
    /// <returns>the speed at which the arrow left, in metres per second; null: it was not shot, or is still pushed</returns>
    public float? Check(ArrowSample sample, double seconds)
    {
        if (seconds < lockedUntilSeconds) return null;
        if (sample.Acceleration.Y > ThresholdG) burst.Add(sample);
        if (sample.Acceleration.Y >= ThresholdG || burst.Count == 0) return null;

        lockedUntilSeconds = seconds + PauseSeconds;
        Shot = [.. burst];
        burst.Clear();
        var sums = Vector3.Zero;
        foreach (var (acceleration, _) in Shot) sums += Vector3.Abs(acceleration);
        return sums.Y > sums.X && sums.Y > sums.Z ? SpeedAfter(Shot) : null;
    }

    private static float SpeedAfter(IReadOnlyList<ArrowSample> samples)
    {
        var sum = samples.Count == 1 ? samples[0].Acceleration.Y : 0;
        for (var i = 1; i < samples.Count; i++) sum += (samples[i - 1].Acceleration.Y + samples[i].Acceleration.Y) / 2;
        return sum * SampleSeconds * MetersPerSecondSquaredOfG;
    }
}
