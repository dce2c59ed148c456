namespace Fletchwise.Device.Cameras;

/// <summary>How large a picture is in its place: as it comes, as large as all of it has room, or covering the place.</summary>
public enum AspectMode { None, FitInParent, EnvelopeParent }
