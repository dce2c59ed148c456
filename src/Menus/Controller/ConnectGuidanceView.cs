using Fletchwise.App.Accounts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Device.Virtual;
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

    private readonly Ring ring = new() { Width = PictureUnits };
    private readonly PrimaryButton connect;
    private readonly TickBox confirm;
    private bool isMouse, isPressed;

    public ConnectGuidanceView()
    {
        connect = new PrimaryButton { Key = "Connect_BLE_Connect", Icon = Icons.Wireless, Clicked = OnClick_ConnectBLE };
        confirm = new TickBox
        {
            Key = "guidance_is-on",
            Changed = isOn => Stage.Store.Set(ConfirmKey, isOn ? 1 : 0),
        };
    }

    private static string ConfirmKey => "connect-confirm-" + LoginMgr.myUserInfo.id;

    private static AimDeviceType Chosen
        => AimHandler.ins?.Devices is { } devices && (devices.tempAimDeviceInfo ?? devices.aimDeviceInfo) is { } chosen
            ? (AimDeviceType)chosen.type
            : AimDeviceType.NONE;

    public void OnClick_ConnectBLE()
    {
        if (!confirm.IsOn)
        {
            Doors.Say("Guidance_Checked");
            return;
        }

        if (HomeView.ShowProminentBeforeConnectBLE(null)) return;
        isPressed = true;
        // The mouse's controller is linked already: it stays as it is.
        if (isMouse) return;
        if (AimHandler.ins?.Devices is { tempAimDeviceInfo: { } chosen } devices)
        {
            devices.SetAimDeviceType((AimDeviceType)chosen.type);
            devices.ResetAimDeviceMac();
        }

        if (!BluetoothStatus.IsAllConnected()) BluetoothAim.ins?.DoConnect();
    }

    public void OnClick_Back() => ViewManager2.HideView(ViewManager2.Path_ConnectGuidanceView);

    protected override Element Build() => WizardPage.Of(0, "Connect_BLE_Connect", OnClick_Back, new Row
    {
        Spacing = 48, Stretches = true, Share = 1,
        Children =
        [
            ring,
            new Column
            {
                Share = 1, Spacing = 16, Align = Alignment.MiddleLeft,
                Children =
                [
                    new Title { Key = "guidance_connect" },
                    new Strong { Key = "guidance_connect_how", Tone = Tone.Soft },
                    new Space { Height = 4 }, confirm, new Space { Height = 4 }, connect,
                ],
            },
        ],
    });

    protected override void OnStarted()
    {
        isMouse = MouseArcher.IsPlaying;
        ring.Path = "art/step-connect" + ModelLook.Of(Chosen)?.Steps;
        confirm.IsOn = Stage.Store.Whole(ConfirmKey) == 1;
    }

    protected override void OnFrame()
    {
        var status = BluetoothAim.ins?.status;
        connect.IsBusy = status == BluetoothStatusEnum.Connecting;
        if (status != BluetoothStatusEnum.ConnectSuccess || isMouse && !isPressed) return;
        OnClick_Back();
        var isSeenByCamera = new HeldController(Chosen).IsSeenByCamera;
        Doors.ShowPath(isSeenByCamera ? ViewManager2.Path_InfraredView : ViewManager2.Path_GyrGuidanceView);
    }
}
