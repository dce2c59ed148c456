using System.Text;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.CMD;
using ArclumeSDK.Logging;
using ArclumeSDK.Protocol;
using ArclumeSDK.Windows;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace ArclumeSDK.Linking;

/// <summary>Finds the controller of an <see cref="ArclumeHelper"/>, holds the link to it, and speaks with it.</summary>
internal sealed class BluetoothAim_SDK(ArclumeHelper arclumeHelper) : Component
{
    private static readonly Slot<bool> saidMissing = new(static () => false);

    private ITransport? own; // null: not needed yet
    private CompanionTransport? companion; // null: the player doesn't want it, or there is none here
    private Storyboard? startUp; // null: no letters are under way
    private bool isConnecting; // an attempt begins, and may be refused at once
    private bool isWantedAgain; // in the next frame
    private SensorAxisType linkedAxisType;
    private int _receivedDataCount;

    public BluetoothStatusEnum bluetoothStatus { get; private set; }

    /// <summary>Of the linked controller; null: it has not told yet</summary>
    public string? macAddress { get; private set; }

    /// <summary>null: it has not told yet</summary>
    public string? deviceVersion { get; private set; }

    /// <summary>In percent.</summary>
    public int battery { get; set; }

    /// <summary>The controller heard all letters that wake it.</summary>
    public bool moduleInited { get; private set; }

    /// <summary>Names that are looked for, as "Pistol | Pistol K3"; empty: those of <see cref="deviceName"/>.</summary>
    public string filters { get; set; } = "";

    public string deviceName { get; set; } = BluetoothDeviceConfig.deviceName;

    /// <summary>False: only the controller of <see cref="connectMacStr"/> will do, whatever its name.</summary>
    public bool isConnectName { get; set; } = true;

    public string connectMacStr { get; set; } = "";

    /// <summary>The controller of this address belongs to somebody else; empty: none does.</summary>
    public string foreignMacStr { get; set; } = "";

    /// <summary>As the controller called it out that was chosen last; empty: none did.</summary>
    public string foundName { get; set; } = "";

    public SensorAxisType sensorAxisType { get; set; }

    public bool IsCompanionUsed => companion is not null;

    public OwnDevice OwnDevice => field ??= new(Stage.Store);

    private LetterQueue Letters => field ??= new(Clock, letter => Transport.Write(letter));

    private LifeWatch Life => field ??= new(Clock, () => Letters.Write(Command.Mac), LoseSilent);

    private bool IsReady => bluetoothStatus == BluetoothStatusEnum.Connected && moduleInited;

    private ITransport Transport => companion ?? (own ??= IBleApi.Library is { } library
        ? BleWinHelper.RegisterTo(this, library)
        : new RadioTransport(this));

    public void Connect()
    {
        // Whoever tries again as soon as he hears that it is refused would never come to an end.
        isWantedAgain = isConnecting;
        if (isConnecting) return;

        isConnecting = true;
        try { Transport.Connect(); }
        finally { isConnecting = false; }
    }

    public void Disconnect()
    {
        isWantedAgain = false;
        if (!Transport.Disconnect()) return;
        OwnDevice.Forget();
        OnLost();
    }

    /// <summary>Over the phone's pairing library from now on; false: as before.</summary>
    /// <returns>what holds now</returns>
    public bool UseCompanion(bool isWanted)
    {
        if (bluetoothStatus != BluetoothStatusEnum.None)
        {
            ArclumeLogger.ins.LogError(this, "[SetUseCompanionDeviceManager] 只能在断开状态下调用！");
        }
        else if (!isWanted)
        {
            companion?.Cleanup();
            companion = null;
        }
        else if (companion is null)
        {
            if (CMDManager.Library is { } library) companion = new CompanionTransport(this, library());
            else SayMissing("a phone's pairing library");
        }

        return IsCompanionUsed;
    }

    /// <returns>false: the controller is not ready for it</returns>
    public bool AddCommandToQueue(string cmd)
    {
        if (IsReady) Letters.Add(cmd);
        return IsReady;
    }

    /// <summary>Tells the controller that its shot arrived.</summary>
    public void ReplyInfraredShoot()
    {
        if (IsReady) Letters.Write(Command.DeviceInfo);
    }

    public void ReplyByte(ReadOnlySpan<byte> bytes)
    {
        if (IsReady) Transport.Write(bytes);
    }

    public void SetStatus(BluetoothStatusEnum newStatus)
    {
        if (newStatus == bluetoothStatus) return;
        var old = bluetoothStatus;
        bluetoothStatus = newStatus;
        Say($" oldStatus:[{old}]=> newStatus:[{newStatus}]");
        if (newStatus == BluetoothStatusEnum.None)
        {
            startUp?.Kill();
            (macAddress, deviceVersion, battery, moduleInited, _receivedDataCount) = (null, null, 0, false, 0);
            arclumeHelper.aimHandler.OnLinkLost();
        }

        arclumeHelper.InvokeOnBluetoothStatusChanged(old, newStatus);
    }

    public void HandleConnectError(BluetoothError error) => HandleConnectError(error, error switch
    {
        BluetoothError.BluetoothNotEnabled => "蓝牙开关未打开",
        BluetoothError.LocationPermissionNotGranted => "尚未授予定位权限",
        BluetoothError.ScanPermissionNotGranted => "尚未授予扫描附近设备权限",
        BluetoothError.ScanNotFoundTargetDevice => "扫描结束后未发现目标设备",
        BluetoothError.MacAddressAndDeviceMismatch => "验证设备MAC和记录的MAC不匹配！",
        _ => "",
    });

    public void HandleConnectError(BluetoothError error, string message) => arclumeHelper.InvokeOnBluetoothError(error, message);

    public void HandleCMDState(CMDScanState state, string message) => arclumeHelper.InvokeOnCMDState(state, message);

    /// <summary>The game goes on without; whoever wants to know why there is no link finds it in the log.</summary>
    public void SayMissing(string library)
    {
        if (!saidMissing.Value) Log.Warning($"There is no Bluetooth here: {library} is missing");
        saidMissing.Value = true;
    }

    /// <summary>The user's own controller, or else the first that will do; null: none of them</summary>
    public BleDevice? Choose(IReadOnlyList<BleDevice> found)
    {
        var names = filters == "" ? deviceName : filters;
        foreach (var device in found)
            Say($"发现设备{device.Name} {device.Address},is fileters empty:{filters == ""},current filters:{names}");
        if (foreignMacStr != "") found = [.. found.Where(device => !MacText.IsOf(device.Address, foreignMacStr))];
        var chosen = isConnectName
            ? BluetoothDeviceConfig.Choose(found, names, OwnDevice.aimDeviceInfo is { bInitMac: true } own ? own.mac : "")
            : found.FirstOrDefault(device => MacText.IsOf(device.Address, connectMacStr));
        foundName = chosen?.Name ?? "";
        return chosen;
    }

    public void OnConnected()
    {
        linkedAxisType = sensorAxisType;
        var isSixAxis = linkedAxisType == SensorAxisType.SixAxisSensor;
        Letters.Battery = isSixAxis ? Command.SixAxisBattery : Command.Battery;
        SetStatus(BluetoothStatusEnum.Connected);
        var letters = isSixAxis ? StartUpSequence.Sdk6Axis : StartUpSequence.Sdk9Axis;
        startUp = (letters with { LeadSeconds = Transport.LeadSeconds }).Play(this, Letters.Write, OnStartedUp);
    }

    public void OnLost() => SetStatus(BluetoothStatusEnum.None);

    public void OnNotFound()
    {
        OnLost();
        HandleConnectError(BluetoothError.ScanNotFoundTargetDevice);
    }

    public void Hear(ReadOnlySpan<byte> frame)
    {
        if (bluetoothStatus != BluetoothStatusEnum.Connected) return;
        Life.Rest();
        if (_receivedDataCount < Transport.EarlyFrames)
        {
            _receivedDataCount++;
            if (macAddress is null && !ReadMacAddress(frame)) return;
            if (deviceVersion is null) ReadVersion(frame);
        }

        if (linkedAxisType == SensorAxisType.SixAxisSensor) arclumeHelper.sixAxisHandler.OnDataReceived(frame);
        else arclumeHelper.aimHandler.OnDataReceived(frame);
    }

    protected override void OnFrame()
    {
        if (isWantedAgain) Connect();
        if (!IsReady)
        {
            Life.Rest();
            return;
        }

        Letters.Send();
        Life.Listen();
    }

    protected override void OnDestroyed()
    {
        own?.Disconnect();
        companion?.Cleanup();
    }

    private void OnStartedUp()
    {
        moduleInited = true;
        Letters.Begin();
        // The answer to one question may get lost; without it, nobody knows how the controller is calibrated.
        if (macAddress is null) Letters.Add(Command.Mac);
        arclumeHelper.InvokeOnBluetoothModuleInited();
    }

    private void LoseSilent()
    {
        Say("设备没有响应");
        if (Transport.Disconnect()) OnLost();
    }

    /// <returns>false: it is a foreign controller, and the link is gone</returns>
    private bool ReadMacAddress(ReadOnlySpan<byte> frame)
    {
        if (MacText.In(frame) is not { } mac) return true;
        if (!OwnDevice.Accepts(mac))
        {
            ArclumeLogger.ins.LogError(this, "设备不一样，断开连接");
            Disconnect();
            HandleConnectError(BluetoothError.MacAddressAndDeviceMismatch);
            return false;
        }

        macAddress = mac;
        Say("MacAddress解析成功");
        arclumeHelper.aimHandler.m_axisHandler.Belong(mac);
        return true;
    }

    private void ReadVersion(ReadOnlySpan<byte> frame)
    {
        var told = frame[Ascii.Trim(frame)];
        if (told is not [(byte)'{', (byte)'V', ..]) return;
        var text = Encoding.ASCII.GetString(told);
        if (!VersionText.IsValid(text)) return;
        deviceVersion = text;
        Say("DeviceVersion解析成功：" + text);
    }

    private void Say(string text) => ArclumeLogger.ins.Log(this, text);
}
