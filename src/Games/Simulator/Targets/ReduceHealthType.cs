namespace Fletchwise.Games.Simulator.Targets;

/// <summary>How much it loses each time: a point, or the seconds of the frame.</summary>
public enum ReduceHealthType { Per, Time }
