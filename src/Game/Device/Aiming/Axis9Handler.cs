/*
 * Turns the motion frames of a nine-axis controller into rotations for the aim handler, and looks
 * after the calibration behind them. Init makes a new filter and loads the reference directions;
 * Update then feeds it frame by frame, and DoIdentity makes the present pose the new zero and
 * stores it. The calibration lives in the filter's Attitude: the reset methods change it, both
 * save methods write it whole as one record, and ResumeCalibrateRecord puts such a record back. As
 * Init replaces the filter, a record has to be resumed after it.
 */
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;
using Fletchwise.Game.App.Configuration;
using Lu.Bow;
using Lu.Calibration;
using Lu.Geometry;
using Lu.IMU;

namespace Fletchwise.Game.Device.Aiming;

/// <summary>For controllers with one gyroscope, accelerometer and magnetometer.</summary>
public sealed class Axis9Handler : AxisBaseHandler
{
    private const string AccIdentityKey = "AccIdentity0";
    private const string MagIdentityKey = "MagIdentity0";

    private const int ShotTrackBack = 100;
    private const int ShotShakeFrames = 100;
    private const int ShotAccVariance = 100_000;

    /// <summary>
    /// A saved record whose axes differ from these three is dropped on resume, so changing one of
    /// them voids the calibrations players have stored.
    /// </summary>
    private static readonly Vector<int> GyrByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> AccByteIndex = new(-3, -2, -1);
    private static readonly Vector<int> MagByteIndex = new(3, 2, -1);

    private readonly Func<long> clock;
    private readonly AttitudeJson attitudeJson;
    private readonly Store store;
    private readonly Log log;

    public Axis9Handler(AimHandler hub) : base(hub)
    {
        var time = hub.Clock;
        (store, log) = (hub.Stage.Store, hub.Log);
        // Filter, calibrater and JSON reader share this one clock.
        clock = () => time.UnixMilliseconds;
        attitudeJson = new(clock);
        _9Axis = NewFilter();
    }

    public Lu9AxisAfterHarbrookFromDll _9Axis { get; private set; }

    public override int DeviceType => 9;

    public override void Init()
    {
        CommonConfig.devicePlan = 3;
        _9Axis = NewFilter();
        (Lu9AxisAfterHarbrookFromDll.AccIdentity, Lu9AxisAfterHarbrookFromDll.MagIdentity) = ZeroAttitude.Default;
        if (StoredVector(AccIdentityKey) is { } acc) Lu9AxisAfterHarbrookFromDll.AccIdentity = acc;
        if (StoredVector(MagIdentityKey) is { } mag) Lu9AxisAfterHarbrookFromDll.MagIdentity = mag;
        log.Info("9轴启动成功（首次初始化）");
        LogAxes();
    }

    /// <summary>
    /// Needs at least 25 bytes. A shorter frame throws at the slicing, which is logged, and the
    /// identity rotation is handed on.
    /// </summary>
    public override void Update(ReadOnlySpan<byte> bytes)
    {
        // Counts the frames that arrive while the gyroscope is being calibrated, and stops at the
        // total.
        if (_9Axis.Attitude.GyrCalibrate && m_aimHandler.gyrCalibrateCompleteCount < AimHandler.gyrCalibrateTotalCount)
            m_aimHandler.gyrCalibrateCompleteCount++;

        var rotation = Quaternion.Identity;
        try
        {
            // Asked before the filter runs, because the frame itself may add a state. After the
            // first frame the pose is forgotten again, though its rotation is still handed on.
            var isFirst = _9Axis.States.Count == 0;
            rotation = _9Axis.Update(bytes[13..19], bytes[7..13], bytes[19..25], bytes[1], bytes[2], bytes[3], bytes[4]);
            if (isFirst) OnLinkLost();
        }
        catch (Exception exception) { log.Error("A motion frame can't be read", exception); }
        m_aimHandler.SetNewRotation(rotation);
    }

    public override void OnLinkLost()
    {
        if (_9Axis.States.Count > 0) _9Axis.ForgetPose();
    }

    public override void DoIdentity()
    {
        // Before the first frame there is no pose to take as zero.
        if (_9Axis.States.Count == 0) return;
        _9Axis.SetIdentity();
        Store(AccIdentityKey, Lu9AxisAfterHarbrookFromDll.AccIdentity);
        Store(MagIdentityKey, Lu9AxisAfterHarbrookFromDll.MagIdentity);
        // Sent at once, so the aim follows without waiting for the next frame.
        m_aimHandler.SetNewRotation(_9Axis.getLastState().Qua);
    }

    public override void NotifyAxisOnShot() => _9Axis.OnShot(ShotTrackBack, ShotShakeFrames, ShotAccVariance);

    public override void CalibrateGyr(bool calibration) => _9Axis.Attitude.GyrCalibrate = calibration;

    public override void ResetGyr()
    {
        // Switching on and off again is the whole reset. It must end switched off, or Update would
        // go on counting frames.
        CalibrateGyr(true);
        CalibrateGyr(false);
        log.Info("陀螺仪校准结果主动重置！");
    }

    public override void ResetMag()
    {
        // From here on IsMagCompleted asks the new calibrater; the gyroscope's part stays as it
        // is.
        _9Axis.Attitude.MagCalibrater = new(0.001, 1000, 0, 5, clock);
        log.Info("地磁计校准结果主动重置！");
    }

    public override bool IsGyrCompleted() => _9Axis.Attitude.GyrCalibrater.Count > 0;

    public override bool IsMagCompleted() => _9Axis.Attitude.MagCalibrater.Complete;

    /// <summary>
    /// Saves the same record as SaveMag, so whichever part is finished first is not sent until the
    /// other is complete too.
    /// </summary>
    public override IEnumerator<Wait> SaveGyr() => SaveCalibrateRecord();

    public override IEnumerator<Wait> SaveMag() => SaveCalibrateRecord();

    public override void ResumeCalibrateRecord(string record)
    {
        log.Info($"成功加载服务端的九轴数据(长度{record.Length})");
        try
        {
            // Throws before anything is assigned, so an unreadable record leaves the present
            // calibration in place.
            _9Axis.Attitude = attitudeJson.Parse<_9AxisPreProcessor>(record) ?? throw new FormatException("The record is empty.");
            log.Info("9轴反序列化完成");
            log.Info($"九轴数据恢复成功\n{Quality}");
            LogAxes();
            // A record with other axes would turn the readings the wrong way, so an empty
            // calibration takes its place.
            if (!IsAxisRight())
            {
                _9Axis.Attitude = NewPreProcessor();
                log.Warning("跟保存的轴向不相同，重置校准记录！");
                LogAxes();
            }

            log.Info($"9轴数据恢复结果: {IsMagCompleted()}");
        }
        catch (Exception exception) { log.Error("The calibration record can't be read", exception); }

        // Stands outside the try: the aim handler learns the state also when the record could not
        // be read.
        m_aimHandler.CorrectMagCompleted(IsMagCompleted());
    }

    private string Quality => $"GyrMeanLen:{_9Axis.Attitude.GyrCalibrater.Mean.Length}\nMagVariance:{_9Axis.Attitude.MagCalibrater.Variance}";

    private IEnumerator<Wait> SaveCalibrateRecord()
    {
        yield return Wait.NextFrame;

        log.Info("开始序列化九轴数据");
        var record = attitudeJson.Stringify(_9Axis.Attitude);
        log.Info($"九轴数据序列化完成(长度{record.Length})\n{Quality}");
        log.Info("9轴数据序列化成功");

        // The gyroscope is asked first, so if both are incomplete only its warning appears.
        if (!IsGyrCompleted()) log.Warning("陀螺仪未校准，因校准数据不完整无法上传！");
        else if (!IsMagCompleted()) log.Warning("地磁计未校准，因校准数据不完整无法上传！");
        else
        {
            m_aimHandler.Records.Save(record);
            log.Info("正在上传九轴数据");
        }
    }

    private bool IsAxisRight() => _9Axis.Attitude is var attitude
        && attitude.GyrByteIndex == GyrByteIndex && attitude.AccByteIndex == AccByteIndex && attitude.MagByteIndex == MagByteIndex;

    private void LogAxes()
    {
        var attitude = _9Axis.Attitude;
        log.Info($"当前轴向：gyr:{attitude.GyrByteIndex} acc:{attitude.AccByteIndex} mag:{attitude.MagByteIndex}");
        log.Info($"当前轴向是否正确：{IsAxisRight()}");
    }

    /// <summary>
    /// The initializer replaces the Attitude, so that a new filter works with the same settings as
    /// one that was reset on resume.
    /// </summary>
    private Lu9AxisAfterHarbrookFromDll NewFilter()
        => new(GyrByteIndex, AccByteIndex, MagByteIndex, clock) { Attitude = NewPreProcessor() };

    private _9AxisPreProcessor NewPreProcessor() => new(GyrByteIndex, AccByteIndex, MagByteIndex, AccCorrection: false, clock);

    /// <summary>
    /// Written as an array in the order x, y, z, which StoredVector relies on.
    /// </summary>
    private void Store(string key, Vector<double> v) => store.Set(key, Json.Write(new[] { v.x, v.y, v.z }));

    /// <summary>null: there is none, or it is no direction</summary>
    private Vector<double>? StoredVector(string key)
    {
        if (store.Text(key) is not { Length: > 0 } text) return null;
        // One sum tests all three, since a NaN or an infinity in any of them makes it not finite.
        // [0, 1] already fails by its length.
        if (Json.Read<double[]>(text) is [var x, var y, var z] && double.IsFinite(x + y + z)) return new Vector<double>(x, y, z);
        log.Warning($"'{key}' holds no direction: {text}");
        return null;
    }
}
