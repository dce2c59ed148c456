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
    private const string keyPrefix = "aim-device-info-";
    private const double LetterSeconds = 0.2;
    private const double BatterySeconds = 10;

    private static readonly Slot<bool> saidMissing = new(static () => false);

    private readonly LinkedList<string> _commands = new();
    private CompanionTransport? companion; // null: the player doesn't want it, or there is none here
    private Storyboard? startUp; // null: no letters are under way
    private SensorAxisType linkedAxisType;
    private int _receivedDataCount;
    private double _lastWriteDataTime;
    private double batteryDueSeconds;
    private string userTags = "";
    private int deviceId = -1;

    public BluetoothStatusEnum bluetoothStatus { get; private set; }

    /// <summary>Of the linked controller; null: it has not told yet</summary>
    public string? macAddress { get; private set; }

    /// <summary>null: it has not told yet</summary>
    public string? deviceVersion { get; private set; }

    /// <summary>In percent.</summary>
    public int battery { get; internal set; }

    /// <summary>The controller heard all letters that wake it.</summary>
    public bool moduleInited { get; private set; }

    /// <summary>Names that are looked for, as "Pistol | Pistol K3"; empty: those of <see cref="deviceName"/>.</summary>
    public string filters { get; set; } = "";

    public string deviceName { get; set; } = BluetoothDeviceConfig.deviceName;

    /// <summary>False: only the controller of <see cref="connectMacStr"/> will do, whatever its name.</summary>
    public bool isConnectName { get; set; } = true;

    public string connectMacStr { get; set; } = "";
    public SensorAxisType sensorAxisType { get; set; }

    /// <summary>null: none is loaded</summary>
    public AimDeviceInfo? aimDeviceInfo { get; private set; }

    public bool IsCompanionUsed => companion is not null;

    private bool IsReady => bluetoothStatus == BluetoothStatusEnum.Connected && moduleInited;

    private string StoreKey => keyPrefix + userTags + deviceId;

    private ITransport Transport => companion ?? Own;

    private ITransport Own => field ??= IBleApi.Library is { } library
        ? BleWinHelper.RegisterTo(this, library)
        : new RadioTransport(this);

    /// <summary>Nothing happens while a link stands or is being made.</summary>
    public void ConnectFormType()
    {
        if (bluetoothStatus == BluetoothStatusEnum.None) Transport.Connect();
    }

    public void Disconnect()
    {
        if (!Transport.Disconnect()) return;
        ResetAimDeviceInfoToNull();
        SetStatus(BluetoothStatusEnum.None);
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

    /// <summary>A letter that waits already is not sent twice in a row.</summary>
    /// <returns>false: the controller is not ready for it</returns>
    public bool AddCommandToQueue(string cmd)
    {
        if (!IsReady) return false;
        if (_commands.Last?.Value != cmd) _commands.AddLast(cmd);
        return true;
    }

    public bool RequestOpen9Axis() => AddCommandToQueue(Command.Open9Axis);

    public bool RequestClose9Axis() => AddCommandToQueue(Command.Close9Axis);

    public bool RequestOpenInfrared() => AddCommandToQueue(Command.OpenInfrared);

    public bool RequestCloseInfrared() => AddCommandToQueue(Command.CloseInfrared);

    /// <summary>Tells the controller that its shot arrived.</summary>
    public void ReplyInfraredShoot()
    {
        if (IsReady) WriteData(Command.DeviceInfo);
    }

    public void ReplyByte(ReadOnlySpan<byte> bytes)
    {
        if (IsReady) Transport.Write(bytes);
    }

    public bool WriteData(string text)
    {
        _lastWriteDataTime = Clock.RealSeconds;
        return Transport.Write(text);
    }

    /// <param name="bRecreateDeviceInfo">any controller may become the user's</param>
    public void initAimDeviceInfo(string userTags, int deviceId, bool bRecreateDeviceInfo)
    {
        ResetAimDeviceInfoToNull();
        if (!bRecreateDeviceInfo) onGetAimDeviceInfos(userTags, deviceId);
        (this.userTags, this.deviceId) = (userTags, deviceId);
        if (aimDeviceInfo is not null) return;
        aimDeviceInfo = new(deviceId);
        SaveAimDeviceInfo();
    }

    /// <returns>the one loaded before, if none is stored</returns>
    public AimDeviceInfo? onGetAimDeviceInfos(string userTags, int deviceId)
    {
        (this.userTags, this.deviceId) = (userTags, deviceId);
        return aimDeviceInfo = Stage.Store.Record<AimDeviceInfo>(StoreKey) ?? aimDeviceInfo;
    }

    public void onClearAimDeviceInfoByDeviceId(string userTags, int deviceId)
    {
        (this.userTags, this.deviceId) = (userTags, deviceId);
        if (Stage.Store.Text(StoreKey) == "") return;
        Stage.Store.Delete(StoreKey);
        ResetAimDeviceInfoToNull();
    }

    public void ResetAimDeviceInfoToNull() => aimDeviceInfo = null;

    internal void SetStatus(BluetoothStatusEnum newStatus)
    {
        if (newStatus == bluetoothStatus) return;
        var old = bluetoothStatus;
        bluetoothStatus = newStatus;
        Say($" oldStatus:[{old}]=> newStatus:[{newStatus}]");
        if (newStatus == BluetoothStatusEnum.None)
        {
            startUp?.Kill();
            startUp = null;
            _commands.Clear();
            (macAddress, deviceVersion, battery, moduleInited, _receivedDataCount) = (null, null, 0, false, 0);
            arclumeHelper.aimHandler.OnLinkLost();
        }

        arclumeHelper.InvokeOnBluetoothStatusChanged(old, newStatus);
    }

    internal void HandleConnectError(BluetoothError error) => HandleConnectError(error, error switch
    {
        BluetoothError.BluetoothNotEnabled => "蓝牙开关未打开",
        BluetoothError.LocationPermissionNotGranted => "尚未授予定位权限",
        BluetoothError.ScanPermissionNotGranted => "尚未授予扫描附近设备权限",
        BluetoothError.ScanNotFoundTargetDevice => "扫描结束后未发现目标设备",
        BluetoothError.MacAddressAndDeviceMismatch => "验证设备MAC和记录的MAC不匹配！",
        _ => "",
    });

    internal void HandleConnectError(BluetoothError error, string message)
        => arclumeHelper.InvokeOnBluetoothError(error, message);

    internal void HandleCMDState(CMDScanState state, string message) => arclumeHelper.InvokeOnCMDState(state, message);

    /// <summary>The game goes on without; whoever wants to know why there is no link finds it in the log.</summary>
    internal void SayMissing(string library)
    {
        if (!saidMissing.Value) Log.Warning($"There is no Bluetooth here: {library} is missing");
        saidMissing.Value = true;
    }

    /// <summary>null: none of them is the wanted one</summary>
    internal BleDevice? Choose(IReadOnlyList<BleDevice> found)
    {
        var names = filters == "" ? deviceName : filters;
        BleDevice? first = null;
        foreach (var device in found)
        {
            Say($"发现设备{device.Name} {device.Address},is fileters empty:{filters == ""},current filters:{names}");
            if (!isConnectName)
            {
                if (MacText.IsOf(device.Address, connectMacStr)) return device;
                continue;
            }

            if (!BluetoothDeviceConfig.IsListed(names, device.Name)) continue;
            if (aimDeviceInfo is { bInitMac: true } own && MacText.IsOf(device.Address, own.mac)) return device;
            first ??= device;
        }

        return first;
    }

    protected override void OnFrame()
    {
        if (!IsReady) return;
        if (Clock.RealSeconds >= batteryDueSeconds)
        {
            batteryDueSeconds += BatterySeconds;
            AddCommandToQueue(linkedAxisType == SensorAxisType.SixAxisSensor ? Command.SixAxisBattery : Command.Battery);
        }

        if (_commands.First is not { } next || Math.Round(Clock.RealSeconds - _lastWriteDataTime, 3) < LetterSeconds) return;
        _commands.Remove(next);
        WriteData(next.Value);
    }

    protected override void OnDestroyed()
    {
        Own.Disconnect();
        companion?.Cleanup();
    }

    internal void OnConnected()
    {
        linkedAxisType = sensorAxisType;
        SetStatus(BluetoothStatusEnum.Connected);
        var letters = linkedAxisType == SensorAxisType.SixAxisSensor ? StartUpSequence.Sdk6Axis : StartUpSequence.Sdk9Axis;
        startUp = (letters with { LeadSeconds = Transport.LeadSeconds }).Play(this, text => WriteData(text), OnStartedUp);
    }

    private void OnStartedUp()
    {
        moduleInited = true;
        batteryDueSeconds = Clock.RealSeconds + BatterySeconds;
        arclumeHelper.InvokeOnBluetoothModuleInited();
    }

    internal void OnLost() => SetStatus(BluetoothStatusEnum.None);

    internal void OnNotFound()
    {
        SetStatus(BluetoothStatusEnum.None);
        HandleConnectError(BluetoothError.ScanNotFoundTargetDevice);
    }

    internal void Hear(ReadOnlySpan<byte> frame)
    {
        if (bluetoothStatus != BluetoothStatusEnum.Connected) return;
        if (_receivedDataCount < Transport.EarlyFrames)
        {
            _receivedDataCount++;
            if (macAddress is null && !ReadMacAddress(frame)) return;
            if (deviceVersion is null && linkedAxisType == SensorAxisType.NineAxisSensor) ReadVersion(frame);
        }

        if (linkedAxisType == SensorAxisType.SixAxisSensor) arclumeHelper.sixAxisHandler.OnDataReceived(frame);
        else arclumeHelper.aimHandler.OnDataReceived(frame);
    }

    /// <returns>false: it is a foreign controller, and the link is gone</returns>
    private bool ReadMacAddress(ReadOnlySpan<byte> frame)
    {
        if (MacText.In(frame) is not { } mac)
        {
            ArclumeLogger.ins.LogWarning(this, "MacAddress解析失败");
            return true;
        }

        if (aimDeviceInfo is { bInitMac: false } fresh)
        {
            Say("设置设备mac：" + mac);
            fresh.setInitMac(mac);
            SaveAimDeviceInfo();
        }
        else if (aimDeviceInfo is { } own && own.mac != mac)
        {
            ArclumeLogger.ins.LogError(this, "设备不一样，断开连接");
            Disconnect();
            HandleConnectError(BluetoothError.MacAddressAndDeviceMismatch);
            return false;
        }

        macAddress = mac;
        Say("MacAddress解析成功");
        arclumeHelper.aimHandler.m_axisHandler.Belong(mac);
        arclumeHelper.arclumeNetwork.GetCalibrateRecord(mac, record =>
        {
            if (record != "" && macAddress == mac) arclumeHelper.aimHandler.m_axisHandler.ResumeCalibrateRecord(record);
        });
        return true;
    }

    private void ReadVersion(ReadOnlySpan<byte> frame)
    {
        if (frame.Length == 0 || frame[0] != '{') return;
        var text = Encoding.ASCII.GetString(frame).Trim();
        if (!VersionText.IsValid(text)) return;
        deviceVersion = text;
        Say("DeviceVersion解析成功：" + text);
    }

    private void SaveAimDeviceInfo()
    {
        if (userTags == "") ArclumeLogger.ins.LogError(this, "存储标识不存在!");
        else if (aimDeviceInfo is { } info) Stage.Store.SetRecord(StoreKey, info);
    }

    private void Say(string text) => ArclumeLogger.ins.Log(this, text);
}
