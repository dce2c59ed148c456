using System.Numerics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>Rounded rectangles, frames and arcs. Their edges fade over a pixel, so they are smooth at every size.</summary>
public static class Shapes
{
    // Less than a tenth of a pixel lies between such an arc and a true one.
    private const float FinestStepPixels = 3;

    private static readonly float[] SoftSteps = [0, 0.2f, 0.4f, 0.6f, 0.8f, 1];

    /// <param name="uv">what of the texture lies on the whole rectangle</param>
    /// <param name="softness">over how many units its edge fades, half of them outside: more than a pixel for shadows</param>
    public static void AddRounded(
        this CanvasMesh mesh, Rect rect, float radius, Rect uv, Color below, Color above, float pixelsPerUnit, float softness = 0)
    {
        var fade = MathF.Max(softness, 1 / pixelsPerUnit) / 2;
        radius = Math.Clamp(radius, 0, MathF.Min(rect.Width, rect.Height) / 2);
        var brush = new Brush(mesh, rect, uv, below, above);

        // The rings run inwards from the outer end of the fade; a shadow that is softer than its size never gets full.
        var reach = MathF.Min(fade, MathF.Min(rect.Width, rect.Height) / 2);
        var steps = softness > 0 ? SoftSteps : SoftSteps.AsSpan(0, 1);
        var corners = CornerSteps(radius + fade, pixelsPerUnit);
        var first = mesh.VertexCount;
        brush.AddRing(-fade, radius + fade, corners, 0);
        foreach (var step in softness > 0 ? SoftSteps.AsSpan(1) : [1f])
        {
            var inset = -fade + (fade + reach) * step;
            var ring = mesh.VertexCount;
            brush.AddRing(inset, MathF.Max(radius - inset, 0), corners, step * step * (3 - 2 * step));
            Join(mesh, first, ring, (corners + 1) * 4);
            first = ring;
        }

        for (var i = 2; i < (corners + 1) * 4; i++) mesh.AddTriangle(first, first + i - 1, first + i);
    }

    /// <summary>A line along the inner edge of a rounded rectangle.</summary>
    public static void AddFrame(
        this CanvasMesh mesh, Rect rect, float radius, float width, Rect uv, Color below, Color above, float pixelsPerUnit)
    {
        var fade = 0.5f / pixelsPerUnit;
        radius = Math.Clamp(radius, 0, MathF.Min(rect.Width, rect.Height) / 2);
        var brush = new Brush(mesh, rect, uv, below, above);
        var corners = CornerSteps(radius + fade, pixelsPerUnit);
        var first = mesh.VertexCount;
        var count = (corners + 1) * 4;
        brush.AddRing(-fade, radius + fade, corners, 0);
        brush.AddRing(fade, MathF.Max(radius - fade, 0), corners, 1);
        brush.AddRing(width - fade, MathF.Max(radius - width + fade, 0), corners, 1);
        brush.AddRing(width + fade, MathF.Max(radius - width - fade, 0), corners, 0);
        for (var ring = 0; ring < 3; ring++) Join(mesh, first + ring * count, first + (ring + 1) * count, count);
    }

    /// <param name="fromDegrees">clockwise from the top</param>
    /// <param name="share">how much of the circle; 1: all of it</param>
    public static void AddArc(
        this CanvasMesh mesh, Vector2 centre, float radius, float width, float fromDegrees, float share, Color color, Vector2 uv,
        float pixelsPerUnit)
    {
        var fade = 0.5f / pixelsPerUnit;
        var steps = Math.Max(1, (int)(CornerSteps(radius, pixelsPerUnit) * 4 * Math.Clamp(share, 0, 1)));
        var clear = color.WithAlpha(0);
        var inner = radius - width;
        ReadOnlySpan<(float Radius, Color Color)> rings =
            [
                (radius + fade, clear), (radius - fade, color),
                (MathF.Max(inner + fade, 0), color), (MathF.Max(inner - fade, 0), clear),
            ];
        var first = mesh.VertexCount;
        for (var i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos((fromDegrees + 360 * share * i / steps) * MathF.PI / 180);
            foreach (var ring in rings) mesh.AddVertex(centre + new Vector2(sin, cos) * ring.Radius, ring.Color, uv);
            if (i == 0) continue;
            for (var ring = 0; ring < 3; ring++)
            {
                var at = first + i * 4 + ring;
                mesh.AddTriangle(at - 4, at, at + 1);
                mesh.AddTriangle(at - 4, at + 1, at - 3);
            }
        }
    }

    private static int CornerSteps(float radius, float pixelsPerUnit)
        => Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(radius * pixelsPerUnit) * FinestStepPixels / 2), 1, 24);

    private static void Join(CanvasMesh mesh, int outer, int inner, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var next = (i + 1) % count;
            mesh.AddTriangle(outer + i, outer + next, inner + next);
            mesh.AddTriangle(outer + i, inner + next, inner + i);
        }
    }

    private readonly struct Brush(CanvasMesh mesh, Rect rect, Rect uv, Color below, Color above)
    {
        /// <summary>The outline of the rectangle, moved inwards, with corners of a radius.</summary>
        public void AddRing(float inset, float radius, int cornerSteps, float alpha)
        {
            var (min, max) = (rect.Min + new Vector2(inset), rect.Max - new Vector2(inset));
            var centre = rect.Centre;
            (min, max) = (Vector2.Min(min, centre), Vector2.Max(max, centre));
            radius = MathF.Min(radius, MathF.Min(max.X - min.X, max.Y - min.Y) / 2);
            for (var corner = 0; corner < 4; corner++)
            {
                // From the upper right corner, clockwise.
                var middle = new Vector2(
                    corner < 2 ? max.X - radius : min.X + radius, corner is 0 or 3 ? max.Y - radius : min.Y + radius);
                for (var step = 0; step <= cornerSteps; step++)
                {
                    var (sin, cos) = MathF.SinCos((corner + (float)step / cornerSteps) * MathF.PI / 2);
                    Add(middle + new Vector2(sin, cos) * radius, alpha);
                }
            }
        }

        private void Add(Vector2 point, float alpha)
        {
            var share = (point - rect.Min) / Vector2.Max(rect.Size, new Vector2(1e-6f));
            var color = below == above ? below : Color.Lerp(below, above, share.Y);
            var place = uv.Min + uv.Size * Vector2.Clamp(share, Vector2.Zero, Vector2.One);
            mesh.AddVertex(point, color.WithAlpha(color.A * alpha), place);
        }
    }
}
