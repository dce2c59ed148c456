namespace Fletchwise.Games.Simulator.Kit;

/// <summary>What becomes of a screen that is closed: it goes for good, or waits for the next time.</summary>
public enum UIViewCacheScheme { Remove, Cache }
