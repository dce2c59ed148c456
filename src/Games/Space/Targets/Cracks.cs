/*
 * Draws seven jagged cracks once Break has set the point of the hit; until then Fill leaves the
 * mesh empty. Each crack is a chain of four quads that runs from that point to the circle of the
 * rings and gets thinner on the way.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace HyperspaceGame;

/// <summary>What a bullet leaves in a target until it bursts: cracks from where it was hit to the edge of the rings.</summary>
public sealed class Cracks : Graphic
{
    private const int Count = 7, Bends = 4;
    private const float WidthShare = 0.07f, BendShare = 0.09f;

    private static readonly Color dark = "#150E38";

    private Vector2? point; // null: it is whole

    /// <param name="offCentre">where it was hit</param>
    public void Break(Vector2 offCentre) => Set(ref point, offCentre);

    protected override void Fill(CanvasMesh mesh)
    {
        if (point is not { } start) return;
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var radius = Rect.Width / 2;
        for (var crack = 0; crack < Count; crack++)
        {
            var (sin, cos) = MathF.SinCos((crack + 0.2f * (crack % 3)) * MathF.Tau / Count);
            var (way, side) = (new Vector2(cos, sin), new Vector2(-sin, cos));
            var along = Vector2.Dot(start, way);
            // The way from the hit to the circle in this direction: with radius 100 and a hit at
            // 60, 0 it is 40 to the right and 160 to the left. The limit at 0 keeps the root valid
            // for a hit outside the circle.
            var length = MathF.Sqrt(MathF.Max(0, along * along + radius * radius - start.LengthSquared())) - along;
            var from = start;
            for (var bend = 1; bend <= Bends; bend++)
            {
                // The bends go to either side in turn, but the last has none, so that the crack
                // ends right on the circle.
                var aside = bend == Bends ? 0 : BendShare * length * ((crack + bend) % 2 == 0 ? 1 : -1);
                var to = start + way * (length * bend / Bends) + side * aside;
                var (wide, narrow) = (HalfWidth(bend - 1), HalfWidth(bend));
                mesh.AddVertex(from - wide, dark, white.Uv.Min);
                mesh.AddVertex(from + wide, dark, white.Uv.Min);
                mesh.AddVertex(to + narrow, dark, white.Uv.Min);
                mesh.AddVertex(to - narrow, dark, white.Uv.Min);
                mesh.AddQuad();
                from = to;
            }

            // Each piece starts as wide as the last one ended, so the chain has no steps: from 3.5
            // to 1.05 at radius 100.
            Vector2 HalfWidth(int bend) => side * (radius * WidthShare / 2 * (1 - 0.7f * bend / Bends));
        }
    }
}
