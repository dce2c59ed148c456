/*
 * Pairs an outline with the point where a drop lands on it.
 */
using System.Numerics;

namespace Fletchwise.Engine.Physics;

public readonly record struct FlatHit(FlatCollider Collider, Vector2 Point);
