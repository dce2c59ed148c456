using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Navigation;

/// <summary>
/// What agents move on: the collider of its object as seen from above, or, without one, a level plane at the object's height.
/// It knows the ways round its obstacles, and sees to it that nobody walks through them or through another agent.
/// </summary>
[Order(Agent.Order + 1)] // when all have made their step
public sealed class Ground : Component
{
    private const float SkyMeters = 1000;
    private const int Rounds = 8;

    // A search may look at this many squares and more; the next one waits for the next frame.
    private const int MostEffort = 4000;

    // They keep so much more apart than they must, since a crowd never comes quite to rest.
    private const float Skin = 0.02f;

    private readonly List<Agent> agents = [];
    private readonly List<Obstacle> obstacles = [];
    private WayMap? ways; // null: to be made, or nothing is in anybody's way
    private long effort;

    /// <summary>How far it reaches to both sides of its object; null: without end</summary>
    public Vector2? Reach { get; set; }

    internal List<Agent> Agents => agents;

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

    internal void Add(Obstacle obstacle)
    {
        obstacles.Add(obstacle);
        ways = null;
    }

    internal void Remove(Obstacle obstacle)
    {
        obstacles.Remove(obstacle);
        ways = null;
    }

    /// <summary>Where to walk now so as to get to a goal.</summary>
    internal (Vector2 Next, float Left) Lead(Route route, Vector2 from, Vector2 to, float radius)
    {
        Survey();
        return ways is null ? (to, Vector2.Distance(from, to))
            : route.Lead(ways, from, to, radius, mayLook: ways.Effort - effort < MostEffort);
    }

    protected internal override void OnFrame()
    {
        if (Clock.FrameSeconds == 0) return;
        Survey();
        KeepApart();
        foreach (var agent in agents) agent.Arrive(Clock.FrameSeconds);

        foreach (var obstacle in obstacles)
            if (obstacle.HasChanged()) ways = null;
        effort = ways?.Effort ?? 0;
    }

    private void Survey()
    {
        if (ways is null && obstacles.Count > 0) ways = new WayMap(obstacles);
    }

    private void KeepApart()
    {
        var isCrowded = true;
        for (var round = 0; round < Rounds && isCrowded; round++)
        {
            isCrowded = false;
            for (var i = 0; i < agents.Count; i++)
            {
                for (var k = 0; k < i; k++) isCrowded |= Part(agents[i], agents[k]);
                isCrowded |= Expel(agents[i]);
            }
        }

        // Whoever finds no room stays where he was, and so do those who wanted to go there.
        while (isCrowded)
        {
            isCrowded = false;
            for (var i = 0; i < agents.Count; i++)
            {
                for (var k = 0; k < i; k++)
                    if (Overlap(agents[i], agents[k], out _) > Skin)
                        isCrowded |= agents[i].StepBack() | agents[k].StepBack();
                if (agents[i].HasMoved && Expel(agents[i])) isCrowded |= agents[i].StepBack();
            }
        }
    }

    private static float Overlap(Agent a, Agent b, out Vector2 apart)
    {
        apart = a.Spot - b.Spot;
        var needed = a.Radius + b.Radius + Skin;
        // Most are far from each other.
        return apart.LengthSquared() >= needed * needed ? 0 : needed - apart.Length();
    }

    /// <summary>Moves two out of each other: the less important one, or each by half.</summary>
    private static bool Part(Agent a, Agent b)
    {
        var overlap = Overlap(a, b, out var apart);
        if (overlap <= Skin / 4) return false;

        var share = a.Priority == b.Priority ? 0.5f : a.Priority > b.Priority ? 1 : 0;
        var way = apart.Unit() is var unit && unit != Vector2.Zero ? unit : Vector2.UnitX;
        if (share > 0) a.Push(way, overlap * share);
        if (share < 1) b.Push(-way, overlap * (1 - share));
        return true;
    }

    /// <summary>Moves somebody out of the obstacles.</summary>
    private bool Expel(Agent agent)
    {
        if (ways is null || ways.HasRoom(agent.Spot, agent.Radius)) return false;
        var wasInside = false;
        foreach (var obstacle in obstacles)
        {
            if (Vector2.Distance(obstacle.Middle, agent.Spot) >= obstacle.Reach + agent.Radius) continue;
            var overlap = agent.Radius - obstacle.Distance(agent.Spot, out var away);
            if (overlap <= 0.001f) continue;
            agent.Push(away, overlap);
            wasInside = true;
        }
        return wasInside;
    }
}
