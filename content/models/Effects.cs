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

    /// <summary>
    /// What an arrow knocks out of a meadow: dust, blades of grass and crumbs of earth. The place has the colours.
    /// </summary>
    public static Particles[] Turf() =>
    [
        Dust(Color.White, 0.09f).OverGround(),
        new Particles
        {
            Burst = 26, Shape = QuadShape.Feather, Size = 0.045f, LifeSeconds = 0.9f, SpreadMeters = 0.05f,
            Drift = new(0, 1.5f, 0.7f), Scatter = 0.9f, FallPerSecond = 5, Drag = 1.2f, Spin = 9,
        }.OverGround(),
        new Particles
        {
            Burst = 16, Shape = QuadShape.Plain, Size = 0.014f, LifeSeconds = 0.8f, SpreadMeters = 0.04f,
            Drift = new(0, 1.8f, 0.6f), Scatter = 1.1f, FallPerSecond = 7, Drag = 0.6f, Spin = 9,
        }.OverGround(),
    ];

    /// <summary>What a large animal throws up when it comes down in deep snow.</summary>
    public static Particles[] Snow() =>
    [
        new()
        {
            Burst = 30, Colors = ["#C9D6F0B0", "#9FB2DAB0"], Size = 0.2f, GrowthPerSecond = 0.7f, LifeSeconds = 0.7f,
            SpreadMeters = 0.4f, Drift = new(0, 1.2f, 0), Scatter = 2, Drag = 2.5f,
        },
        new()
        {
            Burst = 90, Colors = ["#F4F8FF", "#D5E0F8"], Size = 0.022f, LifeSeconds = 1, SpreadMeters = 0.3f,
            Drift = new(0, 2.6f, 0), Scatter = 2.2f, FallPerSecond = 6, Drag = 0.8f,
        },
    ];

    /// <summary>What the air of a season carries across a glade, without end.</summary>
    public static Particles Drifting(QuadShape shape, float size, params Color[] colors) => new()
    {
        IsLooping = true, PerSecond = 7, Shape = shape, Colors = colors, Size = size, LifeSeconds = 9, SpreadMeters = 7,
        Drift = new(0.5f, 0, -0.2f), Scatter = 0.3f, FallPerSecond = 0.5f, Drag = 1, Spin = 2,
    };

    /// <summary>Of a large animal in the cold, in puffs.</summary>
    public static Particles Breath() => new()
    {
        IsLooping = true, PerSecond = 3, Colors = [new(0.85f, 0.92f, 1, 0.16f)], Size = 0.05f, GrowthPerSecond = 0.12f,
        LifeSeconds = 1.1f, SpreadMeters = 0.02f, Drift = new(0, 0.15f, 0.5f), Scatter = 0.08f, Drag = 1.5f,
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

    /// <summary>Fire that cools to smoke and rises; about 2 m wide at size 1.</summary>
    public static Particles[] Fireball(float size) =>
    [
        new()
        {
            Burst = 16, Shape = QuadShape.Billow, Colors = ["#6B5550", "#7D6258"], LastColor = "#C9A48C", Size = 0.24f * size,
            GrowthPerSecond = 0.3f * size, LifeSeconds = 1.3f, SpreadMeters = 0.3f * size, Drift = new(0, 1.9f * size, 0),
            Scatter = 2 * size, Drag = 2.2f, Spin = 0.5f,
        },
        new()
        {
            Burst = 26, Shape = QuadShape.Billow, Colors = ["#FFB52E", "#FF8A1F", "#FFD95A"], LastColor = "#C23A1C",
            Size = 0.27f * size, GrowthPerSecond = 0.35f * size, LifeSeconds = 0.7f, SpreadMeters = 0.3f * size,
            Drift = new(0, 1.1f * size, 0), Scatter = 3.4f * size, Drag = 4.5f, Spin = 1,
        },
        new()
        {
            Burst = 9, Colors = ["#FFFBE0", "#FFE98A"], Size = 0.36f * size, GrowthPerSecond = size, LifeSeconds = 0.26f,
            SpreadMeters = 0.2f * size, Scatter = 2 * size, Drag = 4,
        },
    ];

    /// <summary>A ball of fire with splinters and a ring in the air.</summary>
    /// <param name="splinters">the colours of what blows up</param>
    public static Particles[] Explosion(float size, params Color[] splinters) =>
    [
        .. Fireball(size),
        new()
        {
            Burst = 40, Shape = QuadShape.Feather, Colors = splinters, Size = 0.13f * size, LifeSeconds = 1.3f,
            Drift = new(0, 2.2f * size, 0), Scatter = 2.5f * size, FallPerSecond = 4.3f * size, Drag = 0.6f, Spin = 12,
        },
        new()
        {
            Burst = 1, Shape = QuadShape.Ring, Colors = ["#FFF6E0"], Size = 0.33f * size, GrowthPerSecond = 5.6f * size,
            LifeSeconds = 0.4f, Scatter = 0,
        },
    ];

    public static Particles Smoke(float size) => new()
    {
        Burst = 16, Colors = ["#8A5C4670", "#5E4A4A70", "#C98B6070"], Size = 0.36f * size, GrowthPerSecond = 0.4f * size,
        LifeSeconds = 1.7f, SpreadMeters = 0.5f * size, Drift = new(0, 1.2f * size, 0), Scatter = 1.3f * size, Drag = 1.8f,
    };

    /// <summary>Drops that fly up and fall back: water, or the juice of a fruit.</summary>
    public static Particles[] Splash(Color color, float size = 1) =>
    [
        new()
        {
            Burst = 34, Shape = QuadShape.Drop, Colors = [color, Color.Lerp(color, Color.White, 0.45f)], Size = 0.045f * size,
            LifeSeconds = 0.9f, SpreadMeters = 0.12f * size, Drift = new(0, 2.2f * size, 0), Scatter = 1.5f * size,
            FallPerSecond = 7 * size, Drag = 0.5f,
        },
        new()
        {
            Burst = 9, Colors = [color with { A = 0.5f }], Size = 0.16f * size, GrowthPerSecond = 0.9f * size,
            LifeSeconds = 0.35f, SpreadMeters = 0.15f * size, Scatter = 0.8f * size, Drag = 3,
        },
    ];

    /// <summary>A fruit that bursts: juice flies to all sides at once, in drops of every size.</summary>
    public static Particles[] Burst(Color juice, float size = 1) =>
    [
        .. Splash(juice, size),
        new()
        {
            Burst = 16, Shape = QuadShape.Drop, Colors = [juice, Color.Lerp(juice, Color.Black, 0.12f)], Size = 0.09f * size,
            GrowthPerSecond = -0.04f * size, LifeSeconds = 1.1f, SpreadMeters = 0.1f * size, Drift = new(0, 0.8f * size, 0),
            Scatter = 2.4f * size, FallPerSecond = 2.6f * size, Drag = 1.4f,
        },
        new()
        {
            Burst = 1, Shape = QuadShape.Ring, Colors = [Color.Lerp(juice, Color.White, 0.5f)], Size = 0.25f * size,
            GrowthPerSecond = 3.4f * size, LifeSeconds = 0.3f, Scatter = 0, SpreadMeters = 0,
        },
    ];

    /// <summary>What freezes: cold air that sinks, and needles of ice in it.</summary>
    public static Particles[] Freeze(float size = 1) =>
    [
        new()
        {
            Burst = 18, Colors = ["#DDF4FF80", "#A9DDF680"], Size = 0.22f * size, GrowthPerSecond = 0.5f * size,
            LifeSeconds = 1.1f, SpreadMeters = 0.25f * size, Scatter = 1.3f * size, FallPerSecond = 0.8f * size, Drag = 3,
        },
        new()
        {
            Burst = 30, Shape = QuadShape.Feather, Colors = ["#FFFFFF", "#9BE3FF", "#CFF3FF"], Size = 0.06f * size,
            LifeSeconds = 0.9f, Scatter = 2.6f * size, FallPerSecond = 2.5f * size, Drag = 2, Spin = 7,
        },
    ];

    /// <summary>Circles of gold that open around an arrow, one after the other.</summary>
    public static Particles GoldRing(float size = 1) => new()
    {
        Burst = 1, PerSecond = 9, DurationSeconds = 0.3f, Shape = QuadShape.Ring, Colors = ["#FFC42E", "#FFE28A"],
        Size = 0.06f * size, GrowthPerSecond = 0.75f * size, LifeSeconds = 0.7f, Scatter = 0, SpreadMeters = 0,
    };

    /// <summary>What is left before the muzzle of a gun when its fire is out.</summary>
    public static Particles MuzzleSmoke() => new()
    {
        Burst = 9, Colors = [new Color(0.93f, 0.93f, 0.9f, 0.28f)], Size = 0.05f, GrowthPerSecond = 0.28f, LifeSeconds = 0.6f,
        SpreadMeters = 0.03f, Drift = new(0, 0.45f, 0.9f), Scatter = 0.25f, Drag = 2.5f,
    };

    /// <summary>A circle that opens around a hit.</summary>
    public static Particles Ripple(Color color) => new()
    {
        Burst = 1, Shape = QuadShape.Ring, Colors = [color], Size = 0.05f, GrowthPerSecond = 0.9f, LifeSeconds = 0.5f,
        Scatter = 0, SpreadMeters = 0,
    };
}
