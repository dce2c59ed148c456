using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>The hour of each hunt on the same meadow.</summary>
public static class HuntingLight
{
    public static Light SpringMorning { get; } = Light.Day with
    {
        Sun = new(2.6f, 2.3f, 1.75f),
        Sky = new(0.44f, 0.60f, 0.86f),
        Haze = new(0.80f, 1, 1.15f),
        HazePerMeter = 0.0015f,
        MistHeightMeters = 2.2f,
        SkyLook = SkyLook.Day with { Zenith = new(0.10f, 0.38f, 0.95f), Horizon = new(1.15f, 1.35f, 1.45f) },
    };

    public static Light AutumnAfternoon { get; } = Light.Day with
    {
        SunDirection = Vector3.Normalize(new(-0.72f, 0.34f, -0.36f)),
        Sun = new(3, 2.1f, 1.15f),
        Sky = new(0.40f, 0.50f, 0.74f),
        Ground = new(0.30f, 0.22f, 0.12f),
        Haze = new(0.66f, 0.86f, 1),
        HazePerMeter = 0.0015f,
        HeroLight = 1.2f,
        SkyLook = SkyLook.Day with { Zenith = new(0.06f, 0.34f, 0.80f), Horizon = new(1.25f, 1.35f, 1.20f) },
    };

    /// <summary>Snow lights the night; the wolves have to stay dark on it.</summary>
    public static Light WinterNight { get; } = Light.Night with
    {
        Sun = new(0.95f, 1.18f, 1.60f),
        Sky = new(0.075f, 0.15f, 0.33f),
        Ground = new(0.06f, 0.10f, 0.19f),
        Haze = new(0.065f, 0.145f, 0.30f),
        HazePerMeter = 0.0042f,
        Greyness = 0.1f,
        Exposure = 1.08f,
        HeroLight = 1,
        // The moon stands over the firs, where the narrow lens still sees it.
        SkyLook = SkyLook.Night with
        {
            DiscDirection = Vector3.Normalize(new(0.25f, 0.178f, 0.97f)),
            DiscRadians = 0.028f,
            DiscLight = 5,
        },
    };
}
