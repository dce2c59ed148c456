using ArclumeSDK.Virtual;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Maths;
using Lu.Bow;
using Lu.Geometry;
using Lu.IMU;

namespace Fletchwise.Device.Aiming;

/// <summary>For controllers with one gyroscope, accelerometer and magnetometer.</summary>
public sealed class Axis9Handler : FusedAxisHandler
{
    private static readonly Vector<int> GyrByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> AccByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> MagByteIndex = new(3, 2, -1);

    private const int TrialFrames = 50; // the first ones only tell how the clock goes

    public Axis9Handler(AimHandler hub) : base(hub) => _9Axis = NewFilter();

    public Lu9AxisAfterHarbrookFromDll _9Axis { get; private set; }

    public override int DeviceType => 9;

    protected override AttitudeFusion Fusion => _9Axis;

    protected override AxisPreProcessor Sensors => _9Axis.Attitude;

    protected override Lu.MeanMaintainer<Vector<double>> Drift => _9Axis.Attitude.GyrCalibrater;

    protected override ZeroAttitude Zero
    {
        get => new(Lu9AxisAfterHarbrookFromDll.AccIdentity, Lu9AxisAfterHarbrookFromDll.MagIdentity);
        set => (Lu9AxisAfterHarbrookFromDll.AccIdentity, Lu9AxisAfterHarbrookFromDll.MagIdentity) = value;
    }

    public override void Init()
    {
        CommonConfig.devicePlan = 3;
        _9Axis = NewFilter();
        base.Init();
        Log.Info("9轴启动成功（首次初始化）");
        LogAxes();
    }

    public override bool ResumeCalibrateRecord(string record)
    {
        Log.Info($"成功加载服务端的九轴数据(长度{record.Length})");
        try
        {
            Try(Read(record));
            _9Axis.Attitude = Read(record);
            Log.Info($"九轴数据恢复成功\n{Quality}");
            LogAxes();
            if (!IsAxisRight())
            {
                _9Axis.Attitude = NewPreProcessor();
                Log.Warning("跟保存的轴向不相同，重置校准记录！");
                LogAxes();
            }

            Log.Info($"9轴数据恢复结果: {IsMagCompleted()}");
        }
        catch (Exception exception)
        {
            Log.Error("The calibration record can't be read", exception);
            return false;
        }

        return base.ResumeCalibrateRecord(record);
    }

    protected override Quaternion Fuse(ReadOnlySpan<byte> bytes) => Fuse(_9Axis, bytes);

    private static Quaternion Fuse(Lu9AxisAfterHarbrookFromDll filter, ReadOnlySpan<byte> bytes)
        => filter.Update(bytes[13..19], bytes[7..13], bytes[19..25], bytes[1], bytes[2], bytes[3], bytes[4]);

    private _9AxisPreProcessor Read(string record)
        => Records.Parse<_9AxisPreProcessor>(record) ?? throw new FormatException("The record is empty.");

    /// <summary>A well-formed record can still lack what every frame needs.</summary>
    /// <exception cref="Exception">it does</exception>
    private void Try(_9AxisPreProcessor sensors)
    {
        var filter = NewFilter();
        filter.Attitude = sensors;
        var rest = System.Numerics.Quaternion.Identity;
        Span<byte> frame = stackalloc byte[MotionFrame.Length];
        for (var frames = 1; frames <= TrialFrames; frames++)
        {
            MotionFrame.Write(frame, TimeSpan.FromMilliseconds(frames * 10), rest, rest, gapMilliseconds: 10);
            if (!Fuse(filter, frame).ToEngineQuaternion().IsFinite()) throw new FormatException("No frame makes sense with it.");
        }
    }

    private bool IsAxisRight() => _9Axis.Attitude is var attitude
        && attitude.GyrByteIndex == GyrByteIndex
        && attitude.AccByteIndex == AccByteIndex
        && attitude.MagByteIndex == MagByteIndex;

    private void LogAxes()
    {
        var attitude = _9Axis.Attitude;
        Log.Info($"当前轴向：gyr:{attitude.GyrByteIndex} acc:{attitude.AccByteIndex} mag:{attitude.MagByteIndex}");
        Log.Info($"当前轴向是否正确：{IsAxisRight()}");
    }

    private Lu9AxisAfterHarbrookFromDll NewFilter()
        => new(GyrByteIndex, AccByteIndex, MagByteIndex, UnixMilliseconds) { Attitude = NewPreProcessor() };

    private _9AxisPreProcessor NewPreProcessor()
        => new(GyrByteIndex, AccByteIndex, MagByteIndex, AccCorrection: false, UnixMilliseconds);
}
