/*
 * Builds a bush as a crown without a trunk: three overlapping eggs close to the ground, covered in
 * leaves. The foot is shaded last, once the whole crown is in the mesh.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

public static class Bush
{
    public static MeshBuilder Build(Foliage leaves)
    {
        var mesh = new MeshBuilder();
        new Crown
        {
            Eggs =
            [
                (new(0, 0.45f, 0), new(0.75f, 0.55f, 0.7f)), (new(0.55f, 0.35f, 0.2f), new(0.5f, 0.42f, 0.5f)),
                (new(-0.5f, 0.38f, -0.1f), new(0.55f, 0.45f, 0.5f)),
            ],
            Cell = 0.30f, Color = leaves, Leaves = 170, LeafSize = 0.22f, Seed = 21,
        }.AddTo(mesh);
        mesh.ShadeFoot(0.6f);
        return mesh;
    }
}
