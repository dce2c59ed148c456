using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace DuckHunter;

/// <summary>What a duck does at the edges of its sky. Places count from the lower left corner of the area.</summary>
public static class SkyEdges
{
    /// <param name="duck">its rectangle, from its own place</param>
    public static SkyEdge Touched(Vector2 place, Rect duck, Vector2 area)
        => place.X + duck.Min.X <= 0 ? SkyEdge.Left
            : place.Y + duck.Min.Y <= 0 ? SkyEdge.Bottom
            : place.X + duck.Max.X >= area.X ? SkyEdge.Right
            : place.Y + duck.Max.Y >= area.Y ? SkyEdge.Top
            : SkyEdge.None;

    public static Vector2 PushInside(Vector2 place, Rect duck, Vector2 area, float by)
    {
        if (place.X + duck.Min.X <= 0) place.X = by - duck.Min.X;
        if (place.Y + duck.Min.Y <= 0) place.Y = by - duck.Min.Y;
        if (place.X + duck.Max.X >= area.X) place.X = area.X - duck.Max.X - by;
        if (place.Y + duck.Max.Y >= area.Y) place.Y = area.Y - duck.Max.Y - by;
        return place;
    }

    /// <summary>A quarter turn, to the side that leads away from the edge: no duck flies as a ball would.</summary>
    public static float Turn(float angle, Vector2 velocity, SkyEdge edge)
    {
        var mirrored = edge is SkyEdge.Left or SkyEdge.Right
            ? velocity with { X = -velocity.X }
            : velocity with { Y = -velocity.Y };
        var cross = velocity.X * mirrored.Y - velocity.Y * mirrored.X;
        return (angle + 180 + (cross > 0 ? -90 : 90)) % 360;
    }

    public static bool IsSeen(Vector2 place, Rect duck, Vector2 area)
        => place.X + duck.Max.X >= 0 && place.Y + duck.Max.Y >= 0
            && place.X + duck.Min.X <= area.X && place.Y + duck.Min.Y <= area.Y;
}
