/*
 * Puts the events of simulated links into queues, which the caller empties by polling. Scans and
 * connections fill the queues from their handlers, and two flags tell Poll whether an empty queue
 * means finished or still busy. The usual path is device, service, characteristic, then data, with
 * the device id as the key throughout. A connected link stays in the dictionary until Disconnect
 * takes it out.
 */
using ArclumeSDK.Bluetooth;
using ArclumeSDK.Protocol;
using ArclumeSDK.Windows;

namespace Fletchwise.Sdk.Tests;

/// <summary>A Bluetooth library that never calls back, with virtual controllers in reach.</summary>
internal sealed class PolledLibrary(IBleAdapter radio) : IBleApi
{
    /// <summary>
    /// Completes a short id to the full form in braces, such as
    /// {0000fff0-0000-1000-8000-00805f9b34fb}.
    /// </summary>
    private const string BaseId = "-0000-1000-8000-00805f9b34fb}";

    private readonly Queue<DeviceUpdate> devices = new();
    private readonly Queue<string> services = new();
    private readonly Queue<Characteristic> characteristics = new();
    private readonly Queue<BLEData> data = new();
    private readonly Dictionary<string, (IBleLink Link, GattCharacteristic? Command)> links = [];
    private IBleLink? search;
    private bool isSearchOver, isLinked;

    /// <summary>It is asked for services, and never answers.</summary>
    public bool IsStuck { get; init; }

    public int Searches { get; private set; }

    public void StartDeviceScan()
    {
        Searches++;
        isSearchOver = false;
        search = radio.NewLink();
        search.ScanEnded += found =>
        {
            foreach (var device in found)
            {
                // One device comes as two updates, the first without a name and the second with
                // it, so a reader has to merge them by id.
                devices.Enqueue(new(Id(device), true, true, "", false));
                devices.Enqueue(new(Id(device), true, false, device.Name, true));
            }

            isSearchOver = true;
        };
        search.ScanNearby();
    }

    public ScanStatus PollDevice(out DeviceUpdate device) => Poll(devices, isSearchOver, out device);

    public void StopDeviceScan()
    {
        // Updates still queued are handed out before PollDevice reports FINISHED.
        search?.Disconnect();
        isSearchOver = true;
    }

    public void ScanServices(string deviceId)
    {
        var link = radio.NewLink();
        isLinked = false;
        link.Connected += () =>
        {
            // The entry exists only from here on; SendData for a device that has not connected
            // throws, as the dictionary has no such key.
            links[deviceId] = (link, GattProfile.LongIds.Open(link));
            if (!IsStuck) services.Enqueue("{0000fff0" + BaseId);
            // When stuck, the queue stays empty and this stays false, so PollService answers
            // PROCESSING without end.
            isLinked = !IsStuck;
        };
        // The bytes are copied because a span cannot be kept beyond the handler.
        link.CharacteristicChanged += frame => data.Enqueue(new(frame.ToArray(), deviceId, "", ""));
        // The address is what follows the last dash: BluetoothLE#BluetoothLE00-0A:1B:2C:3D:4E:5F
        // gives 0A:1B:2C:3D:4E:5F.
        link.Connect(new BleDevice("TAVRO Pro", deviceId[(deviceId.LastIndexOf('-') + 1)..]));
    }

    public ScanStatus PollService(out string uuid) => Poll(services, isLinked, out uuid!);

    public void ScanCharacteristics(string deviceId, string serviceId)
    {
        characteristics.Enqueue(new("{0000fff1" + BaseId, "SPP Read Channel"));
        characteristics.Enqueue(new("{0000fff2" + BaseId, "no description available"));
    }

    public ScanStatus PollCharacteristic(out Characteristic characteristic)
        => Poll(characteristics, isOver: true, out characteristic);

    public bool SubscribeCharacteristic(string deviceId, string serviceId, string characteristicId) => true;

    public bool PollData(out BLEData next) => data.TryDequeue(out next);

    public bool SendData(in BLEData sent)
    {
        if (links[sent.deviceId] is not (var link, { } command)) return false;
        link.Write(command, sent.buf);
        return true;
    }

    public string GetError() => "";

    public void Disconnect(string deviceId)
    {
        // Removing the entry first makes a second call for the same device do nothing.
        if (links.Remove(deviceId, out var held)) held.Link.Disconnect();
    }

    public void Quit() { }

    private static string Id(BleDevice device) => $"BluetoothLE#BluetoothLE00-{device.Address}";

    /// <summary>
    /// Waiting items come before the end: two items in a finished search give AVAILABLE, AVAILABLE,
    /// FINISHED.
    /// </summary>
    private static ScanStatus Poll<T>(Queue<T> waiting, bool isOver, out T? next)
        => waiting.TryDequeue(out next) ? ScanStatus.AVAILABLE : isOver ? ScanStatus.FINISHED : ScanStatus.PROCESSING;
}
