namespace Fletchwise.Games.Simulator.Targets;

/// <summary>What wears a target down: nothing, the time for which the aim rests on it, or shots.</summary>
public enum ReduceHealthTriggerType { None, OnHovering, OnClick }
