using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Physics;

/// <summary>
/// Something that flies, falls, tumbles and comes to rest: debris, fruit, arrows. Bodies pass through each other.
/// </summary>
public sealed class Body : Component
{
    // Faster than this the eye sees it turn backwards.
    private const float MostSpin = 20;
    private const float Friction = 0.5f;

    // As they are on the earth. Where things weigh more, they press in deeper and tremble more while they lie.
    private const float StillSpeed = 0.15f;
    private const float BouncingSpeed = 0.5f;
    private const float RollingDragPerSecond = 4;

    private const int StepsUntilSleep = 12;
    private const int Rounds = 6;

    // A thing lies on what shows when one looks at it from below, and a little from all sides.
    private static readonly Vector3[] Diagonals =
    [
        new(1, 1, 1), new(-1, 1, 1), new(1, -1, 1), new(-1, -1, 1),
        new(1, 1, -1), new(-1, 1, -1), new(1, -1, -1), new(-1, -1, -1),
    ];

    private readonly Vector3[] arms = new Vector3[Diagonals.Length + 1];
    private Vector3 velocity;
    private Vector3 spin;
    private Vector3 inertia;
    private float reach;
    private int stillSteps;

    public float Mass { get; set; } = 1;

    /// <summary>The share of its turning that it loses in a second.</summary>
    public float AngularDrag { get; set; } = 0.05f;

    /// <summary>The share of its speed that a bounce leaves.</summary>
    public float Bounce { get; set; } = 0.35f;

    /// <summary>In metres a second; any but none wakes it.</summary>
    public Vector3 Velocity
    {
        get => velocity;
        set
        {
            velocity = value;
            if (value != Vector3.Zero) Wake();
        }
    }

    /// <summary>The axis that it turns about, as long as its speed in radians a second.</summary>
    public Vector3 Spin
    {
        get => spin;
        set
        {
            spin = Limited(value);
            if (value != Vector3.Zero) Wake();
        }
    }

    public bool IsAsleep { get; private set; }

    private Vector3 Middle => GameObject.Get<Collider>() is { Enabled: true } shape ? shape.Bounds.Centre : Transform.Position;

    private float Heaviness => MathF.Max(Stage.Space.Gravity.Length() / Space.EarthGravity.Length(), 1);

    /// <summary>A sudden force, in newton seconds.</summary>
    public void Push(Vector3 impulse) => Velocity += impulse / Mass;

    /// <summary>One that doesn't go through the middle also turns it.</summary>
    public void Push(Vector3 impulse, Vector3 at)
    {
        Push(impulse);
        Twist(Vector3.Cross(at - Middle, impulse));
    }

    public void Twist(Vector3 impulse)
    {
        Measure(GameObject.Get<Collider>());
        Spin += SpinBy(impulse);
    }

    /// <summary>The push of an explosion: less with the distance, none beyond its radius.</summary>
    /// <param name="lift">how far below its centre it seems to come from, so that things fly up</param>
    public void Blast(float impulse, Vector3 centre, float radius, float lift = 0)
    {
        var middle = Middle;
        var share = 1 - Vector3.Distance(middle, centre) / radius;
        if (share <= 0) return;

        // It strikes the near side, and so it also turns things.
        var near = GameObject.Get<Collider>()?.Nearest(centre) ?? middle;
        Push((middle - centre + new Vector3(0, lift, 0)).Unit() * impulse * share, near);
    }

    /// <summary>Rests until something pushes it.</summary>
    public void Sleep()
    {
        velocity = spin = Vector3.Zero;
        IsAsleep = true;
    }

    protected internal override void OnStep()
    {
        if (IsAsleep) return;

        var seconds = Clock.FrameSeconds;
        var fall = Stage.Space.Gravity * seconds;
        var way = (velocity + fall / 2) * seconds;
        velocity += fall;
        spin *= MathF.Max(1 - AngularDrag * seconds, 0);

        var middle = Middle;
        Transform.Position += way;
        if (spin != Vector3.Zero) Transform.TurnAround(middle + way, spin, spin.Length() * seconds * (180 / MathF.PI));
        var isHeld = fall == Vector3.Zero;
        if (GameObject.Get<Collider>() is { IsRunning: true, IsTrigger: false } shape && Meet(shape, middle, way))
        {
            isHeld = true;
            spin *= MathF.Max(1 - RollingDragPerSecond * Heaviness * seconds, 0);
        }

        // At the top of its way it is slow, too.
        var still = StillSpeed * Heaviness;
        if (velocity.Length() > still || spin.Length() * reach > still) stillSteps = 0;
        else if (isHeld && ++stillSteps >= StepsUntilSleep) Sleep();
    }

    /// <returns>whether it touches something solid</returns>
    private bool Meet(Collider shape, Vector3 from, Vector3 way)
    {
        Measure(shape);
        var middle = from + way;

        // The middle never gets to the other side, however thin a wall is.
        if (Stage.Space.CastSolid(new Ray(from, way), way.Length()) is { } wall)
        {
            middle = wall.Point + wall.Normal * 0.01f;
            Transform.Position += middle - (from + way);
        }

        if (Stage.Space.Touch(middle, shape.Bounds.Radius) is not { } surface) return false;

        arms[^1] = shape.Farthest(-surface.Normal);
        var aside = shape is CapsuleCollider ? 0.02f : 0.5f; // corners may stand off, round ends never do
        for (var i = 0; i < Diagonals.Length; i++)
            arms[i] = shape.Farthest(Transform.Rotation.Times(Diagonals[i]) * aside - surface.Normal);

        var depth = 0f;
        foreach (var arm in arms) depth = MathF.Max(depth, Depth(arm));
        if (depth <= 0) return false;

        for (var round = 0; round < Rounds; round++)
            foreach (var arm in arms)
                if (Depth(arm) > 0)
                    Rebound(arm, surface.Normal, canBounce: round == 0);
        spin = Limited(spin);
        Transform.Position += surface.Normal * depth;
        return true;

        float Depth(Vector3 arm) => Vector3.Dot(surface.Point - middle - arm, surface.Normal);
    }

    /// <summary>One point of the body hits a surface: that stops it there, turns the body and rubs.</summary>
    private void Rebound(Vector3 arm, Vector3 normal, bool canBounce)
    {
        var speed = Vector3.Dot(velocity + Vector3.Cross(spin, arm), normal);
        if (speed >= 0) return;

        var bounce = canBounce && speed < -BouncingSpeed * Heaviness ? Bounce : 0;
        var impulse = -(1 + bounce) * speed / Ease(arm, normal);
        Hit(arm, normal * impulse);

        var slip = velocity + Vector3.Cross(spin, arm);
        slip -= normal * Vector3.Dot(slip, normal);
        var along = slip.Unit();
        if (along != Vector3.Zero) Hit(arm, -along * MathF.Min(slip.Length() / Ease(arm, along), Friction * impulse));
    }

    private void Hit(Vector3 arm, Vector3 impulse)
    {
        velocity += impulse / Mass;
        spin += SpinBy(Vector3.Cross(arm, impulse));
    }

    /// <summary>How much speed a point of the body takes on for each newton second.</summary>
    private float Ease(Vector3 arm, Vector3 direction)
        => 1 / Mass + Vector3.Dot(direction, Vector3.Cross(SpinBy(Vector3.Cross(arm, direction)), arm));

    private Vector3 SpinBy(Vector3 twist) => Transform.ToWorldDirection(Transform.ToLocalDirection(twist) / inertia);

    /// <summary>Everything turns as a solid box of its size does.</summary>
    private void Measure(Collider? shape)
    {
        var half = new Vector3(0.05f);
        if (shape is not null)
        {
            shape.Leaf.Refresh();
            var reach = new Vector3(Reach(Transform.Right), Reach(Transform.Up), Reach(Transform.Forward));
            half = Vector3.Max(Vector3.Abs(reach), new Vector3(0.01f));
        }

        reach = half.Length();
        var squares = half * half;
        inertia = new Vector3(squares.Y + squares.Z, squares.X + squares.Z, squares.X + squares.Y) * (Mass / 3);

        float Reach(Vector3 axis) => Vector3.Dot(shape.Farthest(axis), axis);
    }

    private void Wake()
    {
        IsAsleep = false;
        stillSteps = 0;
    }

    private static Vector3 Limited(Vector3 spin) => spin.Length() > MostSpin ? spin.Unit() * MostSpin : spin;
}
