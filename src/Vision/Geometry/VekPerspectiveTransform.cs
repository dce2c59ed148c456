using Fletchwise.Vision.Geometry;

namespace LuInfraredLocate.Vek;

/// <summary>
/// Takes each point of one quadrilateral to its place in another, as a flat thing looks from somewhere else. Where that makes no
/// sense, as with corners in one line, the places are no numbers.
/// </summary>
public sealed class VekPerspectiveTransform(OrdinalQuadrilateral src, OrdinalQuadrilateral dst)
{
    private readonly Perspective there = Perspective.Between(src.Corners, dst.Corners);
    private readonly Perspective back = Perspective.Between(dst.Corners, src.Corners);

    public (double X, double Y) Transform(double x, double y) => there.Exactly(x, y);

    public (float X, float Y) Transform(float x, float y) => Single(there.Exactly(x, y));

    /// <summary>The nearest whole numbers; halves go to the even one.</summary>
    public (int X, int Y) TransformRound(int x, int y)
    {
        var (exactX, exactY) = there.Exactly(x, y);
        return ((int)Math.Round(exactX), (int)Math.Round(exactY));
    }

    public (double X, double Y) TransformInverse(double x, double y) => back.Exactly(x, y);

    public (float X, float Y) TransformInverse(float x, float y) => Single(back.Exactly(x, y));

    private static (float X, float Y) Single((double X, double Y) point) => ((float)point.X, (float)point.Y);
}
