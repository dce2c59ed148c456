/*
 * Builds a low barrier: a rail along x and twelve pointed poles that lean across it by turns to
 * either side, varied by noise taken from their index.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;

namespace Fletchwise.Content.Models;

/// <summary>Sharpened poles against whoever comes over the plain: 2 m wide along x, 0.6 m high.</summary>
public static class Stakes
{
    private const int Pairs = 6;

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder();
        mesh.Rod(new(-1, 0.3f, 0), new(1, 0.32f, 0), 0.05f, 0.045f, 6, Palette.DarkWood);
        for (var i = 0; i < Pairs * 2; i++)
        {
            // From -0.92 to 0.92 in 11 gaps of about 0.17 m. With lean 1 a pole goes from z =
            // -0.22 to 0.20, and so crosses the rail at z = 0.
            var (x, lean) = (-0.92f + i * 1.84f / (Pairs * 2 - 1), i % 2 == 0 ? 1 : -1);
            var way = new Vector3(0.05f * Noise.At(i * 3, 1), 0.62f + 0.1f * Noise.At(i, 5), lean * 0.42f);
            Vector3 foot = new(x, -0.05f, lean * -0.22f), tip = foot + way;
            var neck = Vector3.Lerp(foot, tip, 0.82f);
            mesh.Rod(foot, neck, 0.045f, 0.045f, 6, Palette.Wood.Lit(0.85f + 0.3f * Noise.At(i, 9)));
            mesh.Rod(neck, tip, 0.045f, 0.003f, 6, Palette.Straw);
        }
        mesh.ShadeFoot(0.2f);
        return mesh;
    }
}
