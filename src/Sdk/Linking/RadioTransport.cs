using ArclumeSDK.Bluetooth;
using ArclumeSDK.Protocol;

namespace ArclumeSDK.Linking;

/// <summary>Over the machine's own Bluetooth, beside whoever else holds a link there.</summary>
internal sealed class RadioTransport(BluetoothAim_SDK owner) : ITransport
{
    private ControllerLink? link; // null: no attempt under way, and no link
    private bool isAsking; // the player is being asked whether it may look round
    private bool isScanning;

    public void Connect()
    {
        if (isAsking) return;
        if (Radio.ins is not { } radio)
        {
            owner.SayMissing("a radio");
            owner.HandleConnectError(BluetoothError.BluetoothNotEnabled);
            return;
        }

        isAsking = true;
        radio.AskToScan(() => Scan(radio), Refuse);
    }

    public bool Disconnect()
    {
        isAsking = isScanning = false;
        link?.GiveUp();
        link = null;
        return true;
    }

    public bool Write(ReadOnlySpan<byte> data)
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
            Connected = owner.OnConnected,
            Lost = OnLost,
            Heard = owner.Hear,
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
            owner.OnNotFound();
        }
    }

    private void OnLost()
    {
        // A radio that can't even look round is off, or gone.
        var isOff = isScanning;
        Disconnect();
        owner.OnLost();
        if (isOff) owner.HandleConnectError(BluetoothError.BluetoothNotEnabled);
    }
}
