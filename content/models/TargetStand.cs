using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A 122 cm face on a straw boss and a wooden easel. The gold is 1.30 m high at z = 0 and looks towards -z.</summary>
public static class TargetStand
{
    public const float GoldHeight = 1.30f, FaceRadius = 0.61f;

    // Ring colours from the outside in, two rings each.
    private static readonly Tint[] colors = ["#F7F6F0", "#26282C", "#1FA4E0", "#EA3138", "#FFD51F"];
    private static readonly Tint blackRingLine = "#74787E", ringLine = "#2A2C30", centreLine = "#B8860B";

    private const float BossRadius = 0.70f;

    /// <summary>
    /// Ring lines are as wide as one pixel at this distance; none beyond 15 m, where they would break into dashes.
    /// </summary>
    public static MeshBuilder Build(float distanceMeters)
    {
        var isNear = distanceMeters <= 15;
        var mesh = new MeshBuilder();
        AddBoss(mesh, isNear ? 56 : 36, isNear ? 9 : 4, isNear ? 3 : 2);
        AddFace(mesh, isNear ? 70 : 48, isNear ? MathF.Max(0.003f, 0.0007f * distanceMeters) : 0);
        AddEasel(mesh);
        mesh.ShadeFoot(0.5f, 0.5f);
        return mesh;
    }

    /// <summary>A thick disc of coiled straw; each coil is a shallow bulge. Where the face hides it, there is none.</summary>
    private static void AddBoss(MeshBuilder mesh, int around, int coils, int stepsPerCoil)
    {
        var rings = coils * stepsPerCoil;
        var hidden = (int)(coils * FaceRadius / BossRadius) * stepsPerCoil;
        for (var ring = hidden; ring <= rings; ring++)
            for (var s = 0; s < around; s++)
            {
                var (sin, cos) = MathF.SinCos(s * MathF.Tau / around);
                var (bulge, slope) = MathF.SinCos(ring * MathF.PI / stepsPerCoil);
                bulge = MathF.Abs(bulge);
                var radius = BossRadius * ring / rings;
                var color = Tint.Mix(Palette.DarkStraw, Palette.Straw, bulge * 0.7f + 0.3f * Noise.At(s * 1.7f, ring * 2));
                mesh.Add(new(cos * radius, GoldHeight + sin * radius, 0.030f - 0.014f * bulge),
                    new(cos * slope * 0.5f, sin * slope * 0.5f, -1), color);
            }
        for (var ring = 0; ring < rings - hidden; ring++)
            mesh.Band(ring * around, (ring + 1) * around, around, isRound: true);

        Vector3 front = new(0, GoldHeight, 0.030f), back = new(0, GoldHeight, 0.190f);
        mesh.Tube([front, Vector3.Lerp(front, back, 0.25f), Vector3.Lerp(front, back, 0.5f), Vector3.Lerp(front, back, 0.75f),
            back],
            t => new Vector2(BossRadius + 0.025f * MathF.Sin(t * MathF.PI)), around,
            (t, s) => Tint.Mix(Palette.DarkStraw, Palette.Straw, Noise.At(s * 90, t * 4)), Vector3.UnitX, hasCaps: false);
        mesh.Ring(back, Vector3.UnitZ, Vector3.UnitX, 0, BossRadius, 24, Palette.DarkStraw);
    }

    /// <summary>Ten flat bands with thin dividing lines, a hair in front of the boss.</summary>
    private static void AddFace(MeshBuilder mesh, int around, float line)
    {
        const float ringWidth = FaceRadius / 10;
        mesh.Glow = 0.045f; // white must stay white: the face is the brightest thing on the range
        for (var i = 0; i < 10; i++)
        {
            var color = colors[i / 2];
            var outer = FaceRadius - i * ringWidth;
            if (line > 0) Band(outer - line, outer, i is 2 or 3 ? blackRingLine : Tint.Mix(color, ringLine, 0.35f), 0.010f);
            Band(outer - ringWidth, outer - line, color, 0.010f);
        }
        if (line > 0) Band(ringWidth / 2 - line, ringWidth / 2, centreLine, 0.0094f);
        mesh.Glow = 0;

        mesh.Gloss = 0.5f;
        for (var i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(45 + 90 * i));
            // Pins.
            mesh.Ball(new(cos * 0.585f, GoldHeight + sin * 0.585f, 0.008f), new(0.012f, 0.012f, 0.008f), Palette.Steel, 4, 8);
        }
        mesh.Gloss = 0;

        void Band(float inner, float outer, Tint color, float z) =>
            mesh.Ring(new(0, GoldHeight, z), -Vector3.UnitZ, Vector3.UnitX, inner, outer, around, color);
    }

    private static void AddEasel(MeshBuilder mesh)
    {
        foreach (var (_, x) in Side.Both)
            mesh.Rod(new(x * 0.62f, 0, -0.02f), new(x * 0.20f, 2.12f, 0.26f), 0.038f, 0.034f, 8, Palette.Wood);
        mesh.Rod(new(0, 0, 1.05f), new(0, 2.10f, 0.28f), 0.036f, 0.032f, 8, Palette.DarkWood);
        mesh.Rod(new(-0.60f, 0.56f, 0.10f), new(0.60f, 0.56f, 0.10f), 0.034f, 0.034f, 8, Palette.DarkWood);
    }
}
