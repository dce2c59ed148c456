/*
 * Feeds made-up motion frames to handlers with other sensor layouts and checks that the aim ends
 * within two degrees of the simulated pose. Play turns the pose step by step and writes each step
 * into one shared frame; a function given by the test rearranges that frame into the layout its
 * handler reads.
 */
using System.Buffers.Binary;
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Maths;

namespace Fletchwise.Device.Tests;

/// <summary>Controllers with other sensors, turned through every direction and then held in one.</summary>
public sealed class OlderHandlerTests : IDisposable
{
    private readonly GameStage game = new(bluetooth: new FakeRadio());
    private readonly AimHandler aim;
    private readonly byte[] frame = new byte[MotionFrame.Length];
    private TimeSpan clock = TimeSpan.FromSeconds(1);
    /// <summary>
    /// The direction in which the last frame ended. The next frame is written as a turn from here,
    /// so it may change only after MotionFrame.Write.
    /// </summary>
    private Quaternion pose = Quaternion.Identity;

    public OlderHandlerTests() => aim = game.Find<AimHandler>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneThatReadsItsSensorsItself()
    {
        var handler = new Axis9NopackHandler(aim);
        handler.Init();
        Play(handler, () => frame);
        Assert.True(handler.IsMagCompleted());
        AssertAimIsRight();

        handler.InitMag("no record");
        Assert.True(handler.IsMagCompleted());
        handler.InitMag("");
        Assert.False(handler.IsMagCompleted());
    }

    [Fact]
    public void OneWithTwoOfEachSensor()
    {
        var handler = new Axis663Handler(aim);
        handler.Init();
        // Bytes 0 to 18 stay, bytes 7 to 18 are repeated for the second pair of sensors, and six
        // rearranged field bytes and two zeros follow: 19 + 12 + 6 + 2 = 39 bytes.
        Play(handler, () => [.. frame[..19], .. frame[7..19], .. FieldForTwo(frame.AsSpan(19, 6)), 0, 0]);
        Assert.True(handler.IsMagCompleted());
        AssertAimIsRight();
    }

    private void Play(AxisBaseHandler handler, Func<byte[]> frameOf)
    {
        // The three angles grow at different rates, so the 900 steps pass through widely spread
        // directions, which the calibration needs before IsMagCompleted can hold.
        for (var i = 0; i < 900; i++) Turn(Rotation.Euler(1.7f * i, 4.1f * i, 0.9f * i));
        var end = Rotation.Euler(-5, 10);
        for (var i = 0; i < 200; i++) Turn(Rotation.Towards(pose, end, 2));
        // The link is lost only after the pose has come to rest. The fifty still frames after it,
        // half a second, have to be enough to find the aim again.
        handler.OnLinkLost();
        for (var i = 0; i < 50; i++) Turn(end);

        void Turn(Quaternion next)
        {
            // Game time and the clock in the frames advance by the same 10 milliseconds.
            game.Stage.Step(0.01f);
            clock += TimeSpan.FromMilliseconds(10);
            MotionFrame.Write(frame, clock, pose, next, 10);
            pose = next;
            handler.Update(frameOf());
        }
    }

    private void AssertAimIsRight()
    {
        Assert.Empty(game.Errors);
        Assert.InRange(aim.newRotation.AngleTo(pose), 0, 2);
    }

    /// <summary>There the magnetometer is built in another way.</summary>
    private static byte[] FieldForTwo(ReadOnlySpan<byte> field)
    {
        // Swaps the first two axes and negates all three, as big-endian 16-bit numbers: a field of
        // 100, 200, -50 becomes -200, -100, 50.
        var turned = new byte[6];
        for (var (i, from) = (0, new[] { 2, 0, 4 }); i < 3; i++)
            BinaryPrimitives.WriteInt16BigEndian(turned.AsSpan(2 * i),
                (short)-BinaryPrimitives.ReadInt16BigEndian(field[from[i]..]));
        return turned;
    }
}
