/*
 * Builds a flat star from two rings of eleven kites, the small white ones set between the large
 * yellow ones. Build picks angle, length and colours, and AddFlame adds four vertices and one quad
 * for each kite.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>The fire before a muzzle: a star of flames around a white heart, seen from -z.</summary>
public static class MuzzleFire
{
    private const int Flames = 11;

    private static readonly Tint heart = "#FFFDF0", flame = "#FFD34D", tip = "#FF8A1F";

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder { Glow = 0.3f };
        // The fixed seed gives the same star at each build.
        var dice = new Random(3);
        for (var i = 0; i < Flames; i++)
        {
            var length = 0.13f + 0.13f * dice.NextSingle();
            AddFlame(mesh, i * MathF.Tau / Flames, length, 0.055f, 0, flame, tip);
            // Lies 0.002 nearer to the viewer at -z, so the heart is not in one plane with the
            // flames behind it.
            AddFlame(mesh, (i + 0.5f) * MathF.Tau / Flames, length * 0.6f, 0.04f, -0.002f, heart, flame);
        }

        return mesh;
    }

    private static void AddFlame(MeshBuilder mesh, float turn, float length, float halfWidth, float z, Tint root, Tint end)
    {
        var (sin, cos) = MathF.SinCos(turn);
        Vector3 along = new(cos, sin, 0), side = new(-sin, cos, 0), middle = along * (length * 0.35f) + new Vector3(0, 0, z);
        var first = mesh.Add(new(0, 0, z), -Vector3.UnitZ, root);
        mesh.Add(middle + side * halfWidth, -Vector3.UnitZ, root);
        mesh.Add(along * length + new Vector3(0, 0, z), -Vector3.UnitZ, end);
        mesh.Add(middle - side * halfWidth, -Vector3.UnitZ, root);
        // Root, side, tip, side: counterclockwise as seen from -z.
        mesh.Quad(first, first + 1, first + 2, first + 3);
    }
}
