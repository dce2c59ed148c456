namespace Fletchwise.Games.Simulator.Targets;

/// <summary>What wears a target down.</summary>
public enum ReduceHealthTriggerType { None, OnHovering, OnClick }
