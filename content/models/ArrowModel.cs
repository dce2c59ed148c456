/*
 * Builds an arrow as one mesh, laid out backwards from the tip along -z: steel head, shaft, ring,
 * nock and three vanes. Build sets gloss and thinness on the mesh before the parts they are meant
 * for, so the order of the calls matters. AddVane adds raw vertices and joins them by index.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>An arrow with its tip at the origin, flying towards +z, 0.74 m long.</summary>
public static class ArrowModel
{
    public const float Length = 0.742f;

    private static readonly Tint shaft = "#E9C27E", ring = "#EA3138", nock = "#FF7A1A", cockFeather = "#FF7A1A",
        feather = "#FFF6E0";

    // Outline of a vane: place along the arrow and height.
    private static readonly (float Z, float Height)[] vane =
        [(-0.585f, 0), (-0.61f, 0.35f), (-0.65f, 0.8f), (-0.685f, 1), (-0.70f, 0.75f), (-0.705f, 0)];

    /// <summary>Thicker than life where it is seen from afar.</summary>
    public static MeshBuilder Build(float thickness = 1)
    {
        var radius = 0.0042f * thickness;
        var mesh = new MeshBuilder { Gloss = 0.4f };
        // The first ring has a tenth of the radius and makes the point; the others are 1.15 times
        // as wide as the shaft, so the head stands out from it.
        mesh.Tube([default, new(0, 0, -0.02f), new(0, 0, -0.035f)], t => new(radius * (t < 0.1f ? 0.1f : 1.15f)), 8,
            (_, _) => Palette.Steel, Vector3.UnitX);
        Piece(-0.035f, -0.725f, 1, shaft);
        Piece(-0.54f, -0.56f, 1.08f, ring);
        (mesh.Gloss, mesh.Thin) = (0.2f, 0.8f);
        Piece(-0.725f, -Length, 1.15f, nock);
        // The vanes stand at 90, 210 and 330 degrees, the odd-coloured one straight up. Their
        // height grows more slowly than the shaft: at thickness 3 it is 0.032 instead of 0.016,
        // double and not triple.
        for (var i = 0; i < 3; i++) AddVane(mesh, 90 + 120 * i, radius, 0.008f * (1 + thickness), i == 0 ? cockFeather : feather);
        return mesh;

        void Piece(float from, float to, float width, Tint color) =>
            mesh.Tube([new(0, 0, from), new(0, 0, to)], _ => new(radius * width), 8, (_, _) => color, Vector3.UnitX);
    }

    private static void AddVane(MeshBuilder mesh, float degrees, float foot, float height, Tint color)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        var outward = new Vector3(cos, sin, 0);
        // Each side gets its own vertices, with opposite normals and 0.4 mm off the middle, so
        // that both are lit by their own direction and do not coincide.
        for (var sign = -1; sign <= 1; sign += 2)
        {
            var face = Vector3.Cross(outward, Vector3.UnitZ) * sign;
            var first = mesh.Vertices.Count;
            foreach (var (z, high) in vane)
            {
                var root = outward * foot + face * 0.0004f + new Vector3(0, 0, z);
                mesh.Add(root, face, color.Lit(0.9f));
                mesh.Add(root + outward * (high * height) - new Vector3(0, 0, high * 0.004f), face, color);
            }
            // Vertices alternate between root and outer edge, so a step of 2 moves one outline
            // point on; 6 points give 12 vertices and 5 quads.
            for (var i = first; i + 3 < first + vane.Length * 2; i += 2) mesh.Quad(i, i + 1, i + 3, i + 2);
        }
    }
}
