/*
 * Shapes a humanoid on named bones and animates it. Sculpt sets up the bones, then the soft shapes
 * that name them, then target and face, which hang on chest and head. Each movement clears the
 * pose and sets it anew from the seconds alone, so movements can follow each other in any order
 * and keep no state here. Limb bones are named by a part and a side, and the names must agree
 * between sculpture and movements. The figure faces +z.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// A padded figure to train on, 1.9 m high, with a target on its chest: a toy, and never a person.
/// </summary>
public static class TrainingFigure
{
    private static readonly Tint dark = "#2B3A42", pad = "#F4EBD8", seam = "#D8C9AC", visor = "#1B2B33", eye = "#62E6D6";

    /// <summary>
    /// From the largest to the smallest: each is a full disc laid over the one before, so the order
    /// must hold.
    /// </summary>
    private static readonly (Tint Color, float Radius)[] rings =
        [("#FFFFFF", 0.150f), ("#EA3138", 0.108f), ("#FFFFFF", 0.070f), ("#FFD51F", 0.036f)];

    /// <summary>What it wears tells how quick it is, or whose side it is on.</summary>
    public static Sculpture Sculpt(Tint cloth, float coarseness)
    {
        var body = new Sculpture(0.040f, coarseness) { SkinSoftness = 0.035f };
        AddBones(body);
        body.Egg("hips", new(0, 0.97f, 0), new(0.190f, 0.150f, 0.150f), dark, 0.05f);
        body.Egg("chest", new(0, 1.28f, 0), new(0.250f, 0.255f, 0.180f), cloth, 0.05f);
        body.Egg("chest", new(0, 1.42f, 0), new(0.270f, 0.110f, 0.155f), cloth, 0.08f); // shoulders
        body.Limb("head", new(0, 1.50f, 0), new(0, 1.60f, 0), 0.068f, 0.068f, dark, 0.03f);
        body.Egg("head", new(0, 1.745f, 0), new(0.168f, 0.185f, 0.170f), pad, 0.03f);
        foreach (var (side, x) in Side.Both) AddLimbs(body, side, x, cloth);
        body.Mark(new(0, 1.13f, 0), new(0.30f, 0.030f, 0.30f), seam, 0.3f);
        AddTarget(body);
        AddFace(body);
        return body;
    }

    /// <summary>A steady walk; one cycle a second, 1.35 m long.</summary>
    public static void Walk(Pose pose, float seconds)
    {
        pose.Clear();
        var a = seconds * MathF.Tau;
        var swing = MathF.Sin(a);
        // Turns add up from hips over chest to head: -6 + 12 - 6 is 0, so the head keeps looking
        // ahead while the body twists.
        pose.Turn("hips", 0, -6 * swing).Turn("chest", 4, 12 * swing).Turn("head", -3, -6 * swing);
        foreach (var (side, x) in Side.Both)
        {
            // The two sides are half a cycle apart. Lift is above 0 only while the leg comes
            // forward; at a = 0 one knee is bent by 48 degrees, the other by 6.
            var own = MathF.Sin(a + (x > 0 ? 0 : MathF.PI));
            var lift = MathF.Max(0, MathF.Cos(a + (x > 0 ? 0 : MathF.PI)));
            pose.Turn("leg", side, -27 * own - 8 * lift).Turn("shin", side, 6 + 42 * lift);
            // Arms go against the legs, and the elbow bends further while its arm is in front.
            pose.Turn("arm", side, 26 * own, 0, x * 4).Turn("fore", side, -18 - 10 * MathF.Max(0, -own));
        }
        // Two rises a cycle, one for each step, between -0.020 and 0.002.
        pose.Lift = 0.022f * MathF.Abs(MathF.Cos(a)) - 0.020f;
    }

    /// <summary>The same, low behind cover: shorter steps, 0.75 m long.</summary>
    public static void Sneak(Pose pose, float seconds)
    {
        pose.Clear();
        var a = seconds * MathF.Tau;
        // 10 + 16 - 22 leaves the head tilted by only 4 degrees: bent over, but looking ahead.
        pose.Turn("hips", 10, -4 * MathF.Sin(a)).Turn("chest", 16, 8 * MathF.Sin(a)).Turn("head", -22, -4 * MathF.Sin(a));
        foreach (var (side, x) in Side.Both)
        {
            var phase = a + (x > 0 ? 0 : MathF.PI);
            var (own, lift) = (MathF.Sin(phase), MathF.Max(0, MathF.Cos(phase)));
            pose.Turn("leg", side, -70 - 16 * own - 10 * lift).Turn("shin", side, 98 + 22 * lift);
            Guard(pose, side, x);
        }
        // Folded legs are about 0.3 m shorter, so the body must come down as much; change the
        // bends and this together.
        pose.Lift = -0.32f + 0.015f * MathF.Abs(MathF.Cos(a));
    }

    /// <summary>Waits on bent knees and looks about.</summary>
    public static void Crouch(Pose pose, float seconds)
    {
        pose.Clear();
        pose.Turn("hips", 10).Turn("chest", 16 + MathF.Sin(seconds * 1.8f)).Turn("head", -22, 14 * MathF.Sin(seconds * 0.9f));
        foreach (var (side, x) in Side.Both)
        {
            pose.Turn("leg", side, -78 + 10 * x, 0, 6 * x).Turn("shin", side, 104 - 4 * x);
            Guard(pose, side, x);
        }
        pose.Lift = -0.34f;
    }

    /// <summary>Leans forward and comes on fast; one cycle a second, 2.4 m long.</summary>
    public static void Run(Pose pose, float seconds)
    {
        pose.Clear();
        var a = seconds * MathF.Tau;
        pose.Turn("hips", 8, -9 * MathF.Sin(a)).Turn("chest", 9, 18 * MathF.Sin(a)).Turn("head", -14, -9 * MathF.Sin(a));
        foreach (var (side, x) in Side.Both)
        {
            var phase = a + (x > 0 ? 0 : MathF.PI);
            var (own, lift) = (MathF.Sin(phase), MathF.Max(0, MathF.Cos(phase)));
            pose.Turn("leg", side, -46 * own - 22 * lift).Turn("shin", side, 14 + 84 * lift);
            pose.Turn("arm", side, 44 * own, 0, x * 6).Turn("fore", side, -78);
        }
        pose.Lift = 0.07f * MathF.Abs(MathF.Cos(a)) - 0.03f;
    }

    public static void Stand(Pose pose, float seconds)
    {
        pose.Clear();
        pose.Turn("chest", MathF.Sin(seconds * 1.8f), 3 * MathF.Sin(seconds * 0.5f));
        pose.Turn("head", 0, 16 * MathF.Sin(seconds * 0.7f));
        // Adding x shifts the two arms in time, so they do not swing as one.
        foreach (var (side, x) in Side.Both) pose.Turn("arm", side, 2 * MathF.Sin(seconds * 1.8f + x), 0, x * 5);
    }

    /// <summary>Tips over backwards like a skittle, bounces once and lies.</summary>
    public static void Fall(Pose pose, float seconds)
    {
        pose.Clear();
        const float down = 0.55f;
        // Runs from 0 to 1 and stays there. Its square makes the fall speed up: after half the
        // time the hips have turned by 22 of 88 degrees. Seconds must not be negative.
        var k = MathF.Min(seconds / down, 1);
        // Only the upper halves of a fading wave: the first peaks near 0.5, which is 4.6 degrees
        // at the hips, the next near 0.02, too little to see.
        var bounce = seconds > down ? MathF.Max(0, MathF.Sin((seconds - down) * 14)) * MathF.Exp((down - seconds) * 7) : 0;
        pose.Turn("hips", -88 * k * k + 9 * bounce).Turn("head", 18 * k * (1 - bounce)).Turn("chest", 7 * k);
        foreach (var (side, x) in Side.Both)
        {
            pose.Turn("arm", side, -34 * k, 0, x * 64 * k).Turn("fore", side, -12 * k);
            pose.Turn("leg", side, -6 * k - 22 * bounce, 0, x * 13 * k).Turn("shin", side, 10 * k);
        }
        // Brings the hips from 0.95 m down to 0.15, which is their depth, so the back lies on the
        // ground.
        pose.Lift = -0.80f * k * k + 0.06f * bounce;
    }

    /// <summary>Fists up before the chest.</summary>
    private static void Guard(Pose pose, string side, float x) => pose.Turn("arm", side, -28, 0, x * 8).Turn("fore", side, -96);

    private static void AddBones(Sculpture body)
    {
        // Joints are places in the standing figure, not offsets from the parent. The hips are the
        // root, so turning them carries the whole body.
        body.Bone("hips", null, 0, 0.95f, 0).Bone("chest", "hips", 0, 1.10f, 0).Bone("head", "chest", 0, 1.52f, 0);
        foreach (var (side, x) in Side.Both)
        {
            body.Bone("leg" + side, "hips", x * 0.11f, 0.90f, 0).Bone("shin" + side, "leg" + side, x * 0.12f, 0.50f, 0.01f);
            body.Bone("arm" + side, "chest", x * 0.25f, 1.42f, 0).Bone("fore" + side, "arm" + side, x * 0.33f, 1.18f, 0);
        }
    }

    private static void AddLimbs(Sculpture body, string side, float x, Tint cloth)
    {
        // Leg and shin stop 3 to 4 cm short of the knee at 0.50, but their radii of about 0.08
        // overlap there and keep the joint closed.
        body.Limb("leg" + side, new(x * 0.110f, 0.88f, 0), new(x * 0.120f, 0.54f, 0.01f), 0.098f, 0.082f, dark, 0.05f);
        body.Limb("shin" + side, new(x * 0.120f, 0.47f, 0.01f), new(x * 0.125f, 0.15f, 0), 0.080f, 0.064f, dark, 0.025f);
        body.Egg("shin" + side, new(x * 0.128f, 0.065f, 0.045f), new(0.085f, 0.065f, 0.145f), pad, 0.03f);
        body.Limb("arm" + side, new(x * 0.270f, 1.41f, 0), new(x * 0.325f, 1.21f, 0), 0.078f, 0.066f, cloth, 0.05f);
        body.Limb("fore" + side, new(x * 0.335f, 1.15f, 0), new(x * 0.355f, 0.98f, 0.02f), 0.066f, 0.056f, cloth, 0.020f);
        body.Egg("fore" + side, new(x * 0.360f, 0.89f, 0.03f), new(0.070f, 0.084f, 0.070f), pad, 0.025f);
    }

    private static void AddTarget(Sculpture body) => body.Extra("chest", mesh =>
    {
        mesh.Glow = 0.05f;
        // The chest ends at z = 0.18; the discs start just in front of it and lie 3 mm apart, so
        // that none flickers through another.
        for (var i = 0; i < rings.Length; i++)
            mesh.Ring(new(0, 1.30f, 0.187f + i * 0.003f), Vector3.UnitZ, Vector3.UnitX, 0, rings[i].Radius, 28, rings[i].Color);
        mesh.Glow = 0;
        mesh.Tube(Rim(), _ => new(0.010f), 6, (_, _) => dark, hasCaps: false);
    });

    private static Vector3[] Rim()
    {
        // The last point repeats the first, which closes the rim without caps.
        var rim = new Vector3[29];
        for (var i = 0; i < rim.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (rim.Length - 1));
            rim[i] = new(sin * 0.152f, 1.30f + cos * 0.152f, 0.183f);
        }
        return rim;
    }

    private static void AddFace(Sculpture body) => body.Extra("head", mesh =>
    {
        mesh.Gloss = 0.9f;
        mesh.Ball(new(0, 1.762f, 0.098f), new(0.136f, 0.056f, 0.096f), visor, 8, 16);
        // Set after the visor, so that only the eyes shine; they sit half sunk in its surface.
        mesh.Glow = 0.9f;
        foreach (var (_, x) in Side.Both) mesh.Ball(new(x * 0.054f, 1.767f, 0.187f), new(0.021f, 0.021f, 0.010f), eye, 5, 8);
    });
}
