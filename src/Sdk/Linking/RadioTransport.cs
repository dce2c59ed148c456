using ArclumeSDK.Bluetooth;
using ArclumeSDK.Protocol;

namespace ArclumeSDK.Linking;

/// <summary>Over the machine's own Bluetooth, beside whoever else holds a link there.</summary>
internal sealed class RadioTransport(BluetoothAim_SDK owner) : Transport
{
    private ControllerLink? link; // null: no attempt under way, and no link
    private bool isAsking; // the player is being asked whether it may look round
    private bool isScanning;

    public override bool Connect()
    {
        if (isAsking || link is not null) return false;
        if (Radio.ins is not { } radio)
        {
            owner.SayMissing(nameof(Radio));
            return false;
        }

        isAsking = true;
        radio.AskToScan(() => Scan(radio), Refuse);
        return link is not null;
    }

    public override bool Disconnect()
    {
        isAsking = isScanning = false;
        link?.GiveUp();
        link = null;
        return true;
    }

    public override bool Write(ReadOnlySpan<byte> data)
    {
        link?.Write(data);
        return link is not null;
    }

    private void Scan(Radio radio)
    {
        // The answer came too late.
        if (!isAsking) return;
        isAsking = false;
        isScanning = true;
        link = new ControllerLink(radio.Adapter, GattProfile.LongIds)
        {
            Found = OnFound,
            Connected = Connected,
            Lost = OnLost,
            Heard = Heard,
        };
        link.Scan();
        owner.SetStatus(BluetoothStatusEnum.Connecting);
    }

    private void Refuse(BluetoothError error)
    {
        isAsking = false;
        owner.HandleConnectError(error);
    }

    private void OnFound(IReadOnlyList<BleDevice> found)
    {
        isScanning = false;
        if (owner.Choose(found) is { } device) link?.Connect(device);
        else
        {
            Disconnect();
            owner.SetStatus(BluetoothStatusEnum.None);
            owner.HandleConnectError(BluetoothError.ScanNotFoundTargetDevice);
        }
    }

    private void OnLost()
    {
        // A radio that can't even look round is off, or gone.
        var couldLook = !isScanning;
        Disconnect();
        Lost();
        if (!couldLook) owner.HandleConnectError(BluetoothError.BluetoothNotEnabled);
    }
}
