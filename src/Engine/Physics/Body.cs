using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Physics;

/// <summary>Something that flies, falls and bounces: debris, fruit, arrows. It meets the world as a ball, and nothing can be stacked.</summary>
public sealed class Body : Component
{
    // Faster than this the eye sees it turn backwards.
    private const float MostSpin = 20;
    private const float SlowestBounce = 0.4f;

    private Vector3 spin;
    private Vector3 velocity;

    public float Mass { get; set; } = 1;

    /// <summary>Only the game moves it.</summary>
    public bool IsKinematic { get; set; }

    public bool HasGravity { get; set; } = true;

    /// <summary>The share of its turning that it loses in a second.</summary>
    public float AngularDrag { get; set; } = 0.05f;

    /// <summary>The share of its speed that a bounce leaves.</summary>
    public float Bounce { get; set; } = 0.35f;

    /// <summary>The layers that it bounces off.</summary>
    public int SolidLayers { get; set; } = Layers.DefaultMask;

    /// <summary>In metres a second; any but none wakes it.</summary>
    public Vector3 Velocity
    {
        get => velocity;
        set
        {
            velocity = value;
            if (value != Vector3.Zero) IsAsleep = false;
        }
    }

    /// <summary>The axis that it turns about, as long as its speed in radians a second.</summary>
    public Vector3 Spin
    {
        get => spin;
        set
        {
            spin = value.Length() > MostSpin ? value.Unit() * MostSpin : value;
            if (value != Vector3.Zero) IsAsleep = false;
        }
    }

    public bool IsAsleep { get; private set; }

    private Collider? Shape => GameObject.Get<Collider>();

    /// <summary>A sudden force, in newton seconds.</summary>
    public void Push(Vector3 impulse) => Velocity += impulse / Mass;

    /// <summary>One that doesn't go through the middle also turns it.</summary>
    public void Push(Vector3 impulse, Vector3 at)
    {
        Push(impulse);
        Twist(Vector3.Cross(at - Transform.Position, impulse));
    }

    public void Twist(Vector3 impulse)
    {
        var radius = Radius(Shape);
        Spin += impulse / (0.4f * Mass * radius * radius);
    }

    /// <summary>The push of an explosion: less with the distance, none beyond its radius.</summary>
    /// <param name="lift">how far below its centre it seems to come from, so that things fly up</param>
    public void Blast(float impulse, Vector3 centre, float radius, float lift = 0)
    {
        var share = 1 - Vector3.Distance(Transform.Position, centre) / radius;
        if (share > 0) Push((Transform.Position - centre + new Vector3(0, lift, 0)).Unit() * impulse * share);
    }

    /// <summary>Rests until something pushes it.</summary>
    public void Sleep()
    {
        velocity = spin = Vector3.Zero;
        IsAsleep = true;
    }

    protected internal override void OnStep()
    {
        if (IsKinematic || IsAsleep) return;

        var seconds = Clock.FrameSeconds;
        var fall = HasGravity ? Stage.Space.Gravity * seconds : Vector3.Zero;
        var way = (velocity + fall / 2) * seconds;
        velocity += fall;
        spin *= MathF.Max(1 - AngularDrag * seconds, 0);

        Transform.Position += way;
        if (Shape is { IsRunning: true, IsTrigger: false } shape) StayOutside(shape, way);
        if (spin != Vector3.Zero) Transform.TurnAbout(spin, spin.Length() * seconds * (180 / MathF.PI));
    }

    private static float Radius(Collider? shape)
    {
        if (shape is null) return 0.1f;
        var size = shape.Bounds.Size;
        return MathF.Max((size.X + size.Y + size.Z) / 6, 0.01f);
    }

    /// <summary>Takes it back out of what it has flown into.</summary>
    private void StayOutside(Collider shape, Vector3 way)
    {
        var radius = Radius(shape);
        var centre = shape.Bounds.Centre;
        var before = centre - way;

        // Its middle never gets to the other side, however thin a wall is.
        var outside = centre;
        if (Stage.Space.CastSolid(new Ray(before, way), way.Length(), SolidLayers) is { } wall)
            outside = wall.Point + wall.Normal * (radius / 2);

        if (Stage.Space.Touch(outside, radius, SolidLayers) is { } surface)
        {
            outside = surface.Point + surface.Normal * radius;
            if (Vector3.Dot(velocity, surface.Normal) < 0) Rebound(surface.Normal, radius);
        }

        Transform.Position += outside - centre;
    }

    private void Rebound(Vector3 normal, float radius)
    {
        var into = Vector3.Dot(velocity, normal);
        var along = velocity - normal * into;
        velocity = along * 0.8f - normal * (into * Bounce);

        // From now on it rolls.
        Spin = Vector3.Cross(normal, along) / radius;
        if (velocity.Length() < SlowestBounce && normal.Y > 0.5f) Sleep();
    }
}
