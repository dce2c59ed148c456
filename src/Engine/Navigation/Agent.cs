using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Navigation;

/// <summary>Takes its object to places, round what stands in the way. Where the game puts the object, there it goes on.</summary>
[Order(Order)]
public sealed class Agent : Component
{
    /// <summary>Whoever leads it sees where it is now.</summary>
    internal const int Order = -50;

    private const float TurnDegreesPerSecond = 240;

    // So near to somebody who stands at the same goal there is no getting nearer.
    private const float ShoulderMeters = 0.1f;

    // Whoever sees others come towards him goes more to his right than on: so lanes form before anybody is held up.
    private const float KeepRight = 1.2f, MeetingMeters = 3, MeetingWidth = 0.8f;

    // Whoever is held up for so many seconds steps to his right, then to his left, and then tries straight on again.
    private const float RightAfter = 0.3f, LeftAfter = 4, StraightAfter = 5;

    [NotCopied] private readonly Route route = new();
    private Ground? ground;
    private Vector3? shown; // null: the object was never moved
    private Vector3? destination; // null: it stays where it is
    private Vector3 place;
    private Vector3 before;
    private bool isStopped;
    private bool isTouched; // by somebody or something, in the last step
    private float heldUp;

    /// <summary>null: the first one of the scene</summary>
    public Ground? Ground { get; set; }

    /// <summary>The limit, in metres a second.</summary>
    public float Speed { get; set; } = 3.5f;

    public float Acceleration { get; set; } = 8;

    public float Radius { get; set; } = 0.3f;

    /// <summary>How high the object floats, in its own scale.</summary>
    public float Offset { get; set; }

    /// <summary>Whoever has a lower number goes straight on, and the others give way.</summary>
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
        set
        {
            var goal = Find(value);
            if (destination is not { } old || !old.IsSame(goal)) IsContent = false;
            destination = goal;
        }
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

    /// <summary>Its place as seen from above.</summary>
    internal Vector2 Spot
    {
        get => new(place.X, place.Z);
        set => place = new Vector3(value.X, place.Y, value.Y);
    }

    /// <summary>It wants to go nowhere, or no nearer.</summary>
    internal bool IsContent { get; private set; } = true;

    protected internal override void OnEnabled()
    {
        ground = Ground ?? Stage.Find<Ground>();
        ground?.Agents.Add(this);
        shown = null;
        Velocity = Vector3.Zero;
        TakeOver();
    }

    protected internal override void OnDisabled() => ground?.Agents.Remove(this);

    protected internal override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        if (seconds == 0) return;

        TakeOver();
        before = place;
        Velocity = Velocity.Towards(Wish(seconds), Acceleration * seconds);
        isTouched = false;
        place += Velocity * seconds;
        if (ground is not { IsRunning: true }) Arrive(seconds);
    }

    /// <summary>In this step.</summary>
    internal bool HasMoved => place != before;

    /// <summary>Goes back to where it was before this step; false: it is there already.</summary>
    internal bool StepBack()
    {
        isTouched = true;
        if (!HasMoved) return false;
        (place, Velocity) = (before, Vector3.Zero);
        return true;
    }

    /// <summary>Moves it out of something, along which it slides on.</summary>
    internal void Push(Vector2 way, float meters)
    {
        isTouched = true;
        Spot += way * meters;
        var against = Velocity.X * way.X + Velocity.Z * way.Y;
        if (against < 0) Velocity -= new Vector3(way.X, 0, way.Y) * against;
    }

    /// <summary>Shows the object where the step ended after all.</summary>
    internal void Arrive(float seconds)
    {
        place = Find(place);

        Transform.Position = place + new Vector3(0, Offset * Transform.LocalScale.Y, 0);
        shown = Transform.Position;
        if (Velocity.Length() > 0.1f)
            Transform.Rotation = Rotation.Towards(
                Transform.Rotation, Rotation.Look(Flat(Velocity)), TurnDegreesPerSecond * seconds);
    }

    private Vector3 Find(Vector3 point) => (Ground ?? ground)?.Find(point) ?? point;

    private void TakeOver()
    {
        if (shown is { } last && last.IsSame(Transform.Position)) return;
        place = before = Find(Transform.Position);
        shown = Transform.Position;
    }

    /// <summary>The velocity that takes it on its way, slow enough to stand at the end of it.</summary>
    private Vector3 Wish(float seconds)
    {
        // Whoever stands at his goal and is pushed aside a little doesn't come back, or a crowd would never rest.
        var (leeway, shoulder) = IsContent ? (Radius, Radius) : (0.01f, ShoulderMeters);
        IsContent = true;
        if (isStopped || destination is not { } goal) return Vector3.Zero;

        var (here, there) = (Spot, new Vector2(goal.X, goal.Z));
        var (next, left) = ground?.Lead(route, here, there, Radius) ?? (there, Vector2.Distance(here, there));
        if (left <= leeway || next == here || IsTaken(there, shoulder)) return Vector3.Zero;

        IsContent = false;
        var pace = MathF.Min(MathF.Min(Speed, MathF.Sqrt(2 * Acceleration * left)), left / seconds);
        var way = (Detour(next) - here).Unit();
        // Two crowds that meet in a street pass when everybody keeps to his right.
        var isHeldUp = isTouched && Velocity.Length() < pace * 0.3f;
        heldUp = MathF.Max(heldUp + (isHeldUp ? seconds : -seconds), 0) % StraightAfter;
        var right = new Vector2(way.Y, -way.X);
        if (heldUp > RightAfter) way = (way + right * (heldUp < LeftAfter ? 1.5f : -1.5f)).Unit();
        else if (IsMet(way)) way = (way + right * KeepRight).Unit();
        return new Vector3(way.X, 0, way.Y) * pace;
    }

    /// <summary>Whether it has come up to somebody who stands at its goal, or who waits there, too.</summary>
    private bool IsTaken(Vector2 goal, float shoulder)
    {
        if (ground is null) return false;
        var left = Vector2.DistanceSquared(Spot, goal);
        foreach (var other in ground.Agents)
        {
            if (!other.IsContent || other == this || Vector2.DistanceSquared(other.Spot, goal) >= left) continue;
            var reach = other.Radius + Radius + shoulder;
            if (Vector2.DistanceSquared(other.Spot, Spot) > reach * reach) continue;
            var end = other.destination is { } wanted ? new Vector2(wanted.X, wanted.Z) : other.Spot;
            if (Vector2.Distance(end, goal) < reach) return true;
        }
        return false;
    }

    /// <summary>Whether others come towards it in the lane that it is in, or to its right.</summary>
    private bool IsMet(Vector2 way)
    {
        if (ground is null) return false;
        foreach (var other in ground.Agents)
        {
            if (other == this || other.Priority > Priority || other.Velocity.X * way.X + other.Velocity.Z * way.Y > -0.1f)
                continue;
            var towards = other.Spot - Spot;
            var ahead = Vector2.Dot(towards, way);
            if (ahead <= 0 || ahead > MeetingMeters) continue;
            // Whoever already passes on its left is not in its way.
            var toTheRight = towards.X * way.Y - towards.Y * way.X;
            if (toTheRight > -(other.Radius + Radius) && toTheRight < MeetingWidth) return true;
        }
        return false;
    }

    /// <summary>The point to walk to so as to pass the first one in the way on his shorter side.</summary>
    private Vector2 Detour(Vector2 goal)
    {
        if (ground is null) return goal;

        var here = Spot;
        var way = (goal - here).Unit();
        var (nearest, turn) = (Vector2.Distance(here, goal), goal);
        foreach (var other in ground.Agents)
        {
            if (other == this || other.Priority > Priority) continue;
            var radius = other.Radius + Radius;
            var towards = other.Spot - here;
            var ahead = Vector2.Dot(towards, way);
            // Whoever wants to get to the other one himself can't keep away from him.
            if (ahead <= 0 || ahead >= nearest || Vector2.Distance(goal, other.Spot) < radius) continue;

            var side = towards - way * ahead;
            if (side.Length() >= radius) continue;

            // Whoever stands in the very middle of the way, or comes towards it, is passed on the right.
            var isOncoming = other.Velocity.X * way.X + other.Velocity.Z * way.Y < -0.1f;
            var aside = side.Length() > 0.01f && !isOncoming ? -side.Unit() : new Vector2(way.Y, -way.X);
            (nearest, turn) = (ahead, other.Spot + aside * (radius * 1.1f));
        }
        return turn;
    }

    private static Vector3 Flat(Vector3 v) => v with { Y = 0 };
}
