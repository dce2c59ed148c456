/*
 * Answers false for any position, as InfraredLocate's default when given no checker.
 */
using Lu.Geometry2D.Float;

namespace LuInfraredLocate.Vek;

/// <summary>Leaves nothing out.</summary>
public sealed class NullPixelCheaker : IPixelCheaker
{
    public bool OutArea2D(Vector pixelPosition, Vector imageSize) => false;
}
