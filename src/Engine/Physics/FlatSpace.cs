using System.Numerics;

namespace Fletchwise.Engine.Physics;

/// <summary>Finds outlines on canvases: few, so they are asked one by one.</summary>
public sealed class FlatSpace
{
    private readonly List<FlatCollider> colliders = [];

    internal FlatSpace() { }

    /// <summary>All outlines under a point, the youngest last.</summary>
    /// <param name="found">is emptied first</param>
    public void Find(Vector2 point, List<FlatCollider> found)
    {
        found.Clear();
        foreach (var collider in colliders)
            if (collider.IsRunning && collider.Contains(point))
                found.Add(collider);
    }

    /// <summary>What something meets that falls straight down, the highest first.</summary>
    /// <param name="hits">is emptied first</param>
    public void Drop(Vector2 start, List<FlatHit> hits)
    {
        hits.Clear();
        foreach (var collider in colliders)
            if (collider.IsRunning && collider.Below(start) is { } height)
                hits.Add(new FlatHit(collider, start with { Y = height }));
        hits.Sort(static (a, b) => b.Point.Y.CompareTo(a.Point.Y));
    }

    internal void Add(FlatCollider collider) => colliders.Add(collider);

    internal void Remove(FlatCollider collider) => colliders.Remove(collider);
}
