using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace HyperspaceGame;

/// <summary>A stretch of the sky. Its dabs of colour reach beyond its edges: one follows the other without a seam.</summary>
internal sealed class SkyTile(SkyTile.Dab[] dabs) : Graphic
{
    public const float Width = 1600, Height = 760;

    /// <param name="Size">longer than high: a streak</param>
    public readonly record struct Dab(Vector2 At, Vector2 Size, Color Color, float Softness);

    public static Dab[] Clouds(NebulaLook look, Dice dice) => Scatter(dice, 16, () =>
    {
        var size = dice.Real(220, 520);
        var colour = dice.Pick(look.Clouds).WithAlpha(dice.Real(0.12f, 0.3f));
        return (new Vector2(size, size * dice.Real(0.45f, 0.8f)), colour, size * 0.75f);
    });

    public static Dab[] Stars(NebulaLook look, Dice dice) => Scatter(dice, 90, () =>
    {
        var size = dice.Real(1.6f, 4.4f);
        return (new Vector2(size), look.Star.WithAlpha(dice.Real(0.35f, 0.95f)), 0);
    });

    public static Dab[] Streaks(NebulaLook look, Dice dice) => Scatter(dice, 22, () =>
        (new Vector2(dice.Real(26, 90), 2.4f), look.Star.WithAlpha(dice.Real(0.12f, 0.32f)), 0));

    protected override void Fill(CanvasMesh mesh)
    {
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var corner = Rect.Rect.Min;
        foreach (var dab in dabs)
        {
            var min = corner + dab.At - dab.Size / 2;
            var place = new Rect(min.X, min.Y, dab.Size.X, dab.Size.Y);
            mesh.AddRounded(place, place.Height / 2, white.Uv, dab.Color, dab.Color, PixelsPerUnit, dab.Softness);
        }
    }

    private static Dab[] Scatter(Dice dice, int count, Func<(Vector2 Size, Color Color, float Softness)> look)
    {
        var dabs = new Dab[count];
        for (var i = 0; i < count; i++)
        {
            var (size, colour, softness) = look();
            dabs[i] = new Dab(new Vector2(dice.Real(0, Width), dice.Real(0, Height)), size, colour, softness);
        }

        return dabs;
    }
}
