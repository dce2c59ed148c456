/*
 * Builds the bale from a tube for the round side and flat rings for both ends, raised by its
 * radius so that it rests on y = 0.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A round straw bale, lying on its side along the x axis.</summary>
public static class StrawBale
{
    public static MeshBuilder Build()
    {
        const float radius = 0.62f, half = 0.60f;
        const int around = 26, coils = 8;
        var mesh = new MeshBuilder();
        // The outer 3 cm narrow from 0.62 to 0.56, which takes off the sharp edge.
        mesh.Tube([new(-half, radius, 0), new(-0.57f, radius, 0), new(0, radius, 0), new(0.57f, radius, 0), new(half, radius, 0)],
            t => new(t is 0 or 1 ? 0.56f : radius), around,
            (t, s) => Tint.Mix(Palette.DarkStraw, Palette.BrightStraw, Noise.At(s * 60, t * 3)), Vector3.UnitY, hasCaps: false);
        foreach (var (_, x) in Side.Both)
            for (var coil = 0; coil < coils; coil++)
            {
                var color = Tint.Mix(Palette.DarkStraw.Lit(0.9f), Palette.BrightStraw, (coil & 1) * 0.7f + 0.15f);
                // Eight coils of 0.07 end at 0.56, just where the tube does; change them together,
                // or a gap opens at the edge.
                mesh.Ring(new(x * half, radius, 0), new(x, 0, 0), Vector3.UnitZ, 0.07f * coil, 0.07f * (coil + 1), around, color);
            }
        mesh.ShadeFoot(0.5f, 0.7f);
        return mesh;
    }
}
