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

/// <summary>The second player's own controller: a facade of the device kit holds it, beside the first one's link.</summary>
internal sealed class SecondController : Component, IHeldController
{
    private const string UserTags = "arclume";
    private const int DeviceId = 2;
    private const int SearchesInAll = 5;
    private const float FacadeSeconds = 1, ForeignDeviceSeconds = 4;
    private const double GlanceSeconds = 10;

    private Phase phase;
    private int searchesLeft;
    private double lookedSeconds; // when it was last looked for
    private bool isGreeted; // it has told its address, and may stay

    private enum Phase
    {
        AtRest, // he has the keys
        InUse, // it is looked for, or linked: once lost, it is looked for again
        WithoutRadio, // that was switched off while he played: when it is back, so is his controller
    }

    /// <summary>null: there was no second player yet</summary>
    public ArclumeHelper? Kit { get; private set; }

    /// <summary>A link that is lost is made again, also when it was not found at once.</summary>
    public bool ComesBack { get; set; } = true;

    public bool IsLinked => Status == BluetoothStatusEnum.ConnectSuccess;

    public bool ThrowsLight => IsLinked && WhoAims.Now.IsSecondByLight;

    /// <summary>In the words of the first player's link.</summary>
    public BluetoothStatusEnum Status => Kit?.GetBluetoothStatus() switch
    {
        KitStatus.Connected => BluetoothStatusEnum.ConnectSuccess,
        _ => phase == Phase.AtRest ? BluetoothStatusEnum.Connect : BluetoothStatusEnum.Connecting,
    };

    /// <summary>It was linked, and will be in a moment if it isn't now.</summary>
    private bool IsInHand => PlayerAim.Second.Controller == this;

    private static AimDevices? Devices => AimHandler.ins?.Devices;

    /// <summary>Connects, or disconnects.</summary>
    public void Toggle()
    {
        Say("DoConnect2P");
        if (IsLinked) End();
        else if (phase == Phase.AtRest) Begin();
    }

    /// <summary>For good: until he connects again, he has the keys.</summary>
    public void End()
    {
        (phase, ComesBack) = (Phase.AtRest, false);
        if (IsInHand)
        {
            PlayerAim.Second.Controller = null;
            PlayerAim.Second.IsSmoothed = true;
        }

        Kit?.Disconnect();
    }

    public void Centre() => Kit?.ResetAim();

    protected override void OnFrame()
    {
        if (Kit is not { } kit) return;
        if (!isGreeted && kit.GetMacAddress() is { } mac) Greet(mac, DeviceNames.TypeOf(kit.GetFoundName()));
        if (kit.GetBattery() is > 0 and var percent && percent != PlayerAim.Second.BatteryPercent)
            PlayerAim.Second.TellBattery(percent);
        if (Radio.ins is not { Adapter.Enabled: true }) return;
        if (phase == Phase.WithoutRadio) Begin();
        else if (phase == Phase.AtRest && ComesBack) Glance();
    }

    /// <summary>A bow that was laid down between two games falls asleep. In the next one for two, he takes it up again.</summary>
    private void Glance()
    {
        if (Clock.RealSeconds - lookedSeconds < GlanceSeconds || !PlayerAim.Second.IsWanted
            || Devices?.MacOf(BluetoothPlayer.SECOND_PLAYER) is null) return;
        lookedSeconds = Clock.RealSeconds;
        LookRound();
    }

    private void Begin()
    {
        // A glance may be under way: what it finds is no answer to this search.
        Kit?.Disconnect();
        (phase, ComesBack) = (Phase.InUse, true);
        searchesLeft = SearchesInAll;
        Search();
    }

    private void Search()
    {
        searchesLeft--;
        if (Kit is not null)
        {
            LookRound();
            return;
        }

        Kit = NewKit();
        Stage.Tweens.After(FacadeSeconds, LookRound).Unscaled().On(this);
    }

    private void LookRound()
    {
        // He gave up before it began.
        if (!ComesBack || Kit is not { } kit) return;
        var own = Devices?.Find(BluetoothPlayer.SECOND_PLAYER);
        kit.SetFilters(DeviceNames.OfAny((AimDeviceType?)own?.type ?? AimDeviceType.NONE));
        // In reach may be the first player's, too, or the neighbours'.
        kit.SetForeignMacStr(Devices?.MacOf(BluetoothPlayer.FIRST_PLAYER));
        kit.SetConnectMacStr(own?.mac);
        kit.SetIsConnectName(own is not { bInitMac: true } || Need<BluetoothAim>().ShowsToldAddress == false);
        kit.Connect(UserTags, DeviceId, true);
    }

    private ArclumeHelper NewKit()
    {
        var kit = ArclumeHelper.NewInstance();
        if (CommonConfig.bUseCMD) kit.UseCompanionDeviceManager(true);
        kit.OnBluetoothModuleInited += () =>
        {
            Say("OnBluetoothModuleInited");
            // Twice: a letter may get lost, and no answer tells.
            for (var times = 2; times > 0; times--)
            {
                kit.StartRotationSensor();
                kit.StartShootingSensor();
            }
        };
        kit.OnCMDState += OnCompanionState;
        kit.OnBluetoothStatusChanged += OnStatusChanged;
        kit.OnBluetoothError += OnError;
        kit.OnRotationUpdate += static rotation => PlayerAim.Second.TurnTo(rotation);
        kit.OnShooting += static metersPerSecond => PlayerAim.Second.Shoot(metersPerSecond);
        kit.OnFunctionKeyPress += static () =>
        {
            if (!PlayerAim.Second.PressKey()) PlayerAim.Second.Centre();
        };
        return kit;
    }

    /// <summary>Its answer can come before the last letter that wakes it, or after.</summary>
    private void Greet(string mac, AimDeviceType type)
    {
        isGreeted = true;
        var own = Devices?.MacOf(BluetoothPlayer.SECOND_PLAYER);
        if (mac == Need<BluetoothAim>().curMac || mac == Devices?.MacOf(BluetoothPlayer.FIRST_PLAYER) || own is not null && own != mac)
        {
            Say("设备不一样，断开连接");
            End();
            Stage.Tweens.After(ForeignDeviceSeconds, ConnectAgain).Unscaled().On(this);
        }
        else if (own is null)
        {
            Say("arclumeHelper2P 设置设备mac：" + mac);
            Devices?.Own(BluetoothPlayer.SECOND_PLAYER, mac, type);
        }
    }

    private void ConnectAgain()
    {
        // The player was faster.
        if (phase != Phase.AtRest) return;
        Say("CallDelay 重新连接");
        Toggle();
    }

    private void OnCompanionState(CMDScanState state, string message)
    {
        End();
        PopupMgr.ins.ShowTip(message);
    }

    private void OnStatusChanged(KitStatus old, KitStatus next)
    {
        Say($"arclumeHelper2P {old} => {next}");
        (isGreeted, lookedSeconds) = (false, Clock.RealSeconds);
        if (next == KitStatus.Connected)
        {
            phase = Phase.InUse;
            searchesLeft = SearchesInAll; // for when it is lost
            PlayerAim.Second.Controller = this;
            // The kit has calmed the hand already: twice, and he would always be late.
            PlayerAim.Second.IsSmoothed = false;
        }
        else if (next == KitStatus.None && phase != Phase.AtRest)
        {
            if (ComesBack) SearchAgain();
            else End();
        }
    }

    private void SearchAgain()
    {
        if (searchesLeft > 0)
        {
            Search();
            return;
        }

        End();
        ComesBack = true;
        Say("没有发现设备");
        BluetoothAim.Tip("ble-dev-notfound");
    }

    /// <summary>A search that found nothing was told as a status before.</summary>
    private void OnError(BluetoothError error, string message)
    {
        Say($"arclumeHelper2P error:{error}");
        if (error == BluetoothError.ScanNotFoundTargetDevice || phase != Phase.InUse) return;
        if (error == BluetoothError.BluetoothNotEnabled && IsInHand) phase = Phase.WithoutRadio;
        else End();
        BluetoothAim.Tip(LinkKeeper.KeyOf(error));
    }

    private void Say(string text) => Log.Info($"[{nameof(SecondController)}]{text}");
}
