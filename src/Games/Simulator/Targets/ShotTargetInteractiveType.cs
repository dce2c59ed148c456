namespace Fletchwise.Games.Simulator.Targets;

/// <summary>What can happen to a target.</summary>
public enum ShotTargetInteractiveType { OnEnter, OnHovering, OnUpdate, OnFixedUpdate, OnClick, OnExit, OnNotEntering }
