using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Navigation;

/// <summary>Takes its object to places, round what stands in the way. Where the game puts the object, there it goes on.</summary>
[Order(-50)] // whoever leads it sees where it is now
public sealed class Agent : Component
{
    private const float TurnDegreesPerSecond = 240;

    private Ground? ground;
    private Vector3? shown; // null: the object was never moved
    private Vector3? destination; // null: it stays where it is
    private Vector3 place;
    private bool isStopped;

    /// <summary>null: the first one of the scene</summary>
    public Ground? Ground { get; set; }

    /// <summary>The limit, in metres a second.</summary>
    public float Speed { get; set; } = 3.5f;

    public float Acceleration { get; set; } = 8;

    public float Radius { get; set; } = 0.3f;

    /// <summary>How far before its destination it is content.</summary>
    public float StoppingDistance { get; set; }

    /// <summary>How high the object floats, in its own scale.</summary>
    public float Offset { get; set; }

    /// <summary>Who has a lower number goes straight on, and the others give way.</summary>
    public int Priority { get; set; } = 50;

    /// <summary>In metres a second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Where it is on the ground.</summary>
    public Vector3 NextPosition
    {
        get
        {
            TakeOver();
            return place;
        }
    }

    public Vector3 Destination
    {
        get => destination ?? NextPosition;
        set => destination = Find(value);
    }

    /// <exception cref="InvalidOperationException">it is switched off and obeys nobody</exception>
    public bool IsStopped
    {
        get => isStopped;
        set
        {
            if (!IsRunning) throw new InvalidOperationException($"The agent of '{Name}' is switched off.");
            isStopped = value;
        }
    }

    protected internal override void OnEnabled()
    {
        ground = Ground ?? Stage.Find<Ground>();
        ground?.Agents.Add(this);
        shown = null;
        Velocity = Vector3.Zero;
    }

    protected internal override void OnDisabled() => ground?.Agents.Remove(this);

    protected internal override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        if (seconds == 0) return;

        TakeOver();
        Velocity = Velocity.Towards(Wish(seconds), Acceleration * seconds);
        place = Find(place + Velocity * seconds);
        Show(seconds);
    }

    private Vector3 Find(Vector3 point) => (Ground ?? ground)?.Find(point) ?? point;

    private void TakeOver()
    {
        if (shown is { } last && last.IsSame(Transform.Position)) return;
        place = Find(Transform.Position);
        shown = Transform.Position;
    }

    /// <summary>The velocity that takes it on its way, slow enough to stand at the end of it.</summary>
    private Vector3 Wish(float seconds)
    {
        if (isStopped || destination is not { } goal) return Vector3.Zero;
        var left = Flat(goal - place).Length() - StoppingDistance;
        if (left <= 0.01f) return Vector3.Zero;

        var pace = MathF.Min(MathF.Min(Speed, MathF.Sqrt(2 * Acceleration * left)), left / seconds);
        return Flat(Detour(goal) - place).Unit() * pace;
    }

    /// <summary>The point to walk to so as to pass the first thing in the way on its shorter side.</summary>
    private Vector3 Detour(Vector3 goal)
    {
        if (ground is null) return goal;

        var (nearest, turn) = (float.PositiveInfinity, goal);
        foreach (var obstacle in ground.Obstacles) Avoid(obstacle.Transform.Position, obstacle.Radius + Radius);
        foreach (var other in ground.Agents)
            if (other != this && other.Priority <= Priority)
                Avoid(other.place, other.Radius + Radius);
        return turn;

        void Avoid(Vector3 middle, float radius)
        {
            // Who wants to get to the thing itself can't keep away from it.
            if (Flat(goal - middle).Length() < radius) return;

            var way = Flat(goal - place);
            var towards = Flat(middle - place);
            var ahead = Vector3.Dot(towards, way.Unit());
            if (ahead <= 0 || ahead >= MathF.Min(way.Length() + radius, nearest)) return;

            var side = towards - way.Unit() * ahead;
            if (side.Length() >= radius) return;

            // Standing in the very middle of the way, it is passed on the right.
            var aside = side.Length() > 0.01f ? -side.Unit() : Vector3.Cross(Vector3.UnitY, way.Unit());
            (nearest, turn) = (ahead, middle + aside * (radius * 1.1f));
        }
    }

    private void Show(float seconds)
    {
        Transform.Position = place + new Vector3(0, Offset * Transform.LocalScale.Y, 0);
        shown = Transform.Position;
        if (Velocity.Length() > 0.1f)
            Transform.Rotation = Rotation.Towards(
                Transform.Rotation, Rotation.Look(Flat(Velocity)), TurnDegreesPerSecond * seconds);
    }

    private static Vector3 Flat(Vector3 v) => v with { Y = 0 };
}
