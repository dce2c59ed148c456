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

    /// <summary>The player's own device, or the first of these names; null: none has one of them</summary>
    /// <param name="ownMac">empty: he has none yet</param>
    public static BleDevice? Choose(IReadOnlyList<BleDevice> found, string names, string ownMac)
    {
        BleDevice? first = null;
        foreach (var device in found)
        {
            if (!IsListed(names, device.Name)) continue;
            if (MacText.IsOf(device.Address, ownMac)) return device;
            first ??= device;
        }

        return first;
    }
}
