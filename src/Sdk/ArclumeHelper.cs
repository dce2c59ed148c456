using System.Numerics;
using ArclumeSDK.Aiming;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.CMD;
using ArclumeSDK.Linking;
using ArclumeSDK.Logging;
using ArclumeSDK.Protocol;
using ArclumeSDK.Shooting;
using Fletchwise.Engine.Scenes;

namespace ArclumeSDK;

/// <summary>
/// The kit's one door, for programs that want a controller's aim and shots and nothing of how it speaks. One stands for one
/// controller; any number may hold theirs at the same time. They live on a
/// <see cref="Stage"/> that has a <see cref="Radio"/>, too.
/// </summary>
public sealed partial class ArclumeHelper : Component
{
    private static readonly Slot<ArclumeHelper> _Instance = new(NewInstance);

    private ArclumeHelper()
    {
        arclumeNetwork = new(this);
        bluetoothAim = new(this);
        aimHandler = new(this);
        sixAxisHandler = new(this);
        shootChecker = new(this);
    }

    /// <summary>The old status, and the new one.</summary>
    public event Action<BluetoothStatusEnum, BluetoothStatusEnum>? OnBluetoothStatusChanged;

    /// <summary>The controller is awake and takes commands.</summary>
    public event Action? OnBluetoothModuleInited;

    public event Action<BluetoothError, string>? OnBluetoothError;

    /// <summary>What goes wrong with a phone's pairing library.</summary>
    public event Action<CMDScanState, string>? OnCMDState;

    /// <summary>
    /// In each frame while a controller is linked: where it points, without roll. Until it is calibrated, that is straight ahead.
    /// </summary>
    public event Action<Quaternion>? OnRotationUpdate;

    /// <summary>In metres per second.</summary>
    public event Action<float>? OnShooting;

    public event Action? OnFunctionKeyPress;
    public event Action? OnFunctionKeyLongPress;

    /// <summary>A magazine or a chamber of a gun.</summary>
    public event Action<BluetoothDeviceType, BluetoothDeviceStatus>? OnBleDeviceState;

    public event Action<ConnectPlatform, BluetoothDeviceType>? OnDeviceAndSystemInfoEvent;

    /// <summary>Of a <see cref="SensorAxisType.SixAxisSensor"/>: degrees from 0 to 360.</summary>
    public event Action<Vector3>? OnSixAxisRotationUpdate;

    public CalibrateDataStorageMode calibrateDataStorageMode { get; set; } = CalibrateDataStorageMode.Remote;

    internal ArclumeNetwork arclumeNetwork { get; }
    internal BluetoothAim_SDK bluetoothAim { get; }
    internal AimHandler_SDK aimHandler { get; }
    internal SixAxisHandler sixAxisHandler { get; }
    internal ShootChecker_SDK shootChecker { get; }

    /// <summary>One that all share; another one when it was destroyed.</summary>
    public static ArclumeHelper GetInstance() => _Instance.Value;

    public static ArclumeHelper NewInstance() => new GameObject(nameof(ArclumeHelper)).Add(new ArclumeHelper());

    /// <summary>
    /// The names that are looked for, as "Pistol | Pistol K3"; blank: those of <see cref="BluetoothDeviceConfig.deviceList"/>.
    /// </summary>
    public void SetFilters(string? name) => bluetoothAim.filters = string.IsNullOrWhiteSpace(name) ? "" : name;

    public string GetFilters() => bluetoothAim.filters;

    /// <summary>True, as at first: by its name. False: by the address of <see cref="SetConnectMacStr"/>.</summary>
    public void SetIsConnectName(bool useName) => bluetoothAim.isConnectName = useName;

    public bool GetIsConnectName() => bluetoothAim.isConnectName;

    public void SetConnectMacStr(string? macStr)
    {
        if (!string.IsNullOrWhiteSpace(macStr)) bluetoothAim.connectMacStr = macStr;
    }

    /// <summary>The controller of somebody else, who may switch it on before he connects; null: any will do.</summary>
    public void SetForeignMacStr(string? macStr) => bluetoothAim.foreignMacStr = macStr ?? "";

    public string GetConnectMacStr() => bluetoothAim.connectMacStr;

    public void SetSensorAxisType(SensorAxisType sensorAxisType)
    {
        bluetoothAim.sensorAxisType = sensorAxisType;
        ArclumeLogger.ins.Log(this, $"SetSensorAxisType:{sensorAxisType}");
    }

    /// <summary>The name under which its controller was found, which tells the model; empty: none was.</summary>
    public string GetFoundName() => bluetoothAim.foundName;

    public void SetTargetDeviceName(string deviceName) => bluetoothAim.deviceName = deviceName;

    /// <summary>Over a phone's pairing library, where there is one. It can only be changed while nothing is linked.</summary>
    /// <returns>what holds now</returns>
    public bool UseCompanionDeviceManager(bool isUseCompanionDeviceManager)
        => bluetoothAim.UseCompanion(isUseCompanionDeviceManager);

    public bool GetUseCompanionDeviceManagerStatus() => bluetoothAim.IsCompanionUsed;

    /// <summary>Looks for a controller once. It doesn't come back by itself when it is lost.</summary>
    /// <param name="userTags">whose controllers these are</param>
    /// <param name="deviceId">which of them, from 1 on</param>
    /// <param name="bRecreateDeviceInfo">true: any one may become his. False: only the one that was his last time</param>
    public void Connect(string userTags, int deviceId, bool bRecreateDeviceInfo)
    {
        if (!IsSound(userTags, deviceId, "连接错误")) return;
        // The controller that is linked belongs to the record that it was linked for.
        if (GetBluetoothStatus() != BluetoothStatusEnum.None) return;
        bluetoothAim.OwnDevice.Begin(userTags, deviceId, bRecreateDeviceInfo);
        bluetoothAim.Connect();
    }

    public void Disconnect() => bluetoothAim.Disconnect();

    public void ClearDeviceInfo(string userTags, int deviceId)
    {
        if (IsSound(userTags, deviceId, "清除信息错误")) bluetoothAim.OwnDevice.Clear(userTags, deviceId);
    }

    /// <summary>The one loaded before, if none is stored; null: no such either</summary>
    public AimDeviceInfo? GetDeviceInfo(string userTags, int deviceId)
    {
        if (!IsSound(userTags, deviceId, "获取信息错误")) return null;
        var isLinked = GetBluetoothStatus() != BluetoothStatusEnum.None;
        return isLinked
            ? bluetoothAim.OwnDevice.Find(userTags, deviceId)
            : bluetoothAim.OwnDevice.Load(userTags, deviceId);
    }

    public BluetoothStatusEnum GetBluetoothStatus() => bluetoothAim.bluetoothStatus;

    public bool IsBluetoothModuleInited() => bluetoothAim.moduleInited;

    /// <summary>As {0A:1B:2C:3D:4E:5F}; null: it has not told yet</summary>
    public string? GetMacAddress() => bluetoothAim.macAddress;

    /// <summary>As {V1.2.10}; null: it has not told yet</summary>
    public string? GetDeviceVersion() => bluetoothAim.deviceVersion;

    /// <summary>In percent; 0: it has not told yet.</summary>
    public int GetBattery() => bluetoothAim.battery;

    /// <returns>false: no controller is ready for it; so with the next three</returns>
    public bool StartRotationSensor() => bluetoothAim.AddCommandToQueue(Command.Open9Axis);

    public bool StopRotationSensor() => bluetoothAim.AddCommandToQueue(Command.Close9Axis);

    public bool StartShootingSensor() => bluetoothAim.AddCommandToQueue(Command.OpenInfrared);

    public bool StopShootingSensor() => bluetoothAim.AddCommandToQueue(Command.CloseInfrared);

    /// <summary>The present pose of a <see cref="SensorAxisType.SixAxisSensor"/> becomes straight ahead.</summary>
    public void ResetSixAxisIdentity() => sixAxisHandler.Reset();

    /// <summary>The controller has to lie still until <see cref="GetGyrProgress"/> is 1.</summary>
    public void StartGyrCalibration() => aimHandler.StartGyrCalibration();

    public void StopGyrCalibration() => aimHandler.StopGyrCalibration();

    public bool IsGyrCalibrating() => aimHandler.IsGyrCalibrating();

    /// <summary>From 0 to 1.</summary>
    public float GetGyrProgress() => aimHandler.GetGyrProgress();

    public bool IsGyrCompleted() => aimHandler.IsGyrCompleted();

    /// <summary>Back to the last calibration that was kept, of whoever began one and thought better of it.</summary>
    public void ResumeCalibration() => aimHandler.ResumeCalibration();

    /// <summary>The controller has to be turned every way until <see cref="IsMagCompleted"/>.</summary>
    public void StartMagCalibration() => aimHandler.StartMagCalibration();

    public bool IsMagCompleted() => aimHandler.IsMagCompleted();

    /// <summary>The present pose becomes straight ahead.</summary>
    public void ResetAim() => aimHandler.DoIdentity();

    internal void InvokeOnBluetoothStatusChanged(BluetoothStatusEnum oldStatus, BluetoothStatusEnum newStatus)
        => OnBluetoothStatusChanged.Tell(oldStatus, newStatus);

    internal void InvokeOnBluetoothModuleInited() => OnBluetoothModuleInited.Tell();

    internal void InvokeOnBluetoothError(BluetoothError error, string message) => OnBluetoothError.Tell(error, message);

    internal void InvokeOnCMDState(CMDScanState state, string message) => OnCMDState.Tell(state, message);

    internal void InvokeOnRotationUpdate(Quaternion rotation)
    {
        if (GetBluetoothStatus() == BluetoothStatusEnum.Connected) OnRotationUpdate.Tell(rotation);
    }

    internal void InvokeOnSixAxisRotationUpdate(Vector3 eulerAngles) => OnSixAxisRotationUpdate.Tell(eulerAngles);

    internal void InvokeOnShooting(float speed) => OnShooting.Tell(speed);

    internal void InvokeOnFunctionKeyPress() => OnFunctionKeyPress.Tell();

    internal void InvokeOnFunctionKeyLongPress() => OnFunctionKeyLongPress.Tell();

    internal void InvokeOnBleDeviceState(BluetoothDeviceType type, BluetoothDeviceStatus status)
        => OnBleDeviceState.Tell(type, status);

    internal void InvokeOnDeviceAndSystemInfoEvent(ConnectPlatform platform, BluetoothDeviceType type)
        => OnDeviceAndSystemInfoEvent.Tell(platform, type);

    protected override void OnCreated()
    {
        GameObject.Persist();
        foreach (var part in new Component[] { arclumeNetwork, bluetoothAim, aimHandler, shootChecker }) GameObject.Add(part);
    }

    private bool IsSound(string? userTags, int deviceId, string trouble)
    {
        if (string.IsNullOrEmpty(userTags)) ArclumeLogger.ins.LogError(this, trouble + "，userTags不能为空！");
        else if (deviceId < 1) ArclumeLogger.ins.LogError(this, trouble + "，deviceId 不能小于等于 0！");
        else return true;
        return false;
    }
}
