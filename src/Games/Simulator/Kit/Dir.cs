/*
 * Chooses whether Gradient blends along X (Horizontal) or Y (Vertical).
 */
namespace Fletchwise.Games.Simulator.Kit;

public enum Dir { Horizontal, Vertical }
