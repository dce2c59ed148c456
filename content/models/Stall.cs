/*
 * Builds a market stall of the given width from rods, boxes and awning stripes. Posts, shelves and
 * back wall follow the width directly; awning and counter front are made stripe by stripe, so that
 * cloth, scallop and the board below line up in one colour.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A striped stall: counter, shelves, posts and a scalloped awning; open towards -z.</summary>
public static class Stall
{
    private static readonly Tint red = "#E23B3B", cream = "#FFF3DA", wood = "#A8713F", wall = "#2C5C7C";

    public static MeshBuilder Build(float width)
    {
        var mesh = new MeshBuilder();
        foreach (var (_, x) in Side.Both)
        {
            mesh.Rod(new(x * width / 2, 0, 0), new(x * width / 2, 2.75f, 0), 0.06f, 0.06f, 8, cream);
            mesh.Rod(new(x * width / 2, 0, 2.2f), new(x * width / 2, 2.95f, 2.2f), 0.06f, 0.06f, 8, cream);
        }
        for (var shelf = 0; shelf < 3; shelf++)
            mesh.Box(new(0, 0.72f + shelf * 0.62f, 2 - shelf * 0.02f), new(width - 0.1f, 0.06f, 0.34f), wood);
        mesh.Box(new(0, 1.35f, 2.25f), new(width, 2.7f, 0.06f), wall);
        mesh.Box(new(0, 0.93f, 0.02f), new(width + 0.3f, 0.07f, 0.34f), wood);

        // Rounds down, then widens the stripes to fill the width and 15 cm more at each end: 3 m
        // gives 7 stripes of 0.47 m. Below 0.4 m there are none.
        var stripes = (int)(width / 0.4f);
        var stripe = (width + 0.3f) / stripes;
        for (var i = 0; i < stripes; i++) AddStripe(mesh, -width / 2 - 0.15f + i * stripe, stripe, i % 2 == 0 ? red : cream);
        return mesh;
    }

    private static void AddStripe(MeshBuilder mesh, float left, float width, Tint color)
    {
        float right = left + width, middle = left + width / 2;
        var up = new Vector3(0, 1, -0.35f);
        mesh.Thin = 0.5f;
        foreach (var (_, sign) in Side.Both)
        {
            // New corners for each side, since the normals are opposite.
            int Corner(float x, float y, float z) => mesh.Add(new(x, y, z), up * sign, color);
            mesh.Quad(Corner(left, 2.62f, -0.45f), Corner(right, 2.62f, -0.45f), Corner(right, 3.15f, 2.3f),
                Corner(left, 3.15f, 2.3f));
        }
        const int steps = 6;
        var centre = mesh.Add(new(middle, 2.62f, -0.46f), -Vector3.UnitZ, color);
        // Half a circle from left to right, lowest at i = 3 with y = 2.38. Each triangle uses the
        // edge vertex added just before, so nothing else may be added in between.
        for (var i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
            var edge = mesh.Add(new(middle - cos * width / 2, 2.62f - sin * 0.24f, -0.46f), -Vector3.UnitZ, color);
            if (i > 0) mesh.Triangle(centre, edge - 1, edge);
        }
        // The board below must not get the value meant for the cloth.
        mesh.Thin = 0;
        mesh.Box(new(middle, 0.45f, -0.02f), new(width, 0.9f, 0.05f), color);
    }
}
