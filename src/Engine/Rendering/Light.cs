using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// Everything that sets the mood of a place: one sun, the light of sky and ground, haze and the look of the sky.
/// Colours are linear light, not screen colours. Another time of day is another set of numbers.
/// </summary>
public sealed record Light
{
    /// <summary>Towards the sun. From behind the player's left shoulder targets lie in full light.</summary>
    public Vector3 SunDirection { get; init; } = Vector3.Normalize(new(-0.60f, 0.60f, -0.34f));

    public Vector3 Sun { get; init; } = new(2.70f, 2.15f, 1.42f);
    public Vector3 Sky { get; init; } = new(0.36f, 0.52f, 0.86f);
    public Vector3 Ground { get; init; } = new(0.24f, 0.24f, 0.12f);
    public float ShadowStrength { get; init; } = 0.95f;

    public Vector3 Haze { get; init; } = new(0.42f, 0.68f, 1.10f);

    /// <summary>The haze towards the sun.</summary>
    public Vector3 HazeInSun { get; init; } = new(1.30f, 1.10f, 0.80f);

    public float HazePerMeter { get; init; } = 0.0011f;

    /// <summary>Up to here the air is clear.</summary>
    public float HazeFromMeters { get; init; }

    public float MistHeightMeters { get; init; } = 5;

    public float Exposure { get; init; } = 1.05f;

    /// <summary>How much colour is taken away: eyes see little of it by moonlight.</summary>
    public float Greyness { get; init; }

    /// <summary>How much brighter animals are than their world, which keeps a hunt at night playable.</summary>
    public float HeroLight { get; init; } = 1.08f;

    public SkyLook SkyLook { get; init; } = SkyLook.Day;

    public static Light Day { get; } = new();

    public static Light Dusk { get; } = new()
    {
        SunDirection = Vector3.Normalize(new(-0.55f, 0.40f, -0.62f)),
        Sun = new(2.10f, 1.15f, 0.62f),
        Sky = new(0.34f, 0.36f, 0.66f),
        Ground = new(0.22f, 0.15f, 0.16f),
        Haze = new(0.50f, 0.30f, 0.55f),
        HazeInSun = new(1.3f, 0.7f, 0.4f),
        HazePerMeter = 0.0022f,
        Exposure = 1.10f,
        Greyness = 0.12f,
        HeroLight = 1.1f,
        SkyLook = SkyLook.Dusk,
    };

    public static Light Night { get; } = new()
    {
        SunDirection = Vector3.Normalize(new(-0.62f, 0.55f, 0.10f)),
        Sun = new(0.42f, 0.66f, 1.15f),
        Sky = new(0.055f, 0.115f, 0.27f),
        Ground = new(0.02f, 0.04f, 0.07f),
        ShadowStrength = 0.9f,
        Haze = new(0.055f, 0.125f, 0.26f),
        HazeInSun = new(0.16f, 0.28f, 0.46f),
        HazePerMeter = 0.0042f,
        MistHeightMeters = 1.4f,
        Exposure = 1.25f,
        Greyness = 0.45f,
        HeroLight = 1.7f,
        SkyLook = SkyLook.Night,
    };
}
