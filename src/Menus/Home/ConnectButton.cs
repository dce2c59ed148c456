using Fletchwise.Device.Linking;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>Is there as long as no controller is.</summary>
internal sealed class ConnectButton(Action clicked) : Section
{
    private readonly Button button = new()
    {
        Key = "Connect_BLE_Connect", Icon = Icons.Wireless, IsSmall = true, Clicked = clicked,
    };

    protected override Element Build() => button;

    protected override void OnFrame()
    {
        var status = BluetoothAim.ins?.status;
        button.IsVisible = status != BluetoothStatusEnum.ConnectSuccess;
        button.IsBusy = status == BluetoothStatusEnum.Connecting;
    }
}
