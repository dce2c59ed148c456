namespace Lu.IMU;

/// <summary>Reads a 16-bit number whose byte order is fixed or found out from the first numbers.</summary>
public sealed class ByteToShort(Func<short, double>? CorrectRate, int MinCount, bool Reverse)
{
    // Below, neither order makes sense of the data.
    private const double LowestRate = 0.5;

    // An order must make more sense than the other on a quarter of the frames.
    private const double ClearLead = 0.25;

    private int count;
    private double rate;
    private double reversedRate;

    /// <summary>The numbers to see before the order is decided; 0 once it is.</summary>
    public int MinCount { get; private set; } = MinCount;

    /// <summary>The second byte is the high one.</summary>
    public bool Reverse { get; private set; } = Reverse;

    /// <summary>The last number read.</summary>
    public short Short { get; private set; }

    public static short TwoByteToFloat(byte high, byte low) => (short)(high << 8 | low);

    /// <summary>False while the order is not known.</summary>
    public bool Update(byte b0, byte b1)
    {
        if (MinCount > 0)
        {
            Learn(b0, b1);
            return false;
        }
        Short = Reverse ? TwoByteToFloat(b1, b0) : TwoByteToFloat(b0, b1);
        return true;
    }

    private void Learn(byte b0, byte b1)
    {
        if (CorrectRate is null) throw new InvalidOperationException("Lu ByteToShort cannot learn the byte order without a rate.");

        rate += CorrectRate(TwoByteToFloat(b0, b1));
        reversedRate += CorrectRate(TwoByteToFloat(b1, b0));
        count++;
        if (count < MinCount) return;
        if (Math.Max(rate, reversedRate) / count < LowestRate)
            throw new InvalidDataException($"Lu ByteToShort Bad Hardware Data. Current Data: {b0} {b1}");
        if (Math.Abs(rate - reversedRate) / MinCount < ClearLead) return;

        MinCount = 0;
        Reverse = rate < reversedRate;
    }
}
