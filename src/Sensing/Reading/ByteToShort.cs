namespace Lu.IMU;

/// <summary>Finds out the byte order from how often the numbers make sense, or has it fixed.</summary>
/// <param name="CorrectRate">How much sense a number makes, up to 1; null: the order is fixed.</param>
public sealed class ByteToShort(Func<short, double>? CorrectRate, int MinCount, bool Reverse) : WordReader(MinCount, Reverse)
{
    // Below, neither order makes sense of the data.
    private const double LowestRate = 0.5;

    // An order must make more sense than the other on a quarter of the frames.
    private const double ClearLead = 0.25;

    private int count;
    private double rate;
    private double reversedRate;

    protected override void Learn(byte b0, byte b1)
    {
        if (CorrectRate is null)
            throw new InvalidOperationException("Lu ByteToShort cannot learn the byte order without a rate.");

        rate += CorrectRate(TwoByteToFloat(b0, b1));
        reversedRate += CorrectRate(TwoByteToFloat(b1, b0));
        count++;
        if (count < MinCount) return;
        if (Math.Max(rate, reversedRate) / count < LowestRate)
            throw new InvalidDataException($"Lu ByteToShort Bad Hardware Data. Current Data: {b0} {b1}");
        if (Math.Abs(rate - reversedRate) / MinCount >= ClearLead) Decide(isReversed: rate < reversedRate);
    }
}
