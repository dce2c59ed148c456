/*
 * Builds seven wearable pieces as separate meshes and pairs each with the bone that carries it.
 * Pieces holds the builder methods rather than finished meshes, so each call through it makes a
 * new MeshBuilder, and the pieces have only the tints in common. Places and sizes are fixed
 * numbers that fit one another, so moving one piece can bury or bare its neighbour.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// What a monster wears, from the first piece that it gets to the last: each takes one hit. Made for the usual size, in the
/// place where it is worn.
/// </summary>
public static class MonsterArmour
{
    private static readonly Tint steel = "#AEB8C2", dark = "#6E7A88", gold = "#FFC42E", leather = "#8A5232";

    /// <summary>The bone that carries each piece, and how it is made.</summary>
    public static (string Bone, Func<MeshBuilder> Build)[] Pieces { get; } =
    [
        ("body", Belt), ("armL", Shield), ("body", Shoulders), ("body", Breastplate), ("body", Helmet), ("body", Collar),
        ("body", Crown),
    ];

    private static MeshBuilder Belt()
    {
        var mesh = new MeshBuilder { Gloss = 0.3f };
        var ring = new Vector3[25];
        // Steps are 15 degrees, and point 24 lands on point 0 again. That closes the ring, which
        // is why the tube needs no caps.
        for (var i = 0; i < ring.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (ring.Length - 1));
            ring[i] = new(0.475f * sin, 0.40f, 0.43f * cos);
        }
        mesh.Tube(ring, _ => new(0.045f), 5, (_, _) => leather, Vector3.UnitY, hasCaps: false);
        // Raised after the leather and before the buckle, so the order of these calls decides
        // which of them shines.
        mesh.Gloss = 0.8f;
        mesh.Ball(new(0, 0.40f, 0.47f), new(0.10f, 0.09f, 0.05f), gold, 5, 10);
        return mesh;
    }

    private static MeshBuilder Shield()
    {
        var mesh = new MeshBuilder { Gloss = 0.5f };
        Vector3 middle = new(-0.74f, 0.50f, 0.32f), face = Vector3.Normalize(new(-0.45f, 0.1f, 1));
        // The radius shrinks from 0.36 at the back to 0.26 in front, which rounds off the rim.
        mesh.Tube([middle, middle + face * 0.03f, middle + face * 0.07f], t => new(0.36f - 0.10f * t * t), 14,
            (t, _) => t < 0.5f ? gold : "#E0453A", isCrisp: true);
        mesh.Ball(middle + face * 0.08f, new(0.10f, 0.10f, 0.06f), gold, 5, 10);
        return mesh;
    }

    private static MeshBuilder Shoulders()
    {
        var mesh = new MeshBuilder { Gloss = 0.7f };
        foreach (var (_, x) in Side.Both)
        {
            mesh.Ball(new(x * 0.46f, 0.86f, 0.02f), new(0.17f, 0.13f, 0.20f), steel, 6, 12);
            mesh.Rod(new(x * 0.50f, 0.94f, 0.02f), new(x * 0.62f, 1.14f, 0.02f), 0.05f, 0.004f, 6, gold);
        }
        return mesh;
    }

    private static MeshBuilder Breastplate()
    {
        var mesh = new MeshBuilder { Gloss = 0.7f };
        // Reaches forward to z 0.485, just past the belt's 0.475, so the plate covers the leather
        // in front.
        mesh.Ball(new(0, 0.40f, 0.10f), new(0.40f, 0.22f, 0.385f), steel, 7, 16);
        mesh.Ball(new(0, 0.42f, 0.47f), new(0.09f, 0.09f, 0.04f), gold, 5, 10);
        return mesh;
    }

    private static MeshBuilder Helmet()
    {
        var mesh = new MeshBuilder { Gloss = 0.7f };
        Vector3[] rings =
            [new(0, 1.02f, -0.05f), new(0, 1.06f, -0.05f), new(0, 1.17f, -0.05f), new(0, 1.26f, -0.05f), new(0, 1.30f, -0.05f)];
        // Makes a dome: the factor falls from about 1 at the rim to 0.2 at the top, where 1.02 -
        // 0.98 leaves 0.04 under the root. The spike's foot, at y 1.28, covers the small end.
        mesh.Tube(rings, t => new Vector2(0.43f, 0.40f) * MathF.Sqrt(1.02f - t * t * 0.98f), 16,
            (t, _) => t < 0.2f ? dark : steel, Vector3.UnitX, isCrisp: true);
        mesh.Rod(new(0, 1.28f, -0.05f), new(0, 1.48f, -0.05f), 0.05f, 0.004f, 6, gold);
        return mesh;
    }

    private static MeshBuilder Collar()
    {
        var mesh = new MeshBuilder { Gloss = 0.8f };
        for (var i = 0; i < 12; i++)
        {
            // The half step puts the spikes at 15, 45, 75 degrees and so on, which leaves a gap
            // straight in front.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 12);
            Vector3 foot = new(0.47f * sin, 0.56f, 0.42f * cos);
            mesh.Rod(foot, foot + new Vector3(0.20f * sin, 0.02f, 0.20f * cos), 0.05f, 0.004f, 5, dark);
        }
        return mesh;
    }

    private static MeshBuilder Crown()
    {
        var mesh = new MeshBuilder { Gloss = 0.9f, Glow = 0.1f };
        mesh.Tube([new(0, 1.22f, -0.05f), new(0, 1.32f, -0.05f)], _ => new(0.30f), 12, (_, _) => gold, Vector3.UnitX);
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            // The shift of -0.05 keeps the points round the same axis as the band and the helmet.
            var foot = new Vector3(0.27f * sin, 1.30f, 0.27f * cos - 0.05f);
            mesh.Rod(foot, foot + new Vector3(0.06f * sin, 0.20f, 0.06f * cos), 0.07f, 0.006f, 4, gold);
            mesh.Ball(foot + new Vector3(0.06f * sin, 0.22f, 0.06f * cos), new(0.035f), "#E0453A", 4, 6);
        }
        return mesh;
    }
}
