namespace Fletchwise.Games.Simulator.Screens;

/// <summary>The picture of the pointer.</summary>
public enum CursorType { UICursor, DefaultCursor, SnipeCursor }
