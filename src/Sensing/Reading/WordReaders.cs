using Lu.Geometry;

namespace Lu.IMU;

/// <summary>Reads the words of one sensor, each in a byte order of its own.</summary>
public abstract class WordReaders<TReader>(int Count, Func<TReader> NewReader) where TReader : WordReader
{
    public TReader[] ByteToShort { get; protected set; } = [.. Enumerable.Range(0, Count).Select(_ => NewReader())];

    public bool[] Reverse => [.. ByteToShort.Select(word => word.Reverse)];

    public bool Update(ReadOnlySpan<byte> bytes)
    {
        for (var i = 0; i < ByteToShort.Length; i++)
            if (!ByteToShort[i].Update(bytes[2 * i], bytes[2 * i + 1])) return false;
        return true;
    }

    /// <summary>A word counted from one, reversed if the index is negative; 0 is no word.</summary>
    public short Short(int Index) => Index switch
    {
        0 => 0,
        > 0 => ByteToShort[Index - 1].Short,
        _ => (short)-ByteToShort[-Index - 1].Short, // the lowest number stays itself
    };

    public Vector<double> Vector(int xIndex, int yIndex, int zIndex) => new(Short(xIndex), Short(yIndex), Short(zIndex));
    public Vector<double> Vector(Vector<int> Index) => Vector(Index.x, Index.y, Index.z);
}
