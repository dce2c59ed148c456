using System.Numerics;

namespace Fletchwise.Engine.Navigation;

/// <summary>The way that somebody follows round what stands between him and his goal.</summary>
internal sealed class Route
{
    // A goal that moved less is still at the end of the same way.
    private const float SameGoalMeters = 0.5f;

    private readonly List<Vector2> points = [];
    private WayMap? map; // null: no way was looked for since the goal was last in sight
    private Vector2 goal;
    private int next;

    /// <summary>The point to walk to now, and about how far it is to the end of the way.</summary>
    /// <param name="mayLook">whether there is time to look for a new way in this frame; without, he waits</param>
    public (Vector2 Next, float Left) Lead(WayMap ways, Vector2 from, Vector2 to, float radius, bool mayLook)
    {
        if (ways.IsFree(from, to, radius))
        {
            map = null;
            return (to, Vector2.Distance(from, to));
        }

        var isLost = map != ways || Vector2.Distance(goal, to) > SameGoalMeters
            || (next < points.Count && !ways.IsFree(from, points[next], radius));
        if (isLost)
        {
            if (!mayLook) return (from, 0);
            (map, goal, next) = (ways, to, 0);
            ways.Find(from, to, radius, points);
        }

        while (next + 1 < points.Count && ways.IsFree(from, points[next + 1], radius)) next++;
        if (next == points.Count) return (from, 0);
        return (points[next], Vector2.Distance(from, points[next]) + Vector2.Distance(points[next], points[^1]));
    }
}
