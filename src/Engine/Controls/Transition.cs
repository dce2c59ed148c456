namespace Fletchwise.Engine.Controls;

/// <summary>How a control shows its state by itself; one with a skin of its own needs none of it.</summary>
public enum Transition { None, ColorTint, SpriteSwap, Animation }
