namespace ArclumeSDK.Protocol;

/// <summary>What a controller tells of a shot: its number, and how long the arrow took past the two gates of the rail.</summary>
public readonly record struct ShotFrame(int Id, float FirstMilliseconds, float SecondMilliseconds, bool IsIntact)
{
    private const float RailMeters = 0.05f;
    private const float MillisecondsPerUnit = 0.1f;

    public float RailMetersPerSecond => RailMeters / ((FirstMilliseconds + SecondMilliseconds) / 1000);

    /// <param name="frame">at least 5 bytes</param>
    public static ShotFrame Read(ReadOnlySpan<byte> frame) => new(
        frame[1],
        frame[2] * MillisecondsPerUnit,
        frame[3] * MillisecondsPerUnit,
        IsIntact: frame[4] == (byte)(frame[0] + frame[1] + frame[2] + frame[3]));

    /// <summary>The same energy makes a light arrow faster. Not finite if the frame or the weight makes no sense.</summary>
    public float ArrowMetersPerSecond(float railWeight, float arrowWeight)
        => arrowWeight > 0 ? MathF.Sqrt(RailMetersPerSecond * RailMetersPerSecond * railWeight / arrowWeight) : float.NaN;
}
