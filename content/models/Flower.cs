/*
 * Builds a low flower out of bare triangles: a stem, one leaf, a ring of petals and a raised
 * heart. The blossom lies in a tilted plane through centre, spanned by UnitX and over, and Around
 * turns an angle and a radius into a point on it.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A flower turned towards the player, 0.2 m high.</summary>
public static class Flower
{
    private static readonly Tint green = "#5E9636";

    public static MeshBuilder Build(Tint petal, Tint heart, int petals, float size)
    {
        var mesh = new MeshBuilder { Thin = 0.5f, Sway = 0.25f };
        var centre = new Vector3(0.01f, 0.20f, 0);
        Leaf(new(-0.007f, 0, 0), new(0.007f, 0, 0), centre, green);
        Leaf(new(0, 0.02f, 0), new(0.02f, 0.05f, -0.01f), new(0.08f, 0.12f, 0), green.Lit(1.3f));

        // Looks up and towards -z in nearly equal parts.
        var face = Vector3.Normalize(new(0, 0.72f, -0.70f));
        var over = Vector3.Cross(face, Vector3.UnitX);
        for (var i = 0; i < petals; i++)
        {
            // The 0.8 leaves gaps: five petals are 72 degrees apart but only 57.6 wide.
            float turn = i * MathF.Tau / petals, half = MathF.PI / petals * 0.8f;
            // A petal is two triangles that share the line from root to tip; its side corners
            // reach 0.86 of the size.
            int root = mesh.Add(centre, face, petal.Lit(0.85f)), tip = mesh.Add(Around(turn, size), face, petal);
            mesh.Face(root, mesh.Add(Around(turn - half, size * 0.86f), face, petal), tip, face);
            mesh.Face(root, tip, mesh.Add(Around(turn + half, size * 0.86f), face, petal), face);
        }
        // Raised above the petals, with its rim half as high, so the heart never shares their
        // plane.
        var eye = mesh.Add(centre + face * 0.012f, face, heart);
        for (var i = 0; i < 3; i++) mesh.Add(Around(i * MathF.Tau / 3, size * 0.36f) + face * 0.006f, face, heart.Lit(0.9f));
        // Counts on the three rim vertices following eye directly; add nothing between them. The
        // remainder closes the ring: the last face joins eye + 3 to eye + 1.
        for (var i = 0; i < 3; i++) mesh.Face(eye, eye + 1 + i, eye + 1 + (i + 1) % 3, face);
        return mesh;

        Vector3 Around(float turn, float radius) => centre + (Vector3.UnitX * MathF.Cos(turn) + over * MathF.Sin(turn)) * radius;
        void Leaf(Vector3 a, Vector3 b, Vector3 tip, Tint tipColor) =>
            mesh.Face(mesh.Add(a, Vector3.UnitY, green), mesh.Add(b, Vector3.UnitY, green),
                mesh.Add(tip, Vector3.UnitY, tipColor), -Vector3.UnitZ);
    }
}
