using Fletchwise.Device.Linking;
using Fletchwise.Menus.Guide;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Menus.Home;

/// <summary>Is there as long as no controller is.</summary>
/// <param name="time">gives way to it where there is no room for both</param>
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
        var isLinked = status == BluetoothStatusEnum.ConnectSuccess;
        button.IsVisible = !isLinked || NewUserGuider.Shows(GuideSteps.Connect);
        // Beside the battery there is no room for both.
        time.IsVisible = !isLinked || !button.IsVisible;
        button.IsBusy = status == BluetoothStatusEnum.Connecting;
    }
}
