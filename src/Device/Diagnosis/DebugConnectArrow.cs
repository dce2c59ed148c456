using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Device.Diagnosis;

/// <summary>Connects the arrow of <see cref="BluetoothShoot"/>, and says how its link is.</summary>
internal sealed class DebugConnectArrow : Section
{
    private readonly Button btnConnectArrow = new()
    {
        Key = BluetoothStatus.GetStatusTextKey(BluetoothStatusEnum.Connect), Icon = Icons.Wireless, IsSmall = true,
        Clicked = static () => BluetoothShoot.ins?.DoConnect(),
    };

    protected override Element Build() => btnConnectArrow;

    protected override void OnFrame()
    {
        var arrowStatus = BluetoothShoot.ins?.status ?? BluetoothStatusEnum.None;
        btnConnectArrow.Key = BluetoothStatus.GetStatusTextKey(arrowStatus);
        btnConnectArrow.IsBusy = arrowStatus == BluetoothStatusEnum.Connecting;
    }
}
