using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// The yellow box on every controller: its key is the dot, its light the slit. As large as one unit, and looks along -z.
/// </summary>
public static class SensorModule
{
    /// <summary>A little light of its own, so that its colours are those of the drawings.</summary>
    public const float Glow = 0.06f;

    private const float Round = 0.12f;
    private const int Corner = 4;

    private static readonly Vector3 half = new(0.5f, 0.39f, 0.3f);
    private static readonly Tint body = "#FFC42E", lid = "#FFD76B", ink = "#10282B", foot = "#22333A";

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder { Gloss = 0.2f, Glow = Glow };
        AddTo(mesh);
        return mesh;
    }

    public static void AddTo(MeshBuilder mesh)
    {
        Vector3[] normals = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        foreach (var normal in normals)
            Side(mesh, normal);
        mesh.Box(new(half.X + 0.05f, -0.06f, 0), new(0.16f, 0.3f, 0.26f), foot);
        mesh.Ball(new(-0.18f, -0.06f, -half.Z), new(0.085f, 0.085f, 0.02f), ink, 6, 20);
        mesh.Ball(new(0.16f, -0.06f, -half.Z), new(0.15f, 0.05f, 0.02f), ink, 6, 20);
    }

    /// <summary>Flat in the middle, with edges that a hand can hold.</summary>
    private static void Side(MeshBuilder mesh, Vector3 normal)
    {
        var right = MathF.Abs(normal.Y) > 0 ? Vector3.UnitX : Vector3.Cross(Vector3.UnitY, normal);
        var up = Vector3.Cross(normal, right);
        var (across, upright) = (Steps(Length(right)), Steps(Length(up)));
        var first = mesh.Vertices.Count;
        foreach (var y in upright)
            foreach (var x in across)
            {
                var outer = normal * Length(normal) + right * x + up * y;
                var inner = Vector3.Clamp(outer, new Vector3(Round) - half, half - new Vector3(Round));
                var way = Vector3.Normalize(outer - inner);
                var place = inner + way * Round;
                mesh.Add(place, way, place.Y > half.Y - 0.22f ? lid : body);
            }

        for (var y = 0; y + 1 < upright.Length; y++)
            for (var x = 0; x + 1 < across.Length; x++)
            {
                var at = first + y * across.Length + x;
                mesh.Quad(at, at + 1, at + 1 + across.Length, at + across.Length);
            }
    }

    private static float Length(Vector3 way) => Vector3.Dot(Vector3.Abs(way), half);

    private static float[] Steps(float length)
        => [.. Enumerable.Range(0, Corner + 1).Select(step => step * Round / Corner - length),
            .. Enumerable.Range(0, Corner + 1).Select(step => length - Round + step * Round / Corner)];
}
