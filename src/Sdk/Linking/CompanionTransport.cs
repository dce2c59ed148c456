/*
 * Links the owner to a controller through the pairing library, turning the events of its
 * CMDManager into status changes, frames and errors. A connect by name scans, rests briefly and
 * then connects to the address found; a connect by address skips the scan. The status becomes
 * Connected only on the ready event. Letting go sets a flag so that the farewell that follows
 * doesn't end a newer attempt.
 */
using ArclumeSDK.Bluetooth;
using ArclumeSDK.CMD;
using ArclumeSDK.Logging;
using ArclumeSDK.Permissions;
using ArclumeSDK.Protocol;
using Fletchwise.Engine.Time;

namespace ArclumeSDK.Linking;

/// <summary>Over a phone's pairing library.</summary>
internal sealed class CompanionTransport : ITransport
{
    private const float RestSeconds = 0.3f;

    private readonly BluetoothAim_SDK owner;
    private readonly CMDManager cmdManager;
    private bool isLettingGo; // the next farewell is one for the last controller

    public CompanionTransport(BluetoothAim_SDK owner, ICMDBleManager library)
    {
        this.owner = owner;
        cmdManager = new CMDManager(owner.Stage, library, Radio.ins?.Permissions ?? new DesktopPermissions());
        var ids = GattProfile.LongIds;
        cmdManager.SetUUIDs(ids.Service, ids.Write, ids.Notify);
        cmdManager.OnCMDDeviceFound += OnFound;
        cmdManager.OnCMDScanFailed += (state, reason) => owner.Start(Fail(state, reason));
        // This event only clears the flag: once a new link stands, a farewell concerns that link
        // and must count.
        cmdManager.OnCMDBLEConnected += () => isLettingGo = false;
        cmdManager.OnCMDBLEReady += owner.OnConnected;
        cmdManager.OnCMDBLEDisconnected += OnDisconnected;
        cmdManager.OnCMDBLENotify += frame => owner.Hear(frame);
        cmdManager.OnPermissionDenied += name => Refuse(CMDScanState.CMDDenied, "拒绝权限：" + name);
        cmdManager.OnPermissionDontAsk += name => Refuse(CMDScanState.CMDDontAsk, "永久拒绝权限：" + name);
        Say("CMDManager 已初始化。");
    }

    // It merges frames, so that an answer comes early among them.
    public int EarlyFrames => 50;

    public void Connect()
    {
        // Without a Radio the pattern doesn't match, so the attempt goes ahead.
        if (Radio.ins is { Adapter.Enabled: false })
        {
            owner.HandleConnectError(BluetoothError.BluetoothNotEnabled);
            return;
        }

        // Set before the attempt, since OnFound goes on only while Connecting, and a refusal
        // inside the call must be able to fall back to None.
        owner.SetStatus(BluetoothStatusEnum.Connecting);
        try
        {
            // The filters go in as a regular expression: "A|B" becomes "(A|B)".
            if (!owner.isConnectName) cmdManager.ConnectMac(MacText.WithColons(owner.connectMacStr));
            else cmdManager.StartScan($"({(owner.filters != "" ? owner.filters : BluetoothDeviceConfig.deviceNameRegex)})");
        }
        catch (Exception exception) { Refuse(CMDScanState.UNKNOWN_ERROR, exception.Message); }
    }

    public bool Disconnect()
    {
        // Read before the owner falls to None, which it does only after this returns true. An
        // earlier pending farewell stays noted.
        isLettingGo |= owner.bluetoothStatus == BluetoothStatusEnum.Connected;
        cmdManager.Disconnect();
        return true;
    }

    public bool Write(ReadOnlySpan<byte> data) => cmdManager.WriteBytes(data.ToArray());

    public bool Write(string text) => cmdManager.WriteString(text);

    public void Cleanup()
    {
        cmdManager.Cleanup();
        Say("CMDManager 已清除。");
    }

    private void OnFound(string name, string mac)
    {
        Say($"[Arclume] CMD 扫描到设备 MAC = {mac}");
        owner.foundName = name;
        // The player may have given up during the 0.3 seconds, so the status is checked again
        // before connecting.
        owner.After(RestSeconds, () =>
        {
            if (owner.bluetoothStatus == BluetoothStatusEnum.Connecting) cmdManager.ConnectMac(MacText.WithColons(mac));
        });
    }

    private void OnDisconnected()
    {
        // An expected farewell is used up here; any other ends the link through the owner, which
        // calls back into Disconnect.
        if (isLettingGo) isLettingGo = false;
        else owner.Disconnect();
    }

    private IEnumerator<Wait> Fail(CMDScanState state, string reason)
    {
        Say($"[Arclume] CMD OnCMDScanFailed：{reason}");
        owner.OnLost();
        // The phone shows its own screen over the game until then.
        yield return Wait.EndOfFrame;
        yield return Wait.NextFrame;
        owner.HandleCMDState(state, reason);
    }

    /// <summary>What was refused would otherwise be waited for without end.</summary>
    private void Refuse(CMDScanState state, string message)
    {
        owner.OnLost();
        owner.HandleCMDState(state, message);
    }

    private void Say(string text) => ArclumeLogger.ins.Log(owner, text);
}
