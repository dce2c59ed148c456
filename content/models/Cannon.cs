using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// A fat cannon on a carriage, 1.6 m long, that shoots along +z. The barrel is a part of its own, so that it can kick.
/// </summary>
public static class Cannon
{
    private static readonly Tint iron = "#3A4250", band = "#FFC93C", inside = "#12151A", wheel = "#B5502E";

    /// <summary>Where its barrel hangs in the carriage, seen from the ground below it.</summary>
    public static Vector3 Trunnion { get; } = new(0, 0.62f, 0);

    /// <summary>Where balls come out, seen from the trunnion.</summary>
    public static Vector3 Muzzle { get; } = new(0, 0, 0.95f);

    public static MeshBuilder Barrel()
    {
        var mesh = new MeshBuilder { Gloss = 0.6f };
        Vector3[] path =
        [
            new(0, 0, -0.58f), new(0, 0, -0.54f), new(0, 0, -0.42f), new(0, 0, -0.36f), new(0, 0, 0.20f), new(0, 0, 0.26f),
            new(0, 0, 0.72f), new(0, 0, 0.80f), new(0, 0, 0.92f), Muzzle,
        ];
        ReadOnlySpan<float> radii = [0.16f, 0.25f, 0.28f, 0.27f, 0.235f, 0.23f, 0.19f, 0.21f, 0.27f, 0.26f];
        var profile = radii.ToArray();
        mesh.Tube(path, t => new(profile[(int)MathF.Round(t * (profile.Length - 1))]), 20,
            (t, _) => t is > 0.23f and < 0.33f or > 0.45f and < 0.56f or > 0.78f ? band : iron, isCrisp: true);
        mesh.Ball(new(0, 0, -0.66f), new(0.10f), band, 8, 14);
        mesh.Gloss = 0;
        mesh.Ring(Muzzle + new Vector3(0, 0, 0.012f), Vector3.UnitZ, Vector3.UnitX, 0, 0.175f, 20, inside);
        return mesh;
    }

    public static MeshBuilder Carriage()
    {
        var mesh = new MeshBuilder();
        foreach (var (_, x) in Side.Both)
        {
            mesh.Box(new(x * 0.32f, 0.44f, -0.06f), new(0.10f, 0.34f, 0.74f), Palette.Wood);
            mesh.Box(new(x * 0.32f, 0.66f, 0.05f), new(0.11f, 0.14f, 0.30f), Palette.DarkWood);
            foreach (var z in (ReadOnlySpan<float>)[-0.34f, 0.26f])
            {
                mesh.Rod(new(x * 0.38f, 0.20f, z), new(x * 0.50f, 0.20f, z), 0.20f, 0.20f, 18, wheel);
                mesh.Rod(new(x * 0.49f, 0.20f, z), new(x * 0.53f, 0.20f, z), 0.06f, 0.05f, 10, band);
            }
        }
        mesh.Box(new(0, 0.32f, -0.06f), new(0.56f, 0.10f, 0.62f), Palette.DarkWood);
        mesh.ShadeFoot(0.3f, 0.35f);
        return mesh;
    }
}
