namespace Fletchwise.Device.Cameras;

/// <summary>How the place of the screen was told to the camera.</summary>
public enum ScreenPointType { None = 0, FullScreen = 2 }
