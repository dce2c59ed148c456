using System.Buffers.Binary;
using System.Numerics;

namespace Fletchwise.Device.Shooting;

/// <summary>What the sensor in an early arrow measures every 2 ms.</summary>
/// <param name="Acceleration">in g; Y is along the shaft</param>
/// <param name="Time">of the arrow's own clock, as "（采样时间：1分2秒3毫秒)"</param>
public readonly record struct ArrowSample(Vector3 Acceleration, string Time)
{
    /// <summary>The most that the sensor can tell.</summary>
    public const float RangeG = 16;

    private const int ShortBytes = 6, LongBytes = 11;

    /// <param name="hasAllAxes">a longer record tells all three directions, a short one only that of the shaft</param>
    public static List<ArrowSample> ReadAll(ReadOnlySpan<byte> block, bool hasAllAxes)
    {
        var length = hasAllAxes ? LongBytes : ShortBytes;
        var samples = new List<ArrowSample>(block.Length / length);
        for (; block.Length >= length; block = block[length..])
        {
            samples.Add(hasAllAxes
                ? new(new(InG(block[5..]), InG(block[7..]), InG(block[9..])), TimeText(block[3], block[4], block[1..]))
                : new(new(0, InG(block[4..]), 0), TimeText(block[0], block[1], block[2..])));
        }

        return samples;
    }

    public override string ToString() => $"加速度：{Acceleration.Y}{Time}\n";

    private static float InG(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadInt16BigEndian(bytes) * RangeG / -short.MinValue;

    private static string TimeText(byte minute, byte second, ReadOnlySpan<byte> milliseconds)
        => $"（采样时间：{minute}分{second}秒{BinaryPrimitives.ReadInt16BigEndian(milliseconds)}毫秒)";
}
