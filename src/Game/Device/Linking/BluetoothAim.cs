/*
 * Runs the link to the first player's controller as a chain of states kept in status. DoConnect
 * only records the wish; OnFrame starts the attempt, which goes through ConnectBleHelper,
 * OnScanEnded and OnConnected and, where proof is asked for, Authenticate, before Commands sets
 * the controller up. Frames then arrive in OnCharacteristicChanged and go on to AimHandler. A
 * failed or lost link goes through OnDisconnect to ConnectFail, rests two seconds, returns to
 * Connect, and is tried again by OnFrame as long as userDoConnect still holds.
 */
using System.Text;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Handshake;
using ArclumeSDK.Permissions;
using ArclumeSDK.Protocol;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Game.App.Accounts;
using Fletchwise.Game.App.Configuration;
using Fletchwise.Game.App.Popups;
using Fletchwise.Game.App.Texts;
using Fletchwise.Game.Device.Aiming;
using Fletchwise.Game.Device.Pointing;

namespace Fletchwise.Game.Device.Linking;

/// <summary>Finds the first player's controller, holds the link to it, and brings it back when it is lost.</summary>
public sealed class BluetoothAim : Component
{
    private const string DeviceKeyKey = "DeviceKey";
    private const int ScansInAll = 5;
    /// <summary>
    /// Counted by dataCount: the frames 1 to 499 of a link are searched for the address, and from
    /// the 500th on the search is over.
    /// </summary>
    private const int FramesUntilMac = 499;
    private const float RestSeconds = 2;
    /// <summary>
    /// Has to be longer than RestSeconds: DoConnect does nothing during ConnectFail, and the status
    /// is back at Connect only after those 2 seconds.
    /// </summary>
    private const float ForeignDeviceSeconds = 4;
    private const int ChallengesInAll = 4;
    private const double ChallengeSeconds = 1;

    private IBleLink? bluetoothHelper; // null: no attempt yet, or it was given up
    private GattCharacteristic? characteristicWrite; // null: not connected
    private Tween? startUp; // null: not connected yet
    private Routine? authentication; // null: nobody had to prove anything yet
    private BluetoothDecryptor? authority; // null: the controller doesn't have to prove who it is
    private string deviceName = "";
    /// <summary>
    /// False from the start of an attempt until it fails, is cancelled or its link ends, so that
    /// OnFrame can't start a second one beside it.
    /// </summary>
    private bool canConnect = true;
    private bool bStartConnect;
    /// <summary>
    /// The lasting wish for a link. It stays true after a success, which is what makes OnFrame
    /// bring a lost link back; whatever ends the wish must clear it.
    /// </summary>
    private bool userDoConnect;
    /// <summary>
    /// A single request, used up by Connect, unlike userDoConnect.
    /// </summary>
    private bool doConnect;
    private int _scanCanRetryCount;
    private int dataCount;

    public event Action<BluetoothStatusEnum>? StatusChanged;

    /// <summary>A magazine or a chamber of a gun.</summary>
    public event Action<BluetoothDeviceType, BluetoothDeviceStatus>? OnBleDeviceState;

    public event Action<ConnectPlatform, BluetoothDeviceType>? OnDeviceAndSystemInfoEvent;

    /// <summary>A controller is connected, or another model was chosen; true: it is a gun.</summary>
    public event Action<bool>? MainDeviceChanged;

    /// <summary>null: no game runs</summary>
    public static BluetoothAim? ins { get; private set; }

    /// <summary>
    /// Made on first use, because a field initialiser can't hand over this instance.
    /// </summary>
    public CommandQueue Commands => field ??= new(this);

    public BluetoothStatusEnum status { get; private set; } = BluetoothStatusEnum.Connect;

    /// <summary>No controller aims: a hand on the screen does.</summary>
    public bool isTouchMode { get; private set; } = true;

    /// <summary>Of the linked controller; null: it has not told yet</summary>
    public string? curMac { get; private set; }

    public BluetoothPlayer currentBLEPlayer { get; private set; }

    /// <summary>Set by whoever wants no link any more while one is being made.</summary>
    public bool connectCanceled { get; set; }

    /// <summary>The chosen model has to prove who it is, where <see cref="CommonConfig.EnableDecryption"/> says so.</summary>
    public bool NeedDecryption { get; set; }

    /// <summary>Asked before a connect or disconnect; true: it saw to it itself.</summary>
    public Func<bool>? action_DoConnectInterceptor { get; set; }

    /// <summary>
    /// Kept, and not just passed on, so that GetDeviceAndSystemInfoEvent can repeat them to a
    /// listener that came late.
    /// </summary>
    public BluetoothDeviceType myBluetoothDeviceType { get; private set; } = BluetoothDeviceType.NONE;
    public ConnectPlatform myConnectPlatform { get; private set; } = ConnectPlatform.NONE;

    /// <summary>
    /// With Bluetooth disabled in the configuration the link counts as up, so the chosen model
    /// alone decides what the isMainConnectTo methods answer.
    /// </summary>
    private static bool IsLinkUp => CommonConfig.bDisableBluetooth || ins?.status == BluetoothStatusEnum.ConnectSuccess;

    private static AimDevices? Devices => AimHandler.ins?.Devices;

    /// <summary>Connects, or disconnects.</summary>
    public void DoConnect()
    {
        if (action_DoConnectInterceptor?.Invoke() == true) return;
        // Only ConnectSuccess and Connect are acted on. A call during Connecting or during the
        // rest after ConnectFail changes nothing.
        if (status == BluetoothStatusEnum.ConnectSuccess)
        {
            // Both wishes go first, or OnFrame would connect again as soon as the status is back
            // at Connect.
            userDoConnect = doConnect = false;
            DisconnectBleHelper();
            OnDisconnect();
        }
        else if (status == BluetoothStatusEnum.Connect)
        {
            // A cancellation of an earlier attempt would otherwise end this one when its scan
            // ends.
            connectCanceled = false;
            userDoConnect = doConnect = true;
            // Set here, though the attempt starts in OnFrame, so that a second call before then
            // finds no state to act on.
            SetStatus(BluetoothStatusEnum.Connecting);
        }
    }

    /// <summary>Once a run: connects to the controller of last time.</summary>
    public void HomeViewConnectBLE()
    {
        if (bStartConnect || CommonConfig.bDisableBluetooth || Devices is not { } devices) return;
        // Set only once AimHandler is there, so a call that came too early doesn't use up the one
        // try. An empty list of devices does use it up.
        bStartConnect = true;
        Say("[初始化自动连接蓝牙] 自动开始连接上一次连接的设备 1P？");
        devices.OnGetAimDeviceInfos();
        if (devices.aimDeviceInfos.arry.Count == 0 || status == BluetoothStatusEnum.ConnectSuccess) return;

        Say($"[初始化自动连接蓝牙] 当前选择的操作用户：{currentBLEPlayer}");
        devices.onCreateAimDeviceInfoById();
        DoConnect();
    }

    public void setBLEPlayer(BluetoothPlayer player)
    {
        // An attempt still running was made for the former player, so it ends before the player
        // changes. A finished link stays, because onCancelAllConnecting acts only during
        // Connecting.
        if (player != currentBLEPlayer)
        {
            Say($"Set BluetoothPlayer status：{status}");
            onCancelAllConnecting(BluetoothStatusEnum.ConnectFail);
        }

        currentBLEPlayer = player;
        Say($"Set BluetoothPlayer：{player}");
    }

    public void onCancelAllConnecting(BluetoothStatusEnum status)
    {
        if (this.status != BluetoothStatusEnum.Connecting) return;
        userDoConnect = doConnect = false;
        DisconnectBleHelper();
        // Leaves the status at ConnectFail, so listeners hear that first and the requested status
        // after it.
        OnDisconnect();
        SetStatus(status);
    }

    public void WriteData(string text)
    {
        // Without an open characteristic the text is dropped, not kept for later.
        if (characteristicWrite is { } write) bluetoothHelper?.Write(write, text);
    }

    public bool isMainConnectToTAVROPRO() => IsLinkUp && Devices?.isTAVROPRO(BluetoothPlayer.FIRST_PLAYER) == true;

    public bool isMainConnectToMELQORAPRO() => IsLinkUp && Devices?.isMELQORAPro(BluetoothPlayer.FIRST_PLAYER) == true;

    public bool isMainConnectToInfraredDevice() => isMainConnectToTAVROPRO() || isMainConnectToMELQORAPRO();

    public bool isMainConnectToGun() => isMainConnectToGunType() != AimDeviceType.NONE;

    /// <summary><see cref="AimDeviceType.NONE"/>: no gun is connected.</summary>
    public AimDeviceType isMainConnectToGunType()
    {
        var gun = AimDeviceType.NONE;
        if (!IsLinkUp || Devices is not { } devices) return gun;
        foreach (var info in devices.aimDeviceInfos.arry)
            if (info.id == (int)BluetoothPlayer.FIRST_PLAYER && IsGun(info))
                gun = (AimDeviceType)info.type;
        return gun;
    }

    public void SetMainConnectDeviceType()
    {
        if (Devices is not { } devices) return;
        foreach (var info in devices.aimDeviceInfos.arry)
            if (info.id == (int)BluetoothPlayer.FIRST_PLAYER)
                MainDeviceChanged?.Invoke(IsGun(info));
    }

    public void InvokeOnBleDevice(BluetoothDeviceType type, BluetoothDeviceStatus status)
    {
        // A listener that throws is logged here and doesn't stop the caller, but the listeners
        // behind it in the event miss this call.
        try { OnBleDeviceState?.Invoke(type, status); }
        catch (Exception exception) { Log.Error("A listener to the controller's state failed", exception); }
    }

    public void InvokeOnDeviceAndSystemInfoEvent(ConnectPlatform platform, BluetoothDeviceType type)
    {
        (myConnectPlatform, myBluetoothDeviceType) = (platform, type);
        GetDeviceAndSystemInfoEvent();
    }

    /// <summary>Says once more what is connected.</summary>
    public void GetDeviceAndSystemInfoEvent()
    {
        try { OnDeviceAndSystemInfoEvent?.Invoke(myConnectPlatform, myBluetoothDeviceType); }
        catch (Exception exception) { Log.Error("A listener to the controller's model failed", exception); }
    }

    /// <summary>A controller needs time between what it is told; a virtual one doesn't.</summary>
    internal float Pause(float seconds) => Radio.ins is { Adapter.NeedsPauses: false } ? 0 : seconds;

    protected override void OnCreated() => ins = this;

    protected override void OnFrame()
    {
        // A link that was lost and is still wanted.
        if (userDoConnect && status == BluetoothStatusEnum.Connect) DoConnect();
        // Stands after the line above, so a lost link is asked for and tried in the same frame.
        // While canConnect is false the request waits.
        if (doConnect && canConnect) Connect();
    }

    protected override void OnDestroyed()
    {
        DisconnectBleHelper();
        if (ins == this) ins = null;
    }

    private static bool IsGun(AimDeviceInfo info)
        => (AimDeviceType)info.type is AimDeviceType.Gun or AimDeviceType.PistolK7 or AimDeviceType.RifleK52;

    private void Connect()
    {
        doConnect = canConnect = false;
        // Counts the repeats, not the first scan: it goes 4, 3, 2, 1, and the scan that finds 0 is
        // the fifth and last.
        _scanCanRetryCount = ScansInAll - 1;
        SetStatus(BluetoothStatusEnum.Connecting);
        ConnectBleHelper();
    }

    private void ConnectBleHelper()
    {
        PopupMgr.ins.ClearAllTip();
        if (Radio.ins is not { Adapter.Enabled: true } radio)
        {
            Say("BluetoothHelperAndroid.IsBluetoothEnabled():False");
            HandleConnectException("ble-exception1");
            return;
        }

        // True ends this run. The method is handed over as its own continuation and then starts
        // from the top, checking the adapter again.
        if (new BluetoothHelperAndroid(radio.Permissions, Log).RequestBluetoothPermissions(ConnectBleHelper, OnPermissionDenied)) return;

        try
        {
            // Repeated scans come through here too, so the link of the scan before is let go
            // before a new one takes its place.
            DisconnectBleHelper();
            var link = bluetoothHelper = radio.Adapter.NewLink();
            link.Connected += OnConnected;
            link.ConnectionFailed += OnConnectionFailed;
            link.CharacteristicChanged += OnCharacteristicChanged;
            link.ScanEnded += OnScanEnded;
            link.ScanNearby();
            Say("正在扫描设备");
        }
        catch (Exception exception)
        {
            Log.Error("The scan for controllers can't start", exception);
            HandleConnectException("ble-please-open-ble");
        }
    }

    private void OnPermissionDenied(string name)
    {
        Say("permission ==== :" + name);
        if (name.Contains("LOCATION")) HandleConnectException("ble-exception2");
        else if (name.Contains("BLUETOOTH")) HandleConnectException("ble-exception3");
    }

    private void OnScanEnded(IReadOnlyList<BleDevice> found)
    {
        // The wish is cleared before the status returns to Connect; otherwise OnFrame would start
        // over in the next frame.
        if (connectCanceled)
        {
            userDoConnect = false;
            canConnect = true;
            SetStatus(BluetoothStatusEnum.Connect);
            Say("ble connectCanceled");
            return;
        }

        var own = Devices?.GetAimDeviceInfo(BluetoothPlayer.FIRST_PLAYER);
        if (Choose(found, own) is { } device)
        {
            deviceName = device.Name;
            Say($"匹配设备 {device.Name}");
            bluetoothHelper?.Connect(device);
        }
        else if (_scanCanRetryCount-- > 0)
        {
            ConnectBleHelper();
        }
        else
        {
            // After the last scan the search isn't taken up again by itself: once ConnectFail has
            // rested, the player has to ask anew.
            userDoConnect = false;
            canConnect = true;
            Say("没有发现设备");
            SetStatus(BluetoothStatusEnum.ConnectFail);
        }
    }

    /// <summary>The player's own controller, or the first of the right model.</summary>
    private BleDevice? Choose(IReadOnlyList<BleDevice> found, AimDeviceInfo? own)
    {
        BleDevice? first = null;
        var type = (AimDeviceType)(own?.type ?? (int)AimDeviceType.NONE);
        foreach (var device in found)
        {
            Say($"发现设备:{device.Name}，设备类型:{type}");
            if (!BluetoothDeviceConfig.IsListed(DeviceNames.Of(type), device.Name)) continue;
            // The stored address wins over the order of discovery. With A and B both of the right
            // model and B's address stored, B is taken; with no address stored, it is A.
            if (own is { bInitMac: true } && MacText.IsOf(device.Address, own.mac)) return device;
            first ??= device;
        }

        return first;
    }

    private void OnConnected()
    {
        Say("连接成功\n" + deviceName);
        // Must come before the check for a cancellation, because DoConnect disconnects only from
        // ConnectSuccess.
        SetStatus(BluetoothStatusEnum.ConnectSuccess);
        SetMainConnectDeviceType();
        if (connectCanceled)
        {
            Say("ble connectCanceled");
            DoConnect();
            return;
        }

        isTouchMode = false;
        // Opened before the proof starts, since Authenticate writes its challenges through this
        // characteristic.
        if (bluetoothHelper is { } link) characteristicWrite = GattProfile.OfPlan(CommonConfig.devicePlan).Open(link);
        if (CommonConfig.EnableDecryption && NeedDecryption) authentication = Start(Authenticate());
        else startUp = Stage.Tweens.After(Pause(RestSeconds), Commands.InitWhenConenct).Unscaled().On(this);
    }

    private IEnumerator<Wait> Authenticate()
    {
        // The local keeps the proof readable for the loop even after OnDisconnect has cleared the
        // field.
        var proof = authority = new BluetoothDecryptor(Stage.Store.Text(DeviceKeyKey));
        // Up to four challenges with a second of waiting for each, so a controller that doesn't
        // answer is let go after about 4 seconds. An answer ends the wait at once.
        for (var left = ChallengesInAll; left > 0 && !proof.AUTHOR_IsDecrypt; left--)
        {
            if (characteristicWrite is { } write) bluetoothHelper?.Write(write, proof.AUTHOR_SendReq());
            var due = Clock.RealSeconds + ChallengeSeconds;
            yield return Wait.For(() => proof.AUTHOR_IsDecrypt || Clock.RealSeconds >= due);
        }

        Say(proof.AUTHOR_IsDecrypt ? "解密成功！" : "解密失败！");
        if (proof.AUTHOR_IsDecrypt) Commands.InitWhenConenct();
        else DoConnect();
    }

    private void OnConnectionFailed()
    {
        Say("连接失败\n" + deviceName);
        OnDisconnect();
    }

    private void OnCharacteristicChanged(ReadOnlySpan<byte> frame)
    {
        if (status != BluetoothStatusEnum.ConnectSuccess) return;
        // Until the proof is given only authentication frames are looked at. The others are
        // dropped, uncounted, and reach neither the search for the address nor AimHandler.
        if (authority is { AUTHOR_IsDecrypt: false })
        {
            if (Frame.KindOf(frame) == FrameKind.Authentication) authority.AUTHOR_Decrypt(frame);
            return;
        }

        if (++dataCount <= FramesUntilMac && curMac is null) UploadMacAddress(frame);
        AimHandler.ins?.OnDataReceived(frame);
    }

    /// <summary>The controller tells its address once, among other frames. Only the player's own one may stay.</summary>
    private void UploadMacAddress(ReadOnlySpan<byte> frame)
    {
        // Rules out other frames by length before any text is made of them.
        if (frame.Length != MacText.Length) return;
        var mac = Encoding.ASCII.GetString(frame);
        if (!MacText.IsValid(mac)) return;

        Say("Mac获取成功：" + mac);
        if (Devices?.GetAimDeviceInfo(BluetoothPlayer.FIRST_PLAYER) is { } own)
        {
            // The first controller linked becomes the player's own; from then on Choose prefers it
            // and other addresses are turned away.
            if (!own.bInitMac)
            {
                Say("设置设备mac：" + mac);
                Devices?.SetAimDeviceMac(mac);
            }
            else if (own.mac != mac)
            {
                Say("设备不一样，断开连接");
                // Disconnects, as the status is ConnectSuccess, and clears the wish, so OnFrame
                // doesn't reconnect. ConnectAgain does it: rest until 2 seconds, new attempt at 4.
                DoConnect();
                Stage.Tweens.After(ForeignDeviceSeconds, ConnectAgain).Unscaled().On(this);
                return;
            }
        }

        curMac = LoginMgr.myUserInfo.mac = mac;
        AimHandler.ins?.Records.Fetch(mac);
    }

    private void ConnectAgain()
    {
        Say("CallDelay 重新连接");
        DoConnect();
    }

    private void HandleConnectException(string textKey)
    {
        canConnect = true;
        // Without this OnFrame would try again at once and show the same tip over and over. The
        // status skips ConnectFail, so the player can ask again without the rest.
        userDoConnect = false;
        SetStatus(BluetoothStatusEnum.Connect);
        PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByKey(textKey));
    }

    private void SetStatus(BluetoothStatusEnum next)
    {
        // Stored before anyone is told, so listeners that read status see the new value.
        status = next;
        if (next == BluetoothStatusEnum.ConnectFail) Stage.Tweens.After(RestSeconds, BeReady).Unscaled().On(this);
        if (next == BluetoothStatusEnum.ConnectSuccess) SimulateMouseController.ins?.SetBleConnected(true);
        if (next == BluetoothStatusEnum.ConnectFail) SimulateMouseController.ins?.SetBleConnected(false);
        StatusChanged?.Invoke(next);
    }

    private void BeReady()
    {
        // The status may have moved on during the rest, and a late timer must not overwrite it.
        if (status == BluetoothStatusEnum.ConnectFail) SetStatus(BluetoothStatusEnum.Connect);
    }

    private void OnDisconnect()
    {
        // Setup and proof may still be waiting; left alone, they would go on for a link that is
        // gone.
        startUp?.Kill();
        authentication?.Stop();
        authority = null;
        Commands.Stop();
        AimHandler.ins?.m_axisHandler.OnLinkLost();
        characteristicWrite = null;
        curMac = null;
        dataCount = 0;
        canConnect = isTouchMode = true;
        // Comes last, so that listeners find the fields of the old link already reset.
        SetStatus(BluetoothStatusEnum.ConnectFail);
    }

    /// <summary>Whatever the old link still has to say belongs to nobody.</summary>
    private void DisconnectBleHelper()
    {
        if (bluetoothHelper is not { } link) return;
        // Cleared and unsubscribed before Disconnect, so the link can't call back into
        // OnConnectionFailed. Callers that end a live link therefore call OnDisconnect themselves.
        bluetoothHelper = null;
        link.Connected -= OnConnected;
        link.ConnectionFailed -= OnConnectionFailed;
        link.CharacteristicChanged -= OnCharacteristicChanged;
        link.ScanEnded -= OnScanEnded;
        link.Disconnect();
    }

    private void Say(string text) => Log.Info($"[{nameof(BluetoothAim)}]{text}");
}
