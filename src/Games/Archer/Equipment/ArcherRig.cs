using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>Puts an archer into a scene: what the aim turns, the eye, and the bow that hangs from it.</summary>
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
    /// <param name="player">null: the first one</param>
    public static Marksman Build(ArcherPlace place, PlayerAim? player = null)
    {
        var archer = new Marksman(place, player ?? PlayerAim.First);
        _ = new GameObject("Archer")
        {
            At = place.At,
            With = [archer],
            Children =
            [
                new GameObject("CameraToLook")
                {
                    At = new(0, EyeHeight, 0),
                    With = [archer.Aim],
                    Children = [new GameObject("Point") { At = new(0, 0, 10) }],
                },
                new GameObject("BowCamera")
                {
                    Tag = archer.EyeTag,
                    At = new(0, EyeHeight, 0),
                    With = [new Camera { FieldOfViewDegrees = place.FieldOfViewDegrees, Viewport = place.Viewport }, archer.Eye],
                    Children = [Bow(archer), Scope(), MuzzleFlash.Build(place.SizeInHand)],
                },
            ],
        };
        return archer;
    }

    /// <summary>Hangs from the eye, with its root on the ground.</summary>
    private static GameObject Bow(Marksman archer)
    {
        var rest = new Vector3(0.0865f, -EyeHeight, -0.1f);
        var held = HeldBow.Build();
        held.Add(new MotionPlayer { Motions = HeldBowMotions.OfBow() });
        held.Add(archer.Bow.AP_bow);
        if (archer.Place.Sleeve is { } dye) held.NeedChild("Sleeve").Need<MeshRenderer>().Material.Set(Material.ColorName, dye);
        foreach (var part in held.Transform.Tree()) part.Layer = OnlyForArcher;
        var body = new GameObject("Arm")
        {
            With = [new MotionPlayer { Motions = HeldBowMotions.OfArm() }, archer.Bow.AP_arm],
            Children = [held],
        };
        return new GameObject("ArmBow")
        {
            At = rest,
            With = [archer.Bow],
            Children =
            [
                new GameObject("Eye") { At = -rest, Scaled = archer.Place.SizeInHand, With = [new Breath()], Children = [body] },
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
