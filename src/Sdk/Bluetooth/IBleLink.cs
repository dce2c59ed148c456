using System.Text;

namespace ArclumeSDK.Bluetooth;

/// <summary>
/// One host's link to one device. Its events come out of <see cref="IBleAdapter.Advance"/> only: every scan ends in
/// <see cref="ScanEnded"/>, also when it found nothing, and every attempt in <see cref="Connected"/> or
/// <see cref="ConnectionFailed"/>, both within twenty seconds.
/// </summary>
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

    /// <summary>Ends a link that stands.</summary>
    void Connect(BleDevice device);

    /// <summary>Ends a scan or an attempt, too. Nothing is heard of it any more, until it is used again.</summary>
    void Disconnect();

    void Subscribe(GattCharacteristic characteristic);

    /// <summary>Copies what it can't send at once. Without a link nothing happens.</summary>
    void Write(GattCharacteristic characteristic, ReadOnlySpan<byte> data);

    void Write(GattCharacteristic characteristic, string text) => Write(characteristic, Encoding.ASCII.GetBytes(text));
}
