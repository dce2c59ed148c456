/*
 * Ties a characteristic to its service's id; two are equal by value.
 */
namespace ArclumeSDK.Bluetooth;

public sealed record GattCharacteristic(string Id, string ServiceId);
