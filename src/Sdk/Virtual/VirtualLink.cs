using ArclumeSDK.Bluetooth;

namespace ArclumeSDK.Virtual;

internal sealed class VirtualLink(VirtualBluetooth radio) : IBleLink
{
    private const string BaseId = "-0000-1000-8000-00805f9b34fb";
    private const string ServiceId = "0000fff0" + BaseId;
    private static readonly GattCharacteristic Notify = new("0000fff1" + BaseId, ServiceId);
    private static readonly GattCharacteristic Command = new("0000fff2" + BaseId, ServiceId);
    private static readonly GattService[] Offered = [new(ServiceId, [Notify, Command])];

    private bool isScanning;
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
        isScanning = true;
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

    internal void Answer()
    {
        if (isScanning)
        {
            isScanning = false;
            ScanEnded?.Invoke(radio.InReach());
        }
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
}
