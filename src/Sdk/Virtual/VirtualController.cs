using System.Numerics;
using System.Text;
using ArclumeSDK.Handshake;
using ArclumeSDK.Protocol;

namespace ArclumeSDK.Virtual;

/// <summary>
/// A controller without hardware. Mouse, keys or a test move it; a host hears the same bytes as from a real one.
/// It lives on the clock of the <see cref="VirtualBluetooth"/> it is in reach of.
/// </summary>
public sealed class VirtualController(string name = "TAVRO", string address = VirtualController.UsualAddress)
{
    /// <summary>As the mouse's controller tells it, on every machine.</summary>
    public const string UsualMac = "{" + UsualAddress + "}";

    private const string UsualAddress = "0A:1B:2C:3D:4E:5F";
    private const int FrameMilliseconds = 10;

    // Half the menu's width and height in degrees, as the pointer reads them.
    private const float MenuYawDegrees = 22.2f;
    private const float MenuPitchDegrees = 12.5f;

    // Speed of the game's arrow x time in the sensor, in its units of 0.1 ms.
    private const float ShotSpeedByTime = 968.2f;

    private readonly VirtualHand hand = new();
    private readonly Queue<byte[]> answers = new();
    private readonly byte[] motion = new byte[MotionFrame.Length];
    private VirtualLink? link; // null: no host
    private TimeSpan clock = TimeSpan.FromSeconds(1);
    private double milliseconds; // device time that no motion frame has covered yet
    private bool isStreaming;
    private bool isShotSensorOn;
    private byte shotId;

    public string Name => name;
    public string Address => address;

    /// <summary>The address as the controller tells it itself.</summary>
    public string MacText => $"{{{address}}}";

    /// <summary>Where the store keeps this controller's calibration record, and a record that fits it.</summary>
    public string CalibrationKey => $"CalibrateDataStorage_{MacText}_1.0.0";
    public string CalibrationRecord => FactoryCalibration.Record;

    public string Version { get; init; } = "{V1.2.10}";
    public ConnectPlatform Platform { get; init; } = ConnectPlatform.PHONE;

    /// <summary>Answers a host's challenge with the key it shares with the host. Null: an early model that knows none.</summary>
    public BluetoothDecryptor? Decryptor { get; init; }

    public int BatteryPercent { get; set; } = 85;

    /// <summary>Where the hand is heading: right and down are positive.</summary>
    public float YawDegrees => hand.YawDegrees;
    public float PitchDegrees => hand.PitchDegrees;

    /// <summary>Where the hand is.</summary>
    public Quaternion Pose => hand.Pose;

    public bool IsPulled { get; private set; }
    internal bool IsAdvertising => link is null && !IsPulled;

    public VirtualController AimAt(float yawDegrees, float pitchDegrees)
    {
        hand.AimAt(yawDegrees, pitchDegrees);
        return this;
    }

    public VirtualController Turn(float yawDegrees, float pitchDegrees)
        => AimAt(YawDegrees + yawDegrees, PitchDegrees + pitchDegrees);

    /// <summary>Moves the menu's pointer to a place on the screen: 0 is left or top, 1 is right or bottom.</summary>
    public VirtualController PointAt(float across, float down)
        => AimAt((2 * across - 1) * MenuYawDegrees, (2 * down - 1) * MenuPitchDegrees);

    public VirtualController Shoot(float metersPerSecond = 38.73f)
    {
        shotId++;
        if (!isShotSensorOn) return this;

        var time = Math.Clamp((int)MathF.Round(ShotSpeedByTime / metersPerSecond), 2, 2 * byte.MaxValue);
        byte[] frame = [(byte)'[', shotId, (byte)(time * 2 / 5), (byte)(time - time * 2 / 5), 0];
        frame[4] = (byte)(frame[0] + frame[1] + frame[2] + frame[3]);
        return Send(frame);
    }

    public VirtualController PressKey() => Send("f1"u8);
    public VirtualController HoldKey() => Send("f2"u8);
    public VirtualController InsertMagazine() => Send([0x5C, 1]);
    public VirtualController RemoveMagazine() => Send([0x5C, 0]);
    public VirtualController LoadChamber() => Send([0x60, 1]);
    public VirtualController EmptyChamber() => Send([0x60, 0]);

    /// <summary>Turns the controller through every direction, as a player does to calibrate the magnetometer.</summary>
    public VirtualController Tumble(int frames = 900)
    {
        hand.Tumble(frames);
        return this;
    }

    /// <summary>Lays the controller down, as a player does to calibrate the gyroscope.</summary>
    public VirtualController HoldStill(int frames = 2000)
    {
        hand.HoldStill(frames);
        return this;
    }

    /// <summary>As if the battery fell out: the link breaks and no scan finds the controller.</summary>
    public void PullLink() => IsPulled = true;

    public void RestoreLink() => IsPulled = false;

    internal void Accept(VirtualLink host) => link = host;

    internal void Release()
    {
        link = null;
        isStreaming = isShotSensorOn = false;
        answers.Clear();
    }

    internal void LoseLink()
    {
        if (link is not { } lost) return;
        Release();
        lost.Lose();
    }

    internal void Receive(ReadOnlySpan<byte> command)
    {
        if (Frame.KindOf(command) == FrameKind.Authentication && Decryptor?.GetResponse(command) is { } response) Send(response);
        switch (Encoding.ASCII.GetString(command))
        {
            case Command.Mac: Send(Encoding.ASCII.GetBytes(MacText)); break;
            case Command.Version: Send(Encoding.ASCII.GetBytes(Version)); break;
            case Command.DeviceInfo: Send([(byte)'^', DeviceFrame.NumberOf(name), (byte)Platform]); break;
            case Command.Battery: Send([(byte)BatteryPercent, 0x0A]); break;
            case Command.Open9Axis: isStreaming = true; break;
            case Command.Close9Axis: isStreaming = false; break;
            case Command.OpenInfrared: isShotSensorOn = true; break;
            case Command.CloseInfrared: isShotSensorOn = false; break;
        }
    }

    internal void Advance(double seconds)
    {
        // Only what waits here now: a host that writes on each answer must not keep the frame from ending.
        for (var left = answers.Count; left > 0 && answers.TryDequeue(out var answer); left--) link?.Notified(answer);

        // The hair's breadth keeps the frames steady where steps of 1/60 s don't add up exactly.
        for (milliseconds += seconds * 1000 + 1e-9; milliseconds >= FrameMilliseconds; milliseconds -= FrameMilliseconds)
        {
            var previous = hand.Pose;
            hand.Step();
            clock += TimeSpan.FromMilliseconds(FrameMilliseconds);
            if (!isStreaming) continue;

            MotionFrame.Write(motion, clock, previous, hand.Pose, FrameMilliseconds);
            link?.Notified(motion);
        }
    }

    private VirtualController Send(ReadOnlySpan<byte> frame)
    {
        if (link is not null) answers.Enqueue(frame.ToArray());
        return this;
    }
}
