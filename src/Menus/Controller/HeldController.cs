using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;

namespace Fletchwise.Menus.Controller;

/// <summary>What there is to know of a player's controller.</summary>
/// <param name="Type"><see cref="AimDeviceType.NONE"/>: he has none yet</param>
/// <param name="BatteryPercent">null: it has not told yet</param>
public readonly record struct HeldController(
    AimDeviceType Type, BluetoothStatusEnum Status = BluetoothStatusEnum.Connect, int? BatteryPercent = null,
    bool HasGyroscope = false, bool HasMagnetometer = false)
{
    public bool IsLinked => Status == BluetoothStatusEnum.ConnectSuccess;

    public bool IsKnown => Type is >= AimDeviceType.TAVRO and <= AimDeviceType.RifleK52;

    /// <summary>A camera sees where it aims: there is nothing to calibrate in it.</summary>
    public bool IsSeenByCamera => Type is >= AimDeviceType.TAVROPRO and <= AimDeviceType.RifleK52;

    /// <summary>null: the first player has none yet</summary>
    public static ModelLook? LookOfFirst => ModelLook.Of(Of(BluetoothPlayer.FIRST_PLAYER, null).Type);

    public static HeldController Of(BluetoothPlayer player, int? batteryPercent)
    {
        var type = AimDeviceType.NONE;
        if (AimHandler.ins is not { } aim) return new(type);
        foreach (var info in aim.Devices.aimDeviceInfos.arry)
            if (info.id == (int)player)
                type = (AimDeviceType)info.type;
        // The second player's link comes with the real bow.
        if (player == BluetoothPlayer.SECOND_PLAYER || BluetoothAim.ins is not { } link) return new(type);
        return new(type, link.status, batteryPercent, aim.m_axisHandler.IsGyrCompleted(), aim.m_axisHandler.IsMagCompleted());
    }
}
