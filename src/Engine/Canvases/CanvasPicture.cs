using System.Numerics;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>All that one canvas shows, ready for the graphics card: to be drawn batch by batch, one over the other.</summary>
public sealed class CanvasPicture
{
    // Screens are put away by moving them far behind: nothing that is looked at lies there.
    internal const float FarthestPixel = 1e6f;

    private readonly List<DrawnGraphic> graphics = [];
    private readonly List<Trace> traces = [];
    private readonly List<Bounds> places = []; // of the graphics, as they were drawn last
    private readonly List<int> changed = []; // of the graphics, which are no longer as they were
    private readonly List<CanvasPoint> points = [];
    private readonly List<CanvasPoint> corners = [];
    private readonly List<CanvasBatch> batches = [];
    private readonly List<CanvasPoint> inside = [];
    private readonly List<CanvasPoint> cut = [];

    /// <summary>Grows when points or batches change; while it stays, what was uploaded can be drawn again.</summary>
    public int Version { get; private set; }

    /// <summary>Where the last version looks different from the one before.</summary>
    public Bounds Change { get; private set; }

    /// <summary>Three for each triangle.</summary>
    public ReadOnlySpan<CanvasPoint> Points => CollectionsMarshal.AsSpan(points);

    public IReadOnlyList<CanvasBatch> Batches => batches;

    internal List<DrawnGraphic> Graphics => graphics;

    internal void Begin() => graphics.Clear();

    internal void Add(in DrawnGraphic graphic) => graphics.Add(graphic);

    internal void Refresh(float pixelsPerUnit)
    {
        foreach (var drawn in graphics) drawn.Graphic.Refresh(pixelsPerUnit * drawn.Scale);
    }

    internal void Paint(bool isOverlay)
    {
        FindChanged();
        if (changed.Count == 0) return;

        Version++;
        var before = PlaceOfChanged();
        places.Clear();
        points.Clear();
        batches.Clear();

        var count = 0;
        foreach (var drawn in graphics) count += drawn.Graphic.Mesh.Indices.Length;
        points.EnsureCapacity(count);
        foreach (var drawn in graphics)
        {
            var first = points.Count;
            Draw(drawn, isOverlay);
            var place = Bounds.Empty;
            foreach (ref readonly var point in Points[first..]) place = place.With(point.Position);
            places.Add(place);
        }

        Change = before.With(PlaceOfChanged());
    }

    private void FindChanged()
    {
        changed.Clear();
        Clip? clip = null;
        var clipVersion = 0;
        for (var i = 0; i < graphics.Count; i++)
        {
            var drawn = graphics[i];
            if (drawn.Clip != clip)
            {
                clip = drawn.Clip;
                clipVersion = 0;
                for (var each = clip; each is not null; each = each.Outer)
                {
                    each.Settle();
                    clipVersion += each.Version;
                }
            }

            var graphic = drawn.Graphic;
            var trace = new Trace(
                graphic, graphic.MeshVersion, graphic.Transform.Version, graphic.Material, clip, clipVersion, ShadeOf(drawn));
            if (i < traces.Count)
            {
                if (traces[i] == trace) continue;
                traces[i] = trace;
            }
            else traces.Add(trace);

            changed.Add(i);
        }

        for (var gone = graphics.Count; gone < traces.Count; gone++) changed.Add(gone);
        traces.RemoveRange(graphics.Count, traces.Count - graphics.Count);
    }

    private Bounds PlaceOfChanged()
    {
        var place = Bounds.Empty;
        foreach (var index in changed)
            if (index < places.Count) place = place.With(places[index]);
        return place;
    }

    private void Draw(in DrawnGraphic drawn, bool isOverlay)
    {
        var graphic = drawn.Graphic;
        var world = graphic.Transform.World;
        var mesh = graphic.Mesh;
        var shade = ShadeOf(drawn);
        if (mesh.VertexCount == 0 || shade.W == 0 || (isOverlay && MathF.Abs(world.M43) > FarthestPixel)) return;

        if (isOverlay && graphic.SnapsToPixels && world is { M12: 0, M21: 0 })
            (world.M41, world.M42) = (MathF.Round(world.M41), MathF.Round(world.M42));

        corners.Clear();
        foreach (ref readonly var vertex in mesh.Vertices)
            corners.Add(new CanvasPoint
            {
                Position = Vector3.Transform(vertex.Position, world),
                Uv = vertex.Uv,
                Color = shade == Vector4.One ? vertex.Color : (Tint)Color.FromVector(((Color)vertex.Color).ToVector() * shade),
            });

        var side = SideOf(drawn.Clip);
        if (side == Side.Outside) return;

        var parts = mesh.Parts;
        if (parts.Length == 0 || parts[0].FirstIndex > 0)
            Append(mesh.Indices[..(parts.Length == 0 ? mesh.Indices.Length : parts[0].FirstIndex)], null, drawn, side);
        for (var i = 0; i < parts.Length; i++)
        {
            var end = i + 1 < parts.Length ? parts[i + 1].FirstIndex : mesh.Indices.Length;
            Append(mesh.Indices[parts[i].FirstIndex..end], parts[i].Texture, drawn, side);
        }
    }

    private static Vector4 ShadeOf(in DrawnGraphic drawn)
    {
        var shade = drawn.Graphic.Shade.ToVector();
        shade.W *= drawn.Alpha;
        return shade;
    }

    private void Append(ReadOnlySpan<int> triangles, Texture? texture, in DrawnGraphic drawn, Side side)
    {
        var from = points.Count;
        if (side == Side.Inside)
        {
            foreach (var index in triangles) points.Add(corners[index]);
        }
        else
        {
            for (var i = 0; i < triangles.Length; i += 3)
                Cut(drawn.Clip, corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]]);
        }

        var count = points.Count - from;
        if (count == 0) return;

        var material = drawn.Graphic.Material;
        if (batches.Count > 0 && batches[^1] is var last && last.Texture == texture && last.Material == material)
            batches[^1] = last with { Count = last.Count + count };
        else
            batches.Add(new CanvasBatch(texture, material, from, count));
    }

    /// <summary>On which side of the edges of a clip the corners lie.</summary>
    private Side SideOf(Clip? clip)
    {
        var side = Side.Inside;
        var drawn = CollectionsMarshal.AsSpan(corners);
        for (; clip is not null; clip = clip.Outer)
            foreach (var edge in clip.Edges)
            {
                var outside = 0;
                foreach (ref readonly var point in drawn)
                    if (Plane.DotCoordinate(edge, point.Position) > 0)
                        outside++;
                if (outside == drawn.Length) return Side.Outside;
                if (outside > 0) side = Side.Across;
            }

        return side;
    }

    /// <summary>Adds what a triangle has inside of all edges, as a fan.</summary>
    private void Cut(Clip? clip, in CanvasPoint a, in CanvasPoint b, in CanvasPoint c)
    {
        inside.Clear();
        inside.Add(a);
        inside.Add(b);
        inside.Add(c);
        for (; clip is not null; clip = clip.Outer)
            foreach (var edge in clip.Edges)
            {
                cut.Clear();
                for (var i = 0; i < inside.Count; i++)
                {
                    var (here, next) = (inside[i], inside[(i + 1) % inside.Count]);
                    var beyond = Plane.DotCoordinate(edge, here.Position);
                    var beyondNext = Plane.DotCoordinate(edge, next.Position);
                    if (beyond <= 0) cut.Add(here);
                    if (beyond > 0 != beyondNext > 0) cut.Add(CanvasPoint.Between(here, next, beyond / (beyond - beyondNext)));
                }

                inside.Clear();
                inside.AddRange(cut);
            }

        for (var i = 2; i < inside.Count; i++)
        {
            points.Add(inside[0]);
            points.Add(inside[i - 1]);
            points.Add(inside[i]);
        }
    }

    private enum Side { Inside, Across, Outside }

    /// <summary>How a graphic stood when it was drawn: as long as all stand so, the picture is still right.</summary>
    private readonly record struct Trace(
        Graphic Graphic, int MeshVersion, int TransformVersion, Material? Material, Clip? Clip, int ClipVersion, Vector4 Shade);
}
