using ArclumeSDK.Virtual;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Lu.Bow;
using Lu.Geometry;
using Lu.IMU;

namespace ArclumeSDK.Attitude;

/// <summary>For controllers with one gyroscope, accelerometer and magnetometer.</summary>
public sealed class NineAxisChain : AttitudeChain
{
    private const int TrialFrames = 50; // the first ones only tell how the clock goes
    private const int MostAtRest = 500; // in the gyroscope's own units: 30 degrees a second, more than any drifts

    private static readonly Vector<int> GyrByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> AccByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> MagByteIndex = new(3, 2, -1);

    private readonly NewFusion newFusion;

    public NineAxisChain(Stage stage, NewFusion newFusion) : base(stage)
    {
        this.newFusion = newFusion;
        Nine = Fresh();
    }

    public delegate NineAxisFusion NewFusion(Vector<int> gyr, Vector<int> acc, Vector<int> mag, Func<long> unixMilliseconds);

    public NineAxisFusion Nine { get; private set; }

    public override AttitudeFusion Fusion => Nine;
    public override AxisPreProcessor Sensors => Nine.Attitude;
    public override Lu.MeanMaintainer<Vector<double>> Drift => Nine.Attitude.GyrCalibrater;

    public string Axes
        => $"gyr:{Nine.Attitude.GyrByteIndex} acc:{Nine.Attitude.AccByteIndex} mag:{Nine.Attitude.MagByteIndex}";

    private bool IsAxisRight => Nine.Attitude is var attitude
        && attitude.GyrByteIndex == GyrByteIndex
        && attitude.AccByteIndex == AccByteIndex
        && attitude.MagByteIndex == MagByteIndex;

    public override void Begin() => Nine = Fresh();

    /// <summary>Goes on with a calibration that was kept, or anew if it is one of other axes.</summary>
    /// <returns>false: no frame could be read with it, and the present calibration stays</returns>
    public bool Resume(string record)
    {
        Log.Info($"成功加载服务端的九轴数据(长度{record.Length})");
        try
        {
            Try(Read(record));
            Nine.Attitude = Read(record);
        }
        catch (Exception exception)
        {
            Log.Error("The calibration record can't be read", exception);
            return false;
        }

        Log.Info($"九轴数据恢复成功\n{Quality}");
        if (IsAxisRight) return true;
        Log.Warning($"跟保存的轴向不相同，重置校准记录！{Axes}");
        Nine.Attitude = Fresh().Attitude;
        return true;
    }

    protected override Quaternion Fuse(ReadOnlySpan<byte> frame)
    {
        var (count, mean) = (Drift.Count, Drift.Mean);
        var rotation = Fuse(Nine, frame);
        // Whoever begins the calibration with a shot has yet to lay his bow down, and that turn is no drift.
        if (Sensors.GyrCalibrate && Nine.Attitude.ByteToGyr.Vector(1, 2, 3).Length > MostAtRest)
            (Drift.Count, Drift.Mean) = (count, mean);
        return rotation;
    }

    private static Quaternion Fuse(NineAxisFusion fusion, ReadOnlySpan<byte> frame)
        => fusion.Update(frame[13..19], frame[7..13], frame[19..25], frame[1], frame[2], frame[3], frame[4]);

    private _9AxisPreProcessor Read(string record)
        => Records.Parse<_9AxisPreProcessor>(record) ?? throw new FormatException("The record is empty.");

    /// <summary>A well-formed record can still lack what every frame needs.</summary>
    /// <exception cref="Exception">it does</exception>
    private void Try(_9AxisPreProcessor sensors)
    {
        var trial = Fresh();
        trial.Attitude = sensors;
        var rest = System.Numerics.Quaternion.Identity;
        Span<byte> frame = stackalloc byte[MotionFrame.Length];
        for (var frames = 1; frames <= TrialFrames; frames++)
        {
            MotionFrame.Write(frame, TimeSpan.FromMilliseconds(frames * 10), rest, rest, gapMilliseconds: 10);
            if (!Fuse(trial, frame).ToEngineQuaternion().IsFinite()) throw new FormatException("No frame makes sense with it.");
        }
    }

    private NineAxisFusion Fresh() => newFusion(GyrByteIndex, AccByteIndex, MagByteIndex, UnixMilliseconds);
}
