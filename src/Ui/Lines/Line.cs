/*
 * Turns a list of corner points into one mesh whenever Fill runs. Fill copies the points to path,
 * closed if loop is set; squares, fans and arrows then stand at those points of path that have a
 * neighbour on either side. AddSegments lays the vertices and notes them in strip, so it has to
 * run before AddStrip, which joins them to triangles. What is added later lies over what came
 * before: the line is below its squares, the mask and the fans.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace LineUI;

/// <summary>
/// A thick line with round joins and soft edges through points of its rectangle, and what marks the corners of a screen: squares,
/// fans, arrows, and a mask around four of them. A setting shows with the next change of the line.
/// </summary>
public sealed class Line : Graphic
{
    /// <summary>
    /// At this width or less, negative values included, AddSegments lays no soft edge.
    /// </summary>
    private const float LeastFringe = 0.01f;

    [NotCopied] private readonly List<Vector2> path = [];
    /// <summary>
    /// Vertex indexes in pairs, right edge before left. AddFringe puts vertices of its own between
    /// the pairs, so their places can't be counted out later.
    /// </summary>
    [NotCopied] private readonly List<int> strip = [];
    [NotCopied] private readonly List<ArrowInfo> arrowInfos = [];
    private List<Vector2> points = [];

    /// <summary>Whether it comes back to its first point.</summary>
    public bool loop { get; set; }

    /// <summary>From the middle of the line to its edge.</summary>
    public float thickness { get; set; } = 1;

    /// <summary>Of a round join; 0: none are drawn.</summary>
    public int roundCount { get; set; }

    public IReadOnlyList<Vector2> screenPositions => points;

    public bool bDrawQuad { get; set; } = true;
    public Vector2 quadrilateralSize { get; set; } = new(100);
    public Color quadColor { get; set; } = new(1, 0, 0);

    public bool bDrawMask { get; set; }
    public Color maskColor { get; set; } = new(1, 0, 0);

    public bool bDrawFan { get; set; }
    public Color fanColor { get; set; } = Color.White;
    public int fanSegments { get; set; } = 20;
    public float fanOuterRadius { get; set; } = 150;
    public float fanInnerRadius { get; set; }

    /// <summary>One for each fan.</summary>
    public bool bDrawArrow { get; set; }
    public Color arrowColor { get; set; } = Color.White;
    public float arrowLength { get; set; } = 50;
    public float arrowWidth { get; set; } = 50;
    public float arrowHeadHeight { get; set; } = 30;

    /// <summary>How far from its fan an arrow stands.</summary>
    public float arrowDis { get; set; } = 100;

    /// <summary>The width of its soft edge.</summary>
    public float antiAliasValue { get; set; } = 2;

    /// <summary>Of the fans that were drawn last.</summary>
    public IReadOnlyList<ArrowInfo> ArrowInfos => arrowInfos;

    /// <summary>Values below 1 are passed over.</summary>
    public float MyThickness
    {
        get => thickness;
        set
        {
            if (value >= 1) thickness = value;
        }
    }

    /// <summary>Values below 1 are passed over.</summary>
    public float MyFanWidth
    {
        get => fanOuterRadius;
        set
        {
            if (value >= 1) fanOuterRadius = value;
        }
    }

    /// <summary>Keeps the very list: what changes in it shows with the next call.</summary>
    public void SetLine(List<Vector2> points)
    {
        this.points = points;
        MarkDirty();
    }

    public void SetDrawQuad(bool isDrawn)
    {
        bDrawQuad = isDrawn;
        MarkDirty();
    }

    public void SetDrawMask(bool isDrawn)
    {
        bDrawMask = isDrawn;
        MarkDirty();
    }

    public void SetDrawFan(bool isDrawn)
    {
        bDrawFan = isDrawn;
        MarkDirty();
    }

    protected override void Fill(CanvasMesh mesh)
    {
        // Emptied before the early return, so that a line without enough points, or without fans,
        // keeps no old arrows.
        arrowInfos.Clear();
        if (points.Count < 2) return;

        path.Clear();
        path.AddRange(points);
        if (loop)
        {
            // The second extra point makes the first one a corner with two neighbours. A, B, C
            // become A, B, C, A, B: corners at B, C and A, with the side from A to B laid twice.
            path.Add(points[0]);
            path.Add(points[1]);
        }

        AddSegments(mesh);
        AddStrip(mesh);
        if (bDrawQuad) AddSquares(mesh);
        // AddMask reads the first four points by index; further ones play no part in it.
        if (bDrawMask && points.Count >= 4) AddMask(mesh);
        if (bDrawFan) AddFans(mesh);
    }

    /// <summary>
    /// From -180 to 180, with 0 to the right; two points in one place give 0 too.
    /// </summary>
    private static float DegreesOf(Vector2 way) => MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);

    /// <summary>What stands to the left of a way.</summary>
    private static Vector2 LeftOf(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new Vector2(-sin, cos);
    }

    private void AddSegments(CanvasMesh mesh)
    {
        strip.Clear();
        var before = 0f;
        for (var i = 1; i < path.Count; i++)
        {
            var (start, end) = (path[i - 1], path[i]);
            var degrees = DegreesOf(end - start);
            // The first segment has no earlier way to turn from. Both ends of the turn get a pair:
            // from 0 to 90 degrees with a roundCount of 3, they stand at 0, 30, 60 and 90.
            if (i > 1 && roundCount > 0)
                for (var step = 0; step <= roundCount; step++)
                    AddPair(mesh, start, LeftOf(before + (degrees - before) / roundCount * step) * thickness);

            var edge = LeftOf(degrees) * thickness;
            AddPair(mesh, start, edge);
            AddPair(mesh, end, edge);
            if (antiAliasValue > LeastFringe)
            {
                AddFringe(mesh, start, end, edge);
                AddFringe(mesh, start, end, -edge);
            }

            before = degrees;
        }
    }

    private void AddPair(CanvasMesh mesh, Vector2 point, Vector2 edge)
    {
        strip.Add(mesh.VertexCount);
        mesh.AddVertex(point - edge, Color);
        strip.Add(mesh.VertexCount);
        mesh.AddVertex(point + edge, Color);
    }

    private void AddFringe(CanvasMesh mesh, Vector2 start, Vector2 end, Vector2 edge)
    {
        // Goes by the unit of the edge, so the fringe is equally wide at any thickness: with a
        // thickness of 1 and a value of 2 it fades out from 1 to 3 units off the middle.
        var (outside, clear) = (edge + edge.Unit() * antiAliasValue, Color.WithAlpha(0));
        var first = mesh.VertexCount;
        mesh.AddVertex(start + edge, Color);
        mesh.AddVertex(end + edge, Color);
        mesh.AddVertex(start + outside, clear);
        mesh.AddVertex(end + outside, clear);
        mesh.AddTriangle(first, first + 1, first + 2);
        mesh.AddTriangle(first + 1, first + 3, first + 2);
    }

    private void AddStrip(CanvasMesh mesh)
    {
        // Joins each pair to the next, across corners too, so the line has no gaps. It stops
        // before the last pair, which has no next.
        for (var i = 0; i < strip.Count - 2; i += 2)
        {
            mesh.AddTriangle(strip[i], strip[i + 1], strip[i + 3]);
            mesh.AddTriangle(strip[i + 3], strip[i + 2], strip[i]);
        }
    }

    private void AddSquares(CanvasMesh mesh)
    {
        for (var i = 1; i < path.Count - 1; i++)
        {
            // Width and height take turns, so that each side of a screen has squares of one shape.
            var (width, height) = i == 3 || i % 4 == 1
                ? (quadrilateralSize.X, quadrilateralSize.Y)
                : (quadrilateralSize.Y, quadrilateralSize.X);
            var corner = path[i];
            // Both ways lead from the corner along its sides, so the square lies within the angle.
            // With a size of 80 by 40, corner 1 reaches 40 ahead and corner 2 reaches 40 back: the
            // side between them matches at both ends.
            var (back, ahead) = ((corner - path[i - 1]).Unit() * -width, (path[i + 1] - corner).Unit() * height);
            AddQuad(mesh, corner, corner + back, corner + back + ahead, corner + ahead, quadColor);
        }
    }

    private void AddMask(CanvasMesh mesh)
    {
        // Fills the ground between the rectangle and the four points, and leaves their inside
        // free. The points have to run lower left, lower right, upper right, upper left, because
        // each is tied to the rectangle's corner of that place.
        var (min, max) = (Rect.Rect.Min, Rect.Rect.Max);
        var (lowerRight, upperLeft) = (new Vector2(max.X, min.Y), new Vector2(min.X, max.Y));
        AddQuad(mesh, upperLeft, points[3], points[2], max, maskColor);
        AddQuad(mesh, points[2], max, lowerRight, points[1], maskColor);
        AddQuad(mesh, points[0], points[1], lowerRight, min, maskColor);
        AddQuad(mesh, upperLeft, min, points[0], points[3], maskColor);
    }

    private void AddFans(CanvasMesh mesh)
    {
        // The ends of path have no angle: four open points get two fans, a loop of four gets four.
        for (var i = 1; i < path.Count - 1; i++)
        {
            var fan = CornerFan.Between(path[i - 1], path[i], path[i + 1]);
            fan.Draw(mesh, fanInnerRadius, fanOuterRadius, fanSegments, fanColor);

            // On the line that halves the angle, by default 150 + 100 = 250 from the corner. It is
            // noted even when no arrow is drawn.
            var arrow = new ArrowInfo(fan.Corner + fan.Middle * (fanOuterRadius + arrowDis), fan.Middle);
            arrowInfos.Add(arrow);
            if (bDrawArrow) AddArrow(mesh, arrow);
        }
    }

    /// <summary>Its tip points back at the corner.</summary>
    private void AddArrow(CanvasMesh mesh, in ArrowInfo arrow)
    {
        var (place, way) = (arrow.Position, arrow.Direction);
        var right = new Vector2(way.Y, -way.X);
        // Head and shaft meet at place. The shaft runs outwards from there, 0.3 of arrowWidth to
        // either side: 50 makes it 30 wide.
        var (end, side) = (place + way * arrowLength, right * arrowWidth * 0.3f);
        AddQuad(mesh, end + side, end - side, place - side, place + side, arrowColor);

        var first = mesh.VertexCount;
        // The head is as wide as it is high. By default its tip is 250 - 30 = 220 from the corner.
        mesh.AddVertex(place + right * arrowHeadHeight / 2, arrowColor);
        mesh.AddVertex(place - right * arrowHeadHeight / 2, arrowColor);
        mesh.AddVertex(place - way * arrowHeadHeight, arrowColor);
        mesh.AddTriangle(first, first + 1, first + 2);
    }

    private static void AddQuad(CanvasMesh mesh, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color)
    {
        // The corners go in order round the edge, with no other vertex between them, as AddQuad is
        // given no indexes.
        mesh.AddVertex(a, color);
        mesh.AddVertex(b, color);
        mesh.AddVertex(c, color);
        mesh.AddVertex(d, color);
        mesh.AddQuad();
    }
}
