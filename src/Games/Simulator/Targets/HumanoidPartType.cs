/*
 * Decides what a counted hit costs: all health, or one point.
 */
namespace Fletchwise.Games.Simulator.Targets;

public enum HumanoidPartType { Head, Body }
