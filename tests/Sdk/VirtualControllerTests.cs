/*
 * Tests the simulated controller from the host's side of a simulated radio. The constructor scans,
 * connects and opens the command characteristic, so each test starts with a live link. From there
 * a test writes a command or acts on the controller, advances the radio, and reads the hex frames
 * or the number of losses. Nothing arrives without Advance, so a check made before it sees the old
 * state.
 */
using System.Numerics;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Handshake;
using ArclumeSDK.Protocol;
using ArclumeSDK.Virtual;

namespace Fletchwise.Sdk.Tests;

public sealed class VirtualControllerTests
{
    private readonly VirtualController controller = new() { Decryptor = new BluetoothDecryptor("twelve-chars") };
    private readonly VirtualBluetooth radio;
    private readonly IBleLink link;
    private readonly List<string> frames = [];
    private readonly GattCharacteristic command;
    private int losses;

    public VirtualControllerTests()
    {
        radio = new VirtualBluetooth(controller);
        link = radio.NewLink();
        link.CharacteristicChanged += frame => frames.Add(Convert.ToHexString(frame));
        link.ConnectionFailed += () => losses++;
        // Connects from inside the scan's end; Assert.Single also demands that exactly one device
        // is found.
        link.ScanEnded += found => link.Connect(Assert.Single(found));
        link.ScanNearby();
        // A step of no length is enough to finish both scan and connection, and it must come
        // before the characteristic is opened.
        radio.Advance(0);
        command = GattProfile.LongIds.Open(link)
            ?? throw new InvalidOperationException("The controller offers nothing to write to.");
    }

    /// <summary>
    /// A null answer means that the letter brings no frame at all.
    /// </summary>
    [Theory]
    [InlineData("M", "7B30413A31423A32433A33443A34453A35467D")]
    [InlineData("V", "7B56312E322E31307D")]
    [InlineData("I", "5E0001")]
    [InlineData("b", "550A")]
    [InlineData("1", null)]
    public void ALetterIsAnswered(string letter, string? answer)
    {
        link.Write(command, letter);
        radio.Advance(0.001);

        Assert.Equal(answer is null ? [] : [answer], frames);
    }

    [Fact]
    public void AChallengeIsAnsweredWithTheSharedKey()
    {
        // Host and controller have separate decryptors and share nothing but the key text.
        var host = new BluetoothDecryptor("twelve-chars");
        link.Write(command, host.AUTHOR_SendReq());
        radio.Advance(0.001);

        host.AUTHOR_Decrypt(Convert.FromHexString(Assert.Single(frames)));
        Assert.True(host.AUTHOR_IsDecrypt);
    }

    [Fact]
    public void TheSensorStreamsBetween3And4()
    {
        link.Write(command, Command.Open9Axis);
        radio.Advance(1 / 60.0);
        radio.Advance(1 / 60.0);
        radio.Advance(1 / 60.0);
        // Three steps of a sixtieth are 50 ms, which gives five samples 10 ms apart. Characters 6
        // to 9 are the two bytes of milliseconds.
        Assert.Equal([10, 20, 30, 40, 50], frames.Select(frame => Convert.ToInt32(frame[6..10], 16)));

        link.Write(command, Command.Close9Axis);
        radio.Advance(1);
        Assert.Equal(5, frames.Count);
    }

    [Fact]
    public void ShotsAreHeardOnlyWhileTheShotSensorIsOn()
    {
        // Fired with the sensor still off, this shot leaves no frame, then or later.
        controller.Shoot();
        link.Write(command, Command.OpenInfrared);
        controller.Shoot().PressKey().HoldKey().InsertMagazine().EmptyChamber();
        radio.Advance(0.001);

        Assert.Equal(["5B020A0F76", "6631", "6632", "5C01", "6000"], frames);
    }

    [Fact]
    public void APulledLinkIsLostOnceAndCanBeRestored()
    {
        controller.PullLink();
        // Pulling the link is not noticed until time moves on, and the second step must not report
        // it again.
        Assert.Equal(0, losses);
        radio.Advance(0.01);
        radio.Advance(0.01);
        Assert.Equal(1, losses);

        // An attempt while the link is still pulled fails too and counts as a second loss.
        link.Connect(new BleDevice("TAVRO"));
        radio.Advance(0.01);
        Assert.Equal(2, losses);

        controller.RestoreLink();
        link.Connect(new BleDevice("TAVRO"));
        radio.Advance(0.01);
        Assert.Equal(2, losses);
        Assert.NotEmpty(link.Services);
    }

    [Fact]
    public void AScanThatIsAskedForTwiceLastsNoShorter()
    {
        var ends = 0;
        var second = radio.NewLink(); // the only controller has a host already
        second.ScanEnded += _ => ends++;
        second.ScanNearby();
        second.ScanNearby();
        // Two requests must neither halve the scan's time, which would end it by now, nor end it
        // twice.
        radio.Advance(6);
        Assert.Equal(0, ends);
        radio.Advance(6);
        Assert.Equal(1, ends);
    }

    /// <summary>
    /// 577 ms is 0241 in the frame. A turn of 0.9 degrees in 10 ms is 90 degrees per second and is
    /// written as FA3D, which is -1475; yaw and pitch put it in different places.
    /// </summary>
    [Theory]
    [InlineData(567, 0, 0, "000C22023700000000080000000000000000000000165CF4D20000")]
    [InlineData(577, 0.9f, 0, "000C22024100000000080000000000FA3D0000002D165CF4D20000")]
    [InlineData(577, 0, 0.9f, "000C2202410000FFE00800000000000000FA3D005A165CF4D20000")]
    public void AMotionFrameHoldsClockGravityTurnAndField(int milliseconds, float yaw, float pitch, string expected)
    {
        var frame = new byte[MotionFrame.Length];
        var pose = Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch), 0);

        MotionFrame.Write(frame, new TimeSpan(0, 0, 12, 34, milliseconds), Quaternion.Identity, pose, gapMilliseconds: 10);

        Assert.Equal(expected, Convert.ToHexString(frame));
    }

    [Fact]
    public void TheHandTurnsNoFasterThanTheSensorReads()
    {
        controller.Turn(yawDegrees: 12, pitchDegrees: 0);
        radio.Advance(0.01);
        // For a turn about the upright axis, Y is the sine of half the angle, hence twice the
        // arcsine. 10 ms allow 5 degrees, and the next 20 ms would allow 10 but only 7 are left.
        Assert.Equal(5, MathF.Abs(2 * float.RadiansToDegrees(MathF.Asin(controller.Pose.Y))), 3);
        radio.Advance(0.02);
        Assert.Equal(12, MathF.Abs(2 * float.RadiansToDegrees(MathF.Asin(controller.Pose.Y))), 3);
    }
}
