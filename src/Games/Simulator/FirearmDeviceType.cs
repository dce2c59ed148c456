namespace Fletchwise.Games.Simulator;

/// <summary>Which gun the player holds: its magazine counts in drills, and its board in the ranking.</summary>
public enum FirearmDeviceType { K3, K7, K52 }
