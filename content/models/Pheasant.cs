/*
 * Models a pheasant and moves it. Sculpt sets up the bones first and then hangs skin, feathers and
 * feet on them by name; the poses turn the same bones by those names, so a renamed bone must
 * change in both. Each wing exists twice, open and folded, and a pose shrinks the one that it does
 * not use: Beat and Fold do this for most of them. A pose depends only on the seconds given, and
 * starts from a cleared Pose, directly or through Fly.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>Known by its red face, white collar and long barred tail; 0.95 m long.</summary>
public static class Pheasant
{
    /// <summary>
    /// Sculpt does not apply this: the sizes below are those of the unscaled bird.
    /// </summary>
    public const float PlayScale = 1.6f;

    // Nearly nothing: hides the open wings while the bird stands, and the folded ones while it flies.
    private const float Hidden = 0.001f;

    private static readonly Tint copper = "#B4491D", gold = "#E89A36", ink = "#26160F", teal = "#0E5A55", violet = "#2B2F78",
        white = "#FFFFFF", red = "#E0201B", straw = "#D9B87A", bar = "#5A371C", leg = "#A8917A", beak = "#EAD9A6",
        wingBone = "#C98A4A";

    /// <summary>
    /// AddBones has to run first, as the other steps attach their shapes to its bones. A smaller or
    /// larger coarseness goes to the Sculpture only and leaves the number of feathers as it is.
    /// </summary>
    public static Sculpture Sculpt(float coarseness)
    {
        var body = new Sculpture(0.0150f, coarseness) { SkinSoftness = 0.02f };
        AddBones(body);
        AddTrunk(body);
        AddHead(body);
        foreach (var (side, x) in Side.Both)
        {
            AddLeg(body, side, x);
            AddOpenWing(body, side, x);
            AddFoldedWing(body, side, x);
        }
        AddBackFeathers(body);
        AddTail(body);
        return body;
    }

    /// <summary>Four beats a second, quick down and slower up; legs tucked, neck long.</summary>
    public static void Fly(Pose pose, float seconds)
    {
        pose.Clear();
        Beat(pose, seconds * 4, 1);
        pose.Turn("body", -14).Turn("neck", 30).Turn("head", -16).Turn("tail", 8);
        foreach (var (side, _) in Side.Both) pose.Turn("leg", side, 70).Turn("foot", side, 20);
    }

    /// <summary>Steep and loud, as it bursts out of the grass.</summary>
    public static void Climb(Pose pose, float seconds)
    {
        pose.Clear();
        // TakeOff beats at the same speed and strength and ends at the angles set below, so change
        // both together or the bird will jerk between the two.
        Beat(pose, seconds * 6.5f, 1.2f);
        pose.Turn("body", -44).Turn("neck", 34).Turn("head", 10).Turn("tail", 22);
        foreach (var (side, _) in Side.Both) pose.Turn("leg", side, 44).Turn("foot", side, 30);
    }

    /// <summary>On stiff wings, feet first.</summary>
    public static void Glide(Pose pose, float seconds)
    {
        pose.Clear();
        // A quick shiver of 2.5 degrees on a slow sway of 4: the wings stay between 13.5 and 26.5
        // degrees.
        var tremble = MathF.Sin(seconds * 31) * 2.5f + MathF.Sin(seconds * 2.6f) * 4;
        pose.Turn("body", -24, 0, MathF.Sin(seconds * 3) * 4).Turn("neck", 26).Turn("head", 2).Turn("tail", -10);
        foreach (var (side, x) in Side.Both)
        {
            pose.Turn("wing", side, -8, 0, x * (20 + tremble)).Turn("hand", side, -4, x * -6, x * (-14 + tremble));
            pose.Turn("leg", side, -6).Turn("foot", side, -20).Size("fold", side, Hidden);
        }
    }

    /// <summary>Ducks, and is in the air: 0.5 seconds.</summary>
    public static void TakeOff(Pose pose, float seconds)
    {
        pose.Clear();
        var off = Noise.Step(0.14f, 0.5f, seconds);
        // Rises to 1 at 0.14 seconds and fades as off grows, so ducking passes into flying without
        // a jump.
        var duck = Noise.Step(0, 0.14f, seconds) * (1 - off);
        // The wings change from folded to open just before the deepest point of the duck. Taking
        // off 0.12 lets the beat start from its beginning.
        if (seconds > 0.12f) Beat(pose, (seconds - 0.12f) * 6.5f, 1.2f);
        else Fold(pose);
        pose.Turn("body", 14 * duck - 44 * off).Turn("neck", 20 * duck + 34 * off).Turn("head", -20 * duck + 10 * off);
        pose.Turn("tail", -14 * duck + 22 * off);
        foreach (var (side, _) in Side.Both)
            pose.Turn("leg", side, -30 * duck + 44 * off).Turn("foot", side, 44 * duck + 30 * off);
        // Set after Beat on purpose of order: an assignment here replaces the bobbing that Beat
        // has put into Lift.
        pose.Lift = -0.035f * duck + 0.10f * off;
    }

    /// <summary>Leans back against the air, and folds its wings when it stands: 0.6 seconds.</summary>
    public static void Land(Pose pose, float seconds)
    {
        pose.Clear();
        var down = Noise.Step(0.05f, 0.45f, seconds);
        // The knees give from 0.18 seconds, most at 0.34, and are straight again at 0.6. By then
        // down is 1 too, so all the turns below and the lift have come to zero.
        var give = Noise.Step(0.18f, 0.34f, seconds) - Noise.Step(0.34f, 0.6f, seconds);
        if (seconds < 0.38f) Beat(pose, seconds * 6.5f, 1 - down * 0.5f);
        else Fold(pose);
        pose.Turn("body", -40 * (1 - down) + 8 * give).Turn("neck", 30 * (1 - down) + 6 * give).Turn("tail", -16 * (1 - down));
        foreach (var (side, _) in Side.Both)
            pose.Turn("leg", side, 20 * (1 - down) - 24 * give).Turn("foot", side, -14 * (1 - down) + 36 * give);
        pose.Lift = 0.09f * (1 - down) - 0.028f * give;
    }

    /// <summary>Looks round in jerks; now and then it picks up a grain.</summary>
    public static void Stand(Pose pose, float seconds)
    {
        pose.Clear();
        Fold(pose);
        // The share of a round of 4.2 seconds that has passed, from 0 to just under 1. The beak is
        // fully down between 0.62 and 0.84, which is from 2.6 to 3.5 seconds.
        var cycle = seconds / 4.2f - MathF.Floor(seconds / 4.2f);
        var peck = Noise.Step(0.55f, 0.62f, cycle) - Noise.Step(0.84f, 0.92f, cycle);
        // Only the upper half of the sine counts, so the neck stabs and rests in turn, and only
        // while peck is above 0.
        var pick = peck * MathF.Max(0, MathF.Sin(seconds * 13));
        pose.Turn("body", 24 * peck + 1.2f * MathF.Sin(seconds * 2.4f)).Turn("tail", 6 - 10 * peck);
        pose.Turn("neck", 62 * peck + 12 * pick, Jerk(seconds * 0.9f) * 26 * (1 - peck));
        // The added 5 and 9 read other places of the noise, so that head and neck do not turn as
        // one. The factor 1 - peck stops the looking about while the bird eats.
        pose.Turn("head", 22 * peck, Jerk(seconds * 1.3f + 5) * 34 * (1 - peck), Jerk(seconds * 0.7f + 9) * 12);
        // Legs hang on the body, so this takes back its 24 degrees and keeps them upright.
        foreach (var (side, _) in Side.Both) pose.Turn("leg", side, -24 * peck).Turn("foot", side, 0);
    }

    /// <summary>Low on a bough, the long tail hanging.</summary>
    public static void Perch(Pose pose, float seconds)
    {
        pose.Clear();
        Fold(pose);
        pose.Turn("body", -12 + 1.4f * MathF.Sin(seconds * 2.1f)).Turn("tail", -26 + 3 * MathF.Sin(seconds * 1.3f));
        pose.Turn("neck", 4, Jerk(seconds * 0.8f) * 30).Turn("head", 6, Jerk(seconds * 1.2f + 3) * 36, Jerk(seconds * 0.6f) * 12);
        // Body, leg and foot add up to -12 - 20 + 32 = 0, so the feet stay level on the bough but
        // for the slight sway. Change one and the others must follow.
        foreach (var (side, _) in Side.Both) pose.Turn("leg", side, -20).Turn("foot", side, 32);
        pose.Lift = -0.030f;
    }

    /// <summary>
    /// One second is a full cycle of two steps. The legs swing against each other through the sign
    /// of x, and the neck nods twice in that time while the head turns back by the same angle and
    /// so stays level.
    /// </summary>
    public static void Walk(Pose pose, float seconds)
    {
        pose.Clear();
        var a = seconds * MathF.Tau;
        pose.Turn("body", 0, 0, 2 * MathF.Sin(a)).Turn("tail", 4);
        pose.Turn("neck", 6 * MathF.Sin(a * 2)).Turn("head", -6 * MathF.Sin(a * 2));
        foreach (var (side, x) in Side.Both)
        {
            // The foot bends only in the half of the cycle in which the angle of its leg grows.
            pose.Turn("leg", side, -x * 28 * MathF.Sin(a)).Turn("foot", side, 20 * MathF.Max(0, -x * MathF.Cos(a)));
            pose.Size("wing", side, Hidden).Size("hand", side, Hidden);
        }
    }

    /// <summary>Hit in the air: the wings crumple and the bird tumbles, while somebody else lets it fall.</summary>
    public static void Fall(Pose pose, float seconds)
    {
        // The fixed time freezes the wings at 0.4 of a beat and hides the folded ones. It has to
        // come first, because Fly clears the pose.
        Fly(pose, 0.1f);
        var k = Noise.Step(0, 0.25f, seconds);
        // The tumbling has no end, it goes on with the seconds, while k brings the neck and wings
        // to rest after 0.25 seconds.
        pose.Turn("body", 220 * seconds, 40 * seconds, 160 * seconds).Turn("neck", -50 * k);
        foreach (var (side, x) in Side.Both) pose.Turn("wing", side, 0, x * 40 * k, x * 40 * k).Turn("hand", side, 0, x * 60 * k);
    }

    /// <summary>On its back with half open wings, after a last bounce.</summary>
    public static void Lie(Pose pose, float seconds)
    {
        pose.Clear();
        var k = Noise.Step(0, 0.3f, seconds);
        pose.Turn("body", -6 * k, 0, 168 * k).Turn("neck", -30 * k, 24 * k).Turn("head", -16 * k, 20 * k).Turn("tail", 4 * k);
        foreach (var (side, x) in Side.Both)
        {
            pose.Turn("wing", side, 0, x * 34 * k, x * -6 * k).Turn("hand", side, 0, x * 44 * k, x * -4 * k);
            pose.Size("fold", side, Hidden);
            pose.Turn("leg", side, 50 * k + x * 12 * k).Turn("foot", side, 44 * k);
        }
        // The hop lasts 0.35 seconds with its peak halfway; after that the lift stays at -0.14, as
        // the bird then lies on its back.
        pose.Lift = -0.14f * k + 0.07f * MathF.Sin(MathF.PI * Math.Clamp(seconds / 0.35f, 0, 1));
    }

    /// <summary>Open wings at a moment of their beat, counted in beats; the stronger, the wider.</summary>
    private static void Beat(Pose pose, float beats, float strength)
    {
        var a = beats * MathF.Tau;
        // The inner sine bends the phase, so the two halves of a beat take about 39 and 61 percent
        // of its time. The value late trails by one radian, about a sixth of a beat, which lets
        // the hand follow the wing.
        float beat = MathF.Sin(a + 0.35f * MathF.Sin(a)), late = MathF.Sin(a - 1);
        pose.Turn("tail", -4 * beat);
        foreach (var (side, x) in Side.Both)
        {
            // With strength 1 the wing goes from -30 to 58 degrees, with 1.2 from about -39 to 67.
            pose.Turn("wing", side, -6 * late, 0, x * (14 + 44 * beat * strength));
            pose.Turn("hand", side, -10 * late, x * 6, x * (4 + 30 * late * strength)).Size("fold", side, Hidden);
        }
        // The body moves against the wings. Fly and Climb keep this lift; TakeOff and Land replace
        // it.
        pose.Lift = 0.035f * -beat;
    }

    /// <summary>
    /// The opposite of what Beat hides. It leaves the folded wing alone, so it needs a pose in
    /// which that has not been shrunk.
    /// </summary>
    private static void Fold(Pose pose)
    {
        foreach (var (side, _) in Side.Both) pose.Size("wing", side, Hidden).Size("hand", side, Hidden);
    }

    /// <summary>From -1 to 1: rests, and turns within a moment, as the heads of birds do.</summary>
    private static float Jerk(float time)
    {
        // Holds one noise value for 86 percent of each unit of time and moves to the next in the
        // rest. At 2.5 it still has the value of 2, at 2.9 it is on its way to that of 3. The end
        // of one step is the start of the next, so nothing jumps.
        var step = MathF.Floor(time);
        float from = Noise.At(step * 5.7f, 2), to = Noise.At((step + 1) * 5.7f, 2);
        return float.Lerp(from, to, Noise.Step(0.86f, 1, time - step)) * 2 - 1;
    }

    /// <summary>
    /// Places are in the space of the whole bird, not relative to the parent, and parents come
    /// before children. The hand hangs on the wing and follows it, while the folded wing hangs on
    /// the body, so either can be shrunk without the other.
    /// </summary>
    private static void AddBones(Sculpture body)
    {
        body.Bone("body", null, 0, 0.22f, 0).Bone("tail", "body", 0, 0.225f, -0.13f);
        body.Bone("neck", "body", 0, 0.265f, 0.095f).Bone("head", "neck", 0, 0.375f, 0.140f);
        foreach (var (side, x) in Side.Both)
        {
            body.Bone("wing" + side, "body", x * 0.050f, 0.265f, 0.050f);
            body.Bone("hand" + side, "wing" + side, x * 0.235f, 0.265f, 0.065f);
            body.Bone("fold" + side, "body", x * 0.06f, 0.24f, 0.04f);
            body.Bone("leg" + side, "body", x * 0.035f, 0.155f, -0.005f);
            body.Bone("foot" + side, "leg" + side, x * 0.035f, 0.075f, -0.015f);
        }
    }

    private static void AddTrunk(Sculpture body)
    {
        body.Egg("body", new(0, 0.215f, -0.015f), new(0.078f, 0.080f, 0.145f), copper, 0.04f, -12);
        body.Egg("body", new(0, 0.222f, 0.070f), new(0.070f, 0.078f, 0.078f), copper, 0.05f);
        body.Limb("neck", new(0, 0.255f, 0.095f), new(0, 0.355f, 0.138f), 0.048f, 0.030f, teal, 0.035f);
        body.Egg("head", new(0, 0.385f, 0.153f), new(0.032f, 0.033f, 0.042f), teal, 0.020f);
        body.Limb("tail", new(0, 0.228f, -0.11f), new(0, 0.222f, -0.19f), 0.044f, 0.020f, gold, 0.03f);
        // Marks name no bone: they are placed by position alone. This one is the white collar, at
        // y 0.312 on a neck that runs from 0.255 to 0.355, so it has to move when the neck does.
        body.Mark(new(0, 0.312f, 0.118f), new(0.075f, 0.015f, 0.075f), white, 0.25f, -20);
        body.Mark(new(0, 0.345f, 0.132f), new(0.06f, 0.016f, 0.06f), violet, 0.8f, -20);
        body.Mark(new(0, 0.150f, -0.03f), new(0.07f, 0.04f, 0.12f), ink, 0.8f);
    }

    private static void AddHead(Sculpture body) => body.Extra("head", mesh =>
    {
        foreach (var (_, x) in Side.Both)
        {
            mesh.Gloss = 0.2f;
            mesh.Ball(new(x * 0.0205f, 0.386f, 0.166f), new(0.014f, 0.0215f, 0.0205f), red);
            mesh.Gloss = 1;
            // Each ball stands out a little from the one below: the red face reaches x 0.0345, the
            // eye 0.0365, the pupil 0.038. Shrink one and it vanishes in the other.
            mesh.Ball(new(x * 0.0315f, 0.391f, 0.169f), new(0.005f, 0.0072f, 0.0072f), "#FFE28A", 6, 10);
            mesh.Ball(new(x * 0.035f, 0.391f, 0.170f), new(0.003f, 0.004f, 0.004f), ink, 5, 8);
            // Stays in force after the loop, so the beak is dull as well.
            mesh.Gloss = 0;
            // Ear tuft.
            mesh.Leaf(new(x * 0.018f, 0.402f, 0.140f), new(x * 0.032f, 0.432f, 0.104f), new(x, 0, 0), 0.014f, _ => violet, 3);
        }
        mesh.Rod(new(0, 0.381f, 0.186f), new(0, 0.370f, 0.222f), 0.0125f, 0.002f, 8, beak);
    });

    private static void AddLeg(Sculpture body, string side, float x)
    {
        body.Egg("leg" + side, new(x * 0.037f, 0.150f, -0.005f), new(0.026f, 0.042f, 0.032f), bar);
        body.Extra("leg" + side,
            mesh => mesh.Rod(new(x * 0.036f, 0.130f, -0.008f), new(x * 0.035f, 0.070f, -0.015f), 0.0085f, 0.0065f, 6, leg));
        body.Extra("foot" + side, mesh =>
        {
            // Starts at the ankle's bone, 0.005 above the end of the shank, so no gap opens when
            // the foot turns.
            mesh.Rod(new(x * 0.035f, 0.075f, -0.015f), new(x * 0.035f, 0.012f, 0), 0.0065f, 0.006f, 6, leg);
            Vector3 heel = new(x * 0.035f, 0.010f, 0);
            for (var toe = -1; toe <= 1; toe++)
                mesh.Rod(heel, new(heel.X + toe * 0.022f, 0.006f, 0.042f), 0.006f, 0.003f, 5, leg);
            mesh.Rod(heel, new(heel.X, 0.006f, -0.022f), 0.005f, 0.003f, 5, leg);
        });
    }

    private static void AddOpenWing(Sculpture body, string side, float x)
    {
        // Cuts the feather into eighths and darkens the odd ones.
        Tint Barred(float t) => (int)(t * 8) % 2 == 1 ? bar : straw;
        Tint Hemmed(float t) => t > 0.7f ? ink : Tint.Mix(copper, gold, t);

        body.Extra("wing" + side, mesh =>
        {
            for (var i = 0; i < 8; i++)
            {
                var f = i / 7f;
                var quill = new Vector3(x * (0.045f + 0.200f * f), 0.262f, 0.045f + 0.015f * f);
                mesh.Leaf(quill, quill + new Vector3(x * 0.02f, -0.004f, -0.165f), Vector3.UnitY, 0.046f, Barred, 8, 0.012f);
                for (var row = 0; row < 2; row++)
                {
                    // Coverts lie at least 0.006 above the quills and so hide their roots; the
                    // second row is higher still, and shorter.
                    var covert = new Vector3(x * (0.045f + 0.026f * i), 0.268f + 0.004f * row, 0.060f + 0.012f * row);
                    mesh.Leaf(covert, covert + new Vector3(x * 0.01f, 0, -0.085f + row * 0.025f), Vector3.UnitY, 0.040f, Hemmed,
                        4, 0.004f);
                }
            }
            mesh.Rod(new(x * 0.04f, 0.262f, 0.060f), new(x * 0.240f, 0.264f, 0.072f), 0.012f, 0.009f, 6, wingBone);
        });
        body.Extra("hand" + side, mesh =>
        {
            for (var i = 0; i < 9; i++) // the fingers of the wing fan outwards
            {
                var f = i / 8f;
                // Fans from 8 degrees, nearly straight back, to 90, straight out to the side. The
                // power keeps the inner feathers a little closer together.
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(8 + 82 * MathF.Pow(f, 1.15f)));
                // Starts at x 0.225, inside the last quills of the wing at 0.245, so the joint
                // stays covered. The 0.001 more for each feather keeps neighbours out of one
                // plane.
                var root = new Vector3(x * (0.225f + 0.040f * f), 0.262f + 0.001f * i, 0.060f + 0.012f * f);
                var tip = root + new Vector3(x * sin, 0.02f * f, -cos) * (0.170f + 0.045f * f);
                mesh.Leaf(root, tip, Vector3.UnitY, 0.040f, Barred, 9, 0.010f);
            }
            for (var i = 0; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(10 + 15 * i));
                var root = new Vector3(x * (0.225f + 0.008f * i), 0.270f, 0.068f);
                mesh.Leaf(root, root + new Vector3(x * sin, 0, -cos) * 0.085f, Vector3.UnitY, 0.038f, Hemmed);
            }
            mesh.Rod(new(x * 0.235f, 0.264f, 0.071f), new(x * 0.300f, 0.268f, 0.070f), 0.009f, 0.004f, 6, wingBone);
        });
        body.Guard("wing" + side, new(x * 0.14f, 0.264f, -0.02f), new(0.115f, 0.020f, 0.095f));
        body.Guard("hand" + side, new(x * 0.32f, 0.270f, 0), new(0.115f, 0.020f, 0.130f));
    }

    /// <summary>Quills towards the tail, then rows of smaller feathers over their roots.</summary>
    private static void AddFoldedWing(Sculpture body, string side, float x) => body.Extra("fold" + side, mesh =>
    {
        for (var i = 0; i < 5; i++)
        {
            Vector3 root = new(x * (0.070f - i * 0.002f), 0.222f + i * 0.011f, -0.010f);
            Vector3 tip = new(x * (0.040f - i * 0.004f), 0.212f + i * 0.010f, -0.185f - i * 0.008f);
            mesh.Leaf(root, tip, new(x, 0.25f + i * 0.1f, 0), 0.030f, t => (int)(t * 9) % 2 == 1 ? bar : straw, 9,
                isTwoSided: false);
        }
        for (var row = 0; row < 4; row++)
            for (var i = 0; i < 6; i++)
            {
                // Rows step 0.028 forward but feathers are 0.044 long, so each row overlaps the
                // one behind it. Odd rows sit about half a feather higher, like bricks.
                float z = -0.020f + row * 0.028f, y = 0.188f + i * 0.0155f + (row & 1) * 0.007f;
                // Follows the round side of the trunk: 0.079 at y 0.225 and z 0.01, less towards
                // all the edges.
                var bulge = 0.079f - MathF.Pow((y - 0.225f) * 9, 2) * 0.020f - MathF.Pow((z - 0.01f) * 7, 2) * 0.010f;
                var shade = row > 1 ? copper : gold;
                mesh.Leaf(new(x * bulge, y, z), new(x * (bulge + 0.002f), y - 0.004f, z - 0.044f), new(x, (y - 0.225f) * 8, 0),
                    0.027f, t => t > 0.78f ? bar : Tint.Mix(shade, straw, t * 0.8f), isTwoSided: false);
            }
    });

    /// <summary>Small feathers with a dark hem, laid like slates.</summary>
    private static void AddBackFeathers(Sculpture body) => body.Extra("body", mesh =>
    {
        for (var row = 0; row < 7; row++)
            for (var i = -5; i <= 5; i++)
            {
                // Eleven feathers a row, about 19 degrees apart, reach down both sides and leave
                // the belly free. Odd rows are shifted by half a place, to cover the gaps of the
                // row before.
                float z = 0.120f - row * 0.036f, around = (i + (row & 1) * 0.5f) * 0.34f;
                var radius = 0.080f - MathF.Pow((z - 0.01f) * 3.6f, 2) * 0.055f;
                var outward = new Vector3(MathF.Sin(around), MathF.Cos(around), 0);
                var root = new Vector3(0, 0.215f + z * 0.17f, z) + outward * radius;
                // 1 along the spine and about 0.29 at the outermost feathers, which therefore stay
                // closer to copper.
                var pale = 1 - MathF.Abs(i) / 7f;
                mesh.Leaf(root, root + new Vector3(0, -0.008f, -0.052f) + outward * 0.006f, outward, 0.034f,
                    t => t > 0.8f ? ink : Tint.Mix(copper, gold, (0.15f + 0.6f * t) * pale), 5, isTwoSided: false);
            }
    });

    /// <summary>The outer feathers hang down like a roof, so the tail shows from the side as well as from above.</summary>
    private static void AddTail(Sculpture body)
    {
        body.Extra("tail", mesh =>
        {
            for (var i = -4; i <= 4; i++)
            {
                // The middle feather is 0.60 long, the outermost 0.32, which makes the tail
                // pointed.
                float outward = MathF.Abs(i), length = 0.60f - outward * 0.070f;
                Vector3 root = new(i * 0.005f, 0.238f - outward * 0.005f, -0.12f);
                Vector3 tip = new(i * 0.022f, 0.236f - outward * 0.020f, -0.12f - length);
                mesh.Leaf(root, tip, new(i * 0.55f, 1, 0), 0.044f,
                    t => (int)(t * length * 30) % 3 == 0 && t > 0.08f ? bar : Tint.Mix(straw, gold, 0.35f), 18, 0.035f);
            }
        });
        // Spans z -0.12 to -0.72, from the root to the tip of the middle feather, so it has to
        // change with the length of the tail.
        body.Guard("tail", new(0, 0.215f, -0.42f), new(0.05f, 0.035f, 0.30f));
    }
}
