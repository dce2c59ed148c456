using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>Spears of ice that grow out of the sand, 1.3 m high, and shine from within.</summary>
public static class IceCrystal
{
    private static readonly Tint deep = "#3FA7E8", light = "#E6FBFF";

    // Where each spear leans to, its height and its width.
    private static readonly (float X, float Z, float Height, float Width)[] spears =
        [(0, 0, 1.3f, 0.24f), (0.34f, 0.1f, 0.85f, 0.18f), (-0.32f, 0.14f, 0.95f, 0.17f), (0.1f, -0.34f, 0.72f, 0.16f),
            (-0.14f, 0.36f, 0.6f, 0.15f), (0.42f, -0.2f, 0.5f, 0.13f)];

    public static MeshBuilder Build()
    {
        var mesh = new MeshBuilder { Gloss = 1, Glow = 0.16f, Thin = 0.5f };
        foreach (var (x, z, height, width) in spears)
        {
            Vector3 foot = new(x * 0.6f, -0.1f, z * 0.6f), tip = new(x * 1.5f, height, z * 1.5f);
            mesh.Tube([foot, Vector3.Lerp(foot, tip, 0.72f), tip], t => new(t < 0.9f ? width * (1 - 0.15f * t) : 0.004f), 6,
                (t, s) => Tint.Mix(deep, light, t * 0.7f + 0.3f * ((int)(s * 6) % 2)), isCrisp: true);
        }
        return mesh;
    }
}
