namespace HyperspaceGame;

/// <summary>The part of the canvas where a target starts.</summary>
public enum PosType { Random, Left, LeftTop, LeftDown, Right, RightTop, RightDown, Top, Down, Rotate }
