using System.Numerics;

namespace LineUI;

/// <summary>Where an arrow that points at a corner stands, and the way from the corner to it.</summary>
public readonly record struct ArrowInfo(Vector2 Position, Vector2 Direction);
