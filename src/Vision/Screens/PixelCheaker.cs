using LuInfraredLocate.Vek;
using Point = Lu.Geometry2D.Float.Vector;

namespace Lu.Project;

/// <summary>An ellipse in the middle of the camera's picture: beyond it no display is looked for.</summary>
/// <param name="area">as wide and high as this share of the picture</param>
public sealed class PixelCheaker(Point area) : IPixelCheaker
{
    private readonly Point ellipseRadius = area * 0.5f;

    public bool OutArea2D(Point pixelPosition, Point imageSize) => OutArea2D(pixelPosition / imageSize);

    public bool OutArea2D(Point pixelUV) => ((pixelUV - new Point(0.5f, 0.5f)) / ellipseRadius).LengthSquared > 1;
}
