using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

public static class Birch
{
    private static readonly (Vector3 Centre, Vector3 Radii)[] crown =
    [
        (new(0.75f, 3.0f, 0.2f), new(0.66f, 0.48f, 0.6f)), (new(-0.72f, 3.4f, 0.1f), new(0.66f, 0.50f, 0.6f)),
        (new(0.05f, 3.5f, -0.5f), new(0.62f, 0.55f, 0.58f)), (new(0.45f, 4.1f, 0.2f), new(0.66f, 0.54f, 0.62f)),
        (new(-0.28f, 4.6f, 0), new(0.62f, 0.54f, 0.58f)), (new(0.10f, 5.3f, 0), new(0.45f, 0.58f, 0.45f)),
    ];

    // Thin boughs need fine cells; from afar, two clumps say the same.
    private static readonly (Vector3 Centre, Vector3 Radii)[] farCrown =
        [(new(0.05f, 3.5f, 0), new(0.95f, 0.85f, 0.9f)), (new(0, 4.7f, 0), new(0.68f, 0.95f, 0.65f))];

    private static readonly Tint scar = "#4A443E", twig = "#F3EEE2";

    public static MeshBuilder Build(Detail detail, Foliage leaves)
    {
        var mesh = new MeshBuilder();
        Vector3[] trunk = [new(0, -0.3f, 0), new(0.04f, 0.6f, 0), new(0.06f, 1.4f, 0), new(0, 2.4f, 0.05f),
            new(0.10f, 3.6f, 0.05f), new(0.06f, 4.8f, 0)];
        mesh.Tube(trunk, t => new(0.15f - 0.10f * t), 7 - (int)detail * 2,
            (t, s) => Noise.At(t * 21, s * 3 + 5) > 0.66f ? scar : Palette.BirchBark, hasCaps: false);
        if (detail == Detail.Near)
        {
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
