using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Navigation;

/// <summary>
/// What agents move on: the collider of its object as seen from above, or, without one, a level plane at the object's height.
/// </summary>
public sealed class Ground : Component
{
    private const float SkyMeters = 1000;

    /// <summary>How far it reaches to both sides of its object; null: without end</summary>
    public Vector2? Reach { get; set; }

    internal List<Agent> Agents { get; } = [];

    internal List<Obstacle> Obstacles { get; } = [];

    /// <summary>The nearest place on it.</summary>
    public Vector3 Find(Vector3 place)
    {
        var middle = Transform.Position;
        if (Reach is { } reach)
        {
            place.X = Math.Clamp(place.X, middle.X - reach.X, middle.X + reach.X);
            place.Z = Math.Clamp(place.Z, middle.Z - reach.Y, middle.Z + reach.Y);
        }

        if (GameObject.Get<Collider>() is not { } hills) return place with { Y = middle.Y };
        var down = new Ray(place with { Y = middle.Y + SkyMeters }, -Vector3.UnitY);
        return hills.Cast(down, 2 * SkyMeters)?.Point ?? place with { Y = middle.Y };
    }
}
