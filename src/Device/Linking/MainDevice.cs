using Fletchwise.App.Settings;
using Fletchwise.Device.Models;

namespace Fletchwise.Device.Linking;

/// <summary>What kind of controller the first player is connected to.</summary>
public static class MainDevice
{
    public static bool isMainConnectToTAVROPRO(this BluetoothAim link) => link.IsConnectedTo(AimDeviceType.TAVROPRO);

    public static bool isMainConnectToMELQORAPRO(this BluetoothAim link) => link.IsConnectedTo(AimDeviceType.MELQORAPRO);

    public static bool isMainConnectToInfraredDevice(this BluetoothAim link)
        => link.isMainConnectToTAVROPRO() || link.isMainConnectToMELQORAPRO();

    public static bool isMainConnectToGun(this BluetoothAim link) => link.isMainConnectToGunType() != AimDeviceType.NONE;

    /// <summary><see cref="AimDeviceType.NONE"/>: no gun is connected.</summary>
    public static AimDeviceType isMainConnectToGunType(this BluetoothAim link)
    {
        if (link.IsConnectedTo(AimDeviceType.RifleK52)) return AimDeviceType.RifleK52;
        if (link.IsConnectedTo(AimDeviceType.PistolK7)) return AimDeviceType.PistolK7;
        return link.IsConnectedTo(AimDeviceType.Gun) ? AimDeviceType.Gun : AimDeviceType.NONE;
    }

    public static bool IsGun(this AimDeviceInfo device) => ((AimDeviceType)device.type).IsGun();

    public static bool IsGun(this AimDeviceType type)
        => type is AimDeviceType.Gun or AimDeviceType.PistolK7 or AimDeviceType.RifleK52;

    private static bool IsConnectedTo(this BluetoothAim link, AimDeviceType type)
        => link.Spare is { IsLinked: true } spare
            ? spare.Type == type
            : (CommonConfig.bDisableBluetooth || link.status == BluetoothStatusEnum.ConnectSuccess)
              && link.Model == type;
}
