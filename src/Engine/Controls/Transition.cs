namespace Fletchwise.Engine.Controls;

/// <summary>How a control shows its state by itself; a skin that listens to <see cref="Selectable.StateChanged"/> needs none of it.</summary>
public enum Transition { None, ColorTint, SpriteSwap, Animation }
