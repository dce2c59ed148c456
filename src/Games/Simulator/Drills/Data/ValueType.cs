namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>How a number of a result is written.</summary>
public enum ValueType { Default, Percentage }
