using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A recurve bow with its grip at the origin, shooting along +z. The string keeps its length whatever the draw.</summary>
public static class BowModel
{
    private const int LimbSteps = 16;
    private const float RiserLength = 0.60f;

    private static readonly Tint riser = "#A23B22", inlay = "#F0C36B", grip = "#2E2220", limb = "#23262C", limbEdge = "#F5E7C6",
        accent = "#FFD51F", tip = "#FFF6E0", serving = "#C0392B";

    /// <summary>Every draw has the same vertices and triangles, so that a bow can bend from one shape into the next.</summary>
    public static MeshBuilder Build(float draw)
    {
        var mesh = new MeshBuilder { Gloss = 0.55f };
        AddRiser(mesh);
        var upper = LimbAt(draw);
        var nock = NockAt(draw);
        foreach (var (_, y) in Side.Both)
        {
            var path = Array.ConvertAll(upper, p => p with { Y = p.Y * y });
            mesh.Tube(path, t => new(0.0075f - 0.0035f * t, 0.021f - 0.013f * t), 10, LimbColor, Vector3.UnitZ);
            mesh.Gloss = 0;
            mesh.Rod(path[^1], nock, 0.0021f, 0.0021f, 5, Palette.Cord);
            mesh.Gloss = 0.55f;
        }
        mesh.Rod(nock + new Vector3(0, -0.05f, 0), nock + new Vector3(0, 0.05f, 0), 0.0034f, 0.0034f, 6, serving);
        return mesh;
    }

    /// <summary>Where the arrow sits on the string.</summary>
    public static Vector3 NockAt(float draw)
    {
        var halfString = LimbAt(0)[^1].Y;
        var end = LimbAt(draw)[^1];
        return new(0, 0, end.Z - MathF.Sqrt(MathF.Max(0, halfString * halfString - end.Y * end.Y)));
    }

    /// <summary>Dark walnut with a light stripe, swelling at the grip.</summary>
    private static void AddRiser(MeshBuilder mesh)
    {
        var path = new Vector3[19];
        for (var i = 0; i < path.Length; i++)
        {
            var y = (i / 18f - 0.5f) * RiserLength;
            path[i] = new(0, y, 0.030f * MathF.Cos(y * 9.5f) * (MathF.Abs(y) > 0.05f ? 1 : 0.8f) - 0.002f);
        }
        mesh.Tube(path, t =>
        {
            var y = (t - 0.5f) * RiserLength;
            var swell = MathF.Exp(-y * y * 500);
            return new(0.021f + 0.010f * swell + 0.004f * MathF.Cos(y * 20), 0.0145f + 0.003f * swell);
        }, 12, (t, s) => MathF.Abs(t - 0.5f) < 0.09f ? grip : s is > 0.2f and < 0.3f or > 0.7f and < 0.8f ? inlay : riser, Vector3.UnitZ);
    }

    private static Tint LimbColor(float t, float around) =>
        t > 0.95f ? tip : t is > 0.04f and < 0.09f ? accent : around is > 0.15f and < 0.35f or > 0.65f and < 0.85f ? limbEdge : limb;

    private static Vector3[] LimbAt(float draw)
    {
        var path = new Vector3[LimbSteps + 1];
        path[0] = new(0, 0.285f, -0.012f);
        for (var i = 1; i < path.Length; i++)
        {
            var s = i / (float)LimbSteps;
            var recurve = 105 * MathF.Pow(MathF.Max(0, s - 0.55f), 1.4f);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(14 + 26 * s - recurve + draw * (14 + 34 * s)));
            path[i] = path[i - 1] + new Vector3(0, cos, -sin) * (0.54f / LimbSteps);
        }
        return path;
    }
}
