using ArclumeSDK.Bluetooth;

namespace ArclumeSDK.Protocol;

/// <summary>Which service and characteristics carry the traffic. Each id is a lower-case prefix.</summary>
public sealed record GattProfile(string Service, string Write, string Notify)
{
    public static readonly GattProfile LongIds = new("0000fff0", "0000fff2", "0000fff1");
    public static readonly GattProfile NordicUart = new("6e400001", "6e400002", "6e400003");

    public static GattProfile OfPlan(int devicePlan) => devicePlan is 0 or 3 ? LongIds : NordicUart;

    /// <summary>Subscribes to the notify characteristic and returns the one to write to; null: the device has none.</summary>
    public GattCharacteristic? Open(IBleLink link)
    {
        GattCharacteristic? write = null;
        foreach (var service in link.Services)
        {
            if (!Matches(service.Id, Service)) continue;
            foreach (var characteristic in service.Characteristics)
            {
                if (Matches(characteristic.Id, Write)) write = characteristic;
                if (Matches(characteristic.Id, Notify)) link.Subscribe(characteristic);
            }
        }
        return write;
    }

    private static bool Matches(string id, string prefix) => id.StartsWith(prefix, StringComparison.OrdinalIgnoreCase);
}
