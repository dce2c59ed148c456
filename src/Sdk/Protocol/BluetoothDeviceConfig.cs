using ArclumeSDK.Bluetooth;

namespace ArclumeSDK.Protocol;

/// <summary>The names under which controllers advertise themselves.</summary>
public static class BluetoothDeviceConfig
{
    public static readonly IReadOnlyList<string> deviceList =
    [
        "Trel_20210501", "TAVRO Pro", "Pistol", "Pistol K3", "Pistol K7", "Rifle K52", "MELQORA Pro", "VESKAR", "HQV-Baseball",
    ];

    public static readonly string deviceName = string.Join(" | ", deviceList);
    public static readonly string deviceNameRegex = string.Join("|", deviceList);

    /// <summary>Whether an advertised name is in a list such as "Pistol | Pistol K3".</summary>
    public static bool IsListed(string names, string advertised)
    {
        var name = advertised.AsSpan().Trim();
        foreach (var part in names.AsSpan().Split('|'))
            if (names.AsSpan(part).Trim().Equals(name, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    /// <summary>The player's own device, whatever it is called, or the first of these names; null: neither</summary>
    /// <param name="ownMac">empty: he has none yet</param>
    public static BleDevice? Choose(IReadOnlyList<BleDevice> found, string names, string ownMac)
    {
        BleDevice? first = null;
        foreach (var device in found)
        {
            // One that is linked to the machine already may go by another name there than it calls out.
            if (MacText.IsOf(device.Address, ownMac)) return device;
            if (IsListed(names, device.Name)) first ??= device;
        }

        return first;
    }
}
