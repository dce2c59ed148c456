using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;

namespace ArclumeSDK.Bluetooth;

/// <summary>A link that always answers, never throws, and finds no device that another one holds.</summary>
internal sealed class SteadyLink(Func<IBleLink> open, List<SteadyLink> inUse, Log log) : IBleLink
{
    // Real radios look round for about ten seconds, and try as long to reach a device.
    private const double ScanSeconds = 20, ConnectSeconds = 20;

    private IBleLink? link; // null: not in use
    private BleDevice? held; // null: no device is linked, or being linked
    private double patienceSeconds = double.PositiveInfinity;

    public event Action<IReadOnlyList<BleDevice>>? ScanEnded;
    public event Action? Connected;
    public event Action? ConnectionFailed;
    public event Action<ReadOnlySpan<byte>>? CharacteristicChanged;

    public IReadOnlyList<GattService> Services
    {
        get
        {
            IReadOnlyList<GattService> services = [];
            Try(link => services = link.Services);
            return services;
        }
    }

    public void ScanNearby()
    {
        Await(ScanSeconds);
        held = null;
        Try(static link => link.ScanNearby());
    }

    public void Connect(BleDevice device)
    {
        Await(ConnectSeconds);
        held = device;
        Try(link => link.Connect(device));
    }

    public void Disconnect()
    {
        // Also one whose radio gave it no link.
        inUse.Remove(this);
        held = null;
        if (link is not { } left) return;
        left.ScanEnded -= OnScanEnded;
        left.Connected -= OnConnected;
        left.ConnectionFailed -= OnFailed;
        left.CharacteristicChanged -= OnFrame;
        Try(static link => link.Disconnect());
        link = null;
    }

    public void Subscribe(GattCharacteristic characteristic) => Try(link => link.Subscribe(characteristic));

    public void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data)
    {
        try { link?.Write(characteristic, data); }
        catch (Exception exception) { Break(exception); }
    }

    /// <summary>The host hears of it when its time comes.</summary>
    public void Break() => patienceSeconds = 0;

    public void Advance(double seconds)
    {
        patienceSeconds -= seconds;
        if (patienceSeconds > 0) return;

        log.Warning("The link is given up: the radio failed, or didn't answer");
        Disconnect();
        OnFailed();
    }

    /// <summary>A radio may find a device also while it is linked: another player's is not to be taken from him.</summary>
    private bool Holds(BleDevice device) => device.Address != "" && device == held;

    private void Await(double seconds)
    {
        patienceSeconds = seconds;
        if (link is not null) return;

        inUse.Add(this);
        try
        {
            link = open();
            link.ScanEnded += OnScanEnded;
            link.Connected += OnConnected;
            link.ConnectionFailed += OnFailed;
            link.CharacteristicChanged += OnFrame;
        }
        catch (Exception exception) { Break(exception); }
    }

    private void Try(Action<IBleLink> call)
    {
        if (link is null) return;
        try { call(link); }
        catch (Exception exception) { Break(exception); }
    }

    private void Break(Exception exception)
    {
        log.Error("The radio failed", exception);
        Break();
    }

    private void OnScanEnded(IReadOnlyList<BleDevice> found)
    {
        patienceSeconds = double.PositiveInfinity;
        ScanEnded.Tell([.. found.Where(device => !inUse.Exists(other => other != this && other.Holds(device)))]);
    }

    private void OnConnected()
    {
        patienceSeconds = double.PositiveInfinity;
        Connected.Tell();
    }

    private void OnFailed()
    {
        held = null;
        patienceSeconds = double.PositiveInfinity;
        ConnectionFailed.Tell();
    }

    private void OnFrame(ReadOnlySpan<byte> frame)
    {
        // A fault of whoever reads it is none of the radio's.
        try { CharacteristicChanged?.Invoke(frame); }
        catch (Exception exception) { log.Error($"A frame of {frame.Length} bytes can't be read", exception); }
    }
}
