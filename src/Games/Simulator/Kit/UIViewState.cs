/*
 * Tells UIManager and VirtualMouse which screens count: both ask for Visible.
 */
namespace Fletchwise.Games.Simulator.Kit;

public enum UIViewState { Nonvisible, Visible, Cache }
