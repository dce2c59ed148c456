namespace ArclumeSDK.Bluetooth;

/// <summary>What a scan finds. An empty address stands for any device of that name.</summary>
public sealed record BleDevice(string Name, string Address = "");
