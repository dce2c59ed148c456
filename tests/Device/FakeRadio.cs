using System.Text;
using ArclumeSDK.Bluetooth;

namespace Fletchwise.Device.Tests;

/// <summary>
/// A radio that does what a test says: it finds devices of the given names, and writes down what they are told.
/// </summary>
internal sealed class FakeRadio(params string[] names) : IBleAdapter, IBleLink
{
    private const string ServiceId = "0000FFF0-0000-1000-8000-00805F9B34FB";
    private readonly Queue<Action> waiting = new();
    private double seconds;
    private double connectedSeconds;

    public event Action<IReadOnlyList<BleDevice>>? ScanEnded;
    public event Action? Connected;
    public event Action? ConnectionFailed;
    public event Action<ReadOnlySpan<byte>>? CharacteristicChanged;

    public bool Enabled { get; set; } = true;

    /// <summary>Of the first device in reach: the last digits of its address.</summary>
    public int FirstNumber { get; set; }

    /// <summary>It is asked, and never answers.</summary>
    public bool IsSilent { get; set; }

    public int Scans { get; private set; }

    /// <summary>Of each attempt.</summary>
    public List<BleDevice> Connections { get; } = [];

    public double LinkedSeconds => seconds - connectedSeconds;

    /// <summary>With the <see cref="LinkedSeconds"/> at which it was told.</summary>
    public List<(double Seconds, string Text)> Told { get; } = [];

    public IReadOnlyList<GattService> Services =>
        [new(ServiceId, [new("0000FFF1-0000", ServiceId), new("0000FFF2-0000", ServiceId)])];

    public IBleLink NewLink() => this;

    public void Advance(double seconds)
    {
        this.seconds += seconds;
        for (var left = waiting.Count; left > 0; left--)
            if (waiting.Dequeue() is var answer && !IsSilent)
                answer();
    }

    public void ScanNearby()
    {
        Scans++;
        waiting.Enqueue(() => ScanEnded?.Invoke(
            [.. names.Select((name, i) => new BleDevice(name, $"AA:BB:CC:DD:EE:{FirstNumber + i:X2}"))]));
    }

    public void Connect(BleDevice device)
    {
        Connections.Add(device);
        waiting.Enqueue(() =>
        {
            connectedSeconds = seconds;
            Connected?.Invoke();
        });
    }

    public void Disconnect() { }

    public void Subscribe(GattCharacteristic characteristic) { }

    public void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data)
        => Told.Add((LinkedSeconds, Encoding.ASCII.GetString(data)));

    public void Send(string frame) => Send(Encoding.ASCII.GetBytes(frame));

    public void Send(params byte[] frame) => CharacteristicChanged?.Invoke(frame);

    public void Lose() => ConnectionFailed?.Invoke();
}
