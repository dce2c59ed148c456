/*
 * Builds a curved sheet from two grids, one for each face, and lays coloured rings before the
 * front one. BendAt gives the depth of both sheet and rings, so they curve together, and NormalAt
 * gives the matching light.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A sheet of paper with rings, 50 cm wide, that looks along +z. Its middle is the origin.</summary>
public static class PaperTarget
{
    private const float HalfWidth = 0.25f, HalfHeight = 0.30f, Curl = 0.05f;
    private const int Columns = 10, Rows = 12, Sides = 24;

    private static readonly Tint paper = "#FBF7EC", line = "#2A2C30", red = "#EA3138", gold = "#FFD51F", back = "#D9D2C0";

    /// <summary>A little bent, as loose paper is.</summary>
    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder { Thin = 0.5f, Glow = 0.03f };
        foreach (var (_, side) in Side.Both)
        {
            // Indices count through the whole mesh, so the second face must start from what the
            // first has added.
            var first = mesh.Vertices.Count;
            for (var row = 0; row <= Rows; row++)
                for (var column = 0; column <= Columns; column++)
                {
                    var (x, y) = ((column / (Columns / 2f) - 1) * HalfWidth, (row / (Rows / 2f) - 1) * HalfHeight);
                    // The back lies 0.002 behind the front, and has vertices of its own because
                    // normal and colour differ.
                    mesh.Add(new(x, y, BendAt(x) - 0.001f * (1 - side)), NormalAt(x) * side, side > 0 ? paper : back);
                }

            for (var row = 0; row < Rows; row++)
                mesh.Band(first + row * (Columns + 1), first + (row + 1) * (Columns + 1), Columns + 1, isRound: false);
        }

        AddRings(mesh);
        return mesh;
    }

    private static void AddRings(MeshBuilder mesh)
    {
        ReadOnlySpan<(float Radius, Tint Color)> rings =
            [(0.205f, line), (0.195f, paper), (0.150f, red), (0.105f, paper), (0.060f, red), (0.030f, gold)];
        for (var i = 0; i < rings.Length; i++)
        {
            var inner = i + 1 < rings.Length ? rings[i + 1].Radius : 0;
            var first = mesh.Vertices.Count;
            foreach (var radius in (ReadOnlySpan<float>)[rings[i].Radius, inner])
                for (var s = 0; s < Sides; s++)
                {
                    var (sin, cos) = MathF.SinCos(s * MathF.Tau / Sides);
                    var x = cos * radius;
                    mesh.Add(new(x, sin * radius, BendAt(x) + 0.004f), NormalAt(x), rings[i].Color);
                }

            mesh.Band(first, first + Sides, Sides, isRound: true);
        }
    }

    /// <summary>
    /// Deepest bend in the middle: 0.05 at x 0, 0.0375 at 0.125, 0 at the edges.
    /// </summary>
    private static float BendAt(float x) => Curl * (1 - x * x / (HalfWidth * HalfWidth));

    /// <summary>
    /// The factor 1.4 is not derived from Curl or HalfWidth, so it has to be adapted by hand when
    /// they change.
    /// </summary>
    private static Vector3 NormalAt(float x) => new(x * 1.4f, 0, 1);
}
