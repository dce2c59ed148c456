using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;

namespace Fletchwise.Menus.Controller;

/// <summary>A player's controller, as its pages ask and tell it. How it is linked is its own business.</summary>
public abstract class PlayerLink
{
    /// <summary>Whom the device page is about.</summary>
    public static BluetoothPlayer ChosenPlayer => BluetoothAim.ins?.currentBLEPlayer ?? BluetoothPlayer.FIRST_PLAYER;

    public abstract BluetoothStatusEnum Status { get; }

    /// <summary>null: it has not told yet</summary>
    public abstract int? BatteryPercent { get; }

    public abstract ISensor Gyroscope { get; }
    public abstract ISensor Magnetometer { get; }

    /// <summary>The mouse aims: what it moves is nobody's own, and calibrated by nature.</summary>
    public abstract bool IsMouse { get; }

    public bool IsLinked => Status == BluetoothStatusEnum.ConnectSuccess;

    /// <summary>null: this build has no links at all</summary>
    public static PlayerLink? Of(BluetoothPlayer player)
        => BluetoothAim.ins is not { } link || AimHandler.ins is not { } aim ? null
            : player == BluetoothPlayer.FIRST_PLAYER ? new FirstLink(link, aim)
            : new SecondLink(link);

    public abstract void Connect();
    public abstract void Disconnect();
}
