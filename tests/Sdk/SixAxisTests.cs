/*
 * Feeds made-up sensor readings to the six-axis fusion and checks the angles that come out. One
 * test goes through whole byte frames to check how time between samples is measured; the other
 * calls update directly to check drift correction and reset. Both rely on the fusion object
 * remembering earlier samples.
 */
using System.Buffers.Binary;
using System.Numerics;
using Fletchwise.Engine.Maths;
using Lu6DOF;

namespace Fletchwise.Sdk.Tests;

public sealed class SixAxisTests
{
    private readonly SixAxisFusion fusion = new(Vector3.Zero, Vector3.Zero, gForce: 1, gyroscopeToDegree: 1);

    /// <summary>
    /// At 90 degrees per second, 10 ms make 0.9 degrees. The frame's clock starts again each hour,
    /// so 3,599,995 to 5 is also 10 ms, while a long gap or a step back gives no turn.
    /// </summary>
    [Theory]
    [InlineData(10_000, 10_010, 0.9f)]
    [InlineData(10_000, 12_000, 0)] // after a pause nobody knows
    [InlineData(3_599_995, 5, 0.9f)] // the hour turns
    [InlineData(10_010, 10_000, 0)] // late
    public void ATurnLastsAsLongAsItsSample(int lastMS, int nowMS, float degrees)
    {
        // The first frame only sets the time that the second is measured from.
        fusion.getSixAxisByBytes(Frame(lastMS, 90));
        Assert.Equal(degrees, MathF.Round(fusion.getSixAxisByBytes(Frame(nowMS, 90)).Gryo.Y, 2));
    }

    [Fact]
    public void GravityTakesTheTiltOutAndLeavesTheYaw()
    {
        // 100 samples of 0.9 degrees make the 90 degrees of yaw; the tilt added next contradicts
        // gravity and fades over the 500 still samples.
        Turn(new Vector3(0, 90, 0), samples: 100);
        Turn(new Vector3(45, 0, 0), samples: 100);
        Turn(Vector3.Zero, samples: 500);
        Assert.Equal(new Vector3(0, 90, 0), Round(fusion.quaternion.ToEuler()));

        fusion.ResetToInitialRotation();
        Turn(Vector3.Zero, samples: 10);
        Assert.Equal(Vector3.Zero, Round(fusion.quaternion.ToEuler()));
    }

    /// <summary>
    /// The remainder makes a full turn of 360 compare equal to 0.
    /// </summary>
    private static Vector3 Round(Vector3 degrees)
        => new(MathF.Round(degrees.X) % 360, MathF.Round(degrees.Y) % 360, MathF.Round(degrees.Z) % 360);

    /// <summary>The controller lies level all the time: a tilt is only the gyroscope's drift.</summary>
    private void Turn(Vector3 degreesPerSecond, int samples)
    {
        for (var i = 0; i < samples; i++) fusion.update(-Vector3.UnitY, degreesPerSecond / 100);
    }

    private static byte[] Frame(int ms, int degreesPerSecond)
    {
        var frame = new byte[20];
        (frame[0], frame[16], frame[17], frame[19]) = ((byte)'{', (byte)(ms / 60_000), (byte)(ms / 1000 % 60), (byte)'}');
        BinaryPrimitives.WriteInt16BigEndian(frame.AsSpan(1), (short)(ms % 1000));
        // The full range of 2000 degrees per second fills 16 bits, so 90 becomes 1475, slightly
        // more than exact; the test therefore rounds to two digits.
        BinaryPrimitives.WriteInt16BigEndian(frame.AsSpan(12), (short)MathF.Round(degreesPerSecond * 32768f / 2000));
        return frame;
    }
}
