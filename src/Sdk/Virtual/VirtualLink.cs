using ArclumeSDK.Bluetooth;

namespace ArclumeSDK.Virtual;

internal sealed class VirtualLink(VirtualBluetooth radio) : IBleLink
{
    private const string BaseId = "-0000-1000-8000-00805f9b34fb";
    private const string ServiceId = "0000fff0" + BaseId;
    private static readonly GattCharacteristic Notify = new("0000fff1" + BaseId, ServiceId);
    private static readonly GattCharacteristic Command = new("0000fff2" + BaseId, ServiceId);
    private static readonly GattService[] Offered = [new(ServiceId, [Notify, Command])];

    // As long as a real radio looks round before it says that nothing is there.
    private const double ScanSeconds = 10;

    private double scanSecondsLeft; // 0: not scanning
    private bool isSubscribed;
    private BleDevice? wanted; // null: no attempt under way
    private VirtualController? controller; // null: not connected

    public event Action<IReadOnlyList<BleDevice>>? ScanEnded;
    public event Action? Connected;
    public event Action? ConnectionFailed;
    public event Action<ReadOnlySpan<byte>>? CharacteristicChanged;

    public IReadOnlyList<GattService> Services => controller is null ? [] : Offered;

    public void ScanNearby()
    {
        scanSecondsLeft = ScanSeconds;
        radio.Await(this);
    }

    public void Connect(BleDevice device)
    {
        Disconnect();
        wanted = device;
        radio.Await(this);
    }

    public void Disconnect()
    {
        scanSecondsLeft = 0;
        wanted = null;
        isSubscribed = false;
        controller?.Release();
        controller = null;
    }

    public void Subscribe(GattCharacteristic characteristic) => isSubscribed |= characteristic == Notify;

    public void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data)
    {
        if (characteristic == Command) controller?.Receive(data);
    }

    internal void Answer(double seconds)
    {
        if (scanSecondsLeft > 0) Scan(seconds);
        if (wanted is not { } device) return;

        wanted = null;
        controller = radio.Find(device);
        controller?.Accept(this);
        (controller is null ? ConnectionFailed : Connected)?.Invoke();
    }

    internal void Notified(ReadOnlySpan<byte> frame)
    {
        if (isSubscribed) CharacteristicChanged?.Invoke(frame);
    }

    internal void Lose()
    {
        controller = null;
        isSubscribed = false;
        ConnectionFailed?.Invoke();
    }

    /// <summary>The first device in reach ends it.</summary>
    private void Scan(double seconds)
    {
        scanSecondsLeft -= seconds;
        if (scanSecondsLeft > 0 && !radio.HasInReach)
        {
            radio.Await(this);
            return;
        }

        scanSecondsLeft = 0;
        ScanEnded?.Invoke(radio.InReach());
    }
}
