using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A red barrel with a burning fuse, 1 m high: it says by itself what happens to it.</summary>
public static class PowderBarrel
{
    public const float FuseHeight = 1.26f;

    private const int Boards = 10;
    private const float Radius = 0.40f;

    private static readonly Tint red = "#D63A2C", hoop = "#3B4148", sign = "#FFD51F", cord = "#F5E6C8", wood = "#D9A066";

    /// <summary>Where each board stands in the barrel, and which way its outside looks, in degrees.</summary>
    public static IEnumerable<(Vector3 Place, float Degrees)> BoardPlaces()
    {
        for (var i = 0; i < Boards; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Boards);
            yield return (new Vector3(sin * Radius, 0.5f, cos * Radius), i * 360f / Boards);
        }
    }

    /// <summary>One of its boards, red on the outside, which looks along z.</summary>
    public static MeshBuilder Board()
    {
        var mesh = new MeshBuilder { Gloss = 0.2f };
        mesh.Box(new(0, 0, 0.012f), new(0.2f, 0.92f, 0.024f), red);
        mesh.Box(new(0, 0, -0.014f), new(0.2f, 0.92f, 0.028f), wood);
        foreach (var height in (float[])[-0.3f, 0.3f]) mesh.Box(new(0, height, 0.014f), new(0.202f, 0.08f, 0.024f), hoop);
        return mesh;
    }

    /// <summary>What held them together.</summary>
    public static MeshBuilder Hoop()
    {
        const int corners = 16;
        var path = new Vector3[corners + 1];
        for (var i = 0; i <= corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            path[i] = new Vector3(sin, 0, cos) * (Radius + 0.03f);
        }

        var mesh = new MeshBuilder { Gloss = 0.5f };
        mesh.Tube(path, static _ => new(0.05f, 0.016f), 6, static (_, _) => hoop, Vector3.UnitY, hasCaps: false);
        return mesh;
    }

    public static MeshBuilder Build()
    {
        const int rings = 13;
        var path = new Vector3[rings];
        for (var i = 0; i < rings; i++) path[i] = new(0, i / (rings - 1f), 0);
        var mesh = new MeshBuilder { Gloss = 0.25f };
        mesh.Tube(path, t => new(0.33f + 0.10f * MathF.Sin(t * MathF.PI)), 16,
            (t, s) => t is > 0.16f and < 0.25f or > 0.75f and < 0.84f ? hoop : red.Lit((int)(s * 16) % 2 == 0 ? 1 : 0.86f),
            Vector3.UnitX, isCrisp: true);
        // A flame painted on two sides, to be known from afar.
        foreach (var face in (float[])[-1, 1])
            mesh.Leaf(new(face * 0.435f, 0.32f, 0), new(face * 0.44f, 0.72f, 0), new(face, 0, 0), 0.3f, _ => sign,
                isTwoSided: false);
        mesh.Gloss = 0;
        mesh.Tube([new(0, 0.98f, 0), new(0.02f, 1.10f, 0.02f), new(0.08f, 1.18f, 0.03f), new(0.09f, 1.25f, 0.03f)],
            _ => new(0.028f), 5, (_, _) => cord);
        mesh.Glow = 0.9f;
        mesh.Ball(new(0.09f, FuseHeight, 0.03f), new(0.05f, 0.07f, 0.05f), "#FF8A2B", 4, 6);
        mesh.Glow = 0;
        mesh.ShadeFoot(0.25f);
        return mesh;
    }
}
