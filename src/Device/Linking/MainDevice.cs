using Fletchwise.App.Settings;
using Fletchwise.Device.Models;

namespace Fletchwise.Device.Linking;

/// <summary>What kind of controller the first player is connected to.</summary>
public static class MainDevice
{
    public static bool isMainConnectToTAVROPRO(this BluetoothAim link) => link.LinkedType() == AimDeviceType.TAVROPRO;

    public static bool isMainConnectToMELQORAPRO(this BluetoothAim link) => link.LinkedType() == AimDeviceType.MELQORAPRO;

    /// <summary>A bow whose light a camera sees.</summary>
    public static bool isMainConnectToInfraredDevice(this BluetoothAim link)
        => ControllerModel.Of(link.LinkedType()) is { IsGun: false, ThrowsLight: true };

    public static bool isMainConnectToGun(this BluetoothAim link) => link.LinkedType().IsGun();

    /// <summary><see cref="AimDeviceType.NONE"/>: no gun is connected.</summary>
    public static AimDeviceType isMainConnectToGunType(this BluetoothAim link)
        => link.LinkedType() is var type && type.IsGun() ? type : AimDeviceType.NONE;

    /// <summary>A camera sees where it points: it is a gun, or an infrared bow.</summary>
    public static bool ThrowsLight(this BluetoothAim link) => link.LinkedModel() is { ThrowsLight: true };

    public static bool IsGun(this AimDeviceInfo device) => ControllerModel.Of(device) is { IsGun: true };

    public static bool IsGun(this AimDeviceType type) => ControllerModel.Of(type) is { IsGun: true };

    /// <summary>null: nothing is linked, or nobody knows what</summary>
    internal static ControllerModel? LinkedModel(this BluetoothAim link) => ControllerModel.Of(link.LinkedType());

    private static AimDeviceType LinkedType(this BluetoothAim link)
    {
        // Until his own has told its address, the mouse plays on.
        if (link is { curMac: null, Spare: { IsLinked: true } spare }) return spare.Type;
        var isLinked = CommonConfig.bDisableBluetooth || link.status == BluetoothStatusEnum.ConnectSuccess;
        return isLinked ? link.Model : AimDeviceType.NONE;
    }
}
