using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// A wooden recurve bow with its grip at the origin, shooting along +z, the archer at -z. The string keeps its length whatever
/// the draw.
/// </summary>
public static class BowModel
{
    /// <summary>Where the arrow passes the grip: to its right, and above the hand.</summary>
    public const float ArrowAside = 0.026f, ArrowAbove = 0.052f;

    private const int LimbSteps = 20;
    private const float RiserHalf = 0.30f;

    private static readonly Tint rosewood = "#B03A22", walnut = "#5B2A1C", maple = "#F3C877",
        leather = "#3A2A26", lightLeather = "#6B4A38",
        gold = "#FFC93C", glass = "#23262C", glassEdge = "#F5E7C6", band = "#E23B3B", tip = "#FFF6E0", serving = "#E23B3B",
        wool = "#FFC93C";

    /// <summary>Every draw has the same vertices and triangles, so that a bow can bend from one shape into the next.</summary>
    public static MeshBuilder Build(float draw)
    {
        var mesh = new MeshBuilder { Gloss = 0.5f };
        AddRiser(mesh);
        AddGrip(mesh);
        var upper = LimbAt(draw);
        var nock = NockAt(draw);
        foreach (var (_, y) in Side.Both)
        {
            AddLimb(mesh, Array.ConvertAll(upper, p => p with { Y = p.Y * y }));
            AddHalfString(mesh, upper[^1] with { Y = upper[^1].Y * y }, nock);
        }
        mesh.Gloss = 0;
        mesh.Rod(nock + new Vector3(0, -0.05f, 0), nock + new Vector3(0, 0.05f, 0), 0.0036f, 0.0036f, 6, serving);
        return mesh;
    }

    /// <summary>Where the arrow sits on the string.</summary>
    public static Vector3 NockAt(float draw)
    {
        var halfString = LimbAt(0)[^1].Y;
        var end = LimbAt(draw)[^1];
        return new(ArrowAside * draw, ArrowAbove, end.Z - MathF.Sqrt(MathF.Max(0, halfString * halfString - end.Y * end.Y)));
    }

    /// <summary>Glued from layers of wood; above the grip it gives way to the arrow.</summary>
    private static void AddRiser(MeshBuilder mesh)
    {
        var path = new Vector3[29];
        for (var i = 0; i < path.Length; i++)
        {
            var y = (i / 28f * 2 - 1) * RiserHalf;
            var window = Noise.Step(0.035f, 0.07f, y) * (1 - Noise.Step(0.15f, 0.23f, y));
            path[i] = new(-0.011f * window, y, 0.026f * MathF.Cos(y * 9.5f) - 0.004f);
        }
        mesh.Tube(path, t =>
        {
            var y = (t * 2 - 1) * RiserHalf;
            var shelf = MathF.Exp(-(y - 0.035f) * (y - 0.035f) * 900) + MathF.Exp(-(y + 0.065f) * (y + 0.065f) * 700);
            return new(0.022f + 0.006f * shelf, 0.0175f + 0.006f * shelf + 0.006f * Noise.Step(0.20f, 0.28f, MathF.Abs(y)));
        }, 24, (_, around) => MathF.Abs(around - 0.5f) switch { < 0.055f => maple, < 0.10f => walnut, _ => rosewood },
            Vector3.UnitZ, isCrisp: true);
    }

    /// <summary>Leather, wound around the throat.</summary>
    private static void AddGrip(MeshBuilder mesh)
    {
        var path = new Vector3[13];
        for (var i = 0; i < path.Length; i++) path[i] = new(0, -0.058f + i * 0.0072f, 0.020f);
        mesh.Gloss = 0.15f;
        mesh.Tube(path, t => new(0.027f + 0.002f * MathF.Sin(t * MathF.PI), 0.0225f + 0.002f * MathF.Sin(t * MathF.PI)), 18,
            (t, _) => (int)(t * 12) % 2 == 0 ? leather : lightLeather, Vector3.UnitZ, isCrisp: true);
        mesh.Gloss = 0.5f;
    }

    /// <summary>Dark glass with light edges; a golden bolt holds it, a red band marks its end.</summary>
    private static void AddLimb(MeshBuilder mesh, Vector3[] path)
    {
        mesh.Tube(path, t => new(0.0078f - 0.0035f * t, 0.0235f - 0.0145f * t), 16, (t, around) => t switch
        {
            > 0.955f => tip,
            > 0.80f and < 0.84f => band,
            > 0.04f and < 0.085f => gold,
            _ => around is > 0.19f and < 0.31f or > 0.69f and < 0.81f ? glassEdge : glass,
        }, Vector3.UnitZ, isCrisp: true);
        var bolt = path[1] - new Vector3(0, 0, 0.010f);
        mesh.Gloss = 0.9f;
        mesh.Ball(bolt, new(0.011f, 0.011f, 0.006f), gold, 6, 12);
        mesh.Gloss = 0.5f;
    }

    /// <summary>The string, with a ball of wool that keeps it quiet.</summary>
    private static void AddHalfString(MeshBuilder mesh, Vector3 tip, Vector3 nock)
    {
        mesh.Gloss = 0;
        mesh.Rod(tip, nock, 0.0023f, 0.0023f, 5, Palette.Cord);
        var centre = Vector3.Lerp(tip, nock, 0.24f);
        mesh.Ball(centre, new(0.011f), wool, 5, 8);
        for (var i = 0; i < 12; i++)
        {
            // A spiral over the ball, from top to bottom.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var up = 1 - (i + 0.5f) / 6;
            var around = new Vector3(cos, 0, sin) * MathF.Sqrt(1 - up * up) + new Vector3(0, up, 0);
            mesh.Ball(centre + around * 0.010f, new(0.0075f), i % 3 == 0 ? band : wool, 4, 6);
        }
        mesh.Gloss = 0.5f;
    }

    private static Vector3[] LimbAt(float draw)
    {
        var path = new Vector3[LimbSteps + 1];
        path[0] = new(0, 0.275f, -0.012f);
        for (var i = 1; i < path.Length; i++)
        {
            var s = i / (float)LimbSteps;
            var recurve = 105 * MathF.Pow(MathF.Max(0, s - 0.55f), 1.4f);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(14 + 26 * s - recurve + draw * (14 + 34 * s)));
            path[i] = path[i - 1] + new Vector3(0, cos, -sin) * (0.55f / LimbSteps);
        }
        return path;
    }
}
