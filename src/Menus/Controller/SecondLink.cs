/*
 * Runs the second player's controller through the 2P members of BluetoothAim. Connection state
 * comes from status2P, and both sensors pass their calls to arclumeHelper2P, which may be null;
 * then they are not good.
 */
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;

namespace Fletchwise.Menus.Controller;

/// <summary>The second player's: the kit holds it, and knows its sensors.</summary>
internal sealed class SecondLink(BluetoothAim link) : PlayerLink
{
    /// <summary>
    /// Linked but without an address still counts as Connecting, so IsLinked stays false and
    /// BatteryPercent null until the address is there.
    /// </summary>
    public override BluetoothStatusEnum Status
        => link is { status2P: BluetoothStatusEnum.ConnectSuccess } && link.arclumeHelper2P?.GetMacAddress() is null
            ? BluetoothStatusEnum.Connecting
            : link.status2P;

    public override int? BatteryPercent => IsLinked ? PlayerAim.Second.BatteryPercent : null;
    public override bool IsMouse => false;

    public override ISensor Gyroscope => field ??= new GyroscopeOfKit(link);
    public override ISensor Magnetometer => field ??= new MagnetometerOfKit(link);

    public override void Connect()
    {
        // Asks the raw status, not Status: Disconnect makes the same call on a linked controller,
        // so one that merely lacks its address must not get it here.
        if (link.status2P != BluetoothStatusEnum.ConnectSuccess) link.DoConnect2P();
    }

    public override void Disconnect()
    {
        link.bNoNeedToReconnect = false;
        if (link.status2P == BluetoothStatusEnum.ConnectSuccess) link.DoConnect2P();
        else link.onCancelAllConnecting(BluetoothStatusEnum.Connect);
    }

    private sealed class GyroscopeOfKit(BluetoothAim link) : ISensor
    {
        /// <summary>
        /// During a new run an earlier result does not count, so this turns true only after
        /// measuring has ended.
        /// </summary>
        public bool IsGood => link.arclumeHelper2P is { } kit && kit.IsGyrCompleted() && !kit.IsGyrCalibrating();
        public float? Share => link.arclumeHelper2P?.GetGyrProgress() ?? 0;

        public void Begin() => link.arclumeHelper2P?.StartGyrCalibration();

        // The kit has seen to it.
        public void Keep() { }

        public void Restore()
        {
            // The run has to end before the last calibration is brought back.
            link.arclumeHelper2P?.StopGyrCalibration();
            link.arclumeHelper2P?.ResumeCalibration();
        }
    }

    private sealed class MagnetometerOfKit(BluetoothAim link) : ISensor
    {
        public bool IsGood => link.arclumeHelper2P is { } kit && kit.IsMagCompleted();
        public float? Share => null;

        public void Begin() => link.OnCalibrateMag2P();
        public void Keep() { }
        public void Restore() => link.arclumeHelper2P?.ResumeCalibration();
    }
}
