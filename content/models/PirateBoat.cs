/*
 * Builds the whole ship as one mesh from numbers alone: Build passes a single MeshBuilder to
 * AddHull, AddSail and AddFlag, adds mast and spars itself, and returns it. The parts fit only
 * because their numbers agree, such as the mast at x = -0.6, from which the flag also starts.
 * AddSail and AddFlag each set a property of the shared builder and put it back to 0, so that it
 * doesn't reach what is added next.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// A round little ship with a striped sail, 9 m long and 9 m high, to be known from more than a hundred metres. It floats at
/// y = 0 and turns its side to whoever looks along +z; a cannon has room before its mast.
/// </summary>
public static class PirateBoat
{
    /// <summary>
    /// 21 stations make 20 segments. The planks divide the half turn from rail to rail; an even
    /// number puts a seam on the keel.
    /// </summary>
    private const int Stations = 21, Planks = 14;
    private const float HalfLength = 4.5f;

    private static readonly Tint hull = "#A5562E", plank = "#8A4524", rail = "#FFC93C", deck = "#D9A866", sail = "#FFF6E4",
        stripe = "#5E8FA8", flag = "#23262C";

    /// <summary>The middle of the free deck.</summary>
    public static Vector3 Deck { get; } = new(1.9f, 1.05f, 0);

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder();
        AddHull(mesh);
        mesh.Rod(new(-0.6f, 0.5f, 0), new(-0.6f, 8.2f, 0), 0.17f, 0.10f, 10, Palette.DarkWood);
        mesh.Rod(new(-0.6f, 7.0f, -2.2f), new(-0.6f, 7.0f, 2.2f), 0.09f, 0.09f, 8, Palette.DarkWood);
        mesh.Rod(new(-2.9f, 6.9f, 0.1f), new(1.7f, 6.9f, 0.1f), 0.10f, 0.10f, 8, Palette.DarkWood);
        AddSail(mesh);
        AddFlag(mesh);
        mesh.Ball(new(-0.6f, 8.3f, 0), new(0.2f), rail, 8, 12);
        return mesh;
    }

    /// <summary>Planks from stem to stern, one below the other, higher and narrower towards both ends.</summary>
    private static void AddHull(MeshBuilder mesh)
    {
        for (var k = 0; k < Planks; k++)
        {
            // Taken before the plank's first vertex. Planks don't share vertices along a seam, so
            // each keeps its own colour.
            var first = mesh.Vertices.Count;
            var color = k is 0 or Planks - 1 ? rail : k % 2 == 0 ? plank : hull;
            for (var i = 0; i < Stations; i++)
                for (var edge = 0; edge < 2; edge++)
                {
                    var t = i / (Stations - 1f) * 2 - 1;
                    var (sin, cos) = MathF.SinCos((k + edge) * MathF.PI / Planks);
                    // Puts the keel at y = -0.7 + 1.1t²: 0.7 under water amidships, 0.4 above it
                    // at the ends.
                    var depth = RailAt(t) + 0.7f - 1.1f * t * t;
                    mesh.Add(new(t * HalfLength, RailAt(t) - sin * depth, cos * WidthAt(t)),
                        new(t * t * t * 1.2f, -sin * 0.7f, cos), color);
                }
            for (var i = 0; i < Stations - 1; i++)
            {
                // Two vertices per station, upper edge first on the +z side; +3 before +2 goes
                // round the quad instead of crossing it.
                var at = first + i * 2;
                mesh.Quad(at, at + 1, at + 3, at + 2);
            }
        }

        const float board = 0.5f;
        // Thirteen boards from x = -3.25 to 3.25, their tops at Deck.Y. The factor 1.55, against 2
        // for the full width, keeps them inside the hull.
        for (var i = -6; i <= 6; i++)
            mesh.Box(
                new(i * board, Deck.Y - 0.06f, 0), new(board, 0.12f, WidthAt(i * board / HalfLength) * 1.55f),
                deck.Lit(i % 2 == 0 ? 1 : 0.92f));
    }

    /// <summary>
    /// Half the width. The floor of 0.001 leaves about 0.036 at the ends, and keeps Pow from NaN if
    /// t slips past 1.
    /// </summary>
    private static float WidthAt(float t) => 1.6f * MathF.Pow(MathF.Max(1 - t * t, 0.001f), 0.55f);

    /// <summary>
    /// 1.35 amidships, about 2.66 at the -x end and 2.30 at the +x end.
    /// </summary>
    private static float RailAt(float t) => 1.35f + 1.05f * t * t * (t < 0 ? 1.25f : 0.9f);

    /// <summary>Full of wind, with broad stripes.</summary>
    private static void AddSail(MeshBuilder mesh)
    {
        const int columns = 12, rows = 8;
        mesh.Thin = 0.35f;
        foreach (var face in (ReadOnlySpan<float>)[-1, 1])
        {
            var first = mesh.Vertices.Count;
            for (var row = 0; row <= rows; row++)
                for (var column = 0; column <= columns; column++)
                {
                    var (x, y) = (column / (float)columns, row / (float)rows);
                    // Nothing at the side edges, 0.9 towards -z in the middle.
                    var belly = MathF.Sin(x * MathF.PI) * MathF.Sin(y * MathF.PI * 0.9f + 0.15f) * 0.9f;
                    var place = new Vector3(
                        -2.8f + 4.4f * x + 0.25f * (0.5f - x) * y, 2.6f + 4.2f * y, -0.1f - belly + face * 0.01f);
                    mesh.Add(place, new((x - 0.5f) * -1.2f * face, 0.1f, face), column / 2 % 2 == 0 ? stripe : sail);
                }
            for (var row = 0; row < rows; row++)
                mesh.Band(first + row * (columns + 1), first + (row + 1) * (columns + 1), columns + 1, isRound: false);
        }
        mesh.Thin = 0;
    }

    private static void AddFlag(MeshBuilder mesh)
    {
        mesh.Sway = 0.6f;
        foreach (var face in (ReadOnlySpan<float>)[-1, 1])
        {
            // Adds a vertex and returns its index, so the two quads repeat their common corners.
            int At(float x, float y) =>
                mesh.Add(new(-0.6f - x, 7.55f + y + 0.06f * MathF.Sin(x * 5), face * 0.012f), new(0, 0, face), flag);
            mesh.Quad(At(0, 0), At(0, 0.62f), At(0.55f, 0.60f), At(0.55f, 0.02f));
            mesh.Quad(At(0.55f, 0.02f), At(0.55f, 0.60f), At(1.1f, 0.52f), At(1.1f, 0.08f));
            // Inner radius 0 makes a disc; 0.02 lifts it clear of the cloth at 0.012.
            mesh.Ring(new(-1.1f, 7.87f, face * 0.02f), new(0, 0, face), Vector3.UnitX, 0, 0.17f, 16, "#FFFFFF");
        }
        mesh.Sway = 0;
    }
}
