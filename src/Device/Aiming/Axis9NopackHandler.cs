/*
 * Turns each raw motion frame into a rotation: it scales the sensor words, takes gyroscope and
 * magnetometer through a calibrater each, corrects the acceleration, and gives all three to the
 * fusion, whose pose goes to the hub. A frame makes no rotation unless the magnetometer calibrater
 * accepts its reading. The two calibrations are loaded, reset and saved separately, as JSON from
 * one shared serializer. The time between frames is measured from msOld, which a lost link has to
 * clear.
 */
using System.Buffers.Binary;
using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;
using Lu.Bow;
using Lu.Calibration;
using LuProject;
using DistanceToAxis = Lu.IMU.DistanceToAxis;
using EllipsoidFitting = Lu._9Axis.EllipsoidFitting;
using MagnetometerAutoCalibrater = Lu._9Axis.MagnetometerAutoCalibrater;

namespace Fletchwise.Device.Aiming;

/// <summary>
/// For early controllers: reads the sensors itself, and keeps the calibrations of gyroscope and magnetometer apart.
/// </summary>
public sealed class Axis9NopackHandler : AxisBaseHandler
{
    // Full scale of the sensors.
    private const float AccRange = 16, GyrRange = 2, MagRange = 256, WordRange = 32768;

    private readonly Store store;
    private readonly Log log;
    private readonly Func<long> unixMilliseconds;
    private readonly AttitudeJson json;
    private readonly Lu9Axis _9Axis = new();
    private readonly DistanceToAxis distanceToAxis = new();
    private LuGyrCalibrater gyrCalibrater = new();
    private MagnetometerAutoCalibrater magCalibrater;
    private long? msOld; // null: no frame since the link stands

    public Axis9NopackHandler(AimHandler hub) : base(hub)
    {
        // Has to come first: NewCalibrater passes unixMilliseconds on, and both the next line and
        // json use it.
        var clock = hub.Clock;
        (store, log, unixMilliseconds) = (hub.Stage.Store, hub.Log, () => clock.UnixMilliseconds);
        magCalibrater = NewCalibrater();
        json = new AttitudeJson(unixMilliseconds);
        json.InitJsonClass(() => new LuGyrCalibrater(), "Average");
        json.InitJsonClass(NewCalibrater, "MaxCount", "Lock", "Variance", "EllipsoidFitting", "FitThreshold", "FitCountLeft",
            "NewBlockAccumulation", "NewBlock", "CountPerLength", "VectorByBlock", "LastTimestamp");
        json.InitJsonClass(() => new EllipsoidFitting(default, CorrectMatrix: null, default),
            "Center", "CorrectMatrixArray", "Radius");
    }

    public override void Init()
    {
        CommonConfig.devicePlan = 3;
        _9Axis.LoadIdentity(key => store.Text(key));
    }

    public override void Update(ReadOnlySpan<byte> bytes)
    {
        // A frame whose acceleration or field is all zero is dropped before it counts for the
        // gyroscope or moves msOld. The slices need at least 25 bytes.
        if (!bytes[7..13].ContainsAnyExcept((byte)0) || !bytes[19..25].ContainsAnyExcept((byte)0)) return;

        // Stands before the magnetometer is asked, so the gyroscope's calibration advances even
        // while FieldOf returns null.
        if (gyrCalibrater.Calibration && m_aimHandler.gyrCalibrateCompleteCount < AimHandler.gyrCalibrateTotalCount)
            m_aimHandler.gyrCalibrateCompleteCount++;
        var gyr = InHand(gyrCalibrater.Update(Read(bytes[13..], GyrRange)));
        if (FieldOf(Read(bytes[19..], MagRange)) is not { } mag) return;

        // Minutes, seconds and milliseconds: 2, 5 and 250 give 125250. When this time starts over,
        // the gap is negative; as msOld is replaced before the check, only that frame is lost.
        var ms = bytes[1] * 60_000L + bytes[2] * 1000L + BinaryPrimitives.ReadUInt16BigEndian(bytes[3..]);
        var gapMS = ms - msOld;
        msOld = ms;
        if (gapMS is not > 0) return;

        var (turn, pull) = (gyr.ToLuVector(), InHand(Read(bytes[7..], AccRange)).ToLuVector());
        distanceToAxis.Update(turn, pull, mag.ToLuVector(), gapMS.Value);
        var acc = distanceToAxis.AccCorrection(turn, pull, gapMS.Value).ToEngineVector();
        m_aimHandler.SetNewRotation(_9Axis.update(acc, gyr, mag, gapMS.Value).ToLuQuaternion());
    }

    public override void OnLinkLost()
    {
        // With msOld null the gap is null too, so the first frame after the pause only sets the
        // time. Otherwise the fusion would get the whole pause as one step.
        msOld = null;
        if (_9Axis.axisCSBridge.Lu9AxisCS is { States.Count: > 0 } filter) filter.ForgetPose();
    }

    public override void DoIdentity()
    {
        _9Axis.SetIdentityAndSave(store.Set);
        // Hands the recentred pose on at once, without waiting for the next frame.
        m_aimHandler.SetNewRotation(_9Axis.getLastState().Qua);
    }

    public override void NotifyAxisOnShot() => _9Axis.axisCSBridge.Lu9AxisCS.OnShot(100, 100, 100_000);

    public override void CalibrateGyr(bool calibration) => gyrCalibrater.Calibration = calibration;

    public override void InitGyr(string record) => gyrCalibrater = Restored(
        record, new LuGyrCalibrater(), gyrCalibrater, static trial => trial.Update(Vector3.Zero));

    public override void InitMag(string record)
    {
        // The trial goes the way of FieldOf: Map is called only if Update accepts the reading, so
        // a record that would throw there is turned down here.
        magCalibrater = Restored(record, NewCalibrater(), magCalibrater, static trial =>
        {
            if (trial.Update(Vector3.One.ToLuVector())) trial.Map(Vector3.One.ToLuVector());
        });
        // Told in every case, also when the record was refused: the answer is that of the
        // calibrater now in place.
        m_aimHandler.CorrectMagCompleted(IsMagCompleted());
    }

    /// <summary>
    /// A zero average is what IsGyrCompleted takes for uncalibrated, so this withdraws the
    /// completion as well.
    /// </summary>
    public override void ResetGyr() => gyrCalibrater._Average = Vector3.Zero;

    public override void ResetMag() => magCalibrater = NewCalibrater();

    public override bool IsGyrCompleted() => gyrCalibrater._Average != Vector3.Zero;

    public override bool IsMagCompleted() => magCalibrater.Complete;

    public override IEnumerator<Wait> SaveGyr() => Save(0, gyrCalibrater);

    public override IEnumerator<Wait> SaveMag() => Save(1, magCalibrater);

    /// <summary>
    /// Three signed big-endian words, scaled to the range: a word of 16384 with range 16 becomes
    /// 16384 * 16 / 32768 = 8.
    /// </summary>
    private static Vector3 Read(ReadOnlySpan<byte> words, float range) => new Vector3(
        BinaryPrimitives.ReadInt16BigEndian(words),
        BinaryPrimitives.ReadInt16BigEndian(words[2..]),
        BinaryPrimitives.ReadInt16BigEndian(words[4..])) * (range / WordRange);

    /// <summary>From the way the sensor is built in to the way the controller is held.</summary>
    private static Vector3 InHand(Vector3 v) => new(-v.Z, -v.Y, -v.X);

    /// <summary>null: the magnetometer is not calibrated yet</summary>
    private Vector3? FieldOf(Vector3 reading)
    {
        try
        {
            if (!magCalibrater.Update(reading.ToLuVector())) return null;
            var field = magCalibrater.Map(reading.ToLuVector()).ToEngineVector();
            // Not the same turn as InHand, which would give z and y the opposite sign.
            return new Vector3(field.Z, field.Y, -field.X);
        }
        catch (InvalidOperationException exception)
        {
            log.Error("The magnetometer can't be calibrated", exception);
            // The calibration begins again from nothing, and no rotation is made until the new
            // calibrater accepts a reading.
            ResetMag();
            PopupMgr.ins.ShowTipTop(TextAutoLanguage2.GetTextByCNKey("磁场干扰请远离电子设备"));
            return null;
        }
    }

    private IEnumerator<Wait> Save(int kind, object calibrater)
    {
        // Which calibrater is saved was settled by the caller, but its content is read only after
        // this frame.
        yield return Wait.NextFrame;
        UserComp.Instance.saveMacCalibrate(kind, LoginMgr.myUserInfo.mac, json.Stringify(calibrater));
    }

    /// <param name="attempt">a well-formed record can still lack what every frame needs</param>
    private T Restored<T>(string record, T fresh, T present, Action<T> attempt) where T : class
    {
        if (record == "") return fresh;
        try
        {
            if (json.Parse<T>(record) is not { } trial) return present;
            attempt(trial);
            // Parsed a second time, because the attempt has fed made-up readings to the trial. If
            // anything fails, the present calibrater stays.
            return json.Parse<T>(record) ?? present;
        }
        catch (Exception exception)
        {
            log.Error("地磁计反序列化出错", exception);
            return present;
        }
    }

    private MagnetometerAutoCalibrater NewCalibrater() => new(MaxCount: 1000, FitThreshold: 0, FitCountLeft: 3, unixMilliseconds);
}
