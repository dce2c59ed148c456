/*
 * Makes a rabbit in two halves that meet only in the names of bones. Sculpt lays down the
 * skeleton, hangs flesh, eyes and nose on it, and colours the fur from a RabbitCoat. The other
 * public methods are movements: each clears the pose and sets it anew from the seconds given,
 * keeping nothing between calls, so they can be asked for any moment in any order. A bone renamed
 * in AddBones must be renamed in the movements and in the parts that hang on it.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>Known by its ears and white tail; 0.45 m long, drawn half as large again so that a television shows it.</summary>
public static class Rabbit
{
    /// <summary>
    /// Nothing in this class applies it: the sculpture is made at natural size, and 0.45 m becomes
    /// 0.675 m only where the scale is used.
    /// </summary>
    public const float PlayScale = 1.5f;

    /// <summary>
    /// The same for every coat, unlike the colours that come from RabbitCoat.
    /// </summary>
    private static readonly Tint white = "#FFFFFF", nose = "#C9706A", dark = "#1C120C";

    public static Sculpture Sculpt(float coarseness, RabbitCoat coat)
    {
        var body = new Sculpture(0.0138f, coarseness) { SkinSoftness = 0.02f };
        // Comes first, because the trunk, face and limbs are hung on bones by name.
        AddBones(body);
        AddTrunk(body, coat);
        AddFace(body);
        foreach (var (side, x) in Side.Both) AddLimbs(body, coat, side, x);
        AddMarks(body, coat);
        return body;
    }

    /// <summary>Sits and sniffs; now and then an ear turns.</summary>
    public static void Idle(Pose pose, float seconds)
    {
        pose.Clear();
        // A fast tremble let through only while the slow wave is positive: bursts of about 2.9 s
        // with pauses as long.
        var sniff = MathF.Sin(seconds * 14) * MathF.Max(0, MathF.Sin(seconds * 1.1f));
        pose.Turn("chest", -10 + MathF.Sin(seconds * 2) * 1.5f);
        pose.Turn("neck", -4).Turn("head", 10 + sniff * 2, MathF.Sin(seconds * 0.7f) * 22);
        pose.Turn("earL", -4, 0, 8 + MathF.Max(0, MathF.Sin(seconds * 2.3f)) * 14).Turn("earR", -8, 0, -6);
    }

    /// <summary>Nibbles at the grass, and looks up every few seconds whether anybody comes.</summary>
    public static void Eat(Pose pose, float seconds)
    {
        pose.Clear();
        // Rises from 0 to 1 between 3.4 and 4.0 s of each 5.5 s, and is back at 0 by 5.4 s. It is
        // 0 at both ends of the period, so the repeat doesn't jump. Below, every angle is mixed
        // from a share for down and one for up.
        var up = Noise.Step(0.62f, 0.72f, Phase(seconds, 5.5f)) - Noise.Step(0.90f, 0.98f, Phase(seconds, 5.5f));
        var down = 1 - up;
        var nibble = MathF.Sin(seconds * 19) * (0.4f + 0.6f * down);
        pose.Turn("hips", 14 * down - 6 * up).Turn("chest", 16 * down - 8 * up + MathF.Sin(seconds * 2));
        pose.Turn("neck", 34 * down - 4, MathF.Sin(seconds * 0.8f) * 12 * down);
        pose.Turn("head", 22 * down + 4 + nibble * 2.4f, MathF.Sin(seconds * 1.9f) * 26 * up);
        foreach (var (side, x) in Side.Both)
        {
            // x is 1 or -1; inside the sine it shifts the phase, so that the ears don't flick
            // together.
            pose.Turn("ear", side, -34 * down + 6 * up, 0, x * (-8 - MathF.Max(0, MathF.Sin(seconds * 3.1f + x)) * 12 * up));
            pose.Turn("thigh", side, -14 * down + 6 * up).Turn("arm", side, -30 * down + 14 * up).Turn("hand", side, 8 * down);
        }
    }

    /// <summary>Up on its haunches: each ear turns on its own, and the head follows in jerks.</summary>
    public static void Listen(Pose pose, float seconds)
    {
        pose.Clear();
        var look = Attention.Held(seconds * 0.55f, 34);
        // Turns add up from parent to child: -38 - 12 + 10 + 34 leaves the head at about -6,
        // nearly level although the body is upright. Whoever changes one of them must make up for
        // it in another.
        pose.Turn("hips", -38 + MathF.Sin(seconds * 2.2f)).Turn("chest", -12).Turn("neck", 10).Turn("head", 34, look);
        // Different rates and offsets keep the ears from moving with each other or with the head.
        pose.Turn("earL", -6, Attention.Held(seconds * 0.9f + 7, 40), 6)
            .Turn("earR", -6, Attention.Held(seconds * 0.8f + 3, 40), -6);
        // Thigh and foot cancel the hips, -38 + 34 + 4 = 0, so the feet stay flat.
        foreach (var (side, x) in Side.Both)
            pose.Turn("thigh", side, 34).Turn("foot", side, 4).Turn("arm", side, 26, x * -8).Turn("hand", side, 58);
        pose.Lift = 0.012f;
    }

    /// <summary>Wipes its nose with both paws.</summary>
    public static void Wash(Pose pose, float seconds)
    {
        pose.Clear();
        // The paws go up from 0.24 to 0.64 s of each 4 s and come down from 2.88 to 3.36 s. The
        // strokes are multiplied by this too, so they fade in and out with it.
        var wipes = Noise.Step(0.06f, 0.16f, Phase(seconds, 4)) - Noise.Step(0.72f, 0.84f, Phase(seconds, 4));
        var stroke = MathF.Sin(seconds * 17) * wipes;
        pose.Turn("hips", -30).Turn("chest", -4 + 8 * wipes).Turn("neck", 12 + 10 * wipes);
        // Together with hips, chest and neck the head stands at -2 degrees at rest and bows to 32
        // while wiping. Looking about stops meanwhile, through 1 - wipes.
        pose.Turn("head", 20 + 16 * wipes + stroke * 4, MathF.Sin(seconds * 1.1f) * 16 * (1 - wipes));
        foreach (var (side, x) in Side.Both)
        {
            pose.Turn("ear", side, -14 - 14 * wipes + stroke * 3, 0, x * -8);
            // As in Listen, 27 + 3 undoes the hips' -30 and keeps the feet flat.
            pose.Turn("thigh", side, 27).Turn("foot", side, 3);
            pose.Turn("arm", side, 18 - 78 * wipes + stroke * 12, x * -10).Turn("hand", side, 40 - 62 * wipes);
        }
        pose.Lift = 0.010f;
    }

    /// <summary>One hop a second, 0.9 m long.</summary>
    public static void Hop(Pose pose, float seconds)
    {
        pose.Clear();
        // The fraction of the second. The waves below make one full turn in it, so one hop runs
        // into the next without a jump.
        var cycle = seconds - MathF.Floor(seconds);
        var wave = MathF.Sin(cycle * MathF.Tau);
        var stretch = MathF.Sin(cycle * MathF.Tau + 0.4f); // +1 long, -1 gathered
        pose.Turn("hips", -16 * wave).Turn("chest", 10 * stretch).Turn("tail", -14 * stretch);
        pose.Turn("neck", 8 * wave).Turn("head", 10 * wave - 6 * stretch);
        foreach (var (side, _) in Side.Both)
        {
            // Max lets the foot push only while the body is long, and the hand below fold only
            // while it is gathered.
            pose.Turn("thigh", side, 34 * stretch + 8).Turn("foot", side, 42 * MathF.Max(0, stretch) - 8);
            pose.Turn("arm", side, -42 * stretch - 6).Turn("hand", side, 24 * MathF.Max(0, -stretch));
            pose.Turn("ear", side, -26 - 16 * wave);
        }
        // Off the ground from about 0.08 to 0.82 of the cycle, highest at 0.45 with 0.13. Only
        // height is set here; the way forward has to come from the caller.
        pose.Lift = 0.13f * MathF.Max(0, MathF.Sin(cycle * MathF.PI * 1.35f - 0.35f));
    }

    /// <summary>Falls on its left side.</summary>
    public static void Die(Pose pose, float seconds) => Fall(pose, seconds, 1);

    public static void DieOnRight(Pose pose, float seconds) => Fall(pose, seconds, -1);

    /// <summary>
    /// up is 1 or -1 and changes only the direction of the roll. After half a second share stays at
    /// 1, so the body remains lying for as long as this is called.
    /// </summary>
    private static void Fall(Pose pose, float seconds, float up)
    {
        pose.Clear();
        var share = Math.Clamp(seconds / 0.5f, 0, 1);
        var k = Noise.Ease(share);
        pose.Turn("hips", 0, 0, up * 86 * k).Turn("chest", -14 * k).Turn("head", -22 * k);
        foreach (var (side, _) in Side.Both)
        {
            // Shuts the eye by shrinking it, but never quite to a size of 0.
            pose.Size("eye", side, MathF.Max(1 - k, 0.001f));
            pose.Turn("arm", side, -35 * k).Turn("thigh", side, 30 * k).Turn("ear", side, -40 * k);
        }
        // A little jump that is over when share reaches 1, leaving the body 0.055 lower, on its
        // side.
        pose.Lift = -0.055f * k + 0.10f * MathF.Sin(MathF.PI * share);
    }

    /// <summary>From 0 to 1 in each period.</summary>
    private static float Phase(float seconds, float period) => seconds / period - MathF.Floor(seconds / period);

    private static void AddBones(Sculpture body)
    {
        // Places are measured from the model's origin, not from the parent, and are the points
        // about which the bones turn. A parent is named before its children.
        body.Bone("hips", null, 0, 0.15f, -0.09f).Bone("chest", "hips", 0, 0.16f, 0.03f).Bone("tail", "hips", 0, 0.17f, -0.20f);
        body.Bone("neck", "chest", 0, 0.205f, 0.11f).Bone("head", "neck", 0, 0.25f, 0.14f);
        foreach (var (side, x) in Side.Both)
        {
            body.Bone("ear" + side, "head", x * 0.022f, 0.315f, 0.135f).Bone("eye" + side, "head", x * 0.044f, 0.275f, 0.178f);
            body.Bone("thigh" + side, "hips", x * 0.06f, 0.135f, -0.08f);
            body.Bone("foot" + side, "thigh" + side, x * 0.072f, 0.035f, -0.13f);
            body.Bone("arm" + side, "chest", x * 0.036f, 0.13f, 0.085f);
            body.Bone("hand" + side, "arm" + side, x * 0.038f, 0.05f, 0.105f);
        }
    }

    private static void AddTrunk(Sculpture body, RabbitCoat coat)
    {
        body.Egg("hips", new(0, 0.150f, -0.095f), new(0.088f, 0.100f, 0.115f), coat.Fur, 0.05f, -8);
        body.Egg("chest", new(0, 0.150f, 0.035f), new(0.070f, 0.078f, 0.100f), coat.Fur, 0.08f, -12);
        body.Egg("neck", new(0, 0.195f, 0.105f), new(0.050f, 0.055f, 0.055f), coat.Fur, 0.06f);
        body.Egg("head", new(0, 0.262f, 0.150f), new(0.056f, 0.056f, 0.062f), coat.Fur, 0.035f);
        // The muzzle. Nose and mouth in AddFace are set against its front, so they must move with
        // it.
        body.Egg("head", new(0, 0.244f, 0.196f), new(0.036f, 0.032f, 0.034f), coat.Belly, 0.035f);
        body.Egg("tail", new(0, 0.172f, -0.215f), new(0.040f, 0.042f, 0.038f), white, 0.010f);
    }

    private static void AddLimbs(Sculpture body, RabbitCoat coat, string side, float x)
    {
        body.Egg("head", new(x * 0.026f, 0.240f, 0.172f), new(0.030f, 0.028f, 0.032f), coat.Fur, 0.02f);
        // Turns multiplied by x are mirrored for the other ear; the backward tilt of -14 is the
        // same for both.
        body.Egg("ear" + side, new(x * 0.034f, 0.392f, 0.112f), new(0.027f, 0.088f, 0.015f), coat.Fur,
            0.016f, -14, x * 22, x * -7);
        body.Egg("thigh" + side, new(x * 0.066f, 0.110f, -0.085f), new(0.036f, 0.076f, 0.078f), coat.Fur, 0.022f, 10);
        body.Limb("foot" + side, new(x * 0.074f, 0.026f, -0.135f), new(x * 0.078f, 0.022f, 0.010f), 0.022f, 0.021f, coat.Belly);
        // Ends exactly where AddBones puts the hand's bone, so the wrist bends at the joint.
        body.Limb("arm" + side, new(x * 0.038f, 0.125f, 0.085f), new(x * 0.038f, 0.05f, 0.105f), 0.027f, 0.019f,
            coat.Fur, 0.025f);
        body.Limb("hand" + side, new(x * 0.038f, 0.048f, 0.105f), new(x * 0.040f, 0.018f, 0.128f), 0.018f, 0.018f,
            coat.Belly, 0.018f);
    }

    private static void AddFace(Sculpture body)
    {
        foreach (var (side, x) in Side.Both)
            body.Extra("eye" + side, mesh =>
            {
                mesh.Gloss = 1;
                mesh.Ball(new(x * 0.0465f, 0.275f, 0.178f), new(0.0125f, 0.0165f, 0.0145f), dark);
                (mesh.Gloss, mesh.Glow) = (0, 0.35f);
                // The glint sits outward, above and in front of the eye's centre, where it breaks
                // through the surface.
                mesh.Ball(new(x * 0.0555f, 0.2825f, 0.1855f), new(0.004f), white, 5, 8);
            });
        body.Extra("head", mesh =>
        {
            foreach (var (_, x) in Side.Both)
                mesh.Rod(new(0, 0.238f, 0.229f), new(x * 0.011f, 0.231f, 0.224f), 0.0018f, 0.0014f, 4, dark);
            mesh.Rod(new(0, 0.250f, 0.230f), new(0, 0.238f, 0.229f), 0.0018f, 0.0018f, 4, dark);
            // Set only after the mouth's lines, which therefore stay dull.
            mesh.Gloss = 0.4f;
            mesh.Ball(new(0, 0.257f, 0.2285f), new(0.0115f, 0.008f, 0.0065f), nose, 6, 8);
        });
    }

    private static void AddMarks(Sculpture body, RabbitCoat coat)
    {
        foreach (var (_, x) in Side.Both)
        {
            // Has the same three turns as the ear in AddLimbs, and must keep them to lie along it.
            // Being narrower and shorter, it leaves a rim of fur.
            body.Mark(new(x * 0.036f, 0.395f, 0.128f), new(0.017f, 0.076f, 0.017f), coat.Ears, 0.35f, -14, x * 22, x * -7);
            body.Mark(new(x * 0.050f, 0.275f, 0.170f), new(0.020f, 0.026f, 0.028f), coat.Belly, 0.5f);
        }
        body.Mark(new(0, 0.05f, 0), new(0.085f, 0.060f, 0.24f), coat.Belly, 0.5f);
        body.Mark(new(0, 0.262f, -0.08f), new(0.075f, 0.060f, 0.20f), coat.Back, 1.1f);
        body.Mark(new(0, 0.330f, 0.135f), new(0.050f, 0.034f, 0.060f), coat.Back, 0.9f);
        body.Mark(new(0, 0.135f, 0.125f), new(0.040f, 0.060f, 0.045f), coat.Belly, 0.7f);
        // The limits keep tufts to the trunk, away from face, ears and feet; the next call takes
        // the tail end.
        body.Tufts(240, 0.030f, 0.12f, p => p.Z is > -0.19f and < 0.08f && p.Y is > 0.06f and < 0.27f);
        body.Tufts(80, 0.026f, 0.7f, p => p.Z < -0.20f);
    }
}
