namespace Fletchwise.Games.Simulator.Targets;

/// <summary>What can happen to a target; the last one is that nothing is aimed at.</summary>
public enum ShotTargetInteractiveType { OnEnter, OnHovering, OnClick, OnExit, OnNotEntering }
