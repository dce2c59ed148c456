/*
 * Draws one band between each pair of neighbouring points, blending width and colour from start to
 * end.
 */
using System.Numerics;

namespace Fletchwise.Engine.Rendering;

/// <summary>A line through points of the world.</summary>
public sealed class Line : Billboard
{
    public List<Vector3> Points { get; } = [];
    public float StartWidth { get; set; } = 0.02f;
    public float EndWidth { get; set; } = 0.02f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;

    public override void Fill(QuadList quads, in Eye eye)
    {
        // Fewer than two points draw nothing, which also keeps the divisor below from being zero.
        for (var i = 0; i + 1 < Points.Count; i++)
        {
            // Shares go by index, not length: three points give 0, 0.5 and 1.
            float from = i / (Points.Count - 1f), to = (i + 1) / (Points.Count - 1f);
            quads.AddBand(eye, Points[i], Points[i + 1], Width(from), Width(to), QuadShape.Plain, Shade(from), Shade(to));
        }
    }

    private float Width(float t) => float.Lerp(StartWidth, EndWidth, t) / 2;
    private Tint Shade(float t) => (Tint)Color.Lerp(StartColor, EndColor, t);
}
