/*
 * Moves one shot from Shoot until its object is destroyed after 15 seconds. Each frame Fly takes a
 * step and, for an arrow, has the field test the stretch just flown; the field's fruits are noted
 * through HitAFruit, and that set decides whether the shot counts as a miss. Once a step ends
 * below the surface, Land finds the spot, stops the flight and shows splash, dust or hole.
 */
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
    private const float WaterMeters = 0.3f, HoleMeters = 1.1f, DustMeters = 1.6f;

    private static readonly Color earth = "#4A3320", sand = "#F6E0B0";

    /// <summary>
    /// One mesh for all arrows, built at first use; Prepare forces that early, so the first shot
    /// needn't wait for it.
    /// </summary>
    private static readonly Lazy<Mesh> shaft = new(static () => ArrowModel.Build(ShaftThickness).ToMesh());

    private readonly HashSet<FruitBehavior> touched = [];
    private Vector3 velocity;
    private float Lifetime;
    /// <summary>
    /// Ends the flight only: the age runs on, so misses are still reported and the object still
    /// goes at its limit.
    /// </summary>
    private bool isStuck;

    /// <summary>Whoever misses hears of it until the arrow is gone: a series begins anew.</summary>
    public event Action? OnMissShoot;

    public required FruitField Field { private get; init; }

    public required bool IsBullet { get; init; }

    public bool bHit => touched.Count > 0;

    public static void Prepare() => _ = shaft.Value;

    public static ArrowBehavior Shoot(FruitField field, bool isBullet, Vector3 from, Vector3 velocity)
    {
        var arrow = new ArrowBehavior { Field = field, IsBullet = isBullet, velocity = velocity };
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

    /// <returns>false: it flies through one that it has hit before</returns>
    public bool HitAFruit(FruitBehavior fruit) => touched.Add(fruit);

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        Lifetime += seconds;
        if (!isStuck) Fly(seconds);
        // Raised every frame from the third second on while nothing is hit, so listeners must bear
        // repeated calls.
        if (!bHit && Lifetime >= MissShootTime) OnMissShoot?.Invoke();
        if (Lifetime >= LifetimeLimit) GameObject.Destroy();
    }

    private void Fly(float seconds)
    {
        var from = Transform.Position;
        var fall = IsBullet ? 0 : GamingManager.Gravity * seconds;
        // Half the fall gives the mean speed of the step, so the path doesn't depend on the frame
        // rate. With a gravity of 10 and 0.1 seconds from level flight, it drops 0.05.
        var to = from + (velocity - new Vector3(0, fall / 2, 0)) * seconds;
        velocity.Y -= fall;
        Transform.Position = to;
        if (!IsBullet)
        {
            Transform.Rotation = Rotation.Look(velocity);
            // Tests the whole stretch, not just its end, and before landing, so a fruit close over
            // the water still counts.
            Field.HitAlong(from, to, this);
        }

        if (to.Y < BayPlace.HeightAt(to.X, to.Z)) Land(from, to);
    }

    /// <summary>Into the water, or into one of the islands: there an arrow sticks, and a bullet leaves a hole.</summary>
    private void Land(Vector3 above, Vector3 below)
    {
        // Keeps one end over the surface and one under it. Eight halvings narrow a step of 2.56
        // metres to 1 centimetre.
        for (var halving = 0; halving < 8; halving++)
        {
            var middle = (above + below) / 2;
            if (middle.Y < BayPlace.HeightAt(middle.X, middle.Z)) below = middle;
            else above = middle;
        }

        isStuck = true;
        Transform.Position = above;
        if (above.Y - BayPlace.SeaLevel < WaterMeters)
        {
            Dive(above);
            return;
        }

        var normal = BayPlace.NormalAt(above.X, above.Z);
        if (IsBullet) CreateBulletHole(above, normal);
        new GameObject("Dust") { At = above, With = [Effects.Dust(sand, DustMeters).OverGround()] }.Destroy(SplashSeconds);
    }

    /// <summary>
    /// The hole lasts as long as the bullet has left: after landing at 1 second, 14 more.
    /// </summary>
    private void CreateBulletHole(Vector3 position, Vector3 normal)
        => Spot.Leave(position, normal, earth, HoleMeters, LifetimeLimit - Lifetime, isWet: false);

    private void Dive(Vector3 place)
    {
        // A bullet has no mesh to hide. The arrow's object stays, since it still has to report a
        // miss.
        if (Get<MeshRenderer>() is { } body) body.Enabled = false;
        new GameObject("WaterSplash") { At = place, With = Effects.Splash("#E8FBFF", 9) }.Destroy(SplashSeconds);
    }
}
