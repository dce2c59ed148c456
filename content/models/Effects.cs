using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// Bursts of small things. They fly along the forward of the object that carries them, and play when it turns active.
/// </summary>
public static class Effects
{
    /// <summary>What an arrow knocks out of a straw boss.</summary>
    public static Particles Straw() => new()
    {
        Burst = 46, Shape = QuadShape.Feather, Colors = ["#E2B95C", "#FFF0B8", "#E2B95C"], Size = 0.035f, LifeSeconds = 0.9f,
        Drift = new(0, 0.4f, 1.8f), Scatter = 1.3f, FallPerSecond = 5, Drag = 1.8f, Spin = 9,
    };

    public static Particles Feathers() => new()
    {
        Burst = 26, Shape = QuadShape.Feather, Colors = ["#C8641F", "#E89A36", "#F1DFB8", "#6B3A1C"], Size = 0.04f,
        LifeSeconds = 2, SpreadMeters = 0.12f, Drift = new(0, 0.3f, 0.6f), Scatter = 2.2f, FallPerSecond = 0.7f, Drag = 2.6f,
        Spin = 4,
    };

    /// <summary>A soft cloud of any colour: straw dust, earth, snow.</summary>
    public static Particles Dust(Color color, float size = 0.12f) => new()
    {
        Burst = 12, Colors = [color with { A = 0.45f }], Size = size, GrowthPerSecond = size * 2, LifeSeconds = 0.8f,
        SpreadMeters = size * 0.4f, Drift = new(0, 0.3f, 0.4f), Scatter = 0.6f, Drag = 2.5f,
    };

    /// <summary>Leaves that cover a hit animal on its way out.</summary>
    public static Particles Leaves() => new()
    {
        Burst = 60, Shape = QuadShape.Feather, Colors = ["#9BC43E", "#DDE268", "#E89A36", "#6FA038"], Size = 0.06f,
        LifeSeconds = 1.4f, SpreadMeters = 0.35f, Drift = new(0, 1.6f, 0), Scatter = 1.5f, FallPerSecond = 2.5f, Drag = 2.2f,
        Spin = 6,
    };

    /// <summary>Bright sparks: the ring of a bell, a bullet on tin.</summary>
    public static Particles Sparks() => new()
    {
        Burst = 30, Colors = ["#FFD51F", "#FFF6E0", "#FF8A2B"], Size = 0.018f, LifeSeconds = 0.45f, Scatter = 4,
        FallPerSecond = 6, Drag = 1.5f,
    };

    /// <summary>Paper that rains on a winner.</summary>
    public static Particles Confetti() => new()
    {
        Burst = 120, Shape = QuadShape.Plain, Colors = [.. Palette.Toys.Select(tint => (Color)tint)], Size = 0.03f,
        LifeSeconds = 2.6f, SpreadMeters = 0.3f, Drift = new(0, 3.4f, 0), Scatter = 1.8f, FallPerSecond = 3.2f, Drag = 1.4f,
        Spin = 8,
    };

    /// <summary>A circle that opens around a hit.</summary>
    public static Particles Ripple(Color color) => new()
    {
        Burst = 1, Shape = QuadShape.Ring, Colors = [color], Size = 0.05f, GrowthPerSecond = 0.9f, LifeSeconds = 0.5f,
        Scatter = 0, SpreadMeters = 0,
    };
}
