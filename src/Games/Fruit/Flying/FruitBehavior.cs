using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Fruit.Rules;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Flies from the cannon to the player, unless somebody hits it.</summary>
public sealed class FruitBehavior : Component
{
    // Larger than life: a television shows it over more than a hundred metres.
    private const float Size = 13, PomegranateSize = 9, SizeBeforeTheEye = 5, ArrivingDist = 5;

    private const float LeastSpin = 90, MostSpin = 180, MostGlow = 0.65f, PopSeconds = 0.35f;
    private const float SplashSeconds = 1.5f, BombSeconds = 3, CriticalDistance = 1;

    private const float IceRoom = 2.1f, FleshLight = 1.5f;

    private static readonly Color iced = new(0.75f, 1, 1.3f);

    private Vector3 Original_position, Target_position, SpinAxis;
    private float Trajectory_coef_a, Trajectory_coef_b, Trajectory_coef_c; // of its height, by its distance
    private float SpinSpeed, ExistingTime, TrajectoryTime, TrajectoryLifetime;
    private GameObject? ice; // null: it was never frozen

    /// <summary>It has come to the player, and somebody has to take it away.</summary>
    public event Action<FruitBehavior>? OnArrive;

    /// <summary>Tells where, and whether it was right in the middle.</summary>
    public event Action<FruitBehavior, Vector3, bool>? OnHitEvent;

    public required FruitType Type { private get; init; }

    public required FruitLook Look { get; init; }

    public required MeshRenderer Body { get; init; }

    /// <summary>null: one hit is enough for it</summary>
    public ComboPomegaranteBehavior? Pomegranate { get; private set; }

    /// <summary>Off: it hangs in the air.</summary>
    public bool bMoveAlongTrajectory { get; set; } = true;

    public float Radius => Look.Radius * Transform.LocalScale.X;

    /// <summary>Whether the way from the player's eye through a projectile leads through the middle of a fruit.</summary>
    public static bool IsCritical(Vector3 fruit, Vector3 projectile)
        => Vector3.Distance(projectile.Unit() * fruit.Length(), fruit) <= CriticalDistance;

    public static FruitBehavior Make(FruitType type, FruitLook look)
    {
        var body = new MeshRenderer(look.Mesh, Surfaces.Solid());
        var fruit = new FruitBehavior { Type = type, Look = look, Body = body };
        _ = new GameObject($"{type}") { With = [body, fruit] };
        return fruit;
    }

    public FruitType GetFruitType() => Type;

    public void Init(Vector3 spawnLocation, Vector3 targetLocation, float timeToArrive)
    {
        (Original_position, Target_position, TrajectoryLifetime) = (spawnLocation, targetLocation, timeToArrive);
        GamingValues.CalcTrajectoryEquationCoef(
            spawnLocation, targetLocation, out Trajectory_coef_a, out Trajectory_coef_b, out Trajectory_coef_c);
        SpinAxis = Stage.Dice.Turn().Times(Vector3.UnitZ);
        SpinSpeed = Stage.Dice.Real(LeastSpin, MostSpin);
        if (Type == FruitType.ComboPomegranate)
        {
            var cracks = GameObject.Add(new Cracks { Look = Look, Body = Body });
            Pomegranate = GameObject.Add(new ComboPomegaranteBehavior { Cracks = cracks });
        }

        Transform.Position = spawnLocation;
        Swell();
    }

    /// <summary>It turns, but gets nowhere.</summary>
    public void HangAt(Vector3 place) => Init(place, place + Vector3.UnitZ, float.MaxValue);

    /// <param name="shootObj">which flies on; null: the bubble of a rainbow apple reaches it</param>
    public void OnHitCollision(Vector3 hitPoint, ArrowBehavior? shootObj)
    {
        if (shootObj?.HitAFruit(this) != false)
            OnHitEvent?.Invoke(this, hitPoint, shootObj is not null && IsCritical(Transform.Position, hitPoint));
    }

    /// <summary>Into a block of ice.</summary>
    public void Frost()
    {
        Log.Info("Start Frost");
        ice ??= Look.Freeze(GameObject, IceRoom);
        ice.IsSwitchedOn = true;
    }

    public void UnFrost()
    {
        if (ice is not null) ice.IsSwitchedOn = false;
    }

    /// <summary>So near that its burst fills the picture, but not so near that nobody sees what it was.</summary>
    public void StandBeforeTheEye(Vector3 place)
    {
        Transform.Position = place;
        Transform.LocalScale = new Vector3(SizeBeforeTheEye);
    }

    /// <summary>Bursts into pieces and juice, and is gone.</summary>
    public void SmashEffect()
    {
        var isBomb = Type == FruitType.Bomb;
        AudioManager.Play(isBomb ? SoundCategory.BombExplode : SoundCategory.FruitSmash, Transform);
        var size = Transform.LocalScale.X;
        // Flesh is turned away from the sun as often as not: it must not look grey.
        var fresh = new Material(Body.Material);
        fresh.Set(Material.ColorName, (Body.Material.GetVector(Material.ColorName) * FleshLight) with { W = 1 });
        PostSplitBehaviour.PostSplit(Look.Pieces, fresh, Look.Juice, Transform);
        var splash = new GameObject("JuiceSplash")
        {
            At = Transform.Position,
            With = isBomb ? Effects.Explosion(size * 0.7f, "#FF7A1A", "#3A3A40") : Effects.Burst(Look.Juice, size),
        };
        splash.Destroy(isBomb ? BombSeconds : SplashSeconds);
        GameObject.Destroy();
    }

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        if (seconds == 0) return;
        ExistingTime += seconds;
        if (Transform.Position.Z < ArrivingDist)
        {
            OnArrive?.Invoke(this);
            return;
        }

        Shine();
        Swell();
        if (!bMoveAlongTrajectory) return;
        TrajectoryTime += seconds;
        var place = Vector3.Lerp(Original_position, Target_position, Math.Clamp(TrajectoryTime / TrajectoryLifetime, 0, 1));
        Transform.Position = place with { Y = (Trajectory_coef_a * place.Z + Trajectory_coef_b) * place.Z + Trajectory_coef_c };
        Transform.Rotation = Quaternion.Normalize(Rotation.Turn(SpinAxis, SpinSpeed * seconds) * Transform.Rotation);
    }

    /// <summary>Out of the muzzle it grows past its size and back.</summary>
    private void Swell()
    {
        var t = MathF.Min(ExistingTime / PopSeconds, 1);
        var pop = 0.3f + 0.7f * t + 0.35f * MathF.Sin(t * MathF.PI);
        Transform.LocalScale = new Vector3(Pomegranate is { } swollen ? PomegranateSize * pop * swollen.Scale : Size * pop);
    }

    /// <summary>What helps the player pulses; in the frost everything is blue.</summary>
    private void Shine()
    {
        var isHelp = Type is not (FruitType.Normal or FruitType.Bomb);
        var light = isHelp ? 1 + (MathF.Sin(MathF.Tau * ExistingTime) + 1) * 0.5f * MostGlow : 1;
        var color = ice is { IsSwitchedOn: true } ? iced : Color.White;
        Body.Material.Set(Material.ColorName, new Vector4(color.R * light, color.G * light, color.B * light, 1));
    }
}
