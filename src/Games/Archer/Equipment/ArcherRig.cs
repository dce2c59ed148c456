using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Cameras;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>The archer of a scene: what the aim turns, the eye, and the bow that hangs from it.</summary>
public static class ArcherRig
{
    /// <summary>The layer of what hangs before the archer's eye. From elsewhere it would be an arm without an archer.</summary>
    public const int OnlyForArcher = Layers.NoRays;

    /// <summary>How much of the picture's height is seen through the scope; all around it is dark.</summary>
    public const float ScopeShareOfHeight = 0.94f;

    private const float EyeHeight = 1.692f;

    // Of the scope at its largest size, and the half of what the lens shows then.
    private const float LargestScope = 150, HalfViewOfLargestScope = MathF.PI / 12;
    private const float ScopeDistance = 0.5f;

    private static readonly Lazy<Mesh> scope = new(() => ScopeTube.Build().ToMesh());

    /// <summary>Models bow and arrows; worth calling early from another thread.</summary>
    public static void Prepare()
    {
        HeldBow.Prepare();
        ArrowTemplates.Prepare();
        _ = scope.Value;
    }

    /// <summary>Looking along +z.</summary>
    public static void Build(ArcherPlace place)
    {
        _ = new GameObject("CameraToLook")
        {
            At = place.At + new Vector3(0, EyeHeight, 0),
            With = [new CameraToLook()],
            Children = [new GameObject("Point") { At = new(0, 0, 10) }],
        };
        _ = new GameObject("BowCamera")
        {
            Tag = Camera.MainTag,
            At = place.At + new Vector3(0, EyeHeight, 0),
            With = [new Camera { FieldOfViewDegrees = place.FieldOfViewDegrees }, new BowCamera()],
            Children = [Bow(place), Scope(), MuzzleFlash.Build(place.SizeInHand)],
        };
    }

    /// <summary>Hangs from the eye, with its root on the ground.</summary>
    private static GameObject Bow(ArcherPlace place)
    {
        var rest = new Vector3(0.0865f, -EyeHeight, -0.1f);
        AnimationPlayer arm = new(), bow = new();
        var held = HeldBow.Build();
        held.Add(new MotionPlayer { Motions = HeldBowMotions.OfBow() });
        held.Add(bow);
        foreach (var part in held.Transform.Tree()) part.Layer = OnlyForArcher;
        var body = new GameObject("Arm")
        {
            With = [new MotionPlayer { Motions = HeldBowMotions.OfArm() }, arm],
            Children = [held],
        };
        return new GameObject("ArmBow")
        {
            At = rest,
            With =
            [
                new ArmBow
                {
                    Place = place, AP_arm = arm, AP_bow = bow, arrow = ArrowTemplates.Arrow, bullet = ArrowTemplates.Bullet,
                },
            ],
            Children =
            [
                new GameObject("Eye") { At = -rest, Scaled = place.SizeInHand, With = [new Breath()], Children = [body] },
            ],
        };
    }

    /// <summary>Its size, which opens and closes it, follows the lens: the narrower that is, the smaller the tube.</summary>
    private static GameObject Scope() => new("Scope")
    {
        At = new(0, 0, ScopeDistance),
        Scaled = Vector3.Zero,
        Children =
        [
            new GameObject("Tube")
            {
                Layer = OnlyForArcher,
                Scaled = new(ScopeShareOfHeight * ScopeDistance * MathF.Tan(HalfViewOfLargestScope) / LargestScope),
                With = [new MeshRenderer(scope.Value, Surfaces.Solid()) { CastsShadow = false }],
            },
        ],
    };
}
