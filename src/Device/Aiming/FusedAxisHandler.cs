/*
 * Passes each frame to the chain and the rotation that comes back to the hub. The chain holds the
 * sensors' calibration and the fusion; kept here is only whether the aim was centred. Init has to
 * run first, as it begins the chain and loads the stored centre. Gyroscope and magnetometer are
 * saved together in one record.
 */
using ArclumeSDK.Attitude;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Time;

namespace Fletchwise.Device.Aiming;

/// <summary>What handlers share whose frames go through a pre-processor into a fusion.</summary>
public abstract class FusedAxisHandler(AimHandler hub, AttitudeChain chain) : AxisBaseHandler(hub)
{
    private const string CentreKey = "0";

    private bool isCentred;

    public override bool IsCentred => isCentred;

    protected Log Log => m_aimHandler.Log;

    public override void Init()
    {
        chain.Begin();
        isCentred = chain.LoadCentre(CentreKey);
    }

    public override void Update(ReadOnlySpan<byte> bytes)
    {
        if (chain.Sensors.GyrCalibrate && m_aimHandler.gyrCalibrateCompleteCount < AimHandler.gyrCalibrateTotalCount)
            m_aimHandler.gyrCalibrateCompleteCount++;
        m_aimHandler.SetNewRotation(chain.Update(bytes));
    }

    public override void OnLinkLost() => chain.ForgetPose();

    /// <summary>
    /// With the mouse in hand and a spare linked, the chain is not even asked to centre, so the
    /// stored centre stays.
    /// </summary>
    public override void DoIdentity()
    {
        // The crosshair follows the mouse in any case, and the middle that is kept is a real bow's.
        if (BluetoothAim.ins is { Spare.IsLinked: true } && WhoAims.Now.IsMouseInHand || !chain.Centre(CentreKey)) return;
        // Before it was turned every way, nobody knows where it points.
        isCentred |= IsMagCompleted();
        m_aimHandler.SetNewRotation(chain.Fusion.getLastState().Qua);
    }

    public override void NotifyAxisOnShot() => chain.OnShot();

    public override void CalibrateGyr(bool calibration) => chain.Sensors.GyrCalibrate = calibration;

    public override void ResetGyr()
    {
        // Switching the calibration on and off with no frame in between leaves it nothing to
        // measure.
        CalibrateGyr(true);
        CalibrateGyr(false);
        Log.Info("陀螺仪校准结果主动重置！");
    }

    public override void ResetMag()
    {
        chain.ResetMag();
        Log.Info("地磁计校准结果主动重置！");
    }

    public override bool IsGyrCompleted() => chain.Drift.Count > 0;

    public override bool IsMagCompleted() => chain.Sensors.MagCalibrater.Complete;

    public override IEnumerator<Wait> SaveGyr() => SaveCalibrateRecord();

    public override IEnumerator<Wait> SaveMag() => SaveCalibrateRecord();

    /// <summary>
    /// Doesn't read the record: a derived class has to put it into the chain before calling this,
    /// or the hub hears of the old state.
    /// </summary>
    public override bool ResumeCalibrateRecord(string record)
    {
        m_aimHandler.CorrectMagCompleted(IsMagCompleted());
        return true;
    }

    private IEnumerator<Wait> SaveCalibrateRecord()
    {
        yield return Wait.NextFrame;
        // Checked after the wait, with the state of that moment; without a whole record nothing is
        // saved. Save throws when no controller has told its address.
        if (chain.RecordWhenWhole(IsGyrCompleted()) is not { } record) yield break;
        m_aimHandler.Records.Save(record);
        Log.Info("正在上传九轴数据");
    }
}
