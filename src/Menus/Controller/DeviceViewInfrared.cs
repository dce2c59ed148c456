/*
 * Runs the page where both players' controllers are looked at, linked, switched and calibrated.
 * Two places stand in one row with the tiles that lead to other models, and selectDeviceViewItem
 * is the one that the buttons below act on. Choose changes it and, through Select, points the
 * radio and the device records at the same player. OnFrame works out anew in each frame which
 * tiles and buttons can be seen, so the click handlers needn't. On closing, the selection goes
 * back to the first player.
 */
using AdaptUI;
using Fletchwise.App.Navigation;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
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
    private const string TextOfDisconnect = "17";

    private static readonly Slot<DeviceViewInfrared?> sole = new(static () => null);

    /// <summary>
    /// Indexed by (int)player, so the first player's place must stay at 0 and the second's at 1.
    /// </summary>
    private readonly DeviceView_ItemShow[] places;
    private readonly CardButton bows, guns, second;
    private readonly PrimaryButton connect;
    private readonly Button disconnect, switchDevice, infrared;
    private readonly Row options;
    /// <summary>
    /// While it is true, OnFrame treats a known model as if it weren't the player's own and offers
    /// the families again. Choose and ShowFamily end it.
    /// </summary>
    private bool bSwitchDevice;

    public DeviceViewInfrared()
    {
        places = [Place(BluetoothPlayer.FIRST_PLAYER), Place(BluetoothPlayer.SECOND_PLAYER)];
        places[1].IsVisible = false;
        selectDeviceViewItem = places[0];
        bows = Tile("controller_bows", "art/device-bow", static page => page.ShowFamily("SagittoView"));
        guns = Tile("controller_guns", "art/device-pistol", static page => page.ShowFamily("TirevoView"));
        second = Tile("controller_second", "art/device-bow-2", static page => page.ShowDeviceViewItemsTwo(true), 330,
            Tone.Orange);
        connect = new PrimaryButton { Key = "Connect_BLE_Connect", Icon = Icons.Wireless, Clicked = Connect };
        disconnect = new Button { Key = TextOfDisconnect, Icon = Icons.Unlink, Clicked = Disconnect };
        switchDevice = new Button { Key = "controller_switch", Icon = Icons.Swap, Clicked = Switch };
        infrared = new Button { Key = "device_screen", Icon = Icons.Corners, Clicked = FindScreen };
        options = new Row { Name = "Options", Height = 72, Children = [connect, disconnect, infrared, switchDevice] };
    }

    /// <summary>null: it isn't open</summary>
    public static DeviceViewInfrared? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>The guide for new players listens.</summary>
    public Action? action_OnClickGyr { get; set; }

    public Action? action_OnClickMag { get; set; }

    public IReadOnlyList<DeviceView_ItemShow> deviceViewItems => places;
    public DeviceView_ItemShow selectDeviceViewItem { get; private set; }

    private static AimDevices? Devices => AimHandler.ins?.Devices;

    public void ShowDeviceViewItemsTwo(bool bShow)
    {
        // Without a change the choice is left alone; otherwise showing the second place also
        // chooses it, and hiding it falls back to the first.
        if (places[1].IsVisible == bShow) return;
        places[1].IsVisible = bShow;
        Choose(places[bShow ? 1 : 0]);
    }

    /// <summary>For developers, who want to begin as a newcomer does.</summary>
    public void onTestClear() => Devices?.onClearAimDeviceInfosNew();

    public void OnClick_Back() => ViewMgr.Instance.DestroyView<DeviceViewInfrared>();

    protected override Element Build() => new Page
    {
        Key = "home_controller", Back = OnClick_Back,
        Tools = CommonConfig.ReleaseVersion2 ? [] : [new IconButton { Icon = Icons.Delete, Clicked = onTestClear }],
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
        Choose(places[0]);
        if (places[0].Link is not { } first) return;
        // Connect acts on the chosen place, so it must run before the next line, which may choose
        // the second one.
        if (places[0].Held.Type != AimDeviceType.NONE && !first.IsLinked) Connect();
        if (places[1].Link is { IsLinked: true }) ShowDeviceViewItemsTwo(true);
    }

    protected override void OnFrame()
    {
        var (place, held) = (selectDeviceViewItem, selectDeviceViewItem.Held);
        // False for the mouse, for a type without a model and while switching: then the family
        // tiles show, and of the buttons only connect can.
        var isOwn = !place.IsMouse && ControllerModel.Of(held.Type) is not null && !bSwitchDevice;
        place.IsSwitching = bSwitchDevice;
        bows.IsVisible = guns.IsVisible = !isOwn;
        place.IsNarrow = !isOwn && places[1].IsVisible;
        second.IsVisible = isOwn && !places[1].IsVisible && !held.IsSeenByCamera
            && CommonConfig.bDisplayTwoPlayerGames && !DeviceTypeHelper.IsTablet;
        // Whoever knows his bow need not say which it is: the radio finds any, which is still the mouse until it says who it is.
        connect.IsVisible = place.IsMouse
            ? BluetoothAim.ins is { status: not BluetoothStatusEnum.ConnectSuccess } or { curMac: null }
            : isOwn && !held.IsLinked;
        connect.IsBusy = held.Status == BluetoothStatusEnum.Connecting;
        disconnect.IsVisible = isOwn && held.IsLinked;
        switchDevice.IsVisible = isOwn;
        infrared.IsVisible = isOwn && held.IsSeenByCamera;
        // switchDevice shows whenever isOwn is true, so the row is never shown empty.
        options.IsVisible = isOwn || connect.IsVisible;
    }

    protected override void OnDestroyed()
    {
        if (ins == this) ins = null;
        // A first place that shows an example leaves the radio and the records untouched.
        if (BluetoothAim.ins is not { } link || Devices is not { } devices || places[0].Example is not null) return;
        link.onCancelAllConnecting(BluetoothStatusEnum.ConnectFail);
        if (places[1].Link is not { IsLinked: true }) devices.onClear2PAimDeviceInfosNew();
        // What is linked from elsewhere is the first player's.
        Select(BluetoothPlayer.FIRST_PLAYER);
    }

    private static void Select(BluetoothPlayer player)
    {
        BluetoothAim.ins?.setBLEPlayer(player);
        Devices?.SetAimDeviceSelectIndex((int)player);
        Devices?.onCreateAimDeviceInfoById();
    }

    private CardButton Tile(
        string key, string picture, Action<DeviceViewInfrared> clicked, float width = 250, Tone tone = Tone.Plain)
        => new()
        {
            Name = key, Width = width, Padding = new Edges(16, 24, 16, 16), Spacing = 14, Clicked = () => clicked(this),
            Children =
            [
                new Showcase { Path = picture, Share = 1, Tone = tone },
                new Strong { Key = key, Align = Alignment.MiddleCenter },
            ],
        };

    /// <summary>
    /// The lambda reads places only on a click, as the array isn't assigned yet while the
    /// constructor calls this.
    /// </summary>
    private DeviceView_ItemShow Place(BluetoothPlayer player)
        => new(player, () => Choose(places[(int)player]), Calibrate) { Name = $"Player{(int)player + 1}" };

    private void Choose(DeviceView_ItemShow chosen)
    {
        (selectDeviceViewItem, bSwitchDevice) = (chosen, false);
        foreach (var place in places) place.IsChosen = place == chosen;
        // Without a link, or with an example in its place, only the look changes and the radio
        // keeps its player.
        if (chosen.Link is not null) Select(chosen.Player);
    }

    private void Connect()
    {
        Devices?.onCreateAimDeviceInfoById();
        // If the notice is shown, this call ends without linking. OnStarted comes through here
        // too, so that can happen as the page opens.
        if (!BluetoothStatus.IsAllConnected() && HomeView.ShowProminentBeforeConnectBLE(null)) return;
        selectDeviceViewItem.Link?.Connect();
    }

    private void Disconnect() => selectDeviceViewItem.Link?.Disconnect();

    private void Switch()
    {
        Disconnect();
        // The flag brings the family tiles back at the next OnFrame and hides the buttons to
        // disconnect, to switch and to find the screen.
        bSwitchDevice = true;
    }

    private void FindScreen()
    {
        // Three outcomes: not linked gives one tip, a controller that throws light opens the page,
        // and one that doesn't, or no BluetoothAim, gives the other tip.
        if (!selectDeviceViewItem.Held.IsLinked) Tip("Connect_Tip");
        else if (BluetoothAim.ins?.ThrowsLight() == true) Doors.ShowPath(ViewManager2.Path_InfraredView);
        else Tip("Connect_Tip_Infrared");

        static void Tip(string key) => PopupMgr.ins.ShowTipTop(Words.Of(key));
    }

    private void ShowFamily(string page)
    {
        BluetoothAim.ins?.onCancelAllConnecting(BluetoothStatusEnum.Connect);
        bSwitchDevice = false;
        // ConnectGuidanceView prefers tempAimDeviceInfo to aimDeviceInfo when it decides which
        // type to link.
        Devices?.onCreateTempAimDeviceInfo();
        Doors.Show(page);
    }

    private void Calibrate(bool isGyroscope)
    {
        // The popup gets no player and takes PlayerLink.ChosenPlayer, so it relies on Choose
        // having run for this place, whose calibrate buttons show only on the chosen card.
        DeviceCalibrateView.Create(isGyroscope ? DeviceCalibrateItem.Gyr : DeviceCalibrateItem.Mag);
        (isGyroscope ? action_OnClickGyr : action_OnClickMag)?.Invoke();
    }
}
