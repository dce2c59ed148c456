using Lu.Geometry;

namespace Lu.IMU;

/// <summary>Reads a vector whose axes each find out their byte order.</summary>
public sealed class ByteToVector(int MinCount, bool Reverse, double ThresholdRate)
{
    private readonly ByteToShortByVariance x = new(MinCount, Reverse, ThresholdRate);
    private readonly ByteToShortByVariance y = new(MinCount, Reverse, ThresholdRate);
    private readonly ByteToShortByVariance z = new(MinCount, Reverse, ThresholdRate);

    public Vector<double> Vector => new(x.Short, y.Short, z.Short);
    public bool[] Reverse => [x.Reverse, y.Reverse, z.Reverse];

    /// <summary>False while the order of any axis is not known.</summary>
    public bool Update(byte xb0, byte xb1, byte yb0, byte yb1, byte zb0, byte zb1)
        => x.Update(xb0, xb1) & y.Update(yb0, yb1) & z.Update(zb0, zb1);
}
