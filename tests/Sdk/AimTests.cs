/*
 * Feeds the frames of a virtual controller into the sensor fusion and compares the resulting aim
 * with the pose that the controller really has. The constructor links the two and sends the
 * command that opens the nine axes; from then on, advancing the radio calls Hear, which updates
 * the aim. Time passes only through radio.Advance, at 10 ms a frame, so the tests can count frames
 * exactly. The centre lies in static fields, which Dispose puts back.
 */
using System.Numerics;
using ArclumeSDK.Protocol;
using ArclumeSDK.Virtual;
using Lu.Bow;
using Lu.Calibration;
using Lu.IMU;

namespace Fletchwise.Sdk.Tests;

/// <summary>From the bytes of the virtual controller to the attitude of the hand that holds it.</summary>
public sealed class AimTests : IDisposable
{
    private readonly VirtualController controller = new();
    private readonly VirtualBluetooth radio;
    private readonly Lu9AxisAfterHarbrookFromDll fusion = new(new(-3, -2, -1), new(-3, -2, -1), new(3, 2, -1));
    private Quaternion aim;
    /// <summary>
    /// Also the clock of the calibrations made here: 10 * frames is their time in milliseconds.
    /// Frames that go unheard aren't counted.
    /// </summary>
    private int frames; // 10 ms each
    private bool isDeaf;

    public AimTests()
    {
        if (new AttitudeJson().Parse<_9AxisPreProcessor>(controller.CalibrationRecord) is { } calibrated)
            fusion.Attitude = calibrated;

        radio = new VirtualBluetooth(controller);
        var link = radio.NewLink();
        link.CharacteristicChanged += Hear;
        link.Connect(new("TAVRO"));
        radio.Advance(0);
        if (GattProfile.LongIds.Open(link) is { } command) link.Write(command, Command.Open9Axis);
    }

    private float OffDegrees
    {
        get
        {
            // The turn that leads from the true pose to the aim. Its angle is twice the arc
            // tangent of vector length over W; the absolute value is needed because a quaternion
            // and its negative mean the same attitude.
            var off = Quaternion.Conjugate(controller.Pose) * aim;
            return 2 * float.RadiansToDegrees(MathF.Atan2(new Vector3(off.X, off.Y, off.Z).Length(), MathF.Abs(off.W)));
        }
    }

    /// <summary>
    /// Exact only for a turn about the vertical axis alone.
    /// </summary>
    private float YawDegrees => float.RadiansToDegrees(2 * MathF.Atan2(aim.Y, aim.W));

    /// <summary>
    /// These two are static, so a centre set by one test would otherwise turn the aim in the next.
    /// </summary>
    public void Dispose()
        => (Lu9AxisAfterHarbrookFromDll.AccIdentity, Lu9AxisAfterHarbrookFromDll.MagIdentity) = ZeroAttitude.Default;

    [Theory]
    [InlineData(100)]
    [InlineData(60)]
    [InlineData(30)]
    public void TheAimFollowsASweepingHand(int stepsPerSecond)
    {
        var worst = 0f;
        for (var t = 0.0; t < 60; t += 1.0 / stepsPerSecond)
        {
            controller.AimAt((float)(20 * Math.Sin(2 * t)), (float)(10 * Math.Sin(3 * t)));
            radio.Advance(1.0 / stepsPerSecond);
            // The first five seconds are left for the fusion to settle. The lower bound below also
            // rejects a difference of exactly zero.
            if (t >= 5) worst = Math.Max(worst, OffDegrees);
        }
        Assert.InRange(worst, 0.0001f, 0.5f);
        Assert.Equal(1, aim.Length(), 5);
    }

    [Fact]
    public void TheCurrentPoseBecomesStraightAhead()
    {
        controller.AimAt(15, 0);
        radio.Advance(5);
        fusion.SetIdentity();
        Assert.True(fusion.getLastState().Qua.ToEngineQuaternion().IsIdentity);

        controller.AimAt(25, 0);
        radio.Advance(3);
        // Centred at 15 degrees and turned to 25, the hand is 10 degrees off the new centre.
        Assert.InRange(YawDegrees, 9.8f, 10.2f);
    }

    [Fact]
    public void AStoppedHandStaysWhereItIsWhileTheMagnetometerIsCalibratedAnew()
    {
        radio.Advance(1);
        controller.Turn(20, 0);
        radio.Advance(0.03);
        // A fresh calibrater starts over while the hand rests. The yaw is compared without
        // tolerance, so its work must not move the aim at all.
        fusion.Attitude.MagCalibrater = new(0.001, 1000, 0, 5, () => 10 * frames);
        var before = YawDegrees;
        radio.Advance(2);
        Assert.Equal(before, YawDegrees);
    }

    [Fact]
    public void ASecondShotKeepsTheProtectionOfTheFirst()
    {
        radio.Advance(2);
        fusion.OnShot(100, 100, 100000);
        radio.Advance(0.5);
        fusion.OnShot(100, 100, 100000);
        // The second shot, half a second after the first, starts the 100 frames again. After 99 of
        // them one is left and the variance still holds; the hundredth clears both.
        Assert.Equal((100, 100000), (fusion.ShakeFrame, fusion.AccVarianceInput));
        radio.Advance(0.99);
        Assert.Equal((1, 100000), (fusion.ShakeFrame, fusion.AccVarianceInput));
        radio.Advance(0.01);
        Assert.Equal((0, 0), (fusion.ShakeFrame, fusion.AccVarianceInput));
    }

    [Theory]
    [InlineData(0.01)]
    [InlineData(0.4)]
    public void AShotRightAfterCentringLeavesTheAimWhereItIs(double seconds)
    {
        controller.AimAt(15, 10);
        radio.Advance(3);
        fusion.SetIdentity();
        radio.Advance(seconds);
        fusion.OnShot(100, 100, 100000);
        AssertStaysAt(yawDegrees: 0);
    }

    [Fact]
    public void CentringSoonAfterAShotHolds()
    {
        controller.AimAt(0, 15);
        radio.Advance(3);
        fusion.OnShot(100, 100, 100000);
        controller.AimAt(0, 0);
        radio.Advance(0.8);
        // At 0.8 seconds, 80 of the shot's 100 frames are over, so the centring falls within its
        // protection.
        fusion.SetIdentity();
        radio.Advance(3);
        Assert.InRange(OffDegrees, 0, 1);
    }

    [Theory]
    [InlineData(0.3)]
    [InlineData(0.49)]
    [InlineData(0.51)]
    [InlineData(0.9)]
    public void AShotRightAfterAGapLeavesTheAimWhereItIs(double seconds)
    {
        radio.Advance(3);
        fusion.OnShot(100, 100, 100000);
        // The hand turns by 20 degrees while no frame is heard. ForgetPose then lets the fusion
        // take up the new attitude, and the second shot must not pull the aim back to the old one.
        isDeaf = true;
        controller.AimAt(20, 0);
        radio.Advance(0.5);
        isDeaf = false;
        fusion.ForgetPose();
        radio.Advance(seconds);
        fusion.OnShot(100, 100, 100000);
        AssertStaysAt(yawDegrees: 20);
    }

    [Fact]
    public void TumblingCalibratesTheMagnetometer()
    {
        fusion.Attitude = new(new(-3, -2, -1), new(-3, -2, -1), new(3, 2, -1), AccCorrection: false, () => 10 * frames);
        var completeAt = 0;
        var lockedAt = 0;
        controller.Tumble();
        // Zero stands for not yet. The limit of 900 frames, or 9 seconds, ends the loop if the
        // calibration never locks.
        while (lockedAt == 0 && frames < 900)
        {
            radio.Advance(0.01);
            if (completeAt == 0 && fusion.Attitude.MagCalibrater.Complete) completeAt = frames;
            if (fusion.Attitude.MagCalibrater.Lock) lockedAt = frames;
        }
        // Both are frame counts: complete after 1.62 seconds, locked after 8.67.
        Assert.Equal((162, 867), (completeAt, lockedAt));
        Assert.All(fusion.Attitude.MagCalibrater.EllipsoidFitting?.Radius ?? default, radius => Assert.Equal(50, radius, 0.1));
    }

    [Fact]
    public void ARestoredControllerAimsFromTheThirteenthFrame()
    {
        radio.Advance(0.12);
        // Twelve frames add nothing to the single state; the thirteenth adds the second.
        Assert.Single(fusion.States);
        radio.Advance(0.01);
        Assert.Equal(2, fusion.States.Count);
        Assert.Equal(13, frames);
    }

    private void AssertStaysAt(float yawDegrees)
    {
        for (var frame = 0; frame < 200; frame++)
        {
            radio.Advance(0.01);
            Assert.InRange(YawDegrees, yawDegrees - 1, yawDegrees + 1);
        }
    }

    private void Hear(ReadOnlySpan<byte> frame)
    {
        if (isDeaf) return;
        frames++;
        // The three groups of six bytes aren't passed in the order of the frame: bytes 13 to 18 go
        // before 7 to 12.
        aim = fusion.Update(frame[13..19], frame[7..13], frame[19..25], frame[1], frame[2], frame[3], frame[4])
            .ToEngineQuaternion();
    }
}
