/*
 * Makes and draws the dabs of one layer. Clouds, Stars and Streaks each give Scatter a function
 * for the look of a dab, and Scatter adds a random place. Sky hands the same array to all tiles of
 * a layer, so the pattern repeats every Width units, and Skewing can jump back by one Width
 * unseen. Fill turns the dabs into a mesh and does not clip them at the tile's edges.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace HyperspaceGame;

/// <summary>A stretch of the sky. Its dabs of colour reach beyond its edges: one follows the other without a seam.</summary>
internal sealed class SkyTile(SkyTile.Dab[] dabs) : Graphic
{
    public const float Width = 1600, Height = 820;

    /// <summary>
    /// Clouds are made 1.6 times as large because their outer part fades to nothing: a draw of 220
    /// to 520 becomes 352 to 832 units wide.
    /// </summary>
    private const float SmallestRound = 3, SoftShare = 1.6f;
    private const int CloudSides = 18, CloudRings = 4;

    /// <param name="Size">longer than high: a streak</param>
    public readonly record struct Dab(Vector2 At, Vector2 Size, Color Color, bool IsCloud);

    public static Dab[] Clouds(NebulaLook look, Dice dice) => Scatter(dice, 16, () =>
    {
        var size = dice.Real(220, 520);
        var colour = dice.Pick(look.Clouds).WithAlpha(dice.Real(0.12f, 0.3f));
        return (new Vector2(size, size * dice.Real(0.45f, 0.8f)) * SoftShare, colour, true);
    });

    /// <summary>
    /// The fifth power keeps the sizes near 1.6: a draw of 0.5 gives about 1.7 units. Only draws
    /// above about 0.84 reach the 3 units from which Fill draws them round.
    /// </summary>
    public static Dab[] Stars(NebulaLook look, Dice dice) => Scatter(dice, 90, () =>
    {
        // Most are far away.
        var size = 1.6f + 3.4f * MathF.Pow(dice.Real(), 5);
        return (new Vector2(size), look.Star.WithAlpha(dice.Real(0.35f, 0.95f)), false);
    });

    public static Dab[] Streaks(NebulaLook look, Dice dice) => Scatter(dice, 22, () =>
        (new Vector2(dice.Real(26, 90), 2.4f), look.Star.WithAlpha(dice.Real(0.12f, 0.32f)), false));

    protected override void Fill(CanvasMesh mesh)
    {
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var corner = Rect.Rect.Min;
        foreach (var dab in dabs)
        {
            var min = corner + dab.At - dab.Size / 2;
            var place = new Rect(min.X, min.Y, dab.Size.X, dab.Size.Y);
            // Hundreds are too small for anybody to see their corners.
            if (dab.IsCloud) AddCloud(mesh, place, dab.Color, white.Uv.Min);
            else if (place.Height < SmallestRound) mesh.AddQuad(place, white.Uv, (Tint)dab.Color, (Tint)dab.Color);
            else mesh.AddRounded(place, place.Height / 2, white.Uv, dab.Color, dab.Color, PixelsPerUnit);
        }
    }

    /// <summary>Thick in the middle, and gone at its edge.</summary>
    private static void AddCloud(CanvasMesh mesh, Rect place, Color color, Vector2 uv)
    {
        var middle = mesh.VertexCount;
        mesh.AddVertex(place.Centre, color, uv);
        for (var ring = 1; ring <= CloudRings; ring++)
        {
            var far = (float)ring / CloudRings;
            // Squared twice for a soft fall without a visible rim: the four rings keep about 0.88,
            // 0.56, 0.19 and 0 of the colour's alpha.
            var thin = color.WithAlpha(color.A * (1 - far * far) * (1 - far * far));
            for (var side = 0; side < CloudSides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / CloudSides);
                mesh.AddVertex(place.Centre + new Vector2(cos, sin) * place.Size * (far / 2), thin, uv);
                // The next corner may not be in the mesh yet. Its number is already fixed, as the
                // vertices follow ring by ring and side by side.
                var (at, next) = (At(ring, side), At(ring, side + 1));
                if (ring == 1) mesh.AddTriangle(middle, at, next);
                else
                {
                    mesh.AddTriangle(At(ring - 1, side), at, next);
                    mesh.AddTriangle(At(ring - 1, side), next, At(ring - 1, side + 1));
                }
            }
        }

        // Counts from this cloud's middle, since the mesh may hold others before it. The remainder
        // closes the ring: side 18 is side 0 again.
        int At(int ring, int side) => middle + 1 + (ring - 1) * CloudSides + side % CloudSides;
    }

    private static Dab[] Scatter(Dice dice, int count, Func<(Vector2 Size, Color Color, bool IsCloud)> look)
    {
        var dabs = new Dab[count];
        for (var i = 0; i < count; i++)
        {
            // The look is drawn before the place. Turning the two round would give another sky
            // from the same dice.
            var (size, colour, isCloud) = look();
            dabs[i] = new Dab(new Vector2(dice.Real(0, Width), dice.Real(0, Height)), size, colour, isCloud);
        }

        return dabs;
    }
}
