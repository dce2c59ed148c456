namespace Lu.IMU;

/// <summary>Reads a 16-bit number from two bytes, whose order is fixed or found out from the first numbers.</summary>
public abstract class WordReader(int MinCount, bool Reverse)
{
    /// <summary>The numbers to see before the order is decided; 0 once it is.</summary>
    public int MinCount { get; protected set; } = MinCount;

    /// <summary>The second byte is the high one.</summary>
    public bool Reverse { get; protected set; } = Reverse;

    /// <summary>The last number read.</summary>
    public short Short { get; protected set; }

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

    protected abstract void Learn(byte b0, byte b1);

    protected void Decide(bool isReversed)
    {
        MinCount = 0;
        Reverse = isReversed;
    }
}
