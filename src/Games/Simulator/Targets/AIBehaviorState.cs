namespace Fletchwise.Games.Simulator.Targets;

/// <summary>How a figure carries itself.</summary>
public enum AIBehaviorState { None, Stand, Crouch }
