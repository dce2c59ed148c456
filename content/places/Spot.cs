using System.Numerics;

namespace Fletchwise.Content.Places;

/// <summary>Where a thing stands, its turn about the vertical in degrees, and its size.</summary>
public readonly record struct Spot(Vector3 At, float Yaw = 0, float Scale = 1);
