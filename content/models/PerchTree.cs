/*
 * Builds trunk, perching boughs and crown into one mesh. The caller's heights and reach decide
 * where birds can sit, and AddBough turns each height into a bough whose third point lies under
 * the bird. The eggs of the crown have their middles at positive z, away from the boughs.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>An old tree with bare boughs towards -z, on which birds sit.</summary>
public static class PerchTree
{
    private const float BoughRadius = 0.055f;

    private static readonly Tint bark = "#7A5A42", paleBark = "#94765A";

    /// <param name="boughHeights">of their upper sides, where feet stand</param>
    /// <param name="reachMeters">from the trunk to the sitting bird</param>
    public static MeshBuilder Build(ReadOnlySpan<float> boughHeights, float reachMeters, Foliage leaves)
    {
        var mesh = new MeshBuilder();
        mesh.Tube(
            [
                new(0, -0.3f, 0), new(0.02f, 0.5f, 0.02f), new(0.06f, 1.6f, 0.05f), new(-0.03f, 2.8f, 0.02f), new(0, 3.9f, 0.1f),
            ],
            t => new(0.27f - 0.15f * t + 0.14f * MathF.Exp(-9 * t)), 9, Bark, hasCaps: false);
        // Boughs bend to +x and -x in turn; with no heights the tree has none.
        for (var i = 0; i < boughHeights.Length; i++) AddBough(mesh, boughHeights[i], reachMeters, i % 2 == 0 ? 1 : -1);
        mesh.Rod(new(0, 3, 0), new(-0.8f, 3.9f, 0.3f), 0.08f, 0.04f, 5, bark);
        new Crown
        {
            Eggs =
            [
                (new(-0.8f, 4.2f, 0.4f), new(0.9f, 0.6f, 0.8f)), (new(0.5f, 4.6f, 0.3f), new(1.0f, 0.7f, 0.9f)),
                (new(-0.1f, 5.2f, 0.2f), new(0.9f, 0.7f, 0.8f)),
            ],
            Cell = 0.36f, Leaves = 460, Color = leaves, LeafSize = 0.26f, Seed = 31,
        }.AddTo(mesh);
        return mesh;
    }

    private static void AddBough(MeshBuilder mesh, float height, float reach, int side)
    {
        // Height is the upper side but the tube wants its middle, hence 0.0385 less: a height of 2
        // gives 1.9615.
        var top = height - BoughRadius * 0.7f;
        mesh.Tube(
            [
                new(0, top - 0.28f, 0.05f), new(side * 0.12f, top - 0.10f, -reach * 0.45f), new(0, top, -reach),
                new(side * -0.10f, top + 0.08f, -reach - 0.45f),
            ],
            t => new(BoughRadius * (1.6f - t)), 6, Bark);
        // The twig starts close to the bough's bend and ends 0.55 to the side, clear of the
        // sitting place.
        Vector3 fork = new(side * 0.10f, top - 0.08f, -reach * 0.5f), tip = new(side * 0.55f, top + 0.22f, -reach * 0.9f);
        mesh.Rod(fork, tip, 0.03f, 0.012f, 4, paleBark);
    }

    private static Tint Bark(float along, float around) => Noise.At(along * 17, around * 4) > 0.55f ? paleBark : bark;
}
