using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>An arrow, which falls and hits what it flies through, or a bullet, which only shows where the shot went.</summary>
public sealed class ArrowBehavior : Component
{
    private const float MissShootTime = 3, LifetimeLimit = 15, ShaftThickness = 3, ShaftSize = 2, SplashSeconds = 1.5f;

    private static readonly Lazy<Mesh> shaft = new(static () => ArrowModel.Build(ShaftThickness).ToMesh());

    private readonly HashSet<FruitBehavior> touched = [];
    private Vector3 velocity;
    private float lifetime;
    private bool isStuck;

    public required GamingManager Manager { get; init; }

    public required bool IsBullet { get; init; }

    public bool bHit { get; private set; }

    public static void Prepare() => _ = shaft.Value;

    public static ArrowBehavior Shoot(GamingManager manager, bool isBullet, Vector3 from, Vector3 velocity)
    {
        var arrow = new ArrowBehavior { Manager = manager, IsBullet = isBullet, velocity = velocity };
        var trail = isBullet
            ? new Trail { Seconds = 0.12f, LongestMeters = 60, HalfWidthMeters = 0.10f, Color = "#FFE9A0" }
            : new Trail { Seconds = 0.30f, LongestMeters = 40, HalfWidthMeters = 0.16f };
        _ = new GameObject(isBullet ? "Bullet" : "Arrow")
        {
            At = from, Scaled = new(ShaftSize),
            With = isBullet ? [trail, arrow] : [trail, new MeshRenderer(shaft.Value, Surfaces.Solid()), arrow],
        };
        arrow.Transform.Rotation = Rotation.Look(velocity);
        return arrow;
    }

    public void HitAFruit() => bHit = true;

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        lifetime += seconds;
        if (!isStuck) Fly(seconds);
        // Whoever misses hears of it until the arrow is gone: a series begins anew.
        if (!bHit && lifetime >= MissShootTime) Manager.MissShoot();
        if (lifetime >= LifetimeLimit) GameObject.Destroy();
    }

    private void Fly(float seconds)
    {
        var from = Transform.Position;
        var fall = IsBullet ? 0 : GamingManager.Gravity * seconds;
        var to = from + (velocity - new Vector3(0, fall / 2, 0)) * seconds;
        velocity.Y -= fall;
        Transform.Position = to;
        if (!IsBullet)
        {
            Transform.Rotation = Rotation.Look(velocity);
            Manager.HitAlong(from, to, this, touched);
        }

        if (to.Y >= BayPlace.SeaLevel) return;
        Dive(Vector3.Lerp(from, to, (from.Y - BayPlace.SeaLevel) / MathF.Max(from.Y - to.Y, 0.01f)));
    }

    private void Dive(Vector3 place)
    {
        isStuck = true;
        Transform.Position = place;
        if (Get<MeshRenderer>() is { } body) body.Enabled = false;
        new GameObject("WaterSplash") { At = place, With = Effects.Splash("#E8FBFF", 9) }.Destroy(SplashSeconds);
    }
}
