namespace Fletchwise.Games.Simulator.Targets;

/// <summary>Whether a target goes along a way and back. Both ways of going are alike.</summary>
public enum MotionType { None, Foreach, PingPong }
