using System.Numerics;
using Fletchwise.Vision.Geometry;

namespace Fletchwise.Vision.Screens;

/// <summary>What is known before a search.</summary>
public sealed record SearchGuide
{
    public static SearchGuide None { get; } = new();

    /// <summary>The player's own corners, in pixels; null: he marked none</summary>
    public Corners? Own { get; init; }

    /// <summary>A side lies at most so far from the player's own, as a share of the picture's height.</summary>
    public float Nearness { get; init; }

    /// <summary>How much of the display's width turned white.</summary>
    public float LitShare { get; init; } = 1;

    /// <summary>Pixels in which no display is looked for; null: everywhere</summary>
    public Func<Vector2, bool>? IsOutside { get; init; }
}
