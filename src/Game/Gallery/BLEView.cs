/*
 * Offers a page on which one player's controller can be connected, calibrated and tried through
 * ArclumeHelper. Build lays out the buttons; OnStarted makes this view the player's controller and
 * subscribes to the helper, whose turns and shots then move the aim and click. OnFrame reads the
 * helper's state anew for the captions. OnDestroyed ends the link and gives the player back the
 * controller held before.
 */
using System.Numerics;
using ArclumeSDK;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Linking;
using Fletchwise.App.Navigation;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Centring;
using Fletchwise.Device.Pointing;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Game.Gallery;

/// <summary>
/// For whoever tries a controller: its link, calibration and battery, through a door of its own for each player.
/// </summary>
internal sealed class BLEView(PlayerAim player) : Component, IHeldController
{
    private const string userTags = "arclume_test";
    private const float SecondsOfReset = 2, SecondsBetweenShots = 1;

    private readonly Button btnConnect = new() { Text = "", Name = "btnConnect", Width = 460 };
    private readonly Button btnGyr = new() { Text = "", Name = "btnGyr", Width = 460 };
    private readonly Button btnMag = new() { Text = "", Name = "btnMag", Width = 460 };
    private readonly Strong textBattery = new() { Name = "textBattery" };
    private readonly ArclumeHelper arclumeHelper = ArclumeHelper.NewInstance();
    private readonly ShotPause pause = new(Stage.Current.Clock);
    private IHeldController? before; // what he held until now
    /// <summary>
    /// Far enough back that even at game second 0 the difference is 100, so the caption doesn't
    /// claim a reset before the first click.
    /// </summary>
    private double clickCalibrateMagTime = -100;

    /// <summary>
    /// True only once the module is initialised, which can be later than the Connected status.
    /// </summary>
    bool IHeldController.IsLinked => arclumeHelper.IsBluetoothModuleInited();

    bool IHeldController.ThrowsLight => false;

    void IHeldController.Centre() => arclumeHelper.ResetAim();

    public static GameObject Build(int player)
    {
        var view = new BLEView(PlayerAim.Of(player));
        var page = Sheets.Make(nameof(BLEView), new Area
        {
            Children =
            [
                new Backdrop(),
                new Card
                {
                    Place = Place.At(Alignment.MiddleCenter), Padding = 36, Spacing = 20, Align = Alignment.UpperCenter,
                    Children = [view.btnConnect, view.btnGyr, view.btnMag, view.textBattery],
                },
            ],
        }, Theme.Day);
        page.Add(view);
        return page;
    }

    protected override void OnStarted()
    {
        (before, player.Controller) = (player.Controller, this);
        // The sensors start from this event and not from the click, because they need an
        // initialised module. A later connection that initialises it again starts them again.
        arclumeHelper.OnBluetoothModuleInited += () =>
        {
            arclumeHelper.StartRotationSensor();
            arclumeHelper.StartShootingSensor();
        };
        arclumeHelper.OnBluetoothError += static (error, message) => PopupMgr.ins.ShowTip(
            error == BluetoothError.ScanNotFoundTargetDevice ? "连接失败，未发现目标设备！" : message);
        arclumeHelper.OnBluetoothStatusChanged += (_, now) =>
        {
            // Only player 0 moves the simulated mouse, so the other players' links must not change
            // its state.
            if (player.Number == 0) SimulateMouseController.ins?.SetBleConnected(now == BluetoothStatusEnum.Connected);
        };
        arclumeHelper.OnRotationUpdate += Turn;
        arclumeHelper.OnShooting += OnShot;
        arclumeHelper.OnFunctionKeyPress += () => AutoResetView.AskOnHalf(player);
        btnConnect.Clicked = Connect;
        btnGyr.Clicked = CalibrateGyr;
        btnMag.Clicked = () =>
        {
            clickCalibrateMagTime = Clock.GameSeconds;
            arclumeHelper.StartMagCalibration();
        };
    }

    protected override void OnFrame()
    {
        // The first case has to stand before the plain Connected, which would otherwise take it in
        // as well.
        btnConnect.Text = arclumeHelper.GetBluetoothStatus() switch
        {
            BluetoothStatusEnum.Connected when arclumeHelper.IsBluetoothModuleInited() => "已连接（点击断开）",
            BluetoothStatusEnum.Connected => "已连接（正在初始化）",
            BluetoothStatusEnum.Connecting => "连接中",
            _ => "未连接（点击连接）",
        };
        // The share is cut off, not rounded: 0.456 shows as 45%.
        btnGyr.Text = $"点击{(arclumeHelper.IsGyrCalibrating() ? "停止" : "开始")}陀螺仪校准({(int)(arclumeHelper.GetGyrProgress() * 100)}%)";
        // Completion comes first. Otherwise the caption confirms the reset for 2 seconds after a
        // click and then offers it again.
        btnMag.Text = arclumeHelper.IsMagCompleted() ? "地磁计校准完成(点击重置)"
            : Clock.GameSeconds - clickCalibrateMagTime < SecondsOfReset ? "地磁计校准中(已重置)" : "地磁计校准中(点击重置)";
        var battery = arclumeHelper.GetBattery();
        // A battery value below 1 counts as not yet received.
        textBattery.Text = battery < 1 ? "未获得电量值" : $"电量值:{battery}";
    }

    protected override void OnDestroyed()
    {
        arclumeHelper.Disconnect();
        arclumeHelper.GameObject.Destroy();
        // Given back only if the player still holds this view, so that a controller set in the
        // meantime isn't replaced.
        if (player.Controller == this) player.Controller = before;
        if (player.Number == 0) SimulateMouseController.ins?.SetBleConnected(null);
    }

    private void Turn(Quaternion rotation)
    {
        player.TurnTo(rotation);
        // The aim turns for each player, but the shared pointer follows player 0 alone.
        if (player.Number == 0) SB_EventSystem.ins?.MoveSimulateMouse(rotation);
    }

    private void OnShot(float metersPerSecond)
    {
        // A shot becomes a click at most once a second, and only while the player points at the
        // screen. The pause is asked first, also for a shot that points elsewhere.
        if (pause.Take(SecondsBetweenShots) && player.IsPointing) SB_EventSystem.ins?.ClickMouse();
    }

    private void Connect()
    {
        // Connects from None and disconnects from Connected; in between, while connecting, a click
        // does nothing.
        if (arclumeHelper.GetBluetoothStatus() == BluetoothStatusEnum.Connected) arclumeHelper.Disconnect();
        else if (arclumeHelper.GetBluetoothStatus() == BluetoothStatusEnum.None)
            arclumeHelper.Connect(userTags, player.Number, bRecreateDeviceInfo: false);
    }

    private void CalibrateGyr()
    {
        if (arclumeHelper.IsGyrCalibrating()) arclumeHelper.StopGyrCalibration();
        else arclumeHelper.StartGyrCalibration();
    }
}
