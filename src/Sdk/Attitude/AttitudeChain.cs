using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Lu.Bow;
using Lu.Calibration;
using Lu.Geometry;
using Lu.IMU;

namespace ArclumeSDK.Attitude;

/// <summary>From a controller's frames to its attitude: a fusion, its calibration, and where straight ahead is.</summary>
public abstract class AttitudeChain
{
    private const int ShotTrackBack = 100;
    private const int ShotShakeFrames = 100;
    private const int ShotAccVariance = 100_000;

    private readonly Store store;

    protected AttitudeChain(Stage stage)
    {
        var time = stage.Clock;
        (store, Log) = (stage.Store, stage.Log);
        UnixMilliseconds = () => time.UnixMilliseconds;
        Records = new(UnixMilliseconds);
    }

    public abstract AttitudeFusion Fusion { get; }
    public abstract AxisPreProcessor Sensors { get; }

    /// <summary>What the first gyroscope reads at rest.</summary>
    public abstract Lu.MeanMaintainer<Vector<double>> Drift { get; }

    /// <summary>How good the calibration is, for the log.</summary>
    protected string Quality => $"GyrMeanLen:{Drift.Mean.Length}\nMagVariance:{Sensors.MagCalibrater.Variance}";

    protected Log Log { get; }
    protected Func<long> UnixMilliseconds { get; }
    protected AttitudeJson Records { get; }

    /// <summary>Forgets all that was learned of the controller.</summary>
    public abstract void Begin();

    /// <summary>The identity for a frame that can't be read.</summary>
    public Quaternion Update(ReadOnlySpan<byte> frame)
    {
        try
        {
            var isFirst = Fusion.States.Count == 0;
            var rotation = Fuse(frame);
            if (isFirst) ForgetPose();
            return rotation;
        }
        catch (Exception exception)
        {
            Log.Error("A motion frame can't be read", exception);
            return Quaternion.Identity;
        }
    }

    /// <summary>Until the next frame the controller may be turned anywhere.</summary>
    public void ForgetPose()
    {
        if (Fusion.States.Count > 0) Fusion.ForgetPose();
    }

    /// <summary>A shot's jolt is no turn.</summary>
    public void OnShot() => Fusion.OnShot(ShotTrackBack, ShotShakeFrames, ShotAccVariance);

    public void ResetMag() => Sensors.MagCalibrater = new(0.001, 1000, 0, 5, UnixMilliseconds);

    /// <summary>The pose of the last moments becomes straight ahead, now and in later runs.</summary>
    /// <param name="key">whose straight ahead it is</param>
    /// <returns>false: no frame has come yet</returns>
    public bool Centre(string key)
    {
        if (Fusion.States.Count == 0) return false;
        Fusion.SetIdentity();
        Keep("AccIdentity" + key, Fusion.Zero.Acc);
        Keep("MagIdentity" + key, Fusion.Zero.Mag);
        return true;
    }

    /// <summary>The straight ahead that was kept.</summary>
    /// <returns>false: nobody has shown it yet</returns>
    public bool LoadCentre(string key)
    {
        var (acc, mag) = (StoredVector("AccIdentity" + key), StoredVector("MagIdentity" + key));
        Fusion.Zero = new(acc ?? ZeroAttitude.Default.Acc, mag ?? ZeroAttitude.Default.Mag);
        return mag is not null;
    }

    /// <summary>The calibration as a text; null: a part of it is still to come, and it is of no use without</summary>
    public string? RecordWhenWhole(bool isGyrCompleted)
    {
        var record = Records.Stringify(Sensors);
        Log.Info($"九轴数据序列化完成(长度{record.Length})\n{Quality}");
        if (!isGyrCompleted) Log.Warning("陀螺仪未校准，因校准数据不完整无法上传！");
        else if (!Sensors.MagCalibrater.Complete) Log.Warning("地磁计未校准，因校准数据不完整无法上传！");
        else return record;
        return null;
    }

    protected abstract Quaternion Fuse(ReadOnlySpan<byte> frame);

    private void Keep(string key, Vector<double> v) => store.Set(key, Json.Write(new[] { v.x, v.y, v.z }));

    /// <summary>null: there is none, or it is no direction</summary>
    private Vector<double>? StoredVector(string key)
    {
        if (store.Text(key) is not { Length: > 0 } text) return null;
        if (Json.Read<double[]>(text) is [var x, var y, var z] && double.IsFinite(x + y + z)) return new Vector<double>(x, y, z);
        Log.Warning($"'{key}' holds no direction: {text}");
        return null;
    }
}
