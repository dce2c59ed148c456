/*
 * Groups spot pixels around centres that move until they settle. InfraredSpotCluster runs Cluster
 * once for each number of groups up to the limit and keeps the result with the highest silhouette
 * score. The starting centres are drawn with rand, so two runs over the same pixels can differ.
 */
using System.Numerics;

namespace Vek;

/// <summary>Parts bright pixels into lights when only their greatest number is known.</summary>
public sealed class KMeans(Random rand)
{
    private const int MostIterations = 10;

    public KMeans() : this(new Random()) { }

    /// <summary>With as many lights as part the pixels best.</summary>
    /// <param name="pointFilter">null: all pixels count</param>
    public List<PixelSpotAreaOld> InfraredSpotCluster(
        List<Vector2> spotPoint, List<Vector2> brightPoint, int spotMaxCount, Predicate<Vector2>? pointFilter = null)
    {
        if (pointFilter is not null)
            (spotPoint, brightPoint) = (spotPoint.FindAll(pointFilter), brightPoint.FindAll(pointFilter));
        // No more groups than pixels, as each needs one to start from. Without pixels, or with a
        // limit of 0, the range is empty, MaxBy gives null and the result is an empty list.
        return Enumerable.Range(1, Math.Min(spotMaxCount, spotPoint.Count))
            .Select(k => Cluster(spotPoint, brightPoint, k, MostIterations))
            .MaxBy(clusters => CalculateSilhouetteScore(spotPoint, clusters)) ?? [];
    }

    public List<PixelSpotAreaOld> Cluster(List<Vector2> spotPoint, List<Vector2> brightPoint, int k, int maxIterations)
    {
        if (spotPoint.Count < k) return [];
        var clusters = InitializeClusters(spotPoint, k);
        var hasMoved = true;
        for (var i = 0; hasMoved && i < maxIterations; i++)
        {
            // Drops the pixels but keeps the centroids, which the next line measures against.
            foreach (var cluster in clusters) cluster.Clear();
            foreach (var point in spotPoint) clusters[GetClosestClusterIndex(point, clusters)].Add0(point);
            hasMoved = false;
            // Must stay |= and not become a short-circuiting ||, or the centroids after the first
            // one that moved would not be updated.
            foreach (var cluster in clusters) hasMoved |= cluster.UpdateCentroid();
        }

        // The halo joins only now, so it neither moves a centroid nor counts in the score.
        foreach (var point in brightPoint) clusters[GetClosestClusterIndex(point, clusters)].Add1(point);
        return clusters;
    }

    /// <summary>Near 1 when each pixel is much nearer to its own light than to any other. One light alone has nearly 1.</summary>
    public static float CalculateSilhouetteScore(List<Vector2> points, List<PixelSpotAreaOld> clusters)
    {
        var sum = 0f;
        foreach (var cluster in clusters)
            foreach (var point in cluster.Pixels0)
            {
                // Includes the pixel's distance 0 to itself: two pixels 2 apart give 1. With
                // another group 10 away, the pixel scores (10 - 1) / 10 = 0.9.
                var own = AverageDistance(point, cluster);
                var other = float.MaxValue;
                foreach (var next in clusters)
                    if (next != cluster && next.Pixels0.Count > 0) other = MathF.Min(other, AverageDistance(point, next));
                sum += (other - own) / MathF.Max(own, other);
            }
        return sum / points.Count;
    }

    /// <summary>
    /// Throws for a cluster without Pixels0, so callers must pass over empty ones.
    /// </summary>
    public static float AverageDistance(Vector2 point, PixelSpotAreaOld cluster)
        => cluster.Pixels0.Average(other => Vector2.Distance(point, other));

    public static int GetClosestClusterIndex(Vector2 point, List<PixelSpotAreaOld> centroids)
    {
        // On a tie the lower index wins.
        var nearest = 0;
        for (var i = 1; i < centroids.Count; i++)
            if (Vector2.Distance(point, centroids[i].Centroid) < Vector2.Distance(point, centroids[nearest].Centroid))
                nearest = i;
        return nearest;
    }

    private List<PixelSpotAreaOld> InitializeClusters(List<Vector2> points, int k)
    {
        // Shuffles a copy, so the caller's list keeps its order.
        var drawn = points.ToArray();
        rand.Shuffle(drawn);
        return [.. drawn.Take(k).Select(static point => new PixelSpotAreaOld(point))];
    }
}
