/*
 * Builds a birch at one of three levels of detail: a bent trunk with dark scars, two boughs when
 * near, and a crown of egg-shaped clumps. Build adds trunk and boughs to the mesh itself and
 * leaves the crown to Crown, which adds to the same mesh. Sides, cells and leaves all shrink in
 * number with distance.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

public static class Birch
{
    private static readonly (Vector3 Centre, Vector3 Radii)[] crown =
    [
        (new(0.62f, 3.0f, 0.15f), new(0.72f, 0.56f, 0.66f)), (new(-0.60f, 3.2f, 0.05f), new(0.72f, 0.60f, 0.66f)),
        (new(0, 3.3f, -0.45f), new(0.70f, 0.62f, 0.62f)), (new(0.12f, 3.75f, 0.12f), new(0.84f, 0.72f, 0.78f)),
        (new(-0.08f, 4.45f, 0), new(0.68f, 0.72f, 0.66f)), (new(0.06f, 5.2f, 0), new(0.44f, 0.66f, 0.44f)),
    ];

    // Thin boughs need fine cells; from afar, two clumps say the same.
    private static readonly (Vector3 Centre, Vector3 Radii)[] farCrown =
        [(new(0, 3.4f, 0), new(1.02f, 0.85f, 0.95f)), (new(0, 4.35f, 0), new(0.76f, 1.15f, 0.74f))];

    private static readonly Tint scar = "#4A443E", twig = "#F3EEE2";

    public static MeshBuilder Build(Detail detail, Foliage leaves)
    {
        var mesh = new MeshBuilder();
        Vector3[] trunk = [new(0, -0.3f, 0), new(0.04f, 0.6f, 0), new(0.06f, 1.4f, 0), new(0, 2.4f, 0.05f),
            new(0.10f, 3.6f, 0.05f), new(0.06f, 4.8f, 0)];
        // The number behind Detail counts here: 0 gives 7 sides, 1 gives 5 and 2 gives 3, the
        // fewest that enclose a space. The open foot is sunk 0.3 below the ground.
        mesh.Tube(trunk, t => new(0.15f - 0.10f * t), 7 - (int)detail * 2,
            (t, s) => Noise.At(t * 21, s * 3 + 5) > 0.66f ? scar : Palette.BirchBark, hasCaps: false);
        if (detail == Detail.Near)
        {
            // Both boughs start inside the trunk and end inside the two lowest side clumps, so
            // they have to move along with those.
            mesh.Rod(new(0, 2.0f, 0), new(0.75f, 2.9f, 0.2f), 0.05f, 0.02f, 4, twig);
            mesh.Rod(new(0, 2.3f, 0), new(-0.7f, 3.3f, 0.1f), 0.05f, 0.02f, 4, twig);
        }
        new Crown
        {
            Eggs = detail == Detail.Far ? farCrown : crown,
            Cell = detail switch { Detail.Near => 0.33f, Detail.Middle => 0.42f, _ => 0.75f },
            Leaves = detail switch { Detail.Near => 520, Detail.Middle => 100, _ => 0 },
            Color = leaves, LeafSize = 0.26f, Seed = 11,
        }.AddTo(mesh);
        return mesh;
    }
}
