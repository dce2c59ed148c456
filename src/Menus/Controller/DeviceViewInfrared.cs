using Fletchwise.App.Navigation;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Controller;

/// <summary>Both players' controllers: which there are, whether they are linked, and what can be done with them.</summary>
[Template("Prefabs/Views/Home/" + Doors.DevicePage)]
public sealed class DeviceViewInfrared : ViewBase
{
    private static readonly Slot<DeviceViewInfrared?> sole = new(static () => null);

    private const string TextOfDisconnect = "17";

    private readonly DeviceView_ItemShow[] places;
    private readonly CardButton bows, guns, second;
    private readonly PrimaryButton connect;
    private readonly Button disconnect, switchDevice, infrared;
    private readonly Row options;
    private int chosen;
    private bool bSwitchDevice;

    public DeviceViewInfrared()
    {
        places = [Place(BluetoothPlayer.FIRST_PLAYER), Place(BluetoothPlayer.SECOND_PLAYER)];
        places[1].IsVisible = false;
        bows = Tile("controller_bows", "art/device-bow", () => ShowFamily("SagittoView"));
        guns = Tile("controller_guns", "art/device-pistol", () => ShowFamily("TirevoView"));
        second = Tile("controller_second", "art/device-bow-2", () => ShowDeviceViewItemsTwo(true), 330, Tone.Orange);
        connect = new PrimaryButton { Key = "Connect_BLE_Connect", Icon = Icons.Wireless, Clicked = Toggle };
        disconnect = new Button { Key = TextOfDisconnect, Icon = Icons.Unlink, Clicked = Toggle };
        switchDevice = new Button { Key = "controller_switch", Icon = Icons.Swap, Clicked = () => bSwitchDevice = true };
        infrared = new Button
        {
            Key = "device_screen", Icon = Icons.Corners, Clicked = static () => Doors.ShowPath(ViewManager2.Path_InfraredView),
        };
        options = new Row { Name = "Options", Height = 72, Children = [connect, disconnect, infrared, switchDevice] };
    }

    /// <summary>null: it isn't open</summary>
    public static DeviceViewInfrared? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>The guide for new players listens.</summary>
    public Action? action_OnClickGyr { get; set; }

    public Action? action_OnClickMag { get; set; }

    public IReadOnlyList<DeviceView_ItemShow> deviceViewItems => places;

    public void ShowDeviceViewItemsTwo(bool isShown)
    {
        places[1].IsVisible = isShown;
        Choose(isShown ? 1 : 0);
    }

    public void OnClick_Back() => ViewMgr.Instance.DestroyView<DeviceViewInfrared>();

    protected override Element Build() => new Page
    {
        Key = "home_controller", Back = OnClick_Back,
        Content = new Column
        {
            Spacing = 28,
            Children =
            [
                new Row
                {
                    Name = "ItemInfo", Spacing = 24, Share = 1, Stretches = true, Children = [.. places, bows, guns, second],
                },
                options,
            ],
        },
    };

    protected override void OnCreated() => ins = this;

    protected override void OnStarted()
    {
        AimHandler.ins?.Devices.onCreateAimDeviceInfoById();
        places[0].IsMouse = places[0].Example is null && MouseArcher.IsPlaying;
        Choose(chosen);
    }

    protected override void OnFrame()
    {
        var (place, held) = (places[chosen], places[chosen].Held);
        var isUsable = !place.IsMouse && held.IsKnown && !bSwitchDevice;
        bows.IsVisible = guns.IsVisible = !isUsable;
        second.IsVisible = isUsable && !places[1].IsVisible && !held.IsSeenByCamera;
        connect.IsVisible = isUsable && !held.IsLinked;
        connect.IsBusy = held.Status == BluetoothStatusEnum.Connecting;
        disconnect.IsVisible = isUsable && held.IsLinked;
        options.IsVisible = isUsable;
        infrared.IsVisible = isUsable && held.IsSeenByCamera;
    }

    /// <summary>Connects, or disconnects.</summary>
    private static void Toggle() => BluetoothAim.ins?.DoConnect();

    private static CardButton Tile(string key, string picture, Action clicked, float width = 250, Tone tone = Tone.Plain) => new()
    {
        Name = key, Width = width, Padding = new Edges(16, 24, 16, 16), Spacing = 14, Clicked = clicked,
        Children =
        [
            new Showcase { Path = picture, Share = 1, Tone = tone },
            new Strong { Key = key, Align = Alignment.MiddleCenter },
        ],
    };

    private DeviceView_ItemShow Place(BluetoothPlayer player)
        => new(player, () => Choose((int)player), Calibrate) { Name = $"Player{(int)player + 1}" };

    private void Choose(int index)
    {
        (chosen, bSwitchDevice) = (index, false);
        for (var i = 0; i < places.Length; i++) places[i].IsChosen = i == index;
    }

    private void ShowFamily(string page)
    {
        bSwitchDevice = false;
        AimHandler.ins?.Devices.onCreateTempAimDeviceInfo();
        Doors.Show(page);
    }

    private void Calibrate(bool isGyroscope)
    {
        DeviceCalibrateView.Create(this, isGyroscope);
        (isGyroscope ? action_OnClickGyr : action_OnClickMag)?.Invoke();
    }
}
