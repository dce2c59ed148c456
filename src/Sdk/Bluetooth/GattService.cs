/*
 * Groups characteristics under a service's id; an array or List here is compared by reference.
 */
namespace ArclumeSDK.Bluetooth;

public sealed record GattService(string Id, IReadOnlyList<GattCharacteristic> Characteristics);
