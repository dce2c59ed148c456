namespace Fletchwise.Device.Aiming;

/// <summary>The players who throw one.</summary>
[Flags]
public enum Lights { None, First, Second, Both }
