namespace ArclumeSDK.Windows;

/// <summary>Bytes from a device, or to it.</summary>
public readonly record struct BLEData(byte[] buf, string deviceId, string serviceUuid, string characteristicUuid);
