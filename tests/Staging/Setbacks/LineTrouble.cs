namespace Fletchwise.Staging.Setbacks;

/// <summary>Where a part is lost, its line breaks; or it holds, as all do, and falls silent; or the game dies there.</summary>
public enum LineTrouble { Break, Silence, Death }
