/*
 * Samples the signed distance of a sculpture on a regular grid, negative inside, and turns the
 * sign changes between neighbouring samples into a mesh. The constructor fixes the grid, and Build
 * then runs in an order that matters: Measure fills the distances, CrossedCells numbers the cells
 * and places rough points, Settle refines each point, and quads join them by those numbers.
 * Sampling and settling run in parallel, so the sculpture is queried from several threads at once.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>
/// Lays a net of quads over a sculpture: one vertex in each cell that the surface crosses, one quad around each edge it cuts.
/// </summary>
internal sealed class SurfaceNet
{
    private readonly Sculpture body;
    private readonly float cell;
    private readonly Vector3 origin;
    private readonly int columns, rows, layers, row, layer;
    /// <summary>
    /// One sample per grid point, x running fastest, then y, then z; row and layer are the strides
    /// to the next y and z.
    /// </summary>
    private readonly float[] distances;

    public SurfaceNet(Sculpture body)
    {
        this.body = body;
        cell = body.CellMeters;
        var (min, max) = body.Extent();
        // Keeps the outermost samples beyond the extent, so the surface closes before the border,
        // where Build draws no quads. An extent 10 cells long gives a size of 15 and thus 16
        // samples.
        var margin = new Vector3(cell * 2.5f);
        origin = min - margin;
        var size = (max + margin - origin) / cell;
        (columns, rows, layers) = ((int)size.X + 1, (int)size.Y + 1, (int)size.Z + 1);
        (row, layer) = (columns, columns * rows);
        distances = new float[layer * layers];
    }

    public MeshBuilder Build()
    {
        // Each call writes only its own z layer, so the threads need no lock.
        Parallel.For(0, layers, Measure);
        var vertexOf = new int[distances.Length];
        var points = CrossedCells(vertexOf);

        var vertices = new (Vertex Vertex, SkinWeight Weight)[points.Count];
        // Results are stored by index, so vertex i still belongs to the cell that vertexOf
        // numbered i, whichever thread finishes first.
        Parallel.For(0, points.Count, i => vertices[i] = Settle(points[i]));
        var mesh = new MeshBuilder();
        foreach (var (vertex, weight) in vertices) mesh.Add(vertex, weight);

        for (var z = 1; z < layers - 1; z++)
            for (var y = 1; y < rows - 1; y++)
                for (var x = 1; x < columns - 1; x++)
                {
                    var at = x + y * row + z * layer;
                    var isSolid = distances[at] < 0;
                    // The strides go round in the order x, y, z for each axis; swapping two of
                    // them would turn those quads inside out.
                    if (isSolid != distances[at + 1] < 0) Patch(at, row, layer, isSolid);
                    if (isSolid != distances[at + row] < 0) Patch(at, layer, 1, isSolid);
                    if (isSolid != distances[at + layer] < 0) Patch(at, 1, row, isSolid);
                }
        return mesh;

        // Which side is solid tells where outside is, also where the skin is folded so sharply that its normals don't.
        void Patch(int at, int u, int v, bool isSolid)
        {
            // The four cells that share the cut edge. Each has corners of both signs, so each has
            // a vertex, and the 0 left in vertexOf for uncrossed cells is not read here.
            int a = vertexOf[at], b = vertexOf[at - u], c = vertexOf[at - u - v], d = vertexOf[at - v];
            if (!isSolid) (b, d) = (d, b);
            foreach (var corner in (ReadOnlySpan<int>)[a, b, c, a, c, d]) mesh.Indices.Add((ushort)corner);
        }
    }

    private void Measure(int z)
    {
        for (var y = 0; y < rows; y++)
            for (var x = 0; x < columns; x++)
                distances[x + y * row + z * layer] = body.Distance(origin + new Vector3(x, y, z) * cell);
    }

    private List<Vector3> CrossedCells(int[] vertexOf)
    {
        var points = new List<Vector3>();
        Span<float> corners = stackalloc float[8];
        for (var z = 0; z < layers - 1; z++)
            for (var y = 0; y < rows - 1; y++)
                for (var x = 0; x < columns - 1; x++)
                {
                    var at = x + y * row + z * layer;
                    var inside = 0;
                    for (var c = 0; c < 8; c++)
                    {
                        // The bits of c pick the corner: 1 for x, 2 for y, 4 for z. So c = 5 reads
                        // at + 1 + layer.
                        corners[c] = distances[at + (c & 1) + (c >> 1 & 1) * row + (c >> 2) * layer];
                        if (corners[c] < 0) inside++;
                    }
                    // All corners on one side means no surface here, and MeanCrossing would divide
                    // by zero crossings.
                    if (inside is 0 or 8) continue;
                    vertexOf[at] = points.Count;
                    points.Add(origin + (new Vector3(x, y, z) + MeanCrossing(corners)) * cell);
                }
        return points;
    }

    private static Vector3 MeanCrossing(ReadOnlySpan<float> corners)
    {
        Vector3 sum = default;
        var crossings = 0;
        for (var c = 0; c < 8; c++)
            for (var axis = 1; axis < 8; axis <<= 1)
            {
                var other = c | axis;
                // Setting a bit that is already set changes nothing, so each of the 12 edges is
                // looked at once, from its lower end.
                if (other == c || corners[c] < 0 == corners[other] < 0) continue;
                // Distances of -1 and 3 cross at -1 / (-1 - 3) = 0.25 of the edge. The signs
                // differ, so the divisor isn't zero.
                sum += Vector3.Lerp(Corner(c), Corner(other), corners[c] / (corners[c] - corners[other]));
                crossings++;
            }
        return sum / crossings;

        static Vector3 Corner(int c) => new(c & 1, c >> 1 & 1, c >> 2);
    }

    /// <summary>
    /// Moves a point onto the true surface and bakes colour, shade and weights. This is what makes a coarse net look smooth.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private (Vertex Vertex, SkinWeight Weight) Settle(Vector3 point)
    {
        var normal = Slope(point, cell * 0.3f);
        // The normal points to growing distance, so subtracting moves outside points in and inside
        // points out. The limit keeps both steps together within 0.8 of a cell.
        for (var i = 0; i < 2; i++) point -= normal * Math.Clamp(body.Distance(point), -cell * 0.4f, cell * 0.4f);
        normal = Slope(point, cell * 0.5f);

        // How much free distance there is along the normal.
        var open = 0f;
        // Four samples, at 2, 4, 6 and 8 cells. Each adds up to a quarter, and less where
        // something is nearer than the step. Half open gives an alpha of 159, fully closed 63.
        for (var step = cell * 2; step < cell * 9; step += cell * 2)
            open += Math.Clamp(body.Distance(point + normal * step) / step, 0, 1) / 4;

        var vertex = new Vertex
        {
            Position = point,
            Normal = normal,
            Color = body.ColorAt(point, normal).WithAlpha((byte)(255 * (0.25f + 0.75f * open))),
            Uv = new(point.Z, point.Y + point.X * 0.6f), // fur stretches this into streaks along the body
        };
        return (vertex, body.WeightsAt(point));
    }

    private Vector3 Slope(Vector3 p, float step)
    {
        Vector3 x = new(step, 0, 0), y = new(0, step, 0), z = new(0, 0, step);
        // Central differences; normalizing makes dividing by twice the step needless.
        return Vector3.Normalize(new(
            body.Distance(p + x) - body.Distance(p - x),
            body.Distance(p + y) - body.Distance(p - y),
            body.Distance(p + z) - body.Distance(p - z)));
    }
}
