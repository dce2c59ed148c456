/*
 * Judges corners marked on the camera's picture, without keeping any state. PointMarker asks
 * IsPointInQuad about each point before it takes it, and IsValidQuadrilateral once the fourth is
 * there. The latter passes the points to FaultOf, whose checks stop at the first fault, and its
 * text becomes the log line. The checks expect the points in order round the shape.
 */
using System.Numerics;

namespace Fletchwise.Menus.Cameras;

/// <summary>What four marked points look like: a screen, seen from somewhere, or a mistake.</summary>
internal static class QuadShape
{
    private const float SquarestCosine = 0.1f; // 84 to 96 degrees
    private const float SteepestDifference = 0.2f;
    private const float ShortestWay = 1e-5f;

    /// <param name="points">round the screen from its upper left corner on</param>
    /// <param name="why">for the log</param>
    public static bool IsValidQuadrilateral(ReadOnlySpan<Vector2> points, float minArea, out string why)
    {
        var fault = FaultOf(points, minArea);
        why = fault ?? "四边形有效，返回 true。";
        return fault is null;
    }

    /// <summary>
    /// Counts the sides that a ray from the point towards greater X crosses: an odd number means
    /// inside. An empty span gives false.
    /// </summary>
    public static bool IsPointInQuad(Vector2 point, ReadOnlySpan<Vector2> quadVertices)
    {
        var isInside = false;
        for (var i = 0; i < quadVertices.Length; i++)
        {
            var (here, before) = (quadVertices[i], quadVertices[(i + quadVertices.Length - 1) % quadVertices.Length]);
            // Just one end of the side may lie above the point. So a level side is skipped before
            // the division by its height of zero, and a corner shared by two sides isn't counted
            // twice.
            if (point.Y < before.Y != point.Y < here.Y
                && point.X < here.X + (point.Y - here.Y) * (before.X - here.X) / (before.Y - here.Y))
                isInside = !isInside;
        }
        return isInside;
    }

    /// <returns>null: they make a screen</returns>
    private static string? FaultOf(ReadOnlySpan<Vector2> points, float minArea)
    {
        // Comes first, as the checks below index four points.
        if (points.Length != 4) return "四个点数不足，无法形成四边形。";
        if (AreaOf(points) < minArea) return $"面积小于阈值: {minArea}，返回 false。";
        if (HasStraightCorner(points)) return "三点共线，返回 false。";
        if (!IsRectangle(points) && !IsTrapezoid(points)) return "既不是矩形，也不是梯形，返回 false。";
        // Opposite sides are tested against each other; if either pair crosses, the outline is a
        // bow tie.
        var isCrossed = DoLinesIntersect(points[0], points[1], points[2], points[3])
            || DoLinesIntersect(points[1], points[2], points[3], points[0]);
        return isCrossed ? "对角线相交，返回 false。" : null;
    }

    private static float AreaOf(ReadOnlySpan<Vector2> points)
    {
        // Shoelace formula: a shape 400 by 300 sums to 240,000 either way round, and half of that
        // is 120,000.
        var sum = 0f;
        for (var i = 0; i < 4; i++) sum += Cross(points[i], points[(i + 1) % 4]);
        return MathF.Abs(sum) / 2;
    }

    private static bool HasStraightCorner(ReadOnlySpan<Vector2> points)
    {
        // Zero also comes out when two neighbouring points coincide.
        for (var i = 0; i < 4; i++)
            if (Cross(points[(i + 1) % 4] - points[i], points[(i + 2) % 4] - points[i]) == 0)
                return true;
        return false;
    }

    private static bool IsRectangle(ReadOnlySpan<Vector2> points)
    {
        for (var i = 0; i < 4; i++)
        {
            var (to, on) = (points[(i + 1) % 4] - points[i], points[(i + 2) % 4] - points[(i + 1) % 4]);
            if (MathF.Abs(Vector2.Dot(Unit(to), Unit(on))) > SquarestCosine) return false;
        }
        return true;

        // A side too short to have a direction becomes zero, and its cosine of 0 passes as a right
        // angle.
        static Vector2 Unit(Vector2 way) => way.Length() > ShortestWay ? Vector2.Normalize(way) : Vector2.Zero;
    }

    /// <summary>The upper and the lower side run alike.</summary>
    private static bool IsTrapezoid(ReadOnlySpan<Vector2> points)
    {
        // An upper side that falls 100 in 1000 against a level lower one differs by 0.1 and
        // passes. An upright side has no finite slope, so the comparison fails.
        return MathF.Abs(Slope(points[0], points[1]) - Slope(points[2], points[3])) < SteepestDifference;

        static float Slope(Vector2 from, Vector2 to) => (to.Y - from.Y) / (to.X - from.X);
    }

    /// <summary>
    /// Each segment's ends must lie strictly on both sides of the other; merely touching gives a
    /// product of 0 and doesn't count.
    /// </summary>
    private static bool DoLinesIntersect(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
        => Cross(d - c, a - c) * Cross(d - c, b - c) < 0 && Cross(b - a, c - a) * Cross(b - a, d - a) < 0;

    private static float Cross(Vector2 one, Vector2 other) => one.X * other.Y - one.Y * other.X;
}
