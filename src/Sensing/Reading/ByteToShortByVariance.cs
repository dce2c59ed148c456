namespace Lu.IMU;

/// <summary>Finds out the byte order from how smoothly the numbers follow each other: in the wrong one they jump.</summary>
public sealed class ByteToShortByVariance(int MinCount, bool Reverse, double ThresholdRate) : WordReader(MinCount, Reverse)
{
    private const int NoReading = -1;
    private const double ClearRate = 2;

    private readonly VarianceMaintainer<double> steps = new() { Count = NoReading };
    private readonly VarianceMaintainer<double> reversedSteps = new() { Count = NoReading };
    private short last;
    private short lastReversed;

    /// <summary>Goes with a calibration record; nothing decides by it.</summary>
    public double ThresholdRate { get; private set; } = ThresholdRate;

    /// <summary>The steps between numbers seen so far; -1 before the first number.</summary>
    public int Count
    {
        get => steps.Count;
        set => steps.Count = reversedSteps.Count = value;
    }

    protected override void Learn(byte b0, byte b1)
    {
        var (value, reversed) = (TwoByteToFloat(b0, b1), TwoByteToFloat(b1, b0));
        if (Count == NoReading)
        {
            Count = 0;
        }
        else
        {
            steps.Add(value - last);
            reversedSteps.Add(reversed - lastReversed);
        }

        (last, lastReversed) = (value, reversed);
        if (Count < MinCount) return;

        var (smoother, rougher) = (Math.Min(steps, reversedSteps), Math.Max(steps, reversedSteps));
        // Undecided: from here on every step weighs the same, so that old ones fade.
        if (rougher < ClearRate * smoother) Count = MinCount;
        else Decide(isReversed: reversedSteps < steps);
    }
}
