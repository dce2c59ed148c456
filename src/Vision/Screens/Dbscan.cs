using System.Numerics;

namespace Fletchwise.Vision.Screens;

/// <summary>Finds groups of points that lie close together, however many there are and whatever their shape.</summary>
public static class Dbscan
{
    /// <param name="minimumPoints">so many, itself among them, must lie within epsilon for a point to hold a group</param>
    /// <returns>the groups; points that belong to none are left out</returns>
    public static List<List<Vector2>> Run(
        IReadOnlyList<Vector2> features, Func<Vector2, Vector2, double> metricFunc, double epsilon, int minimumPoints)
    {
        var groups = new List<List<Vector2>>();
        var isTaken = new bool[features.Count];
        for (var first = 0; first < features.Count; first++)
        {
            if (isTaken[first] || Near(first).Count < minimumPoints) continue;
            var group = new List<Vector2>();
            var waiting = new Queue<int>([first]);
            while (waiting.TryDequeue(out var next))
            {
                if (isTaken[next]) continue;
                isTaken[next] = true;
                group.Add(features[next]);
                var near = Near(next);
                if (near.Count < minimumPoints) continue;
                foreach (var other in near) waiting.Enqueue(other);
            }
            groups.Add(group);
        }
        return groups;

        List<int> Near(int point)
        {
            var near = new List<int>();
            for (var i = 0; i < features.Count; i++)
                if (metricFunc(features[point], features[i]) <= epsilon) near.Add(i);
            return near;
        }
    }

    public static double ExampleDistanceFunction(Vector2 a, Vector2 b) => Vector2.Distance(a, b);
}
