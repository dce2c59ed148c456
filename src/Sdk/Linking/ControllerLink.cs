/*
 * Wraps one link of the adapter and passes its events to four callbacks. The caller scans, picks a
 * device from Found, connects, and may write once Connected has come. GiveUp ends it for good, as
 * only the constructor subscribes, so each new attempt needs a new object.
 */
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Protocol;

namespace ArclumeSDK.Linking;

/// <summary>One attempt at a link, from the scan until it is given up: what comes after that belongs to nobody.</summary>
public sealed class ControllerLink
{
    private readonly IBleLink link;
    private readonly GattProfile profile;
    private GattCharacteristic? write; // null: not connected, or the device takes nothing

    public ControllerLink(IBleAdapter adapter, GattProfile profile)
    {
        this.profile = profile;
        link = adapter.NewLink();
        link.ScanEnded += OnScanEnded;
        link.Connected += OnConnected;
        link.ConnectionFailed += OnFailed;
        link.CharacteristicChanged += OnFrame;
    }

    /// <summary>
    /// Filled only after the constructor has subscribed, so scanning must wait for its own call.
    /// </summary>
    public required Action<IReadOnlyList<BleDevice>> Found { get; init; }
    public required Action Connected { get; init; }
    public required Action Lost { get; init; }
    public required Action<ReadOnlySpan<byte>> Heard { get; init; }

    public void Scan() => link.ScanNearby();

    public void Connect(BleDevice device) => link.Connect(device);

    public void Write(ReadOnlySpan<byte> data)
    {
        if (write is not null) link.Write(write, data);
    }

    public void GiveUp()
    {
        // Unsubscribing comes before the disconnect, so that nothing it raises reaches the
        // callbacks.
        link.ScanEnded -= OnScanEnded;
        link.Connected -= OnConnected;
        link.ConnectionFailed -= OnFailed;
        link.CharacteristicChanged -= OnFrame;
        link.Disconnect();
    }

    private void OnScanEnded(IReadOnlyList<BleDevice> found) => Found(found);

    private void OnConnected()
    {
        // Opened before the callback, so that whoever hears of the link can already write.
        write = profile.Open(link);
        Connected();
    }

    private void OnFailed()
    {
        write = null;
        Lost();
    }

    private void OnFrame(ReadOnlySpan<byte> frame) => Heard(frame);
}
