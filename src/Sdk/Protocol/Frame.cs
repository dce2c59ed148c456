namespace ArclumeSDK.Protocol;

/// <summary>Tells a controller's frames apart by length and first byte.</summary>
public static class Frame
{
    public static FrameKind KindOf(ReadOnlySpan<byte> frame) => frame switch
    {
        { Length: 27 or 39 } => FrameKind.Motion,
        [(byte)'f', (byte)'1'] => FrameKind.KeyPressed,
        [(byte)'f', (byte)'2'] => FrameKind.KeyHeld,
        // Before the frames told by their first byte: a battery at 92 percent starts like a magazine.
        [_, 0x0A] => FrameKind.Battery,
        [0x5C, _, ..] => FrameKind.Magazine,
        [0x60, _, ..] => FrameKind.Chamber,
        [(byte)'Z', _, _, _, _, _, _, ..] => FrameKind.Authentication,
        [(byte)'[', _, _, _, _, ..] => FrameKind.Shot,
        [(byte)'^', _, _, ..] => FrameKind.DeviceInfo,
        _ => FrameKind.Unknown,
    };

    /// <summary>The same for a <see cref="SensorAxisType.SixAxisSensor"/>, whose frames all have 20 bytes.</summary>
    public static FrameKind KindOfSixAxis(ReadOnlySpan<byte> frame)
    {
        if (frame.Length != 20) return FrameKind.Unknown;
        if (frame[2..5].SequenceEqual("Bat"u8) && frame[19] == 0x0A) return FrameKind.Battery;
        return frame[0] == '{' && frame[19] == '}' ? FrameKind.Motion : FrameKind.Unknown;
    }
}
