using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

/// <summary>Cuts a mesh along planes and closes what it opens.</summary>
internal sealed class Cut
{
    private readonly List<(Vector3 A, Vector3 B)> rim = [];
    private List<Vertex> corners = [];
    private List<Vertex> kept = [];

    public Cut(Mesh mesh)
    {
        foreach (var index in mesh.Indices) corners.Add(mesh.Vertices[index]);
    }

    /// <summary>Throws away what lies behind a plane.</summary>
    public void Keep(Plane plane, Tint inside)
    {
        kept.Clear();
        rim.Clear();
        for (var i = 0; i < corners.Count; i += 3) Clip(corners[i], corners[i + 1], corners[i + 2], plane);
        Close(-plane.Normal, inside);
        (corners, kept) = (kept, corners);
    }

    /// <summary>null: nothing is left</summary>
    public Mesh? ToMesh()
    {
        if (corners.Count == 0) return null;
        var indices = new ushort[corners.Count];
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)i;
        return new Mesh([.. corners], indices);
    }

    private void Clip(in Vertex a, in Vertex b, in Vertex c, Plane plane)
    {
        var (da, db, dc) = (Height(a, plane), Height(b, plane), Height(c, plane));

        // Turned so that the first corner is the one that is alone on its side.
        if (da > 0 == db > 0 && db > 0 == dc > 0)
        {
            if (da > 0) Add(a, b, c);
        }
        else if (db > 0 == dc > 0) Split(a, b, c, da, db, dc);
        else if (da > 0 == dc > 0) Split(b, c, a, db, dc, da);
        else Split(c, a, b, dc, da, db);
    }

    private void Split(in Vertex alone, in Vertex b, in Vertex c, float dAlone, float db, float dc)
    {
        var ab = Between(alone, b, dAlone / (dAlone - db));
        var ac = Between(alone, c, dAlone / (dAlone - dc));
        if (dAlone > 0)
        {
            Add(alone, ab, ac);
            rim.Add((ab.Position, ac.Position));
        }
        else
        {
            Add(ab, b, c);
            Add(ab, c, ac);
            rim.Add((ac.Position, ab.Position));
        }
    }

    /// <summary>
    /// Fans out from the middle of the rim: right for all that bulges, and good enough for what is gone in a second.
    /// </summary>
    private void Close(Vector3 normal, Tint inside)
    {
        var middle = Vector3.Zero;
        foreach (var (a, b) in rim) middle += (a + b) / (2 * rim.Count);
        foreach (var (a, b) in rim) Add(Fresh(middle), Fresh(b), Fresh(a));

        Vertex Fresh(Vector3 position) => new()
        {
            Position = position,
            Normal = normal,
            Color = inside,
            Uv = new Vector2(position.X + position.Z, position.Y),
        };
    }

    private static float Height(in Vertex vertex, Plane plane) => Plane.DotCoordinate(plane, vertex.Position);

    private static Vertex Between(in Vertex a, in Vertex b, float share) => a with
    {
        Position = Vector3.Lerp(a.Position, b.Position, share),
        Normal = Vector3.Lerp(a.Normal, b.Normal, share).Unit(),
        Uv = Vector2.Lerp(a.Uv, b.Uv, share),
    };

    private void Add(in Vertex a, in Vertex b, in Vertex c)
    {
        kept.Add(a);
        kept.Add(b);
        kept.Add(c);
    }
}
