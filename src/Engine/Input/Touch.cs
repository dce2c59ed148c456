using System.Numerics;

namespace Fletchwise.Engine.Input;

/// <summary>A finger on the screen, in pixels from the lower left corner. The left mouse button is finger 0.</summary>
/// <param name="Movement">since the last frame</param>
public readonly record struct Touch(int FingerId, TouchPhase Phase, Vector2 Position, Vector2 Movement);
