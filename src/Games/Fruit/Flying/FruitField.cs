using System.Numerics;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>The fruits that are on their way to the player.</summary>
public sealed class FruitField
{
    private const float ArrowRadius = 1.5f;

    /// <summary>In the order in which they were shot.</summary>
    public List<FruitBehavior> Fruits { get; } = [];

    /// <summary>Whatever lies on a stretch of an arrow's way is hit, also one behind the other.</summary>
    public void HitAlong(Vector3 from, Vector3 to, ArrowBehavior arrow)
    {
        for (var i = Fruits.Count - 1; i >= 0; i--)
        {
            var fruit = Fruits[i];
            var (place, way) = (fruit.Transform.Position, to - from);
            var share = Vector3.Dot(place - from, way) / MathF.Max(way.LengthSquared(), 1e-6f);
            var nearest = from + way * Math.Clamp(share, 0, 1);
            if (Vector3.Distance(nearest, place) <= fruit.Radius + ArrowRadius) fruit.OnHitCollision(nearest, arrow);
        }
    }

    /// <summary>It bursts, unless it is gone already.</summary>
    public void Smash(FruitBehavior fruit)
    {
        if (Fruits.Remove(fruit)) fruit.SmashEffect();
    }

    /// <summary>Nothing bursts.</summary>
    public void Clear()
    {
        foreach (var fruit in Fruits) fruit.GameObject.Destroy();
        Fruits.Clear();
    }
}
