/*
 * Holds one point of a Curve; Tangent is value per unit of time.
 */
namespace Fletchwise.Engine.Maths;

public readonly record struct CurveKey(float Time, float Value, float Tangent = 0);
