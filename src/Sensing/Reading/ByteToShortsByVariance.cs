namespace Lu.IMU;

/// <summary>Words that each find out their byte order.</summary>
public sealed class ByteToShortsByVariance(int Count, int MinCount, bool Reverse, double ThresholdRate)
    : WordReaders<ByteToShortByVariance>(Count, () => new ByteToShortByVariance(MinCount, Reverse, ThresholdRate));
