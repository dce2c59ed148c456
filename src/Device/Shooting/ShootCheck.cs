/*
 * Each kind of controller frame enters through a public method of its own, which decodes it,
 * stores what later readers need in a property and passes the result on. A shot is first checked
 * against repeats, then given a speed, and ends as a click, a step back or a shot in the game.
 * Magazine frames go to the first of Magazines or, when one goes in and nobody is there, to an
 * event. Chamber, magazine and device news also goes out through BluetoothAim, labelled with the
 * gun type that the last device frame told.
 */
using ArclumeSDK.Protocol;
using ArclumeSDK.Shooting;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Shooting;

/// <summary>Turns what the controller says of shots, magazines and itself into what happens in the game.</summary>
public sealed partial class ShootCheck : Component
{
    private static readonly Slot<ShootCheck?> sole = new(static () => null);

    private readonly ShotRepeats repeats = new();

    /// <summary>When nobody of <see cref="Shooters"/> is there; in metres per second.</summary>
    public event Action<float>? OnGameShoot { add => PlayerAim.First.Shot += value; remove => PlayerAim.First.Shot -= value; }

    /// <summary>All that a controller has measured of a shot, to read.</summary>
    public event Action<string>? Measured;

    /// <summary>When nobody of <see cref="Magazines"/> is there.</summary>
    public event Action? OnGameUpdateTheMagazine;

    /// <summary>null: no game runs</summary>
    public static ShootCheck? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>
    /// This list belongs to PlayerAim.First and Magazines to this component, so receivers of shots
    /// outlive or leave with the aim, not with this.
    /// </summary>
    public Receivers<IShotReceiver, ShotRank> Shooters => PlayerAim.First.Shooters;
    public Receivers<IMagazineReceiver, MagazineRank> Magazines { get; } = new();

    /// <summary>Of the last arrow, in metres per second.</summary>
    public float shootSpeed { get; private set; }

    /// <summary>
    /// Until a magazine frame arrives the magazine counts as in.
    /// </summary>
    public BluetoothDeviceStatus bluetoothDeviceStatus { get; set; } = BluetoothDeviceStatus.MagazineLoading;
    public BluetoothDeviceType bluetoothDeviceType { get; private set; } = BluetoothDeviceType.NONE;
    public ConnectPlatform connectPlatform { get; private set; } = ConnectPlatform.NONE;

    /// <summary>
    /// Worked out at each read, so it follows the latest device frame.
    /// </summary>
    private BluetoothDeviceType GunType => DeviceFrame.GunOr(bluetoothDeviceType);

    public void ShootByInfrared(ReadOnlySpan<byte> bytes)
    {
        var shot = ShotFrame.Read(bytes);
        // Asked before anything is stored or told, so a repeated frame changes neither shootSpeed
        // nor the game.
        if (repeats.Has(shot.Id, Clock.GameSeconds)) return;

        var speed = shot.ArrowMetersPerSecond(CommonConfig.arrowWeight, UserSettings.ins.ArrowGrams);
        // NaN or an infinite speed ends here, before shootSpeed or a listener gets it.
        if (!float.IsFinite(speed))
        {
            Log.Warning($"Shot {shot.Id} has no speed: {Convert.ToHexString(bytes)}");
            return;
        }

        shootSpeed = speed;
        var measured =
            $"序号{shot.Id}，时区1：{shot.FirstMilliseconds}毫秒，时区2：{shot.SecondMilliseconds}毫秒，校验：{shot.IsIntact}，" +
            $"弓轨速度：{shot.RailMetersPerSecond}m/s，箭的速度：{speed}m/s";
        Log.Info(measured);
        Measured.Tell(measured);
        AimHandler.ins?.NotifyAxisOnShot();

        // One shot does one thing. GoBackByLight is tried only when nobody is pointing, and only
        // its true uses the shot up; without an event system the comparison is null != true, so
        // the shot still reaches the game.
        if (PlayerAim.First.IsPointing) SB_EventSystem.ins?.ClickMouse();
        else if (SB_EventSystem.ins?.GoBackByLight() != true) PlayerAim.First.Shoot(speed);
    }

    public void UpdateTheMagazine(ReadOnlySpan<byte> bytes)
    {
        // The second byte decides: 1 is in, 0 is out, and any other value does nothing. A frame
        // needs at least two bytes.
        if (bytes[1] == 1)
        {
            // Comes before the property is set: whoever reads bluetoothDeviceStatus during this
            // call finds the former state, while the magazine receiver below finds the new one.
            BluetoothAim.ins?.InvokeOnBleDevice(GunType, BluetoothDeviceStatus.MagazineLoading);
            AudioMgr.ins.PlayBeLoaded();
            Log.Info("弹夹上膛：" + Hex(bytes));
            bluetoothDeviceStatus = BluetoothDeviceStatus.MagazineLoading;
            if (Magazines.First is { } magazine) magazine.OnMagazineInserted();
            else OnGameUpdateTheMagazine.Tell();
        }
        else if (bytes[1] == 0)
        {
            BluetoothAim.ins?.InvokeOnBleDevice(GunType, BluetoothDeviceStatus.MagazineSeparation);
            Log.Info("弹夹分离：" + Hex(bytes));
            bluetoothDeviceStatus = BluetoothDeviceStatus.MagazineSeparation;
            // A removal has no event to fall back on when no receiver is there.
            Magazines.First?.OnMagazineRemoved();
        }
    }

    public void UpdateChamberState(ReadOnlySpan<byte> bytes)
    {
        Log.Info("操作上膛状态：" + Hex(bytes));
        // A frame without a status is only logged, and bluetoothDeviceStatus stays as it was in
        // either case.
        if (DeviceFrame.StatusIn(bytes) is not BluetoothDeviceStatus.None and var status)
            BluetoothAim.ins?.InvokeOnBleDevice(GunType, status);
    }

    public void UpdateDeviceAndSysInfo(ReadOnlySpan<byte> bytes)
    {
        // Both properties are set before the event goes out, so its listeners can read them.
        bluetoothDeviceType = DeviceFrame.ModelIn(bytes, bluetoothDeviceType);
        connectPlatform = DeviceFrame.PlatformIn(bytes, connectPlatform);
        Log.Info($"设备类型:{bluetoothDeviceType}");
        Log.Info($"系统类型:{connectPlatform}");
        BluetoothAim.ins?.InvokeOnDeviceAndSystemInfoEvent(connectPlatform, bluetoothDeviceType);
    }

    protected override void OnCreated() => ins = this;

    private static string Hex(ReadOnlySpan<byte> bytes) => BitConverter.ToString(bytes.ToArray());
}
