using Fletchwise.Device.Linking;
using Fletchwise.Menus.Guide;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>Is there as long as no controller is.</summary>
/// <param name="time">gives way to it: between tabs and edge there is no room for both</param>
internal sealed class ConnectButton(Action clicked, Element time) : Section
{
    public const string OwnName = "Connect_BLE_Connect";

    private readonly Button button = new()
    {
        Key = OwnName, Icon = Icons.Wireless, IsSmall = true, Clicked = clicked,
    };

    protected override Element Build() => button;

    protected override void OnFrame()
    {
        var status = BluetoothAim.ins?.status;
        button.IsVisible = status != BluetoothStatusEnum.ConnectSuccess || NewUserGuider.Shows(GuideSteps.Connect);
        time.IsVisible = !button.IsVisible;
        button.IsBusy = status == BluetoothStatusEnum.Connecting;
    }
}
