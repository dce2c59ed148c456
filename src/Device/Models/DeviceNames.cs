using ArclumeSDK.Bluetooth;
using ArclumeSDK.Protocol;

namespace Fletchwise.Device.Models;

/// <summary>The names under which the models advertise themselves.</summary>
public static class DeviceNames
{
    public const string targetDeviceNameAxis = "Trel_20210501 | MELQORA | TAVRO | TAVRO Pro | MELQORA Pro";
    public const string targetDeviceNameMELQORAPro = "MELQORA Pro";
    public const string targetDeviceNameTAVROPro = "TAVRO Pro";
    public const string targetDeviceNameGun = "Pistol | Pistol K3 | Trel_20210501";
    public const string targetDeviceNameGun_K7 = "Pistol K7";
    public const string targetDeviceNameGun_K52 = "Rifle K52";

    public const string targetDeviceName2P
        = "Trel_20210501 | TAVRO Pro | Pistol | Pistol K3 | MELQORA Pro | Pistol K7 | Rifle K52";

    public static string Of(AimDeviceType type) => ControllerModel.Of(type)?.RadioNames ?? targetDeviceNameAxis;

    /// <summary>A player who has chosen no model may bring any.</summary>
    public static string OfAny(AimDeviceType type)
        => type == AimDeviceType.NONE ? $"{targetDeviceName2P} | {targetDeviceNameAxis}" : Of(type);

    /// <summary>The model that advertises itself so; a name that several share is that of a bow.</summary>
    public static AimDeviceType TypeOf(string name)
    {
        ControllerModel? first = null;
        foreach (var model in ControllerModel.All)
        {
            if (!BluetoothDeviceConfig.IsListed(model.RadioNames, name)) continue;
            if (!model.RadioNames.Contains('|')) return model.Type;
            first ??= model;
        }

        return first?.Type ?? AimDeviceType.TAVRO;
    }

    /// <summary>What the log calls a device that was chosen for the player.</summary>
    public static string LabelOf(BleDevice device, AimDeviceInfo? own) => (AimDeviceType?)own?.type switch
    {
        AimDeviceType.Gun => "Pistol",
        { } type when ControllerModel.Of(type) is { ThrowsLight: true } => $"{type}",
        _ => device.Name,
    };

    /// <summary>The player's own controller, or the first of the right model; null: none of them is one.</summary>
    /// <param name="own">null: the player has none yet</param>
    public static BleDevice? Choose(IReadOnlyList<BleDevice> found, AimDeviceInfo? own)
    {
        var (type, mac) = ((AimDeviceType)(own?.type ?? (int)AimDeviceType.NONE), own is { bInitMac: true } ? own.mac : "");
        // Whoever has chosen no model may have unpacked a gun.
        return BluetoothDeviceConfig.Choose(found, Of(type), mac) ?? BluetoothDeviceConfig.Choose(found, OfAny(type), mac);
    }
}
