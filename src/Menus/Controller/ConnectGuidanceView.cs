using ArclumeSDK.Bluetooth;
using Fletchwise.App.Accounts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>The first step with a new controller: it is switched on, and linked.</summary>
[Template("Arclume/Prefabs/Views/" + ViewManager2.Path_ConnectGuidanceView)]
public sealed class ConnectGuidanceView : ViewBase
{
    private const float PictureUnits = 430;

    private readonly BluetoothPlayer player = PlayerLink.ChosenPlayer;
    private readonly PlayerLink? link = PlayerLink.Of(PlayerLink.ChosenPlayer);
    private readonly PrimaryButton connect;
    private readonly TickBox confirm;
    private readonly Row fault = new()
    {
        Name = "Fault", Spacing = 12, IsVisible = false,
        Children =
        [
            new Symbol { Icon = Icons.Warning, Tone = Tone.Red }, new Strong { Key = "ble-dev-notfound", Tone = Tone.Red },
        ],
    };
    private bool isPressed; // the controller that the mouse plays is always linked: only a press leads on with it
    private bool isDue; // a link that has just ended needs a moment before the next one
    private bool isNext;

    public ConnectGuidanceView()
    {
        connect = new PrimaryButton
        {
            Name = "BtnConnectBLE", Key = "Connect_BLE_Connect", Icon = Icons.Wireless, Clicked = OnClick_ConnectBLE,
        };
        confirm = new TickBox
        {
            Key = "guidance_is-on",
            Changed = isOn => Stage.Store.Set(ConfirmKey, isOn ? 1 : 0),
        };
    }

    private static string ConfirmKey => OwnValues.KeyOf("connect-confirm-");

    private static AimDevices? Devices => AimHandler.ins?.Devices;

    private static AimDeviceType Wanted
        => (Devices?.tempAimDeviceInfo ?? Devices?.aimDeviceInfo) is { } info ? (AimDeviceType)info.type : AimDeviceType.NONE;

    public void OnClick_ConnectBLE()
    {
        if (!confirm.IsOn)
        {
            Doors.Say("Guidance_Checked");
            return;
        }

        if (HomeView.ShowProminentBeforeConnectBLE(null)) return;

        // Also for whoever has come back from the next page.
        (isPressed, isNext) = (true, false);
        if (link is null or { IsLinked: true }) return;

        // Only now: whoever goes back keeps what he had.
        Devices?.onCreateAimDeviceInfoById();
        Devices?.SetAimDeviceType(Wanted);
        Devices?.ResetAimDeviceMac();
        isDue = true;
    }

    public void OnClick_Back() => ViewManager2.HideView(ViewManager2.Path_ConnectGuidanceView);

    protected override Element Build() => WizardPage.Of(0, "Connect_BLE_Connect", OnClick_Back, new Row
    {
        Spacing = 48, Stretches = true, Share = 1,
        Children =
        [
            new Ring { Width = PictureUnits, Path = "art/step-connect" + ControllerModel.Of(Wanted)?.Steps },
            new Column
            {
                Share = 1, Spacing = 16, Align = Alignment.MiddleLeft,
                Children =
                [
                    new Title { Key = "guidance_connect" },
                    new Strong
                    {
                        Key = HeldController.IsInfrared(Wanted) ? "guidance_connect_how-infrared" : "guidance_connect_how",
                        Tone = Tone.Soft,
                    },
                    new Space { Height = 4 }, confirm, new Space { Height = 4 }, connect, fault,
                ],
            },
        ],
    });

    protected override void OnStarted() => confirm.SetWithoutNotify(Stage.Store.Whole(ConfirmKey) == 1);

    protected override void OnFrame()
    {
        if (link is null) return;
        if (isDue && link.Status == BluetoothStatusEnum.Connect)
        {
            isDue = false;
            link.Connect();
        }

        connect.IsBusy = isDue || link.Status == BluetoothStatusEnum.Connecting;
        // It shows for a moment only that a search has come to nothing.
        if (connect.IsBusy) fault.IsVisible = false;
        else if (isPressed && link.Status == BluetoothStatusEnum.ConnectFail) fault.IsVisible = true;
        var isLinked = link.IsLinked && (isPressed || !link.IsMouse);
        if (isLinked && !isNext) OnClick_Next();
        isNext = isLinked;
    }

    protected override void OnDestroyed() => BluetoothAim.ins?.onCancelAllConnecting(BluetoothStatusEnum.ConnectFail);

    private void OnClick_Next()
    {
        // The mouse's goes on in its place: whoever holds a real one would think that his was linked.
        if (link is { IsMouse: true })
            Doors.Say(Radio.ins is { Adapter.IsMissing: true } ? "ble-not-here" : "ble-mouse-aims");
        Devices?.OnSaveAimDeviceInfos();
        BluetoothAim.ins?.SetMainConnectDeviceType();
        if (!HeldController.IsInfrared(Wanted))
        {
            OnClick_Back();
            Doors.ShowPath(ViewManager2.Path_GyrGuidanceView);
        }
        // It closes this page once it has found the screen.
        else if (player == BluetoothPlayer.FIRST_PLAYER) Doors.ShowPath(ViewManager2.Path_InfraredView);
        else WizardPage.End(OnClick_Back);
    }
}
