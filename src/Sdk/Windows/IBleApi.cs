using Fletchwise.Engine.Scenes;

namespace ArclumeSDK.Windows;

/// <summary>
/// A Bluetooth library that never calls back: each poll takes one thing that waits, and none of them blocks. Ids are texts as
/// "{0000fff0-0000-1000-8000-00805f9b34fb}".
/// </summary>
public interface IBleApi
{
    private static readonly Slot<IBleApi?> given = new(static () => null);

    /// <summary>Set by whoever brings it; null: there is none here</summary>
    static IBleApi? Library { get => given.Value; set => given.Value = value; }

    void StartDeviceScan();

    ScanStatus PollDevice(out DeviceUpdate device);

    /// <summary>The next poll finds the search finished.</summary>
    void StopDeviceScan();

    /// <summary>Connects to the device, if it has to.</summary>
    void ScanServices(string deviceId);

    ScanStatus PollService(out string uuid);

    void ScanCharacteristics(string deviceId, string serviceId);

    ScanStatus PollCharacteristic(out Characteristic characteristic);

    bool SubscribeCharacteristic(string deviceId, string serviceId, string characteristicId);

    bool PollData(out BLEData data);

    bool SendData(in BLEData data);

    /// <summary>The latest one. Another text than before is another error.</summary>
    string GetError();

    void Disconnect(string deviceId);

    /// <summary>Nobody needs it any more.</summary>
    void Quit();
}
