namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>How hard a drill is.</summary>
public enum DifficultyType { Standard, Advance, Professional }
