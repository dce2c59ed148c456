namespace ArclumeSDK.Protocol;

public enum FrameKind
{
    Unknown, // also a frame too short for its kind
    Motion,
    KeyPressed,
    KeyHeld,
    Battery,
    Authentication,
    Shot,
    Magazine,
    Chamber,
    DeviceInfo,
}
