namespace Fletchwise.Device.Cameras;

/// <summary>What can be seen of a search for the screen, by whoever wants to know why it went wrong.</summary>
public enum SearchPicture { Camera, AllLines, Difference, Result, Overlay, Choosable }
