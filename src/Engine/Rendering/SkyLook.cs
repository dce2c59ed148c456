using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>
/// The picture of the sky: its colours, clouds and stars, and the disc of sun or moon. Colours are linear light.
/// </summary>
public sealed record SkyLook
{
    /// <summary>Where sun or moon are seen; the light may come from elsewhere.</summary>
    public Vector3 DiscDirection { get; init; } = Vector3.Normalize(new(-0.53f, 0.28f, 0.82f));

    public float DiscRadians { get; init; } = 0.032f;
    public float DiscLight { get; init; } = 4;
    public Vector3 Zenith { get; init; } = new(0.035f, 0.20f, 0.85f);
    public Vector3 Horizon { get; init; } = new(0.50f, 0.90f, 1.40f);
    public Vector3 Glow { get; init; } = new(1.55f, 1.38f, 1.00f);
    public Vector3 CloudLight { get; init; } = new(3.4f, 3.3f, 3.1f);
    public Vector3 CloudShade { get; init; } = new(0.95f, 1.15f, 1.50f);
    public float CloudCover { get; init; } = 0.50f;
    public float Stars { get; init; }
    public float Exposure { get; init; } = 1.05f;

    public static SkyLook Day { get; } = new();

    public static SkyLook Dusk { get; } = new()
    {
        DiscDirection = Vector3.Normalize(new(-0.46f, 0.10f, 0.88f)),
        DiscRadians = 0.05f,
        Zenith = new(0.030f, 0.050f, 0.42f),
        Horizon = new(1.75f, 0.62f, 0.30f),
        Glow = new(1.7f, 0.8f, 0.30f),
        CloudLight = new(2.0f, 0.85f, 0.62f),
        CloudShade = new(0.26f, 0.17f, 0.36f),
        Stars = 0.5f,
        Exposure = 1.10f,
    };

    public static SkyLook Night { get; } = new()
    {
        DiscDirection = Vector3.Normalize(new(-0.31f, 0.235f, 0.90f)),
        DiscRadians = 0.040f,
        DiscLight = 9,
        Zenith = new(0.004f, 0.012f, 0.050f),
        Horizon = new(0.050f, 0.115f, 0.240f),
        Glow = new(0.30f, 0.42f, 0.62f),
        CloudLight = new(0.16f, 0.25f, 0.42f),
        CloudShade = new(0.015f, 0.035f, 0.09f),
        CloudCover = 0.42f,
        Stars = 1.2f,
        Exposure = 1.25f,
    };
}
