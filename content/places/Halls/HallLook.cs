using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places.Halls;

/// <summary>The size and the colours of a hall with lamps along both walls.</summary>
internal sealed record HallLook
{
    public float HalfWidth { get; init; } = 13;

    public float Ceiling { get; init; } = 9;

    public float Far { get; init; } = 41;

    /// <summary>From one pillar to the next.</summary>
    public float Bay { get; init; } = 4;

    public required Tint Tile { get; init; }

    public required Tint DarkTile { get; init; }

    public required Tint Wall { get; init; }

    public required Tint Lamp { get; init; }

    /// <summary>Of the lamps on both sides: their height, and how much they light.</summary>
    public float LampHeight { get; init; } = 3.4f;

    public float LampLight { get; init; } = 0.5f;

    public float Dimness { get; init; } = 0.4f;

    public required Light Light { get; init; }
}
