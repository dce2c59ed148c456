using ArclumeSDK;

namespace Fletchwise.Device.Linking;

/// <summary>What the rooms above ask and tell the second player's controller.</summary>
public sealed partial class BluetoothAim
{
    private readonly SecondController second = new();

    /// <summary>null: there was no second player yet</summary>
    public ArclumeHelper? arclumeHelper2P => second.Kit;

    /// <summary>A link that is lost is made again. Whoever ends it on purpose takes this back first.</summary>
    public bool bNoNeedToReconnect { get => second.ComesBack; set => second.ComesBack = value; }

    public BluetoothStatusEnum status2P => second.Status;

    /// <summary>How far the calibration of his gyroscope is, in percent.</summary>
    public int arclumeHelper2_Progress => (int)Math.Round(100.0 * (arclumeHelper2P?.GetGyrProgress() ?? 0), 3);

    public int get2PBattery() => arclumeHelper2P?.GetBattery() ?? 0;

    /// <summary>Connects, or disconnects.</summary>
    public void DoConnect2P() => second.Toggle();

    public void DisconnectArclumeHelper2P() => arclumeHelper2P?.Disconnect();

    public void OnCalibrateGyr2P()
    {
        if (arclumeHelper2P is not { } helper) return;
        if (helper.IsGyrCalibrating()) helper.StopGyrCalibration();
        else helper.StartGyrCalibration();
    }

    public void OnCalibrateMag2P() => arclumeHelper2P?.StartMagCalibration();
}
