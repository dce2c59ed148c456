/*
 * Builds an oak into one mesh: trunk first, then two boughs, then a crown of six overlapping eggs.
 * The detail thins out the trunk's sides, the crown's cells and the leaves.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

public static class Oak
{
    public static MeshBuilder Build(Detail detail, Foliage leaves)
    {
        var mesh = new MeshBuilder();
        // The root makes the trunk lose most of its width near the foot: 0.42, then 0.305 at a
        // quarter, 0.19 at the top. Both ends are hidden, in the ground and in the crown, so caps
        // are left out.
        mesh.Tube([new(0, -0.3f, 0), new(0.03f, 0.5f, 0), new(0.05f, 1.4f, 0.05f), new(-0.05f, 2.6f, 0)],
            t => new(0.42f - 0.23f * MathF.Sqrt(t)),
            8 - (int)detail * 2, (t, s) => Palette.Bark.Lit(0.75f + 0.35f * Noise.At(s * 9, t * 3)), hasCaps: false);
        // Both boughs end inside an egg of the crown.
        if (detail == Detail.Near)
        {
            mesh.Rod(new(0, 1.7f, 0), new(1.1f, 2.9f, 0.3f), 0.14f, 0.07f, 5, Palette.Bark);
            mesh.Rod(new(0, 1.5f, 0), new(-1.1f, 2.8f, -0.3f), 0.14f, 0.07f, 5, Palette.Bark);
        }
        new Crown
        {
            Eggs =
            [
                (new(0, 3.6f, 0), new(1.7f, 1.3f, 1.6f)), (new(1.3f, 3.0f, 0.3f), new(1.1f, 0.85f, 1.1f)),
                (new(-1.35f, 3.1f, -0.2f), new(1.1f, 0.9f, 1.1f)), (new(0.3f, 3.2f, -1.2f), new(1.1f, 0.85f, 1)),
                (new(-0.2f, 3.0f, 1.2f), new(1.1f, 0.8f, 1)), (new(0.2f, 4.5f, 0.1f), new(1.05f, 0.8f, 1.05f)),
            ],
            Cell = detail switch { Detail.Near => 0.42f, Detail.Middle => 0.60f, _ => 1.10f },
            Leaves = detail switch { Detail.Near => 900, Detail.Middle => 170, _ => 0 },
            Color = leaves, LeafSize = 0.28f, Roughness = 0.28f, Seed = 3,
        }.AddTo(mesh);
        return mesh;
    }
}
