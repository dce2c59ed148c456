using System.Buffers.Binary;
using System.Numerics;

namespace ArclumeSDK.Virtual;

/// <summary>The bytes that a controller's motion sensor sends while it is turned from one pose to the next.</summary>
public static class MotionFrame
{
    public const int Length = 27;

    private const float AccelerometerPerG = 2048;
    private const float GyroscopePerDegreePerMillisecond = 16384;
    private const float MagnetometerPerField = 6400;

    private static readonly Vector3 Gravity = -Vector3.UnitY;

    // The same way as in ZeroAttitude: so a controller that nobody has centred aims straight ahead.
    private static readonly Vector3 Field = Vector3.Normalize(new Vector3(-1, 2, 0));

    /// <param name="jolt">Acceleration of the hand, in g along the controller's axes.</param>
    public static void Write(
        Span<byte> frame, TimeSpan clock, Quaternion previous, Quaternion pose, int gapMilliseconds, Vector3 jolt = default)
    {
        var toSensor = Quaternion.Conjugate(pose);
        var gravity = Vector3.Transform(Gravity, toSensor) + jolt;
        var field = Vector3.Transform(Field, toSensor);
        var turn = TurnDegrees(previous, pose) / gapMilliseconds;

        frame[..Length].Clear();
        frame[1] = (byte)clock.Minutes;
        frame[2] = (byte)clock.Seconds;
        BinaryPrimitives.WriteInt16BigEndian(frame[3..], (short)clock.Milliseconds);
        WriteWords(frame[7..], new Vector3(-gravity.Z, -gravity.Y, -gravity.X) * AccelerometerPerG);
        WriteWords(frame[13..], new Vector3(-turn.Z, -turn.Y, -turn.X) * GyroscopePerDegreePerMillisecond);
        WriteWords(frame[19..], new Vector3(-field.Z, field.Y, field.X) * MagnetometerPerField);
    }

    /// <summary>The way from one pose to another as an axis, as long as the angle.</summary>
    internal static Vector3 TurnDegrees(Quaternion from, Quaternion to)
    {
        var turn = Quaternion.Conjugate(from) * to;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        if (sine == 0) return Vector3.Zero;

        // The short way round: q and -q are the same pose.
        var radians = 2 * MathF.Atan2(sine, MathF.Abs(turn.W)) * (turn.W < 0 ? -1 : 1);
        return axis * (float.RadiansToDegrees(radians) / sine);
    }

    private static void WriteWords(Span<byte> bytes, Vector3 words)
    {
        for (var i = 0; i < 3; i++)
        {
            var word = Math.Clamp(MathF.Round(words[i]), short.MinValue, short.MaxValue);
            BinaryPrimitives.WriteInt16BigEndian(bytes[(2 * i)..], (short)word);
        }
    }
}
