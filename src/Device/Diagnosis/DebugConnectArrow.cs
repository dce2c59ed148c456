/*
 * Puts two buttons in a row: one connects the arrow through BluetoothShoot, the other switches how
 * ShootCheck reads its samples. No state is kept here: OnFrame reads both labels anew, so that
 * changes made elsewhere show too.
 */
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Device.Diagnosis;

/// <summary>Connects the arrow of <see cref="BluetoothShoot"/>, says how its link is, and how its samples are read.</summary>
internal sealed class DebugConnectArrow : Section
{
    private readonly Button btnConnectArrow = new()
    {
        Key = BluetoothStatus.GetStatusTextKey(BluetoothStatusEnum.Connect), Icon = Icons.Wireless, IsSmall = true,
        Clicked = static () => BluetoothShoot.ins?.DoConnect(),
    };

    private readonly QuietButton mode = new() { Clicked = SwitchMode };

    protected override Element Build() => new Row { Spacing = 12, Children = [btnConnectArrow, mode] };

    protected override void OnFrame()
    {
        // Without a BluetoothShoot the label is that of None, and a click does nothing.
        var arrowStatus = BluetoothShoot.ins?.status ?? BluetoothStatusEnum.None;
        btnConnectArrow.Key = BluetoothStatus.GetStatusTextKey(arrowStatus);
        btnConnectArrow.IsBusy = arrowStatus == BluetoothStatusEnum.Connecting;
        mode.Text = ShootCheck.ins is { transportMode: 1 } ? "采样 x, y, z" : "采样 y";
    }

    /// <summary>For arrows that tell all three directions.</summary>
    private static void SwitchMode()
    {
        if (ShootCheck.ins is not { } check) return;
        // Mode 0 goes to 1 directly; from another mode, AdjustNormalOrHightMode decides, and the
        // label follows with the next frame.
        if (check.transportMode == 0) check.transportMode = 1;
        else check.AdjustNormalOrHightMode();
    }
}
