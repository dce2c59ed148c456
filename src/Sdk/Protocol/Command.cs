namespace ArclumeSDK.Protocol;

/// <summary>What a host asks of a controller: one letter each.</summary>
public static class Command
{
    public const string Mac = "M";
    public const string Version = "V";

    /// <summary>Also acknowledges a shot.</summary>
    public const string DeviceInfo = "I";

    public const string Battery = "b";
    public const string SixAxisBattery = "B";
    public const string Open9Axis = "3";
    public const string Close9Axis = "4";
    public const string OpenInfrared = "w";
    public const string CloseInfrared = "s";
}
