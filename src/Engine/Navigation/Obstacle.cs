using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Navigation;

/// <summary>Something that agents walk round: a tree, a stone, a house.</summary>
public sealed class Obstacle : Component
{
    private Ground? ground;
    private float radius = 0.5f;
    private Vector2? sides;
    private int version = -1;

    /// <summary>In metres, whatever the scale of its object; of a round one.</summary>
    public float Radius
    {
        get => radius;
        set => (radius, version) = (value, -1);
    }

    /// <summary>How long a wall or a house is along the x and z of its object, in metres; null: it is round.</summary>
    public Vector2? Sides
    {
        get => sides;
        set => (sides, version) = (value, -1);
    }

    /// <summary>null: the first one of the scene</summary>
    public Ground? Ground { get; init; }

    internal Vector2 Middle { get; private set; }

    /// <summary>From its middle to its farthest corner.</summary>
    internal float Reach => sides?.Length() / 2 ?? radius;

    private Vector2 Along { get; set; }

    protected internal override void OnEnabled()
    {
        ground = Ground ?? Stage.Find<Ground>();
        ground?.Add(this);
    }

    protected internal override void OnDisabled() => ground?.Remove(this);

    /// <summary>Takes over where its object stands; whether that is somewhere else than before.</summary>
    internal bool HasChanged()
    {
        var place = Transform.Position;
        if (version == Transform.Version) return false;
        version = Transform.Version;
        Middle = new Vector2(place.X, place.Z);
        var right = Transform.Right;
        Along = new Vector2(right.X, right.Z).Unit();
        return true;
    }

    /// <summary>How far a point lies outside (+) or inside (-), and the shortest way away from here.</summary>
    internal float Distance(Vector2 point, out Vector2 away)
    {
        var from = point - Middle;
        if (sides is not { } size)
        {
            var length = from.Length();
            away = length > 1e-4f ? from / length : Vector2.UnitX;
            return length - radius;
        }

        var across = new Vector2(-Along.Y, Along.X);
        var local = new Vector2(Vector2.Dot(from, Along), Vector2.Dot(from, across));
        var side = new Vector2(local.X < 0 ? -1 : 1, local.Y < 0 ? -1 : 1);
        var over = Vector2.Abs(local) - size / 2;
        var outside = Vector2.Max(over, Vector2.Zero);
        var distance = outside.Length();
        var way = distance > 1e-4f ? outside / distance : over.X > over.Y ? Vector2.UnitX : Vector2.UnitY;
        away = Along * (way.X * side.X) + across * (way.Y * side.Y);
        return distance > 0 ? distance : MathF.Max(over.X, over.Y);
    }
}
