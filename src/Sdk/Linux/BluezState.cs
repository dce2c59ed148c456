namespace ArclumeSDK.Linux;

/// <summary>How far the system's Bluetooth service can be relied on.</summary>
internal enum BluezState { Asking, Here, Absent, Refused }
