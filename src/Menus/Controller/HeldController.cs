using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;

namespace Fletchwise.Menus.Controller;

/// <summary>What there is to know of a player's controller.</summary>
/// <param name="Type"><see cref="AimDeviceType.NONE"/>: he has none yet</param>
/// <param name="BatteryPercent">null: it has not told yet</param>
/// <param name="AimsByMotion">also one that throws light does, beside a first player's plain bow</param>
public readonly record struct HeldController(
    AimDeviceType Type, BluetoothStatusEnum Status = BluetoothStatusEnum.Connect, int? BatteryPercent = null,
    bool HasGyroscope = false, bool HasMagnetometer = false, bool AimsByMotion = false)
{
    public bool IsLinked => Status == BluetoothStatusEnum.ConnectSuccess;

    /// <summary>A camera sees where it aims.</summary>
    public bool IsSeenByCamera => IsInfrared(Type);

    /// <summary>Else there is nothing to calibrate in it.</summary>
    public bool NeedsSensors => AimsByMotion || !IsSeenByCamera;

    public static bool IsInfrared(AimDeviceType type) => ControllerModel.Of(type) is { ThrowsLight: true };

    /// <param name="link">null: nothing links him to anything</param>
    public static HeldController Of(BluetoothPlayer player, PlayerLink? link)
    {
        var type = TypeOf(player);
        return link is null
            ? new(type)
            : new(type, link.Status, link.BatteryPercent, link.Gyroscope.IsGood, link.Magnetometer.IsGood,
                AimsByMotion: !PlayerAim.Of((int)player).FollowsLight);
    }

    /// <summary>null: nobody has chosen one for him</summary>
    public static AimDeviceInfo? RecordOf(BluetoothPlayer player) => AimHandler.ins?.Devices.Find(player);

    /// <summary>null: he has none yet</summary>
    public static ControllerModel? ModelOf(BluetoothPlayer player) => ControllerModel.Of(RecordOf(player));

    // What he has never linked is not his yet, as the mouse's.
    private static AimDeviceType TypeOf(BluetoothPlayer player)
        => RecordOf(player) is { bInitMac: true } own ? (AimDeviceType)own.type : AimDeviceType.NONE;
}
