/*
 * Turns the events of one simulated radio link into the callbacks of the pairing interface. A scan
 * stores its pattern and scanner callback, and its end reports one device or a timeout; connectMac
 * then uses the name that scan left behind. Callbacks pass through Elsewhere, which waits for
 * them, so they arrive in a fixed order. setCmdBleCallback must come before connecting, because
 * the handlers use the callback unchecked.
 */
using System.Buffers.Binary;
using System.Text;
using System.Text.RegularExpressions;
using ArclumeSDK.Bluetooth;
using ArclumeSDK.CMD;
using ArclumeSDK.Protocol;

namespace Fletchwise.Sdk.Tests;

/// <summary>A phone's pairing library with virtual controllers in reach. It calls back on other threads.</summary>
internal sealed class PairingLibrary : ICMDBleManager
{
    private readonly IBleLink link;
    private ICMDBleCallback? callback;
    private ICMDScannerCallback? scanner;
    private GattCharacteristic? command;
    private string pattern = "";
    private string name = "";

    public PairingLibrary(IBleAdapter radio)
    {
        link = radio.NewLink();
        link.ScanEnded += OnFound;
        link.Connected += () =>
        {
            // Opened before the callbacks run, so a write from inside onBLEConnected already finds
            // its characteristic.
            command = GattProfile.LongIds.Open(link);
            Elsewhere(callback!.onBLEConnected);
            Elsewhere(callback.onBLEReady);
        };
        link.ConnectionFailed += () => Elsewhere(callback!.onBLEDisconnected);
        link.CharacteristicChanged += frame =>
        {
            // Two length bytes go in front, low byte first: 55 0A becomes 02 00 55 0A.
            var merged = new byte[2 + frame.Length];
            BinaryPrimitives.WriteUInt16LittleEndian(merged, (ushort)frame.Length);
            frame.CopyTo(merged.AsSpan(2));
            Notify(merged);
        };
    }

    public List<string> Written { get; } = [];

    public void Notify(byte[]? merged) => Elsewhere(() => callback!.onBLENotify(merged));

    public void setCmdBleCallback(ICMDBleCallback callback) => this.callback = callback;

    public void setUUIDs(string service, string write, string notify)
        => Assert.Equal(GattProfile.LongIds, new GattProfile(service, write, notify));

    public void startScan(string pattern, ICMDScannerCallback callback)
    {
        (this.pattern, scanner) = (pattern, callback);
        link.ScanNearby();
    }

    public bool connectMac(string mac)
    {
        link.Connect(new BleDevice(name, mac));
        return true;
    }

    public void disconnect()
    {
        // Checked before the link closes: services on offer are the sign that there is a
        // connection to report as ended.
        if (link.Services.Count > 0) Elsewhere(callback!.onBLEDisconnected);
        link.Disconnect();
    }

    public bool writeBytes(byte[] bytes)
    {
        // Noted even when no characteristic is open; the caller then gets false and nothing is
        // sent.
        Written.Add(Convert.ToHexString(bytes));
        if (command is not null) link.Write(command, bytes);
        return command is not null;
    }

    public bool writeString(string text) => writeBytes(Encoding.ASCII.GetBytes(text));

    /// <summary>
    /// An exception in the callback reaches the waiting caller wrapped in an AggregateException.
    /// </summary>
    private static void Elsewhere(Action call) => Task.Run(call).Wait();

    private void OnFound(IReadOnlyList<BleDevice> found)
    {
        var device = found.FirstOrDefault(each => Regex.IsMatch(each.Name, pattern));
        name = device?.Name ?? "";
        Elsewhere(() =>
        {
            if (device is null) scanner!.onScanFailed((int)CMDScanState.TIMEOUT, "nobody is there");
            else scanner!.onDeviceFound(device.Name, device.Address);
        });
    }
}
