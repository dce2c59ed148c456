/*
 * Models a boulder as two overlapping eggs on a single bone, then turns them into a mesh and
 * shades its foot.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A boulder with something on top, 0.7 m wide.</summary>
public static class Stone
{
    private static readonly Tint grey = "#9A9C96", paleGrey = "#A9AAA2";

    /// <param name="moss">or snow: what lies on it</param>
    public static MeshBuilder Build(Tint moss)
    {
        // The more a surface faces up, the more moss it takes, up to 0.6, so that grey still shows
        // through.
        var body = new Sculpture(0.13f)
        {
            Paint = (p, normal, color) =>
                Tint.Mix(color.Lit(0.85f + 0.3f * Noise.At(p.X * 9, p.Z * 9 + p.Y * 5)), moss,
                    Noise.Step(0.55f, 0.95f, normal.Y) * 0.6f),
        }.Bone("stone", null, 0, 0, 0);
        // Reaches down to y = -0.14, so no gap shows where the ground dips a little.
        body.Egg("stone", new(0, 0.10f, 0), new(0.36f, 0.24f, 0.28f), grey, 0.1f);
        body.Egg("stone", new(0.17f, 0.16f, 0.08f), new(0.22f, 0.20f, 0.2f), paleGrey, 0.05f);
        var mesh = body.Build();
        mesh.ShadeFoot(0.2f);
        return mesh;
    }
}
