/*
 * Hangs a rope with pennants between two points, and makes the poles for it. Build takes rope and
 * pennant corners from the same local function, Hang, so the cloth follows the rope whatever the
 * sag.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A string of pennants between two points.</summary>
public static class Bunting
{
    public static MeshBuilder Build(Vector3 from, Vector3 to, int pennants, float sagMeters)
    {
        var mesh = new MeshBuilder();
        var rope = new Vector3[13];
        for (var i = 0; i < rope.Length; i++) rope[i] = Hang(i / 12f);
        mesh.Tube(rope, _ => new(0.008f), 4, (_, _) => Palette.Cord, hasCaps: false);

        // The points must not lie straight above one another: the cross product would be zero and
        // its normal NaN.
        var face = Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitY));
        mesh.Thin = 0.8f;
        for (var i = 0; i < pennants; i++)
        {
            // A pennant fills 0.12 to 0.88 of its share, which leaves gaps: of 4, the first spans
            // 0.03 to 0.22 of the rope.
            Vector3 left = Hang((i + 0.12f) / pennants), right = Hang((i + 0.88f) / pennants);
            var tip = (left + right) / 2 - new Vector3(0, 0.34f, 0) + face * (0.05f * MathF.Sin(i * 2.1f));
            var color = Palette.Pennants[i % Palette.Pennants.Length];
            foreach (var (_, sign) in Side.Both)
                mesh.Triangle(mesh.Add(left, face * sign, color), mesh.Add(right, face * sign, color),
                    mesh.Add(tip, face * sign, color.Lit(0.92f), 0.3f));
        }
        return mesh;

        // The parabola is 0 at both ends and 1 in the middle, so sagMeters is the deepest sag; a
        // quarter of the way along it is 0.75 of that.
        Vector3 Hang(float t) => Vector3.Lerp(from, to, t) - new Vector3(0, sagMeters * 4 * t * (1 - t), 0);
    }

    /// <summary>A white pole with a golden knob that holds the string up.</summary>
    public static MeshBuilder Pole(float height = 3.3f)
    {
        var mesh = new MeshBuilder();
        mesh.Rod(new(0, -0.3f, 0), new(0, height, 0), 0.05f, 0.04f, 8, "#FFFFFF");
        mesh.Ball(new(0, height + 0.04f, 0), new(0.08f), "#FFD51F", 6, 8);
        return mesh;
    }
}
