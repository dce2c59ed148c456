using System.Text;

namespace ArclumeSDK.Bluetooth;

/// <summary>One host's link to one device. Its events come out of <see cref="IBleAdapter.Advance"/> only.</summary>
public interface IBleLink
{
    event Action<IReadOnlyList<BleDevice>>? ScanEnded;
    event Action? Connected;

    /// <summary>The device could not be reached, or a link that stood was lost. Not raised by <see cref="Disconnect"/>.</summary>
    event Action? ConnectionFailed;

    /// <summary>The bytes belong to the sender and hold only during the call.</summary>
    event Action<ReadOnlySpan<byte>>? CharacteristicChanged;

    /// <summary>Empty until <see cref="Connected"/>.</summary>
    IReadOnlyList<GattService> Services { get; }

    void ScanNearby();
    void Connect(BleDevice device);
    void Disconnect();
    void Subscribe(GattCharacteristic characteristic);
    void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data);

    void Write(GattCharacteristic characteristic, string text) => Write(characteristic, Encoding.ASCII.GetBytes(text));
}
