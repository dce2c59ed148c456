using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Physics;

/// <summary>Cuts a mesh along planes and closes what it opens.</summary>
internal sealed class Cut
{
    // The rind's share of the way from the middle to the skin begins here.
    private const float FleshShare = 0.86f;

    private readonly List<(Vector3 A, Vector3 B, bool IsSkin)> rim = [];
    private List<Vertex> corners = [], kept = [];

    // Whether each triangle is skin, or was laid bare by an earlier cut.
    private List<bool> skins = [], keptSkins = [];
    private bool isSkin;

    public Cut(Mesh mesh)
    {
        foreach (var index in mesh.Indices) corners.Add(mesh.Vertices[index]);
        for (var i = 0; i < mesh.TriangleCount; i++) skins.Add(true);
    }

    /// <summary>Throws away what lies behind a plane.</summary>
    public void Keep(Plane plane, Inside inside)
    {
        kept.Clear();
        keptSkins.Clear();
        rim.Clear();
        for (var i = 0; i < corners.Count; i += 3)
        {
            isSkin = skins[i / 3];
            Clip(corners[i], corners[i + 1], corners[i + 2], plane);
        }

        isSkin = false;
        Close(-plane.Normal, inside);
        (corners, kept) = (kept, corners);
        (skins, keptSkins) = (keptSkins, skins);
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
            rim.Add((ab.Position, ac.Position, isSkin));
        }
        else
        {
            Add(ab, b, c);
            Add(ab, c, ac);
            rim.Add((ac.Position, ab.Position, isSkin));
        }
    }

    /// <summary>
    /// Fans out from the middle of the rim: right for all that bulges, and good enough for what is gone in a second.
    /// </summary>
    private void Close(Vector3 normal, Inside inside)
    {
        var middle = Vector3.Zero;
        foreach (var (a, b, _) in rim) middle += (a + b) / (2 * rim.Count);
        for (var i = 0; i < rim.Count; i++)
        {
            var (a, b, hasRind) = rim[i];
            if (hasRind && inside.Rind is { } rind)
            {
                var (innerA, innerB) = (Vector3.Lerp(middle, a, FleshShare), Vector3.Lerp(middle, b, FleshShare));
                Face(innerB, b, a, rind);
                Face(innerB, a, innerA, rind);
                (a, b) = (innerA, innerB);
            }

            Face(middle, b, a, inside.Flesh);
            if (hasRind && inside.Seeds is { } seeds && i % 3 == 0) AddSeed(Vector3.Lerp(a, b, 0.5f), seeds);
        }

        // Lies just above the flesh, its tip towards the middle.
        void AddSeed(Vector3 edge, Tint color)
        {
            var along = (edge - middle) * 0.07f;
            var aside = Vector3.Cross(normal, along) * 0.5f;
            var at = Vector3.Lerp(middle, edge, 0.72f) + normal * (along.Length() * 0.1f);
            Face(at - along, at + along - aside, at + along + aside, color);
        }

        void Face(Vector3 a, Vector3 b, Vector3 c, Tint color) => Add(Fresh(a, color), Fresh(b, color), Fresh(c, color));

        Vertex Fresh(Vector3 position, Tint color) => new()
        {
            Position = position,
            Normal = normal,
            Color = color,
            Surface = Tint.From(default, inside.Thin),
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
        keptSkins.Add(isSkin);
    }
}
