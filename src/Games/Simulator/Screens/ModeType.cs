namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Whether a crosshair helped.</summary>
public enum ModeType { NonTactical, Tactical }
