using System.Numerics;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Modelling;

/// <summary>
/// Collects vertices and triangles. Triangles turn themselves to face along their normals, so nobody thinks about winding.
/// </summary>
public sealed class MeshBuilder
{
    public List<Vertex> Vertices { get; } = [];
    public List<ushort> Indices { get; } = [];
    public List<SkinWeight> Skin { get; } = [];

    /// <summary>Applied to everything added from now on, as are the six below.</summary>
    public Matrix4x4 Transform { get; set; } = Matrix4x4.Identity;
    public float Sway { get; set; }
    public float Gloss { get; set; }
    public float Glow { get; set; }

    /// <summary>How much light shines through, as through leaves and cloth.</summary>
    public float Thin { get; set; }
    public int Bone { get; set; }

    /// <summary>Above 1, round things get fewer corners, and leaves fewer pieces.</summary>
    public float Coarseness { get; set; } = 1;

    public Mesh ToMesh() => new([.. Vertices], [.. Indices]);

    public int Add(Vector3 position, Vector3 normal, Tint color, float sway = 0)
    {
        var grain = MathF.Abs(normal.Y) > 0.7f
            ? new Vector2(position.X, position.Z)
            : new Vector2(position.X + position.Z, position.Y);
        return Add(new Vertex
        {
            Position = Vector3.Transform(position, Transform),
            Normal = Vector3.Normalize(Vector3.TransformNormal(normal, Transform)),
            Color = color,
            Surface = Tint.From(new Vector3(Sway + sway, Gloss, Glow), Thin),
            Uv = grain,
        }, SkinWeight.Only(Bone));
    }

    /// <summary>Adds a vertex as it is.</summary>
    public int Add(in Vertex vertex, SkinWeight weight = default)
    {
        Vertices.Add(vertex);
        Skin.Add(weight);
        return Vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c) =>
        Face(a, b, c, Vertices[a].Normal + Vertices[b].Normal + Vertices[c].Normal);

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>A triangle turned towards a given direction, whatever its shading normals say.</summary>
    public void Face(int a, int b, int c, Vector3 towards)
    {
        var corner = Vertices[a].Position;
        var face = Vector3.Cross(Vertices[b].Position - corner, Vertices[c].Position - corner);
        if (Vector3.Dot(face, towards) < 0) (b, c) = (c, b);
        Indices.Add((ushort)a);
        Indices.Add((ushort)b);
        Indices.Add((ushort)c);
    }

    /// <summary>Joins two neighbouring rows of vertices; <paramref name="isRound"/> joins their ends too.</summary>
    public void Band(int firstRow, int secondRow, int count, bool isRound)
    {
        for (var i = 0; i < (isRound ? count : count - 1); i++)
        {
            var next = (i + 1) % count;
            Quad(firstRow + i, firstRow + next, secondRow + next, secondRow + i);
        }
    }

    public void Box(Vector3 centre, Vector3 size, Tint color)
    {
        for (var axis = 0; axis < 3; axis++)
            for (var sign = -1; sign <= 1; sign += 2)
            {
                Vector3 normal = default, u = default, v = default;
                (normal[axis], u[(axis + 1) % 3], v[(axis + 2) % 3]) = (sign, 1, 1);
                int At(float a, float b) => Add(centre + (normal + u * a + v * b) * size / 2, normal, color);
                Quad(At(-1, -1), At(1, -1), At(1, 1), At(-1, 1));
            }
    }

    /// <summary>
    /// Sweeps an ellipse along a path. <paramref name="radii"/> and <paramref name="color"/> get the way along it (0 to 1),
    /// the colour also the way around; <paramref name="side"/> is the direction of the first radius.
    /// </summary>
    /// <param name="isCrisp">colours end where the next begins instead of melting into it</param>
    public void Tube(ReadOnlySpan<Vector3> path, Func<float, Vector2> radii, int sides, Func<float, float, Tint> color,
        Vector3? side = null, bool hasCaps = true, bool isCrisp = false)
    {
        sides = Plainer(sides, 4);
        int rings = path.Length, first = Vertices.Count;
        for (var i = 0; i < rings; i++)
        {
            int before = Math.Max(i - 1, 0), after = Math.Min(i + 1, rings - 1);
            var t = i / (float)(rings - 1);
            var way = path[after] - path[before];
            var along = Vector3.Normalize(way);
            var hint = side ?? (MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY);
            var v = Vector3.Normalize(Vector3.Cross(along, hint));
            var u = Vector3.Cross(v, along);
            var radius = radii(t);
            // Where the tube narrows, its skin leans forward.
            var narrowing = radii(before / (float)(rings - 1)).X - radii(after / (float)(rings - 1)).X;
            var lean = narrowing / MathF.Max(way.Length(), 1e-4f);
            for (var s = 0; s < sides; s++)
            {
                var (sin, cos) = MathF.SinCos(s * MathF.Tau / sides);
                var normal = Vector3.Normalize(u * (cos / MathF.Max(radius.X, 1e-4f)) + v * (sin / MathF.Max(radius.Y, 1e-4f)));
                Add(path[i] + u * (cos * radius.X) + v * (sin * radius.Y), normal + along * Math.Clamp(lean, -2, 2),
                    color(t, s / (float)sides));
            }
        }
        if (isCrisp) AddCrispBands(first, rings, sides, color);
        else
            for (var i = 0; i + 1 < rings; i++) Band(first + i * sides, first + (i + 1) * sides, sides, isRound: true);
        if (!hasCaps) return;
        Cap(path[0], path[0] - path[1], first, sides, color(0, 0));
        Cap(path[^1], path[^1] - path[^2], first + (rings - 1) * sides, sides, color(1, 0));
    }

    public void Rod(Vector3 from, Vector3 to, float fromRadius, float toRadius, int sides, Tint color) =>
        Tube([from, to], t => new Vector2(float.Lerp(fromRadius, toRadius, t)), sides, (_, _) => color);

    public void Ball(Vector3 centre, Vector3 radii, Tint color, int rings = 8, int sides = 12)
    {
        (rings, sides) = (Plainer(rings, 4), Plainer(sides, 6));
        var first = Vertices.Count;
        for (var i = 0; i <= rings; i++)
            for (var s = 0; s < sides; s++)
            {
                var (sinPitch, cosPitch) = MathF.SinCos(i * MathF.PI / rings);
                var (sinYaw, cosYaw) = MathF.SinCos(s * MathF.Tau / sides);
                var direction = new Vector3(sinPitch * cosYaw, cosPitch, sinPitch * sinYaw);
                Add(centre + direction * radii, direction / radii, color);
            }
        for (var i = 0; i < rings; i++) Band(first + i * sides, first + (i + 1) * sides, sides, isRound: true);
    }

    /// <summary>
    /// A flat ring that faces along <paramref name="normal"/>; <paramref name="right"/> is where its circle begins.
    /// </summary>
    public void Ring(Vector3 centre, Vector3 normal, Vector3 right, float inner, float outer, int sides, Tint color)
    {
        var up = Vector3.Cross(normal, right);
        var first = Vertices.Count;
        foreach (var radius in (ReadOnlySpan<float>)[outer, inner])
            for (var s = 0; s < sides; s++)
            {
                var (sin, cos) = MathF.SinCos(s * MathF.Tau / sides);
                Add(centre + (right * cos + up * sin) * radius, normal, color);
            }
        Band(first, first + sides, sides, isRound: true);
    }

    /// <summary>
    /// A leaf, feather or petal: a pointed strip from root to tip whose flat side looks along <paramref name="up"/>.
    /// </summary>
    public void Leaf(Vector3 root, Vector3 tip, Vector3 up, float width, Func<float, Tint> color, int segments = 4,
        float droop = 0, bool isTwoSided = true)
    {
        segments = Plainer(segments, 2);
        var along = tip - root;
        var side = Vector3.Normalize(Vector3.Cross(along, up));
        var face = Vector3.Normalize(Vector3.Cross(side, along));
        if (Vector3.Dot(face, up) < 0) face = -face;
        LeafSide(face, 0);
        // The back lies a hair below, or both would fight for the same pixels.
        if (isTwoSided) LeafSide(-face, 0.002f);

        void LeafSide(Vector3 normal, float below)
        {
            var first = Vertices.Count;
            for (var i = 0; i <= segments; i++)
            {
                var t = i / (float)segments;
                var half = width / 2 * MathF.Sqrt(MathF.Max(0, MathF.Sin(MathF.PI * (0.12f + 0.88f * t))));
                var middle = root + along * t - face * (droop * t * t + below);
                Add(middle - side * half, normal, color(t));
                Add(middle + side * half, normal, color(t));
            }
            for (var i = first; i < first + segments * 2; i += 2) Quad(i, i + 1, i + 3, i + 2);
        }
    }

    /// <summary>Darkens the light of the sky near the ground, where things stand in grass.</summary>
    public void ShadeFoot(float height, float strength = 0.6f)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(Vertices))
        {
            var low = Math.Clamp(1 - vertex.Position.Y / height, 0, 1);
            vertex.Color = vertex.Color.WithAlpha((byte)(vertex.Color.A * (1 - strength * low * low)));
        }
    }

    private int Plainer(int count, int least) =>
        Coarseness > 1 ? Math.Max((int)(count / Coarseness), Math.Min(least, count)) : count;

    /// <summary>
    /// Gives each quad between the rings the colour of its middle; corners are shared only among quads of one colour.
    /// </summary>
    private void AddCrispBands(int first, int rings, int sides, Func<float, float, Tint> color)
    {
        var corners = new Dictionary<(int Place, Tint Color), int>();
        for (var i = 0; i + 1 < rings; i++)
            for (var s = 0; s < sides; s++)
            {
                var tint = color((i + 0.5f) / (rings - 1), (s + 0.5f) / sides);
                Quad(Corner(i, s), Corner(i, s + 1), Corner(i + 1, s + 1), Corner(i + 1, s));

                int Corner(int ring, int around)
                {
                    var place = first + ring * sides + around % sides;
                    if (!corners.TryGetValue((place, tint), out var corner))
                        corners.Add((place, tint), corner = Add(Vertices[place] with { Color = tint }, Skin[place]));
                    return corner;
                }
            }
    }

    private void Cap(Vector3 centre, Vector3 normal, int ring, int sides, Tint color)
    {
        var middle = Add(centre, normal, color);
        for (var s = 0; s < sides; s++)
        {
            var edge = Vertices[ring + s];
            edge.Normal = Vertices[middle].Normal;
            Add(edge, Skin[ring + s]);
        }
        for (var s = 0; s < sides; s++) Triangle(middle, middle + 1 + s, middle + 1 + (s + 1) % sides);
    }
}
