/*
 * Builds the effect objects that PropTemplates hangs under the props and the dart. Blast, Burst,
 * Cold, Flash and Impact are one-shot effects and are built switched off, for their owner to play;
 * Fuse and Sparkle loop. Wreck and GroundRing, used inside some of them, start over whenever their
 * object turns active. The helpers Light and Ring make the short flares that several effects
 * share.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Props;

/// <summary>What flies when a prop is hit, and what tells that it can be.</summary>
internal static class PropEffects
{
    /// <summary>
    /// BlastHeight is in the barrel's own units. A barrel is scaled by 4.2, so its blast sits 1.1 ×
    /// 4.2 = 4.62 above the barrel's origin, the same figure that is passed to OverGround.
    /// </summary>
    private const float BlastSize = 6.6f, BlastHeight = 1.1f;

    /// <param name="size">of the barrel</param>
    /// <param name="pieces">what is left of it</param>
    public static GameObject Blast(float size, GameObject[] pieces) => new("bomm")
    {
        At = new(0, BlastHeight, 0), IsSwitchedOn = false,
        Children =
        [
            new GameObject("Wreck")
            {
                // Takes back the lift of the parent, so the pieces begin where the barrel stands
                // and not 1.1 units above it.
                At = new(0, -BlastHeight, 0), With = [new Wreck { Pieces = [.. pieces.Select(static piece => piece.Transform)] }],
                Children = pieces,
            },
        ],
        With =
        [
            .. Effects.Fireball(BlastSize).Select(part => part.OverGround(BlastHeight * size)),
            new Particles
            {
                Burst = 3, Colors = ["#FFFFF4", "#FFF1B0"], Size = 7, GrowthPerSecond = 26, LifeSeconds = 0.14f,
                SpreadMeters = 0.5f, Scatter = 0,
            }.OverGround(BlastHeight * size),
            new GroundRing { Color = "#FFF1B0", Meters = 16, Seconds = 0.45f },
        ],
    };

    public static GameObject Fuse(Vector3 at) => new("Fuse")
    {
        At = at,
        With =
        [
            new Particles
            {
                // At 12 sparks a second that live 0.35 seconds each, about four are in the air at
                // a time.
                PerSecond = 12, IsLooping = true, Colors = ["#FFD51F", "#FF8A2B"], Size = 0.12f, LifeSeconds = 0.35f,
                Drift = new(0, 3, 0), Scatter = 1.6f,
            },
        ],
    };

    /// <summary>The skin of a balloon flies in pieces.</summary>
    public static GameObject Burst(Color colour) => new("balloon_trigger")
    {
        At = new(0, 0.27f, 0), IsSwitchedOn = false,
        With =
        [
            new Particles
            {
                // The pieces live 0.8 seconds, which has to stay below the 1.5 seconds after which
                // Balloon switches its object off, or they would vanish in flight.
                Burst = 26, Shape = QuadShape.Feather, Colors = [colour, "#FFFFFF"], Size = 0.3f, LifeSeconds = 0.8f,
                SpreadMeters = 0.8f, Scatter = 9, FallPerSecond = 14, Drag = 2, Spin = 10,
            },
            Ring("#FFFFFF", size: 1.2f, growth: 12, seconds: 0.3f),
        ],
    };

    /// <summary>Air that turns to ice, and runs over the plain.</summary>
    public static GameObject Cold() => new("cold")
    {
        At = new(0, 0.7f, 0), IsSwitchedOn = false,
        With = [.. Effects.Freeze(7), new GroundRing { Color = "#D8F6FF", Meters = 75, Seconds = 1.1f }],
    };

    /// <summary>When the turret lets a dart go.</summary>
    public static GameObject Flash() => new("Flash")
    {
        IsSwitchedOn = false, With = [Light("#D2FFF8", 1.6f), Ring("#7FF0E0", size: 0.6f, growth: 9, seconds: 0.25f)],
    };

    /// <summary>When it arrives.</summary>
    public static GameObject Impact() => new("Impact")
    {
        IsSwitchedOn = false,
        With =
        [
            Light("#F4FFFD", 2.2f),
            new Particles
            {
                Burst = 18, Colors = ["#D2FFF8", "#7FF0E0"], Size = 0.22f, LifeSeconds = 0.5f, Scatter = 14, FallPerSecond = 16,
                Drag = 1.5f,
            },
        ],
    };

    /// <summary>Rises from what is ready to be hit.</summary>
    public static GameObject Sparkle(string name, Vector3 at, Color light, Color deep) => new(name)
    {
        At = at,
        With =
        [
            new Particles
            {
                // At 7 a second and 1.2 seconds of life, about eight sparks hang over the prop at
                // a time.
                PerSecond = 7, IsLooping = true, Colors = [light, deep], Size = 0.16f, LifeSeconds = 1.2f, SpreadMeters = 2.4f,
                Drift = new(0, 1.6f, 0), Scatter = 0.5f,
            },
        ],
    };

    /// <summary>
    /// Growth follows from size, so each flare swells by the same share: 4 × 0.14 = 0.56. One of
    /// 1.6 ends at about 2.5, one of 2.2 at about 3.4.
    /// </summary>
    private static Particles Light(Color colour, float size) => new()
    {
        Burst = 2, Colors = [colour], Size = size, GrowthPerSecond = size * 4, LifeSeconds = 0.14f, Scatter = 0,
    };

    /// <summary>
    /// A single quad without scatter, so it widens on the spot. Its last size is size + growth ×
    /// seconds: 1.2 + 12 × 0.3 = 4.8 for the balloon, 0.6 + 9 × 0.25 = 2.85 for the turret.
    /// </summary>
    private static Particles Ring(Color colour, float size, float growth, float seconds) => new()
    {
        Burst = 1, Shape = QuadShape.Ring, Colors = [colour], Size = size, GrowthPerSecond = growth, LifeSeconds = seconds,
        Scatter = 0,
    };
}
