using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Props;

/// <summary>What flies when a prop is hit, and what tells that it can be.</summary>
internal static class PropEffects
{
    public static GameObject Blast() => new("bomm")
    {
        At = new(0, 0.5f, 0), IsSwitchedOn = false,
        With =
        [
            new Particles
            {
                Burst = 16, Colors = ["#8A5C4670", "#5E4A4A70", "#C98B6070"], Size = 2.2f, GrowthPerSecond = 2.4f,
                LifeSeconds = 1.7f, SpreadMeters = 3, Drift = new(0, 7, 0), Scatter = 8, Drag = 1.8f,
            },
            new Particles
            {
                Burst = 30, Colors = ["#FF7A1A", "#E8451C"], Size = 1.7f, GrowthPerSecond = 5, LifeSeconds = 0.62f,
                SpreadMeters = 2, Drift = new(0, 4, 0), Scatter = 22, Drag = 4,
            },
            new Particles
            {
                Burst = 16, Colors = ["#FFFBE0", "#FFD95A"], Size = 1.9f, GrowthPerSecond = 6, LifeSeconds = 0.34f,
                SpreadMeters = 1.4f, Scatter = 14, Drag = 4,
            },
            new Particles
            {
                Burst = 40, Shape = QuadShape.Feather, Colors = ["#D63A2C", "#8A5C34", "#3B4148"], Size = 0.8f,
                LifeSeconds = 1.3f, Drift = new(0, 13, 0), Scatter = 15, FallPerSecond = 26, Drag = 0.6f, Spin = 12,
            },
            Ring("#FFF6E0", size: 2, growth: 34, seconds: 0.4f),
        ],
    };

    public static GameObject Fuse(Vector3 at) => new("Fuse")
    {
        At = at,
        With =
        [
            new Particles
            {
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
                Burst = 26, Shape = QuadShape.Feather, Colors = [colour, "#FFFFFF"], Size = 0.3f, LifeSeconds = 0.8f,
                SpreadMeters = 0.8f, Scatter = 9, FallPerSecond = 14, Drag = 2, Spin = 10,
            },
            Ring("#FFFFFF", size: 1.2f, growth: 12, seconds: 0.3f),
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
                PerSecond = 7, IsLooping = true, Colors = [light, deep], Size = 0.16f, LifeSeconds = 1.2f, SpreadMeters = 2.4f,
                Drift = new(0, 1.6f, 0), Scatter = 0.5f,
            },
        ],
    };

    private static Particles Ring(Color colour, float size, float growth, float seconds) => new()
    {
        Burst = 1, Shape = QuadShape.Ring, Colors = [colour], Size = size, GrowthPerSecond = growth, LifeSeconds = seconds,
        Scatter = 0,
    };
}
