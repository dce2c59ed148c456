/*
 * Draws one flat quad that widens to Meters within Seconds and fades as it goes. OnEnabled sets
 * the age back, OnFrame adds to it, and Fill derives both radius and colour from it.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Wall.Props;

/// <summary>A ring that runs over the ground, each time its object turns active, and shows how far something reaches.</summary>
internal sealed class GroundRing : Billboard
{
    private const float AboveGroundMeters = 0.2f;

    private float age;

    public required Color Color { get; init; }

    public required float Meters { get; init; }

    public required float Seconds { get; init; }

    public override void Fill(QuadList quads, in Eye eye)
    {
        // Also keeps the division below from meeting a zero Seconds.
        if (age >= Seconds) return;
        var share = age / Seconds;
        // Fades slowly at first: halfway through, the ring has half its radius but still 75% of
        // its opacity.
        var color = (Tint)(Color with { A = Color.A * (1 - share * share) });
        var centre = Transform.Position with { Y = AboveGroundMeters };
        Vector3 x = new(Meters * share, 0, 0), z = new(0, 0, Meters * share);
        quads.Add(centre - x - z, centre + x - z, centre + x + z, centre - x + z, QuadShape.Ring, color, color);
    }

    protected override void OnEnabled() => age = 0;

    protected override void OnFrame() => age += Clock.FrameSeconds;
}
