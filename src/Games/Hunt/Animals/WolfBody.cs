/*
 * Puts together a wolf of the hunt from its model, coats, outlines, agent, motions and the small
 * objects that hang on its bones. Build is the way in: it makes the model first, since the coats
 * start from the model's material, then hands all the pieces to WalkerBody.Build. Hit zones, eyes
 * and breath each name a bone, so they depend on the bone names of the model. Two motions are
 * called "die" and differ only in their bend, so the name alone does not tell them apart.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Gait = Fletchwise.Content.Models.Wolf;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>What a wolf of the hunt is made of.</summary>
internal static class WolfBody
{
    /// <summary>The way of one second of creeping, and of running.</summary>
    public const float StrideMeters = 0.95f * Gait.PlayScale, LeapMeters = 1.9f * Gait.PlayScale;

    // In the order in which the game calls them.
    private static readonly Motion[] motions =
    [
        new("snap", 0.8f) { Bend = Gait.Snap },
        new("pounce", 0.5f) { Bend = Gait.Pounce },
        new("die", 0.8f) { Bend = Gait.Die },
        new("ambush", 2) { Bend = Gait.Crouch },
        new("run", 1) { Bend = Gait.Run },
        new("creep", 1) { Bend = Gait.Creep },
        new("land", 0.9f) { Bend = Gait.Land },
        new("stand", 4) { Bend = Gait.Idle },
        new("die", 0.8f) { Bend = Gait.DieOnRight },
    ];

    public static GameObject Build(Ground ground)
    {
        var body = Content.Models.Animals.Wolf();
        var wolf = new Wolf { materials = Coats(body.Material), outlineMaterials = [Outline("#141C33"), Outline("#080A14")] };
        var agent = new Agent { Ground = ground, Speed = 0.8f, Acceleration = 8, Radius = 0.5f };
        // Both eyes come from one place: side -1 turns the sign of X in Gait.RightEye and leaves Y
        // and Z, side 1 keeps it whole.
        return WalkerBody.Build(
            wolf, Gait.PlayScale, motions, agent, body, [.. Zones(), Eye("EyeL", -1), Eye("EyeR", 1), Breath()]);
    }

    /// <summary>
    /// Left zones have negative X and mirror the right ones, so a change on one side needs its like
    /// on the other. A hind leg takes two zones because it bends: the shin runs back from Z -0.360
    /// to -0.510, where the hock starts and comes forward to -0.470.
    /// </summary>
    private static GameObject[] Zones() =>
    [
        HitZone.Make("Head", "head", new(0, 0.965f, 0.590f), new(0, 0.920f, 0.830f), 0.105f),
        HitZone.Make("Body", "neck", new(0, 0.740f, 0.380f), new(0, 0.840f, 0.460f), 0.150f),
        HitZone.Make("Body", "chest", new(0, 0.680f, 0.080f), new(0, 0.700f, 0.260f), 0.180f),
        HitZone.Make("Body", "hips", new(0, 0.670f, -0.430f), new(0, 0.680f, -0.120f), 0.150f),
        HitZone.Make("Leg", "foreL", new(-0.105f, 0.480f, 0.270f), new(-0.102f, 0.060f, 0.300f), 0.055f),
        HitZone.Make("Leg", "foreR", new(0.105f, 0.480f, 0.270f), new(0.102f, 0.060f, 0.300f), 0.055f),
        HitZone.Make("Leg", "shinL", new(-0.105f, 0.480f, -0.360f), new(-0.105f, 0.260f, -0.510f), 0.065f),
        HitZone.Make("Leg", "shinR", new(0.105f, 0.480f, -0.360f), new(0.105f, 0.260f, -0.510f), 0.065f),
        HitZone.Make("Leg", "hockL", new(-0.105f, 0.240f, -0.510f), new(-0.105f, 0.060f, -0.470f), 0.050f),
        HitZone.Make("Leg", "hockR", new(0.105f, 0.240f, -0.510f), new(0.105f, 0.060f, -0.470f), 0.050f),
        HitZone.Make("Tail", "brush", new(0, 0.640f, -0.650f), new(0, 0.360f, -0.790f), 0.090f),
    ];

    /// <summary>Shines through the mist.</summary>
    private static GameObject Eye(string name, int side) => new(name)
    {
        With =
        [
            new Glint { SizeMeters = 0.055f, Color = new(1, 0.75f, 0.24f, 0.6f) },
            new BoneFollower { Bone = "head", Place = Gait.RightEye * new Vector3(side, 1, 1) },
        ],
    };

    private static GameObject Breath() => new("Breath")
    {
        With = [Effects.Breath(), new BoneFollower { Bone = "jaw", Place = new(0, 0.89f, 0.90f) }],
    };

    private static Material[] Coats(Material fur)
    {
        // The tint goes on a second material, so that fur, returned beside it as the first coat,
        // keeps its own color.
        var black = new Material(fur);
        black.Set(Material.ColorName, new Color(0.56f, 0.53f, 0.56f));
        return [fur, black];
    }

    private static Material Outline(Color color)
    {
        var outline = new Material("Highlight");
        // The hex colors that Build passes carry no alpha, so both outlines get theirs here.
        outline.Set("_LightColor", color.WithAlpha(0.4f));
        return outline;
    }
}
