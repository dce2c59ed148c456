using System.Numerics;

namespace HyperspaceGame;

/// <summary>Ways to the mirrored place, by the share that is behind.</summary>
internal static class Paths
{
    /// <summary>Of width and height that a corner has.</summary>
    public const float CornerShare = 0.25f;

    public static Vector2 Across(Vector2 start, float share) => start with { X = start.X * (1 - 2 * share) };

    public static Vector2 Upright(Vector2 start, float share) => start with { Y = start.Y * (1 - 2 * share) };

    /// <summary>A smooth curve that changes sides up and down four times.</summary>
    public static Vector2 Zigzag(Vector2 start, float share)
    {
        const int Bends = 4;
        var leg = Math.Clamp((int)(share * Bends), 0, Bends - 1);
        var t = share * Bends - leg;
        var (a, b, c, d) = (Bend(leg - 1), Bend(leg), Bend(leg + 1), Bend(leg + 2));
        // Catmull-Rom
        return (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t)) / 2;

        Vector2 Bend(int index)
        {
            index = Math.Clamp(index, 0, Bends);
            return new Vector2(start.X * (1 - index / 2f), index % 2 == 0 ? start.Y : -start.Y);
        }
    }
}
