using ArclumeSDK.Aiming;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;

namespace ArclumeSDK.Attitude;

/// <summary>Makes the attitude of an <see cref="ArclumeHelper"/>'s controller, and keeps its calibration.</summary>
internal sealed class Axis9Handler_SDK(AimHandler_SDK m_aimHandler, ArclumeHelper arclumeHelper)
{
    private const int GyrSamples = 2000;

    private readonly NineAxisChain chain = new(m_aimHandler.Stage,
        static (gyr, acc, mag, unixMilliseconds) => new Lu9AxisAfterHarbrookFromDll_SDK(gyr, acc, mag, unixMilliseconds));

    private bool _magCompleted;
    private string ownMac = ""; // whose calibration and straight ahead the chain has; empty: nobody's yet

    private Log Log => m_aimHandler.Log;

    // Apart from those of the game's own link: whoever centres himself must not turn another one's aim.
    private string CentreKey => "_" + ownMac;

    /// <summary>The controller told its address. Another one than before begins without its calibration.</summary>
    public void Belong(string mac)
    {
        if (mac != ownMac)
        {
            if (ownMac != "") chain.Begin();
            ownMac = mac;
            chain.LoadCentre(CentreKey);
        }
        // It only came back, and goes on with what it has.
        else if (IsMagCompleted()) return;

        ResumeCalibration();
    }

    /// <summary>Back to the last one that was kept.</summary>
    public void ResumeCalibration()
    {
        var mac = ownMac;
        _magCompleted = IsMagCompleted();
        arclumeHelper.arclumeNetwork.GetCalibrateRecord(mac, record =>
        {
            if (record != "" && arclumeHelper.GetMacAddress() == mac) ResumeCalibrateRecord(record);
        });
    }

    public void Update(ReadOnlySpan<byte> bytes)
    {
        if (IsGyrCalibrating() && IsGyrCompleted())
        {
            StopGyrCalibration();
            SaveCalibrateRecord();
        }

        m_aimHandler.SetNewRotation(chain.Update(bytes));

        var isCompleted = IsMagCompleted();
        if (isCompleted && !_magCompleted) SaveCalibrateRecord();
        _magCompleted = isCompleted;
    }

    public void OnLinkLost() => chain.ForgetPose();

    public void DoIdentity()
    {
        if (chain.Centre(CentreKey)) m_aimHandler.SetNewRotation(chain.Fusion.getLastState().Qua);
    }

    public void NotifyAxisOnShot() => chain.OnShot();

    public void StartGyrCalibration() => chain.Sensors.GyrCalibrate = true;

    public void StopGyrCalibration() => chain.Sensors.GyrCalibrate = false;

    public bool IsGyrCalibrating() => chain.Sensors.GyrCalibrate;

    public float GetGyrProgress() => (float)chain.Drift.Count / GyrSamples;

    public bool IsGyrCompleted() => chain.Drift.Count >= GyrSamples;

    public void StartMagCalibration() => chain.ResetMag();

    public bool IsMagCompleted() => chain.Sensors.MagCalibrater.Complete;

    private void ResumeCalibrateRecord(string record)
    {
        chain.Resume(record);
        _magCompleted = IsMagCompleted();
    }

    /// <summary>Only a whole calibration is worth keeping.</summary>
    private void SaveCalibrateRecord()
    {
        if (chain.RecordWhenWhole(IsGyrCompleted()) is not { } record) return;
        if (arclumeHelper.GetMacAddress() is { } mac) arclumeHelper.arclumeNetwork.SaveCalibrateRecord(mac, record);
        else Log.Info("MacAddress为null，无法上传校准记录！");
    }
}
