using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using LineUI;

namespace Vek;

/// <summary>
/// Soft-edged bands between points, whole or dashed. The points are shares of its rectangle, from (-1, -1) at the lower left to
/// (1, 1), so that a shape of a camera's picture fits any size. A setting shows with the next points.
/// </summary>
public sealed class LineGenerator : Graphic
{
    // Finer dashes look like a line, and might never come to its end.
    private const float FinestDashes = 0.1f;

    private Vector2[] points = [];

    /// <summary>The very array that was set.</summary>
    public Vector2[] Points
    {
        get => points;
        set
        {
            points = value;
            MarkDirty();
        }
    }

    /// <summary>From the middle of one soft edge to that of the other.</summary>
    public float LineThickness { get; set; } = 2;

    public bool Loop { get; set; }

    public bool IsDashed { get; set; }
    public float DashLength { get; set; } = 10;
    public float GapLength { get; set; } = 5;

    /// <summary>With it, only four points and more are closed, and the closing band comes last.</summary>
    public bool DrawTwoPointsAtATime { get; set; }

    public bool bDrawFan { get; set; }
    public Color fanColor { get; set; } = Color.White;
    public int fanSegments { get; set; } = 20;
    public float fanOuterRadius { get; set; } = 150;
    public float fanInnerRadius { get; set; }

    /// <summary>The width of its soft edge.</summary>
    public float antiAliasValue { get; set; } = 2;

    protected override void Fill(CanvasMesh mesh)
    {
        if (points.Length < 2) return;

        if (Loop && !DrawTwoPointsAtATime) AddSegment(mesh, points.Length - 1, 0);
        for (var i = 1; i < points.Length; i++) AddSegment(mesh, i - 1, i);
        if (Loop && DrawTwoPointsAtATime && points.Length >= 4) AddSegment(mesh, points.Length - 1, 0);

        if (!bDrawFan) return;
        var corners = Loop ? points.Length : points.Length - 2;
        for (var i = 0; i < corners; i++)
            CornerFan.Between(PlaceOf(i), PlaceOf(i + 1), PlaceOf(i + 2))
                .Draw(mesh, fanInnerRadius, fanOuterRadius, fanSegments, fanColor);
    }

    private Vector2 PlaceOf(int index)
    {
        var rect = Rect.Rect;
        return rect.Min + rect.Size / 2 * (points[index % points.Length] + Vector2.One);
    }

    private void AddSegment(CanvasMesh mesh, int from, int to)
    {
        var (start, end) = (PlaceOf(from), PlaceOf(to));
        var (dash, gap) = (MathF.Max(DashLength, 0), MathF.Max(GapLength, 0));
        if (!IsDashed || dash + gap < FinestDashes)
        {
            AddBand(mesh, start, end);
            return;
        }

        var (way, length) = ((end - start).Unit(), Vector2.Distance(start, end));
        for (var at = 0f; at < length; at += dash + gap)
            AddBand(mesh, start + way * at, start + way * MathF.Min(at + dash, length));
    }

    private void AddBand(CanvasMesh mesh, Vector2 start, Vector2 end)
    {
        var way = (end - start).Unit();
        var left = new Vector2(-way.Y, way.X);
        var (core, edge) = (left * (LineThickness / 2 - antiAliasValue), left * (LineThickness / 2 + antiAliasValue));
        var clear = Color.WithAlpha(0);

        var first = mesh.VertexCount;
        mesh.AddVertex(start + core, Color);
        mesh.AddVertex(start - core, Color);
        mesh.AddVertex(end - core, Color);
        mesh.AddVertex(end + core, Color);
        mesh.AddVertex(start + edge, clear);
        mesh.AddVertex(start - edge, clear);
        mesh.AddVertex(end - edge, clear);
        mesh.AddVertex(end + edge, clear);

        AddQuad(0, 1, 2, 3);
        AddQuad(4, 0, 3, 7);
        AddQuad(6, 2, 1, 5);

        void AddQuad(int a, int b, int c, int d)
        {
            mesh.AddTriangle(first + a, first + b, first + c);
            mesh.AddTriangle(first + c, first + d, first + a);
        }
    }
}
