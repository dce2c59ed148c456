/*
 * Builds a cactus from three striped tubes, a trunk and two arms, with a ring of six petals on
 * top. The arms begin inside the trunk, so no gap shows where they join.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>2 m high, with two arms and a flower.</summary>
public static class Cactus
{
    private static readonly Tint green = "#4F8F5C", dark = "#2F6B4C", flower = "#FF7AC6";

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder();
        Stem([new(0, -0.1f, 0), new(0, 0.7f, 0), new(0, 1.4f, 0), new(0, 1.85f, 0), new(0, 2, 0)], 0.21f);
        Stem([new(0.1f, 0.8f, 0), new(0.45f, 0.85f, 0), new(0.56f, 1.05f, 0), new(0.56f, 1.45f, 0), new(0.56f, 1.56f, 0)], 0.13f);
        Stem([new(-0.1f, 0.6f, 0), new(-0.42f, 0.64f, 0), new(-0.52f, 0.8f, 0), new(-0.52f, 1.1f, 0), new(-0.52f, 1.2f, 0)],
            0.12f);
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            mesh.Leaf(new(0, 1.98f, 0), new(sin * 0.2f, 2.12f, cos * 0.2f), Vector3.UnitY, 0.12f, _ => flower);
        }
        mesh.ShadeFoot(0.4f);
        return mesh;

        // Only the last ring passes 0.95, and it shrinks to 0.45 of the radius, from 0.21 to about
        // 0.09 for the trunk, which rounds off the end. Twelve sides and twelve stripes make each
        // side one colour.
        void Stem(Vector3[] path, float radius) => mesh.Tube(path, t => new(t > 0.95f ? radius * 0.45f : radius), 12,
            (_, s) => (int)(s * 12) % 2 == 0 ? green : dark);
    }
}
