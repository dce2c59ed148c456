using ArclumeSDK.Handshake;
using ArclumeSDK.Logging;
using ArclumeSDK.Protocol;
using Fletchwise.Engine.Scenes;

namespace ArclumeSDK.Shooting;

/// <summary>What a controller tells between its motion frames: shots, magazines, chambers, and what it is.</summary>
internal sealed class ShootChecker_SDK(ArclumeHelper arclumeHelper) : Component
{
    private readonly ShotRepeats repeats = new();
    private BluetoothDecryptor? decryptor; // null: no gun has asked yet, or there is no key to answer with
    private bool hasAsked;

    /// <summary>Of the last arrow, in metres per second.</summary>
    public float gameArrowSpeed { get; private set; }

    // Only their ratio counts.
    public float gameArrowWeight { get; set; } = 20;
    public float solidArrowWeight { get; set; } = 75;

    public BluetoothDeviceType bluetoothDeviceType { get; private set; } = BluetoothDeviceType.NONE;
    public ConnectPlatform connectPlatform { get; private set; } = ConnectPlatform.NONE;

    public void OnInfraredDataReceived(ReadOnlySpan<byte> bytes)
    {
        var shot = ShotFrame.Read(bytes);
        if (repeats.Has(shot.Id, Clock.RealSeconds)) return;

        var speed = shot.ArrowMetersPerSecond(solidArrowWeight, gameArrowWeight);
        Say($"序号{shot.Id}，时区1：{shot.FirstMilliseconds}毫秒，时区2：{shot.SecondMilliseconds}毫秒，校验：{shot.IsIntact}，" +
            $"实体箭速度：{shot.RailMetersPerSecond}m/s，游戏箭速度：{speed}m/s");
        if (shot.IsIntact) arclumeHelper.bluetoothAim.ReplyInfraredShoot();
        if (!float.IsFinite(speed))
        {
            Log.Warning($"Shot {shot.Id} has no speed: {Convert.ToHexString(bytes)}");
            return;
        }

        gameArrowSpeed = speed;
        arclumeHelper.aimHandler.NotifyAxisOnShot();
        arclumeHelper.InvokeOnShooting(speed);
    }

    /// <summary>A gun asks its host to prove who it is.</summary>
    public void ReplyGun(ReadOnlySpan<byte> bytes)
    {
        if (!hasAsked)
        {
            hasAsked = true;
            try { decryptor = new BluetoothDecryptor(Stage.Store.Text(BluetoothDecryptor.KeyKey)); }
            catch (ArgumentException exception) { Log.Warning($"The gun gets no answer: {exception.Message}"); }
        }

        if (decryptor?.GetResponse(bytes) is { } answer) arclumeHelper.bluetoothAim.ReplyByte(answer);
    }

    public void UpdateTheMagazine(ReadOnlySpan<byte> bytes) => UpdateState("切换弹夹后：", bytes);

    public void UpdateChamberState(ReadOnlySpan<byte> bytes) => UpdateState("操作上膛状态：", bytes);

    public void UpdateDeviceAndSysInfo(ReadOnlySpan<byte> bytes)
    {
        bluetoothDeviceType = DeviceFrame.ModelIn(bytes, bluetoothDeviceType);
        connectPlatform = DeviceFrame.PlatformIn(bytes, connectPlatform);
        Say($"设备类型:{bluetoothDeviceType}");
        Say($"系统类型:{connectPlatform}");
        arclumeHelper.InvokeOnDeviceAndSystemInfoEvent(connectPlatform, bluetoothDeviceType);
    }

    private void UpdateState(string what, ReadOnlySpan<byte> bytes)
    {
        Say(what + BitConverter.ToString(bytes.ToArray()));
        if (DeviceFrame.StatusIn(bytes) is not BluetoothDeviceStatus.None and var status)
            arclumeHelper.InvokeOnBleDeviceState(DeviceFrame.GunOr(bluetoothDeviceType), status);
    }

    private void Say(string text) => ArclumeLogger.ins.Log(this, text);
}
