namespace Fletchwise.App.Playing;

public enum DeviceMode { Archery, Gun }
