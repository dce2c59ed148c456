namespace Fletchwise.Staging.Setbacks;

/// <summary>One access fails; some in a row do; nothing can be written for minutes; the game dies, and starts again.</summary>
public enum DiskTrouble { Once, Moment, Full, Death }
