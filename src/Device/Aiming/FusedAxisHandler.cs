using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;
using Lu.Bow;
using Lu.Calibration;
using Lu.Geometry;
using Lu.IMU;

namespace Fletchwise.Device.Aiming;

/// <summary>What handlers share whose frames go through a pre-processor into a fusion.</summary>
public abstract class FusedAxisHandler : AxisBaseHandler
{
    private const string AccIdentityKey = "AccIdentity0";
    private const string MagIdentityKey = "MagIdentity0";

    private const int ShotTrackBack = 100;
    private const int ShotShakeFrames = 100;
    private const int ShotAccVariance = 100_000;

    protected FusedAxisHandler(AimHandler hub) : base(hub)
    {
        var time = hub.Clock;
        (Store, Log) = (hub.Stage.Store, hub.Log);
        UnixMilliseconds = () => time.UnixMilliseconds;
        Records = new(UnixMilliseconds);
    }

    protected Store Store { get; }
    protected Log Log { get; }
    protected Func<long> UnixMilliseconds { get; }
    protected AttitudeJson Records { get; }

    protected abstract AttitudeFusion Fusion { get; }
    protected abstract AxisPreProcessor Sensors { get; }

    /// <summary>What the first gyroscope reads at rest.</summary>
    protected abstract Lu.MeanMaintainer<Vector<double>> Drift { get; }

    /// <summary>How good the calibration is, for the log.</summary>
    protected string Quality => $"GyrMeanLen:{Drift.Mean.Length}\nMagVariance:{Sensors.MagCalibrater.Variance}";

    /// <summary>Shared by all fusions of a kind.</summary>
    protected abstract ZeroAttitude Zero { get; set; }

    public override void Init()
    {
        Zero = new(StoredVector(AccIdentityKey) ?? ZeroAttitude.Default.Acc,
            StoredVector(MagIdentityKey) ?? ZeroAttitude.Default.Mag);
    }

    public override void Update(ReadOnlySpan<byte> bytes)
    {
        if (Sensors.GyrCalibrate && m_aimHandler.gyrCalibrateCompleteCount < AimHandler.gyrCalibrateTotalCount)
            m_aimHandler.gyrCalibrateCompleteCount++;

        var rotation = Quaternion.Identity;
        try
        {
            var isFirst = Fusion.States.Count == 0;
            rotation = Fuse(bytes);
            if (isFirst) OnLinkLost();
        }
        catch (Exception exception) { Log.Error("A motion frame can't be read", exception); }
        m_aimHandler.SetNewRotation(rotation);
    }

    public override void OnLinkLost()
    {
        if (Fusion.States.Count > 0) Fusion.ForgetPose();
    }

    public override void DoIdentity()
    {
        if (Fusion.States.Count == 0) return;
        Fusion.SetIdentity();
        Keep(AccIdentityKey, Zero.Acc);
        Keep(MagIdentityKey, Zero.Mag);
        m_aimHandler.SetNewRotation(Fusion.getLastState().Qua);
    }

    public override void NotifyAxisOnShot() => Fusion.OnShot(ShotTrackBack, ShotShakeFrames, ShotAccVariance);

    public override void CalibrateGyr(bool calibration) => Sensors.GyrCalibrate = calibration;

    public override void ResetGyr()
    {
        CalibrateGyr(true);
        CalibrateGyr(false);
        Log.Info("陀螺仪校准结果主动重置！");
    }

    public override void ResetMag()
    {
        Sensors.MagCalibrater = new(0.001, 1000, 0, 5, UnixMilliseconds);
        Log.Info("地磁计校准结果主动重置！");
    }

    public override bool IsGyrCompleted() => Drift.Count > 0;

    public override bool IsMagCompleted() => Sensors.MagCalibrater.Complete;

    public override IEnumerator<Wait> SaveGyr() => SaveCalibrateRecord();

    public override IEnumerator<Wait> SaveMag() => SaveCalibrateRecord();

    public override bool ResumeCalibrateRecord(string record)
    {
        m_aimHandler.CorrectMagCompleted(IsMagCompleted());
        return true;
    }

    protected abstract Quaternion Fuse(ReadOnlySpan<byte> bytes);

    private IEnumerator<Wait> SaveCalibrateRecord()
    {
        yield return Wait.NextFrame;

        var record = Records.Stringify(Sensors);
        Log.Info($"九轴数据序列化完成(长度{record.Length})\n{Quality}");
        if (!IsGyrCompleted()) Log.Warning("陀螺仪未校准，因校准数据不完整无法上传！");
        else if (!IsMagCompleted()) Log.Warning("地磁计未校准，因校准数据不完整无法上传！");
        else
        {
            m_aimHandler.Records.Save(record);
            Log.Info("正在上传九轴数据");
        }
    }

    private void Keep(string key, Vector<double> v) => Store.Set(key, Json.Write(new[] { v.x, v.y, v.z }));

    /// <summary>null: there is none, or it is no direction</summary>
    private Vector<double>? StoredVector(string key)
    {
        if (Store.Text(key) is not { Length: > 0 } text) return null;
        if (Json.Read<double[]>(text) is [var x, var y, var z] && double.IsFinite(x + y + z)) return new Vector<double>(x, y, z);
        Log.Warning($"'{key}' holds no direction: {text}");
        return null;
    }
}
