namespace ArclumeSDK.Windows;

/// <summary>What a search has just heard of a device; one update rarely has all of it.</summary>
/// <param name="id">its end, after the last '-', is the address</param>
public readonly record struct DeviceUpdate(
    string id, bool isConnectable, bool isConnectableUpdated, string name, bool nameUpdated);
