/*
 * Builds banded desert rock as upright tubes whose radius and colour change with height; the seed
 * varies them, and equal seeds give equal rocks.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A table mountain in red bands, 10 m high and as wide.</summary>
public static class Mesa
{
    private const int Steps = 11, Sides = 11;

    private static readonly Tint[] bands = ["#B9502E", "#D97842", "#E89A5C", "#C4613A"];

    public static MeshBuilder Build(int seed)
    {
        // Twelve points from y = -0.5, sunk into the ground, up to 9.95, each pushed sideways a
        // little.
        var path = new Vector3[Steps + 1];
        for (var i = 0; i <= Steps; i++)
            path[i] = new(Noise.At(seed * 3, i) * 0.5f, -0.5f + i * 0.95f, Noise.At(i, seed * 5) * 0.5f);
        var mesh = new MeshBuilder();
        // The floor term cuts the radius by 0.175 at each quarter of the height, which makes the
        // terraces.
        mesh.Tube(path, t => new(4.6f - 1.6f * t - 0.175f * MathF.Floor(t * 4) + 0.7f * Noise.At(t * 19, seed * 9)), Sides,
            (t, s) => bands[(int)(t * Steps) % bands.Length].Lit(0.86f + 0.28f * Noise.At(s * 11, t * 7 + seed)), isCrisp: true);
        return mesh;
    }

    /// <summary>A flat rock to stand on, 1 m in each direction, with its top at the origin.</summary>
    public static MeshBuilder Ledge(int seed)
    {
        var mesh = new MeshBuilder();
        // The seed shifts the bands and must not be negative, as it goes into an array index.
        mesh.Tube([new(0, -1.05f, 0), new(0, -0.72f, 0), new(0, -0.4f, 0), new(0, -0.12f, 0), new(0, 0, 0)],
            t => new(0.66f - 0.08f * t - 0.02f * ((int)(t * 4) % 2)), Sides,
            (t, s) => bands[(int)(t * 4 + seed) % bands.Length].Lit(0.9f + 0.2f * Noise.At(s * 11, t * 5 + seed)), Vector3.UnitX,
            isCrisp: true);
        return mesh;
    }
}
