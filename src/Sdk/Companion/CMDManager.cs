/*
 * Wraps a pairing library: commands go out to it, and its callbacks come back as events. StartScan
 * and ConnectMac first pass through WhenAllowed, which asks for the permissions, while writes and
 * disconnects run in Try, which turns an exception into a log line and false. Callbacks go through
 * Tell, which puts them on the stage's MainQueue instead of calling listeners directly. Cleanup
 * silences these library events for good.
 */
using System.Buffers.Binary;
using System.Text.RegularExpressions;
using ArclumeSDK.Logging;
using ArclumeSDK.Permissions;
using Fletchwise.Engine.Scenes;

namespace ArclumeSDK.CMD;

/// <summary>Speaks with a phone's pairing library. Whatever that tells comes on the game's thread, in its order.</summary>
public sealed partial class CMDManager : ICMDBleCallback, ICMDScannerCallback
{
    private static readonly Slot<Func<ICMDBleManager>?> library = new(static () => null);

    private static readonly string[] BLE_PERMISSIONS_31 =
        ["android.permission.BLUETOOTH_SCAN", "android.permission.BLUETOOTH_CONNECT"];

    private static readonly string[] BLE_PERMISSIONS = ["android.permission.ACCESS_FINE_LOCATION"];

    private readonly Stage stage;
    private readonly IPermissionSystem permissions;
    private readonly PermissionManager asking;
    private readonly ICMDBleManager bleManagerInst;
    /// <summary>
    /// Set by Cleanup and never cleared; it is read when a queued event runs, not when it is
    /// queued.
    /// </summary>
    private bool isOver;

    public CMDManager(Stage stage, ICMDBleManager bleManagerInst, IPermissionSystem permissions)
    {
        (this.stage, this.bleManagerInst, this.permissions) = (stage, bleManagerInst, permissions);
        asking = new PermissionManager(permissions, stage.Log);
        // Comes last because the library can call back from here on, and Tell needs the stage that
        // was set above.
        bleManagerInst.setCmdBleCallback(this);
    }

    /// <summary>Its name, and its address.</summary>
    public event Action<string, string>? OnCMDDeviceFound;

    public event Action<CMDScanState, string>? OnCMDScanFailed;
    public event Action? OnCMDBLEConnected;
    public event Action? OnCMDBLEDisconnected;
    public event Action? OnCMDBLEReady;
    public event Action<byte[]>? OnCMDBLENotify;
    public event Action<string>? OnPermissionDenied;

    /// <summary>Refused for good.</summary>
    public event Action<string>? OnPermissionDontAsk;

    /// <summary>Makes one for each controller. Set by whoever brings the library; null: there is none here</summary>
    public static Func<ICMDBleManager>? Library { get => library.Value; set => library.Value = value; }

    public void SetUUIDs(string service, string write, string notify) => bleManagerInst.setUUIDs(service, write, notify);

    public void StartScan(string pattern) => WhenAllowed(() => bleManagerInst.startScan(pattern, this));

    /// <returns>whether an attempt was begun. If the player has to be asked first, it may still begin later</returns>
    public bool ConnectMac(string mac)
    {
        // If the permission answers arrive within this call, the library's result is in isBegun
        // before the return. A later answer still connects, but false has been returned by then.
        var isBegun = false;
        if (mac != "") WhenAllowed(() => isBegun = bleManagerInst.connectMac(mac));
        return isBegun;
    }

    public void Disconnect() => Try("Disconnect", bleManagerInst.disconnect);

    /// <summary>For the last time: nothing is heard of it any more.</summary>
    public void Cleanup()
    {
        // Set before disconnecting, so that neither the events this causes nor those already
        // waiting in the queue reach a listener.
        isOver = true;
        Try("Cleanup", bleManagerInst.disconnect);
    }

    public bool WriteBytes(byte[] bytes) => Try("writeBytes", () => bleManagerInst.writeBytes(bytes));

    public bool WriteString(string text) => Try("writeString", () => bleManagerInst.writeString(text));

    /// <param name="text">letters, or bytes as "A0 B1"</param>
    /// <returns>whether the library took it</returns>
    public bool SendCommand(string text)
    {
        if (string.IsNullOrWhiteSpace(text)) return false;
        // "A0 B1" and "A0B1" both go out as the two bytes A0 and B1, while "A0 B" has an odd digit
        // and goes as text. A word made only of paired hex digits, such as "face", counts as bytes
        // too.
        var isSent = Bytes().IsMatch(text)
            ? WriteBytes(Convert.FromHexString(string.Concat(text.Split())))
            : WriteString(text);
        if (isSent) ArclumeLogger.ins.Log(this, $"Sent: {text}");
        else ArclumeLogger.ins.LogError(this, "Send failed, BLE not ready");
        return isSent;
    }

    void ICMDBleCallback.onBLEConnected() => Tell(() => OnCMDBLEConnected.Tell());

    void ICMDBleCallback.onBLEDisconnected() => Tell(() => OnCMDBLEDisconnected.Tell());

    void ICMDBleCallback.onBLEReady() => Tell(() => OnCMDBLEReady.Tell());

    void ICMDBleCallback.onBLENotify(byte[]? data)
    {
        if (data is null)
        {
            stage.Log.Error("[CMDManager] JNI 回调期望一个数组，但接收到: ");
            return;
        }

        // One notification can carry several frames, each behind a two-byte little-endian length.
        // 03 00 AA BB CC gives end = 2 + 3 = 5 and the frame AA BB CC, and the loop goes on from
        // index 5. A length of 0 gives an empty frame.
        for (var left = data.AsSpan(); left.Length >= 2;)
        {
            var end = 2 + BinaryPrimitives.ReadUInt16LittleEndian(left);
            // The length points past the data, so the rest can't be split; frames cut before this
            // one are queued already and still arrive.
            if (end > left.Length)
            {
                stage.Log.Warning("[CMDManager] 数据长度超出合并数组范围");
                return;
            }

            // Copied because the lambda runs later and can't capture a span.
            var frame = left[2..end].ToArray();
            Tell(() => OnCMDBLENotify.Tell(frame));
            left = left[end..];
        }
    }

    void ICMDScannerCallback.onDeviceFound(string name, string address) => Tell(() => OnCMDDeviceFound.Tell(name, address));

    void ICMDScannerCallback.onScanFailed(int state, string error)
        => Tell(() => OnCMDScanFailed.Tell((CMDScanState)state, error));

    [GeneratedRegex(@"^([0-9A-Fa-f]{2}\s*)+$")]
    private static partial Regex Bytes();

    private void Tell(Action listeners) => stage.MainQueue.Add(() =>
    {
        if (!isOver) listeners();
    });

    /// <summary>Asks the player for one permission after the other. Where he refuses, nothing happens.</summary>
    private void WhenAllowed(Action work) => Ask(permissions.ApiLevel > 30 ? BLE_PERMISSIONS_31 : BLE_PERMISSIONS, work);

    /// <summary>
    /// Takes the first name and, once it is granted, calls itself with the rest; an empty list
    /// means all are granted, and the work runs. Above API level 30 that is the scan permission,
    /// then the connect one, then the work. A refusal ends the chain and raises its event directly,
    /// not through Tell.
    /// </summary>
    private void Ask(ReadOnlyMemory<string> names, Action work)
    {
        if (names.Length == 0)
        {
            work();
            return;
        }

        var name = names.Span[0];
        asking.Request(
            name, () => Ask(names[1..], work), () => OnPermissionDenied.Tell(name), () => OnPermissionDontAsk.Tell(name));
    }

    private void Try(string what, Action call) => Try(what, () =>
    {
        call();
        return true;
    });

    /// <summary>
    /// False means either that the call itself said so or that it threw; only the second is logged
    /// here.
    /// </summary>
    private bool Try(string what, Func<bool> call)
    {
        try { return call(); }
        catch (Exception exception)
        {
            stage.Log.Error($"[CMDManager] {what} error", exception);
            return false;
        }
    }
}
