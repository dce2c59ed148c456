/*
 * Builds a turret as three separate meshes, each in its own space: Foot stands on the ground, Head
 * has its origin where it meets the foot, and Dart has its tip at the origin. HeadHeight and Rail
 * are the offsets that put them together, so a change of shape must keep to them.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A great crossbow on a stone foot. The head stands apart, because it turns; it points along +z.</summary>
public static class DartTurret
{
    /// <summary>
    /// Foot ends its gold collar exactly here, so a head placed at this height sits on it.
    /// </summary>
    public const float HeadHeight = 0.92f;

    /// <summary>Where a dart lies, seen from the head.</summary>
    public static Vector3 Rail => new(0, 0.16f, 0.45f);

    private static readonly Tint stone = "#A98467", darkStone = "#7A5B49", wood = "#8A5C34", teal = "#1FA79B", gold = "#FFC42E",
        steel = "#D8DEE4";

    public static MeshBuilder Foot()
    {
        var mesh = new MeshBuilder();
        // The radius shrinks from 0.46 to 0.30. Adding the step up to the step around before
        // taking the parity makes neighbours differ both ways, like a chessboard.
        mesh.Tube([new(0, -0.1f, 0), new(0, 0.25f, 0), new(0, 0.5f, 0), new(0, 0.72f, 0), new(0, HeadHeight - 0.05f, 0)],
            t => new(0.46f - 0.16f * t), 9, (t, s) => ((int)(t * 5 + (int)(s * 9)) % 2 == 0 ? stone : darkStone), Vector3.UnitX,
            isCrisp: true);
        mesh.Gloss = 0.8f;
        mesh.Rod(new(0, HeadHeight - 0.07f, 0), new(0, HeadHeight, 0), 0.36f, 0.34f, 12, gold);
        mesh.ShadeFoot(0.3f);
        return mesh;
    }

    public static MeshBuilder Head()
    {
        var mesh = new MeshBuilder();
        mesh.Box(new(0, 0.07f, 0.05f), new(0.20f, 0.14f, 1.1f), wood);
        mesh.Box(new(0, 0.07f, -0.42f), new(0.34f, 0.26f, 0.22f), teal);
        mesh.Gloss = 0.7f;
        foreach (var (_, x) in Side.Both)
        {
            Vector3[] bow =
                [new(0, 0.11f, 0.50f), new(x * 0.34f, 0.11f, 0.46f), new(x * 0.62f, 0.11f, 0.28f), new(x * 0.72f, 0.11f, 0.14f)];
            mesh.Tube(bow, t => new(0.075f - 0.04f * t), 6, (t, _) => t > 0.85f ? gold : teal);
            // Half of the string, from near the bow's tip to the middle. It ends at z -0.24, by
            // the tail of a dart on the Rail: 0.45 - 0.7 = -0.25.
            mesh.Rod(new(x * 0.71f, 0.11f, 0.15f), new(0, 0.14f, -0.24f), 0.012f, 0.012f, 4, "#F5F0E0");
        }
        mesh.Ball(new(0, 0.14f, 0.56f), new(0.09f), gold, 5, 8);
        return mesh;
    }

    /// <summary>With its tip at the origin, 0.7 m long.</summary>
    public static MeshBuilder Dart()
    {
        var mesh = new MeshBuilder { Gloss = 0.5f };
        mesh.Rod(default, new(0, 0, -0.16f), 0.004f, 0.06f, 6, steel);
        // Starts 0.02 inside the steel point, so no gap shows between them.
        mesh.Rod(new(0, 0, -0.14f), new(0, 0, -0.7f), 0.028f, 0.028f, 6, wood);
        for (var i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3);
            // The third vector is at right angles to the way out, so each of the three feathers
            // stands on edge along the shaft.
            mesh.Leaf(new(0, 0, -0.48f), new Vector3(sin * 0.10f, cos * 0.10f, -0.72f), new(cos, -sin, 0), 0.1f, _ => teal);
        }
        return mesh;
    }
}
