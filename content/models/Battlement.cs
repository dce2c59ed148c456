using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>The wall that is defended, seen by whoever stands behind it: it runs along x, and its front looks to +z.</summary>
public static class Battlement
{
    private const float Spacing = 3.4f;

    private static readonly Tint stone = "#A98467", light = "#C6A384", dark = "#7A5B49";

    /// <param name="length">from end to end</param>
    /// <param name="height">of the walk; the merlons stand on it</param>
    public static MeshBuilder Build(float length, float height)
    {
        var mesh = new MeshBuilder();
        mesh.Box(new(0, height / 2 - 0.5f, -1.5f), new(length, height + 1, 3), stone);
        mesh.Box(new(0, height - 0.3f, 0.1f), new(length, 0.5f, 0.6f), light);
        var count = (int)(length / Spacing / 2);
        for (var i = -count; i <= count; i++)
        {
            var shade = 0.9f + 0.2f * Noise.At(i * 1.7f, 3);
            mesh.Box(new(i * Spacing, height + 0.75f, -0.4f), new(2.05f, 1.5f, 1.1f), stone.Lit(shade));
            mesh.Box(new(i * Spacing, height + 1.58f, -0.4f), new(2.3f, 0.24f, 1.35f), light.Lit(shade));
        }
        for (var row = 0; row * 1.1f < height - 1; row++)
            for (var i = -count * 2; i < count * 2; i++)
                if ((i * 7 + row * 3) % 5 == 0)
                    mesh.Box(new(i * Spacing / 2 + row % 2 * 0.8f, 0.6f + row * 1.1f, 0.02f), new(1.4f, 0.8f, 0.14f), dark);
        return mesh;
    }
}
