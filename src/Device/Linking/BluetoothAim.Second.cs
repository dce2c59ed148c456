using ArclumeSDK;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.CMD;
using Fletchwise.App.Navigation;
using Fletchwise.App.Settings;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Scenes;
using KitStatus = ArclumeSDK.Linking.BluetoothStatusEnum;

namespace Fletchwise.Device.Linking;

/// <summary>The second player's controller: a facade of the device kit holds it, beside the first one's link.</summary>
public sealed partial class BluetoothAim
{
    private const string userTags = "arclume";
    private const int deviceId2 = 2;
    private const int RetriesInAll = 4;
    private const float FacadeSeconds = 1, ForeignDeviceSeconds = 4;

    private int _scanCanRetryCount2P = RetriesInAll;
    private bool canConnect2P = true; // no attempt is under way, and no link stands
    private bool awaitsRadio2P; // it was switched off while he played
    private bool isGreeted2P; // the controller has told its address, and may stay

    /// <summary>null: there was no second player yet</summary>
    public ArclumeHelper? arclumeHelper2P { get; private set; }

    /// <summary>A link that is lost is made again. Whoever ends it on purpose takes this back first.</summary>
    public bool bNoNeedToReconnect { get; set; } = true;

    /// <summary>The second player's link in the words of the first one's.</summary>
    public BluetoothStatusEnum status2P => arclumeHelper2P?.GetBluetoothStatus() switch
    {
        KitStatus.Connected => BluetoothStatusEnum.ConnectSuccess,
        KitStatus.Connecting => BluetoothStatusEnum.Connecting,
        _ => canConnect2P ? BluetoothStatusEnum.Connect : BluetoothStatusEnum.Connecting,
    };

    /// <summary>How far the calibration of his gyroscope is, in percent.</summary>
    public int arclumeHelper2_Progress => (int)Math.Round(100.0 * (arclumeHelper2P?.GetGyrProgress() ?? 0), 3);

    /// <summary>null: he has none of his own yet</summary>
    private static string? MacOfFirst => Devices?.Find(BluetoothPlayer.FIRST_PLAYER) is { bInitMac: true } own ? own.mac : null;

    private SecondController Second => field ??= new(this);

    public int get2PBattery() => arclumeHelper2P?.GetBattery() ?? 0;

    /// <summary>Connects, or disconnects.</summary>
    public void DoConnect2P()
    {
        Say("DoConnect2P");
        switch (arclumeHelper2P?.GetBluetoothStatus())
        {
            case null or KitStatus.None:
                bNoNeedToReconnect = true;
                Connect2P();
                break;
            case KitStatus.Connected:
                End2P();
                break;
        }
    }

    public void DisconnectArclumeHelper2P() => arclumeHelper2P?.Disconnect();

    public void OnCalibrateGyr2P()
    {
        if (arclumeHelper2P is not { } helper) return;
        if (helper.IsGyrCalibrating()) helper.StopGyrCalibration();
        else helper.StartGyrCalibration();
    }

    public void OnCalibrateMag2P() => arclumeHelper2P?.StartMagCalibration();

    private void Connect2P()
    {
        if (!canConnect2P) return;
        canConnect2P = false;
        _scanCanRetryCount2P = RetriesInAll;
        ConnectArclumeHelper2P();
    }

    private void ConnectArclumeHelper2P()
    {
        if (arclumeHelper2P is not null)
        {
            Look2P();
            return;
        }

        onCreateArclumeHelper2P();
        Stage.Tweens.After(FacadeSeconds, Look2P).Unscaled().On(this);
    }

    private void Look2P()
    {
        // He gave up before it began.
        if (canConnect2P || arclumeHelper2P is not { } helper) return;
        var own = Devices?.Find(BluetoothPlayer.SECOND_PLAYER);
        var isKnown = own is { bInitMac: true } && showsToldAddress != false;
        helper.SetFilters(DeviceNames.OfAny((AimDeviceType?)own?.type ?? AimDeviceType.NONE));
        // In reach may be the first player's, too, or the neighbours'.
        helper.SetForeignMacStr(MacOfFirst);
        helper.SetConnectMacStr(own?.mac);
        helper.SetIsConnectName(!isKnown);
        helper.Connect(userTags, deviceId2, true);
    }

    private void onCreateArclumeHelper2P()
    {
        var helper = arclumeHelper2P = ArclumeHelper.NewInstance();
        if (CommonConfig.bUseCMD) helper.UseCompanionDeviceManager(true);
        helper.OnBluetoothModuleInited += OnInited2P;
        helper.OnCMDState += OnCMDState2P;
        helper.OnBluetoothStatusChanged += OnStatusChanged2P;
        helper.OnBluetoothError += OnError2P;
        helper.OnRotationUpdate += static rotation => PlayerAim.Second.TurnTo(rotation);
        helper.OnShooting += static metersPerSecond => PlayerAim.Second.Shoot(metersPerSecond);
        helper.OnFunctionKeyPress += OnKeyPressed2P;
    }

    private void OnInited2P()
    {
        Say("OnBluetoothModuleInited");
        arclumeHelper2P?.StartRotationSensor();
        arclumeHelper2P?.StartShootingSensor();
    }

    /// <summary>Its answer can come before the last letter that wakes it, or after.</summary>
    private void Greet2P(string mac, AimDeviceType type)
    {
        isGreeted2P = true;
        var own = Devices?.Find(BluetoothPlayer.SECOND_PLAYER);
        if (mac == curMac || mac == MacOfFirst || own is { bInitMac: true } && own.mac != mac)
        {
            Say("设备不一样，断开连接");
            End2P();
            Stage.Tweens.After(ForeignDeviceSeconds, ConnectAgain2P).Unscaled().On(this);
        }
        else if (own is not { bInitMac: true })
        {
            Say("arclumeHelper2P 设置设备mac：" + mac);
            Devices?.Own(BluetoothPlayer.SECOND_PLAYER, mac, type);
        }
    }

    private void ConnectAgain2P()
    {
        // The player was faster.
        if (!canConnect2P) return;
        Say("CallDelay 重新连接");
        DoConnect2P();
    }

    private void OnCMDState2P(CMDScanState state, string message)
    {
        End2P();
        PopupMgr.ins.ShowTip(message);
    }

    private void OnStatusChanged2P(KitStatus old, KitStatus next)
    {
        Say($"arclumeHelper2P {old} => {next}");
        isGreeted2P = false;
        if (next == KitStatus.Connected)
        {
            // When it is lost, that is a new attempt.
            _scanCanRetryCount2P = RetriesInAll + 1;
            PlayerAim.Second.Controller = Second;
            // The kit has calmed the hand already: twice, and he would always be late.
            PlayerAim.Second.IsSmoothed = false;
        }
        else if (next == KitStatus.None && bNoNeedToReconnect && !canConnect2P) Retry2P();
    }

    /// <summary>A search that found nothing was told as a status before.</summary>
    private void OnError2P(BluetoothError error, string message)
    {
        Log.Info($"arclumeHelper2P error:{error}");
        if (error == BluetoothError.ScanNotFoundTargetDevice || canConnect2P || awaitsRadio2P) return;
        awaitsRadio2P = error == BluetoothError.BluetoothNotEnabled && Second.IsInHand;
        if (!awaitsRadio2P) End2P();
        Tip(LinkKeeper.KeyOf(error));
    }

    private void Retry2P()
    {
        if (_scanCanRetryCount2P-- > 0)
        {
            ConnectArclumeHelper2P();
            return;
        }

        End2P();
        Say("没有发现设备");
        Tip("ble-dev-notfound");
    }

    /// <summary>For good: until he connects again, he has the keys.</summary>
    private void End2P()
    {
        bNoNeedToReconnect = awaitsRadio2P = false;
        canConnect2P = true;
        if (Second.IsInHand)
        {
            PlayerAim.Second.Controller = null;
            PlayerAim.Second.IsSmoothed = true;
        }

        arclumeHelper2P?.Disconnect();
    }

    private void FollowSecond()
    {
        if (arclumeHelper2P is not { } helper) return;
        if (!isGreeted2P && helper.GetMacAddress() is { } mac) Greet2P(mac, DeviceNames.TypeOf(helper.GetFoundName()));
        if (helper.GetBattery() is > 0 and var percent && percent != PlayerAim.Second.BatteryPercent)
            PlayerAim.Second.TellBattery(percent);
        if (!awaitsRadio2P || Radio.ins is not { Adapter.Enabled: true }) return;
        awaitsRadio2P = false;
        _scanCanRetryCount2P = RetriesInAll;
        ConnectArclumeHelper2P();
    }

    private static void OnKeyPressed2P()
    {
        if (!PlayerAim.Second.PressKey()) PlayerAim.Second.Centre();
    }

    private sealed class SecondController(BluetoothAim link) : IHeldController
    {
        public bool IsLinked => link.status2P == BluetoothStatusEnum.ConnectSuccess;

        /// <summary>It was linked, and will be in a moment if it isn't now.</summary>
        public bool IsInHand => PlayerAim.Second.Controller == this;

        public bool ThrowsLight => IsLinked && WhoAims.Now.IsSecondByLight;

        public void Centre() => link.arclumeHelper2P?.ResetAim();
    }
}
