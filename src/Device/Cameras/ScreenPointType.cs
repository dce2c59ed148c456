namespace Fletchwise.Device.Cameras;

/// <summary>What two players aim at: each his half of the display, or both all of it.</summary>
public enum ScreenPointType { None = 0, HalfScreen = 1, FullScreen = 2 }
