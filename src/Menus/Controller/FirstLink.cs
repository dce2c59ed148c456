using ArclumeSDK.Bluetooth;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;

namespace Fletchwise.Menus.Controller;

/// <summary>The first player's, whose sensors the aim itself reads.</summary>
internal sealed class FirstLink(BluetoothAim link, AimHandler aim) : PlayerLink
{
    public override BluetoothStatusEnum Status
    {
        get
        {
            // Without a radio there is nothing else to link.
            if (link is { Spare.IsLinked: true } && Radio.ins is { Adapter.IsMissing: true })
                return BluetoothStatusEnum.ConnectSuccess;
            // Before it has told its address, nobody knows how it is calibrated.
            return link is { status: BluetoothStatusEnum.ConnectSuccess, curMac: null }
                ? BluetoothStatusEnum.Connecting
                : link.status;
        }
    }

    public override int? BatteryPercent => PlayerAim.First.BatteryPercent;

    public override bool IsMouse => WhoAims.Now.Hand == Hand.Mouse;

    public override ISensor Gyroscope => field ??= new FirstSensor.Gyroscope(aim);
    public override ISensor Magnetometer => field ??= new FirstSensor.Magnetometer(aim);

    public override void Connect()
    {
        if (link.status != BluetoothStatusEnum.ConnectSuccess) link.DoConnect();
    }

    public override void Disconnect()
    {
        if (link.status == BluetoothStatusEnum.ConnectSuccess) link.DoConnect();
        else link.connectCanceled = true;
    }
}
