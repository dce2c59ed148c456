/*
 * Builds a balloon from three tubes in one mesh: the body, a knot that reaches a little into it,
 * and a wavy cord hanging below. Gloss and glow are switched off before the cord, which should
 * look dull.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A balloon with its knot at the origin, 0.5 m high; glossy, and bright against the light.</summary>
public static class Balloon
{
    public static MeshBuilder Build(Tint color)
    {
        var mesh = new MeshBuilder { Gloss = 0.9f, Thin = 0.7f, Glow = 0.03f };
        // 15 points have 14 gaps, so the path runs from 0.02 to 0.50. Max guards the top, where
        // the sine of a rounded pi falls just below zero and a fractional power of it would be
        // NaN.
        mesh.Tube(Upwards(15, 0.02f, 0.48f / 14),
            t => new(0.20f * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(t, 0.72f))), 0.62f) + 0.004f), 20,
            (t, _) => color.Lit(0.82f + 0.25f * t), Vector3.UnitX);
        mesh.Tube([new(0, -0.015f, 0), new(0, 0.03f, 0)], t => new(0.024f - 0.016f * t), 8, (_, _) => color.Lit(0.8f),
            Vector3.UnitX);
        (mesh.Gloss, mesh.Glow) = (0, 0);
        var cord = new Vector3[9];
        for (var i = 0; i < cord.Length; i++) cord[i] = new(0.025f * MathF.Sin(i * 1.1f), -0.015f - i * 0.07f, 0);
        mesh.Tube(cord, _ => new(0.0035f), 4, (_, _) => Palette.Cord, hasCaps: false);
        return mesh;
    }

    private static Vector3[] Upwards(int count, float from, float step)
    {
        var path = new Vector3[count];
        for (var i = 0; i < count; i++) path[i] = new(0, from + i * step, 0);
        return path;
    }
}
