namespace Lu.IMU;

/// <summary>Words in a fixed byte order.</summary>
public sealed class ByteToShorts(int Count, bool Reverse)
    : WordReaders<ByteToShort>(Count, () => new ByteToShort(CorrectRate: null, MinCount: 0, Reverse));
