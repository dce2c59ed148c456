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

    /// <summary>How high the rows of lamps run along both sides.</summary>
    public float[] LampHeights { get; init; } = [3.4f];

    /// <summary>How much all of them light.</summary>
    public float LampLight { get; init; } = 0.5f;

    /// <summary>The rows of lamps go on over the far wall, in place of the line of gold.</summary>
    public bool HasLampsAllRound { get; init; }

    /// <summary>How much of the lamps one sees again in the floor.</summary>
    public float Shine { get; init; } = 0.5f;

    /// <summary>Of the light that falls straight down, 10 m ahead; 0: there is none.</summary>
    public float PoolRadius { get; init; }

    public float Dimness { get; init; } = 0.4f;

    public required Light Light { get; init; }
}
