namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// One access fails; some in a row do; nothing can be written until there is room again; the game or server dies, and starts anew.
/// </summary>
public enum DiskTrouble { Once, Moment, Full, Death }
