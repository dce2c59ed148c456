/*
 * Fills a mesh with closed rings round a middle, each a fan of pale triangles with a line along
 * its edge. Init stores the rings and marks the graphic dirty, and Fill turns them into vertices.
 * Way gives the directions here and for the chart's dots and labels, so a change to it moves them
 * all together.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Lines round the middle of a radar chart: its web, or the values on it.</summary>
internal sealed class UIRadarGraphic : Graphic
{
    private const float FilledAlpha = 51 / 255f;
    private const int LeastCorners = 3;

    private IReadOnlyList<float[]> rings = [];
    private float lineWidth;

    /// <summary>From the middle; the first is above, and the others follow against the clock.</summary>
    public static Vector2 Way(float radians)
    {
        // The added quarter turn makes zero point up: Way(0) is (0, 1), and a quarter turn on is
        // (-1, 0), to the left.
        var (sin, cos) = MathF.SinCos(radians + MathF.PI / 2);
        return new Vector2(cos, sin);
    }

    /// <param name="rings">for each, how far out its corners lie, from 0 to 1</param>
    public void Init(IReadOnlyList<float[]> rings, float lineWidth, Color lineColor)
    {
        (this.rings, this.lineWidth, Color) = (rings, lineWidth, lineColor);
        MarkDirty();
    }

    protected override void Fill(CanvasMesh mesh)
    {
        var white = Stage.Canvases.Atlas.White;
        mesh.Texture = white.Texture;
        var radius = MathF.Min(Rect.Width, Rect.Height) / 2;
        foreach (var ring in rings)
        {
            // Fewer than three corners enclose nothing. The rectangle is then filled with a plain
            // quad, and the return ends the whole mesh, not just this ring.
            if (ring.Length < LeastCorners)
            {
                mesh.AddQuad(Rect.Rect, white.Uv, (Tint)Color, (Tint)Color);
                return;
            }

            for (var i = 0; i < ring.Length; i++)
            {
                // The remainder joins the last corner to the first, which closes the ring.
                var next = (i + 1) % ring.Length;
                var (from, to) = (At(i), At(next));
                AddTriangle(mesh, from, to, white.Uv.Min);
                AddLine(mesh, from, to, white.Uv.Min);
            }

            Vector2 At(int corner) => Way(MathF.Tau / ring.Length * corner) * (radius * ring[corner]);
        }
    }

    private void AddTriangle(CanvasMesh mesh, Vector2 from, Vector2 to, Vector2 uv)
    {
        // 51 / 255 is 0.2. Each ring is filled from the middle, so where rings overlap the tints
        // add up and the web is densest inside.
        var tint = Color.WithAlpha(FilledAlpha);
        var first = mesh.VertexCount;
        mesh.AddVertex(Vector2.Zero, tint, uv);
        mesh.AddVertex(from, tint, uv);
        mesh.AddVertex(to, tint, uv);
        mesh.AddTriangle(first, first + 1, first + 2);
    }

    /// <summary>Its edges fade over a pixel, so that it is smooth in every direction.</summary>
    private void AddLine(CanvasMesh mesh, Vector2 from, Vector2 to, Vector2 uv)
    {
        // Two neighbouring corners at rate 0 both lie on the middle; normalizing their difference
        // would give NaN.
        if (from == to) return;
        var way = Vector2.Normalize(to - from);
        var across = new Vector2(-way.Y, way.X);
        var fade = 0.5f / PixelsPerUnit;
        // With a width of 2 and one pixel per unit, fade is 0.5 and the rails lie at -1.5, -0.5,
        // 0.5 and 1.5, clear at the outer two and full at the inner two.
        ReadOnlySpan<(float Off, float Alpha)> rails =
            [(-lineWidth / 2 - fade, 0), (-lineWidth / 2 + fade, 1), (lineWidth / 2 - fade, 1), (lineWidth / 2 + fade, 0)];
        var first = mesh.VertexCount;
        foreach (var (off, alpha) in rails)
        {
            var color = Color.WithAlpha(Color.A * alpha);
            mesh.AddVertex(from + across * off, color, uv);
            mesh.AddVertex(to + across * off, color, uv);
        }

        // Each rail added two vertices, so a step of 2 goes to the next rail, and the four rails
        // make three strips.
        for (var rail = first; rail < first + 6; rail += 2)
        {
            mesh.AddTriangle(rail, rail + 1, rail + 3);
            mesh.AddTriangle(rail, rail + 3, rail + 2);
        }
    }
}
