/*
 * Models a wolf from named bones and rounded shapes, and moves it by turning those bones. Sculpt
 * builds a new body on each call: bones, flesh hung on them, then face, eyes and coat. Each motion
 * takes a Pose and a time in seconds, clears the pose and sets it anew, so nothing carries over
 * from the frame before and two motions cannot be layered. Bone names tie the two halves together:
 * a bone renamed in AddBones must be renamed in flesh and motions too. Paired names end in the
 * side from Side.Both, whose x mirrors the body.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>Known by its pale cheek ruff, dark brush and amber eyes; 1.75 m long with its tail.</summary>
public static class Wolf
{
    /// <summary>
    /// The shapes below already measure about 1.75 from the nose at z 0.92 to the tip of the brush
    /// at -0.83. No method here applies this factor, so changing it leaves the sculpture as it is.
    /// </summary>
    public const float PlayScale = 1.15f;

    /// <summary>
    /// The tint "nose" also colours the lids, the line of the mouth and the pupils, so a change to
    /// it shows in all of them.
    /// </summary>
    private static readonly Tint grey = "#878C98", saddle = "#3A3E49", pale = "#E9E2D3", tan = "#B8A489", chin = "#F6F1E6",
        nose = "#15151A", eye = "#FFC23A";

    /// <summary>Where its eyes shine in the dark, on the bone "head"; the left one has the x turned round.</summary>
    public static Vector3 RightEye { get; } = new(0.062f, 0.9735f, 0.722f);

    public static Sculpture Sculpt(float coarseness)
    {
        var body = new Sculpture(0.0325f, coarseness) { SkinSoftness = 0.04f };
        // Bones go in first, because flesh, face and eyes are all attached to them by name.
        AddBones(body);
        AddTrunk(body);
        foreach (var (side, x) in Side.Both) AddLimbs(body, side, x);
        AddFace(body);
        foreach (var (side, x) in Side.Both) AddEye(body, side, x);
        AddMarks(body);
        return body;
    }

    /// <summary>A low, slow stalk; one stride per second, 0.95 m long.</summary>
    public static void Creep(Pose pose, float seconds)
    {
        pose.Clear();
        var a = seconds * MathF.Tau;
        pose.Turn("spine", 0, 4 * MathF.Sin(a)).Turn("chest", 4, -5 * MathF.Sin(a));
        pose.Turn("neck", 18 + 2 * MathF.Sin(a * 2)).Turn("head", -14, 3 * MathF.Sin(a)).Turn("jaw", 5);
        // The brush runs 0.8 radians, about 0.13 s, behind the tail that carries it, so the sway
        // travels down to the tip.
        pose.Turn("tail", -12, 7 * MathF.Sin(a)).Turn("brush", -8, 9 * MathF.Sin(a - 0.8f)).Turn("earL", -12).Turn("earR", -12);
        foreach (var (side, x) in Side.Both)
        {
            // The forelegs are half a turn apart: one swings forward while the other pushes back.
            var front = x > 0 ? a : a + MathF.PI;
            // Lift is above zero only while swing climbs from -1 to 1, the half of the stride in
            // which the paw comes forward through the air. At front = 0 the arm is at -22 and the
            // fore folded by 60; a quarter stride later, with lift gone, they are at -32 and 16.
            var (swing, lift) = (MathF.Sin(front), MathF.Max(0, MathF.Cos(front)));
            pose.Turn("arm", side, -24 * swing - 8 - 14 * lift).Turn("fore", side, 16 + 44 * lift);
            pose.Turn("hand", side, -8 + 24 * lift);
            // This puts the hind leg 0.15 of a half turn behind the opposite foreleg, or 0.075 s,
            // so diagonal legs step almost together.
            var rear = front + MathF.PI * 0.85f;
            (swing, lift) = (MathF.Sin(rear), MathF.Max(0, MathF.Cos(rear)));
            pose.Turn("thigh", side, -22 * swing - 10 - 8 * lift).Turn("shin", side, 12 + 26 * lift);
            pose.Turn("hock", side, -8 - 16 * lift).Turn("foot", side, 6);
        }
        pose.Lift = -0.055f;
    }

    /// <summary>A bounding run; one leap per second, 1.9 m long.</summary>
    public static void Run(Pose pose, float seconds)
    {
        pose.Clear();
        var a = seconds * MathF.Tau;
        var stretch = MathF.Sin(a); // +1 flying long, -1 gathered under the belly
        // The back works with the legs: spine and chest are nearly straight at full stretch (0 and
        // 2) and arch to 24 and 22 when gathered.
        pose.Turn("hips", -7 * MathF.Cos(a)).Turn("spine", 12 - 12 * stretch).Turn("chest", 12 - 10 * stretch);
        pose.Turn("neck", -8 + 12 * stretch).Turn("head", -10 + 4 * stretch);
        pose.Turn("tail", 44 + 8 * stretch).Turn("brush", 16 - 10 * stretch);
        foreach (var (side, x) in Side.Both)
        {
            // Paws lag a little behind one another: this turns a puppet into an animal.
            float front = MathF.Sin(a - 0.35f * (x + 1)), rear = MathF.Sin(a - 0.25f * (1 - x));
            // Negative turns reach forward. Arm and thigh answer their waves with opposite signs,
            // so at the peak the arm is at -58 and the thigh at 36, legs spread apart; at the
            // trough they are at 30 and -56, folded under the belly.
            pose.Turn("arm", side, -14 - 44 * front).Turn("fore", side, 26 - 30 * front).Turn("hand", side, 12 - 10 * front);
            pose.Turn("thigh", side, -10 + 46 * rear).Turn("shin", side, 14 - 10 * rear).Turn("hock", side, -12 + 20 * rear);
            pose.Turn("ear", side, -30);
        }
        // The two bumps overlap, so the body is highest, at about 0.12, some 0.4 s into the leap,
        // and falls back to 0.03 for the gathering.
        pose.Lift = 0.03f + 0.05f * MathF.Max(0, stretch) + 0.08f * MathF.Max(0, -MathF.Cos(a));
    }

    public static void Idle(Pose pose, float seconds)
    {
        pose.Clear();
        var look = Attention.Held(seconds * 0.5f, 26);
        // The neck nods against the chest that carries it, leaving only 0.4 of the 1.4 degrees to
        // reach the head. The look is shared out as 0.4 here and 0.6 on the head, which add up to
        // the whole: a look of 10 turns the neck by 4 and the head by 6 more.
        pose.Turn("chest", MathF.Sin(seconds * 2) * 1.4f).Turn("neck", 6 - MathF.Sin(seconds * 2), look * 0.4f);
        pose.Turn("head", -2, look * 0.6f).Turn("jaw", 3 + 2 * MathF.Sin(seconds * 4));
        // The offsets 3 and 11 make the ears read different moments of the same function, so they
        // do not twitch as a pair.
        pose.Turn("earL", -4, Attention.Held(seconds * 0.75f + 3, 30)).Turn("earR", -4, Attention.Held(seconds * 0.75f + 11, 30));
        pose.Turn("tail", 0, 6 * MathF.Sin(seconds * 1.4f)).Turn("brush", 0, 8 * MathF.Sin(seconds * 1.4f - 0.6f));
    }

    /// <summary>Flat over the ground before the leap: only the haunches work.</summary>
    public static void Crouch(Pose pose, float seconds)
    {
        pose.Clear();
        // Noise.Step fades the wiggle in between 0.5 and 1.4 s; before that the wolf lies still.
        var wiggle = MathF.Sin(seconds * 11) * Noise.Step(0.5f, 1.4f, seconds);
        // The spine turns back exactly what the hips turn. Chest, head and forelegs hang from the
        // spine and so stay steady, while tail and hind legs sway.
        pose.Turn("hips", 4, 2 * wiggle).Turn("spine", 2, -2 * wiggle).Turn("chest", 4);
        pose.Turn("neck", 24).Turn("head", -30 + MathF.Sin(seconds * 2)).Turn("jaw", 8 + 3 * MathF.Sin(seconds * 5));
        pose.Turn("tail", 14, 10 * wiggle).Turn("brush", 10, 12 * wiggle);
        foreach (var (side, _) in Side.Both)
        {
            // The turns along each leg nearly cancel: the foreleg's add up to -15 against 10 from
            // the trunk, the hind leg's to -5 against 4 from the hips. That keeps the paws almost
            // flat, so change one joint only together with another.
            pose.Turn("ear", side, -38).Turn("arm", side, 30).Turn("fore", side, -115).Turn("hand", side, 70);
            pose.Turn("thigh", side, -25).Turn("shin", side, 65).Turn("hock", side, -65).Turn("foot", side, 20);
        }
        // Folded legs are shorter; without this drop the paws would hang in the air.
        pose.Lift = -0.24f;
    }

    /// <summary>Off the ground with the forelegs reaching out, the jaws open in the second half.</summary>
    public static void Pounce(Pose pose, float seconds)
    {
        pose.Clear();
        // "off" is the push of the hind legs and "reach" the forelegs and jaws. They overlap by
        // only 0.02 s, and from 0.35 s on the pose is held.
        var off = Noise.Step(0, 0.12f, seconds);
        var reach = Noise.Step(0.10f, 0.35f, seconds);
        pose.Turn("hips", -26 * off + 14 * reach).Turn("spine", -8 * reach).Turn("chest", -10 * reach);
        pose.Turn("neck", 10 * reach).Turn("head", 8 + 22 * reach).Turn("jaw", 34 * reach);
        pose.Turn("tail", 40 * off).Turn("brush", 20 * off);
        foreach (var (side, x) in Side.Both)
        {
            pose.Turn("ear", side, -34).Turn("arm", side, -30 * off - 40 * reach, x * -8 * reach);
            pose.Turn("fore", side, 40 * off - 36 * reach).Turn("hand", side, 30 * reach);
            pose.Turn("thigh", side, 44 * off).Turn("shin", side, -16 * off);
            pose.Turn("hock", side, 24 * off).Turn("foot", side, 24 * off);
        }
        pose.Lift = 0.05f * off;
    }

    /// <summary>Flies into the hunter's face and bites; then it comes down on its forelegs and shakes its head.</summary>
    public static void Land(Pose pose, float seconds)
    {
        pose.Clear();
        // The weights hand over in turn: "air" until the forelegs touch, "give" while they bend,
        // "up" for rising. As down is complete at 0.58 s, before up starts at 0.68 s, the three
        // add up to 1 throughout. Keep that order when changing the times.
        var down = Noise.Step(0.40f, 0.58f, seconds);
        var up = Noise.Step(0.68f, 0.90f, seconds);
        var give = down * (1 - up);
        // The shaking starts just before touchdown and has died away by 0.82 s, so that it does
        // not break off in mid-swing.
        var shake = MathF.Sin(seconds * 34) * (Noise.Step(0.38f, 0.46f, seconds) - Noise.Step(0.66f, 0.82f, seconds));
        var air = 1 - down;
        // At time 0 hips, chest, jaw, thighs and height equal those at the end of Pounce, which
        // lets this motion follow it. After 0.90 s each turn is zero and the wolf stands at rest.
        pose.Turn("hips", -12 * air + 8 * give).Turn("chest", -10 * air + 10 * give);
        pose.Turn("neck", 14 * give, 10 * shake).Turn("head", 16 * air - 12 * give, 16 * shake, 8 * shake);
        pose.Turn("jaw", 34 * air + 6 * give).Turn("tail", 36 * (1 - up)).Turn("brush", 14 * (1 - up));
        foreach (var (side, _) in Side.Both)
        {
            pose.Turn("ear", side, -34 * (1 - up)).Turn("arm", side, -66 * air + 25 * give);
            pose.Turn("fore", side, -85 * give).Turn("hand", side, 30 * air + 40 * give);
            pose.Turn("thigh", side, 44 * air).Turn("shin", side, 5 * give).Turn("hock", side, 24 * air - 30 * give);
            pose.Turn("foot", side, 20 * give);
        }
        pose.Lift = (0.05f + 0.1f * Noise.Step(0, 0.38f, seconds)) * air - 0.06f * give;
    }

    /// <summary>Rears and snaps without leaving its place.</summary>
    public static void Snap(Pose pose, float seconds)
    {
        pose.Clear();
        var back = Noise.Step(0, 0.18f, seconds) - Noise.Step(0.20f, 0.32f, seconds);
        // Forth rises over the same 0.20 to 0.32 s in which back falls, so their sum stays at 1
        // there. Ears and tail use that sum and hold still through the snap, while the jaw closes
        // from 40 to 10.
        var forth = Noise.Step(0.20f, 0.32f, seconds) - Noise.Step(0.45f, 0.75f, seconds);
        pose.Turn("hips", 2 * back).Turn("chest", -6 * back + 6 * forth).Turn("neck", -20 * back + 24 * forth);
        pose.Turn("head", 16 * back - 14 * forth).Turn("jaw", 40 * back + 10 * forth).Turn("tail", 20 * (back + forth));
        foreach (var (side, _) in Side.Both)
        {
            pose.Turn("ear", side, -34 * (back + forth)).Turn("arm", side, 25 * back).Turn("fore", side, -35 * back);
            pose.Turn("hand", side, 10 * back);
        }
        pose.Lift = -0.03f * back;
    }

    /// <summary>Falls on its left side.</summary>
    public static void Die(Pose pose, float seconds) => Fall(pose, seconds, 1);

    /// <summary>
    /// The same fall mirrored: -1 turns round the roll and swaps which legs count as the upper
    /// ones.
    /// </summary>
    public static void DieOnRight(Pose pose, float seconds) => Fall(pose, seconds, -1);

    /// <summary>
    /// Takes 1 to fall on the left side and -1 for the right; other values would spoil the roll and
    /// the choice of legs. The fall is complete after 0.7 s and then held.
    /// </summary>
    private static void Fall(Pose pose, float seconds, float up)
    {
        pose.Clear();
        var k = Noise.Step(0, 0.7f, seconds);
        // The hips are the root of all bones, so this one roll lays the whole body down.
        pose.Turn("hips", 0, 0, up * 84 * k).Turn("neck", 16 * k).Turn("head", 12 * k, 0, up * 8 * k).Turn("tail", -10 * k);
        foreach (var (side, x) in Side.Both)
        {
            // From 0, the leg that it lies on, to 2.
            var above = x * up + 1;
            // Shrinks the eye into the dark lids behind it, but stops short of a scale of zero,
            // which could not be inverted.
            pose.Size("eye", side, MathF.Max(1 - k, 0.001f));
            // The lower arm gets -8 and no roll, the upper one -40 and a roll of 34 against the
            // body's 84, so it sinks towards the ground instead of sticking out level.
            pose.Turn("arm", side, -16 * k * (above + 0.5f), 0, up * -17 * k * above).Turn("fore", side, 26 * k);
            pose.Turn("thigh", side, 14 * k * (2.6f - above), 0, up * -15 * k * above).Turn("shin", side, 12 * k);
        }
        // Brings the hips from 0.70 down to 0.14, about half the width of the trunk, so that the
        // wolf rests on its flank.
        pose.Lift = -0.56f * k;
    }

    /// <summary>
    /// Each parent is named before its children. Positions are those of the joints in the space of
    /// the whole sculpture, not offsets from the parent, and share that space with the flesh;
    /// moving a joint means moving the shapes around it.
    /// </summary>
    private static void AddBones(Sculpture body)
    {
        body.Bone("hips", null, 0, 0.70f, -0.40f).Bone("spine", "hips", 0, 0.72f, -0.10f).Bone("chest", "spine", 0, 0.72f, 0.16f);
        body.Bone("neck", "chest", 0, 0.78f, 0.38f).Bone("head", "neck", 0, 0.93f, 0.56f).Bone("jaw", "head", 0, 0.90f, 0.66f);
        body.Bone("tail", "hips", 0, 0.72f, -0.58f).Bone("brush", "tail", 0, 0.56f, -0.74f);
        foreach (var (side, x) in Side.Both)
        {
            // The eye has its own bone so that Fall can shrink it without touching the head.
            body.Bone("ear" + side, "head", x * 0.06f, 1.02f, 0.60f).Bone("eye" + side, "head", x * 0.0575f, 0.973f, 0.70f);
            body.Bone("arm" + side, "chest", x * 0.105f, 0.62f, 0.30f);
            body.Bone("fore" + side, "arm" + side, x * 0.105f, 0.38f, 0.27f);
            body.Bone("hand" + side, "fore" + side, x * 0.105f, 0.09f, 0.29f);
            body.Bone("thigh" + side, "hips", x * 0.10f, 0.62f, -0.40f);
            body.Bone("shin" + side, "thigh" + side, x * 0.11f, 0.38f, -0.33f);
            body.Bone("hock" + side, "shin" + side, x * 0.11f, 0.24f, -0.52f);
            body.Bone("foot" + side, "hock" + side, x * 0.11f, 0.07f, -0.48f);
        }
    }

    /// <summary>
    /// Neighbouring shapes overlap so that bending opens no gap: the hips reach forward to z -0.21
    /// and the spine back to -0.34.
    /// </summary>
    private static void AddTrunk(Sculpture body)
    {
        body.Egg("hips", new(0, 0.665f, -0.40f), new(0.125f, 0.145f, 0.190f), grey, 0.10f);
        body.Egg("spine", new(0, 0.675f, -0.10f), new(0.125f, 0.135f, 0.240f), grey, 0.14f);
        body.Egg("chest", new(0, 0.655f, 0.19f), new(0.150f, 0.200f, 0.215f), grey, 0.14f);
        body.Egg("chest", new(0, 0.770f, 0.23f), new(0.135f, 0.115f, 0.170f), grey, 0.10f); // withers
        body.Egg("neck", new(0, 0.815f, 0.42f), new(0.150f, 0.180f, 0.150f), grey, 0.12f, -35); // ruff
        body.Egg("neck", new(0, 0.690f, 0.41f), new(0.105f, 0.150f, 0.095f), pale, 0.09f, -15);
        body.Egg("head", new(0, 0.965f, 0.610f), new(0.108f, 0.096f, 0.115f), grey, 0.05f);
        body.Limb("head", new(0, 0.938f, 0.69f), new(0, 0.918f, 0.858f), 0.070f, 0.046f, pale, 0.045f);
        body.Limb("jaw", new(0, 0.886f, 0.66f), new(0, 0.874f, 0.835f), 0.046f, 0.030f, chin, 0.014f);
        body.Limb("tail", new(0, 0.725f, -0.55f), new(0, 0.570f, -0.72f), 0.048f, 0.088f, grey, 0.06f);
        // Starts at the very point where the tail ends, and slightly thicker; move the two
        // together.
        body.Limb("brush", new(0, 0.570f, -0.72f), new(0, 0.310f, -0.80f), 0.092f, 0.026f, saddle, 0.05f);
    }

    /// <summary>
    /// Called once for each side. Each sideways position and sideways tilt is multiplied by x, or
    /// the two halves would not mirror.
    /// </summary>
    private static void AddLimbs(Sculpture body, string side, float x)
    {
        body.Egg("head", new(x * 0.088f, 0.905f, 0.585f), new(0.060f, 0.085f, 0.072f), pale, 0.05f, 0, 0, x * -20);
        // Cheek ruff.
        body.Limb("head", new(x * 0.105f, 0.900f, 0.570f), new(x * 0.178f, 0.835f, 0.500f), 0.050f, 0.010f, pale, 0.04f);
        body.Limb("ear" + side, new(x * 0.066f, 1.025f, 0.590f), new(x * 0.098f, 1.185f, 0.575f), 0.052f, 0.010f, saddle, 0.030f);
        body.Egg("arm" + side, new(x * 0.108f, 0.565f, 0.27f), new(0.060f, 0.150f, 0.085f), grey, 0.06f, 8);
        body.Limb("fore" + side, new(x * 0.100f, 0.430f, 0.26f), new(x * 0.100f, 0.120f, 0.28f), 0.050f, 0.034f, tan, 0.05f);
        // Ends at height 0.042 with a radius of 0.044, which puts the sole at the ground, y = 0.
        // The foot below does the same.
        body.Limb("hand" + side, new(x * 0.100f, 0.085f, 0.280f), new(x * 0.102f, 0.042f, 0.335f), 0.036f, 0.044f, pale, 0.03f);
        body.Egg("thigh" + side, new(x * 0.100f, 0.560f, -0.38f), new(0.072f, 0.170f, 0.130f), grey, 0.07f, -12);
        body.Limb("shin" + side, new(x * 0.105f, 0.430f, -0.35f), new(x * 0.105f, 0.260f, -0.51f), 0.062f, 0.037f, tan, 0.05f);
        body.Limb("hock" + side, new(x * 0.105f, 0.250f, -0.515f), new(x * 0.105f, 0.080f, -0.485f), 0.037f, 0.031f, tan, 0.03f);
        body.Limb("foot" + side, new(x * 0.105f, 0.060f, -0.485f), new(x * 0.107f, 0.042f, -0.425f), 0.036f, 0.042f, pale, 0.03f);
    }

    /// <summary>
    /// Gloss stays in force for the shapes that follow, so it is set before each ball and put back
    /// to 0 for the matt line of the mouth.
    /// </summary>
    private static void AddFace(Sculpture body) => body.Extra("head", mesh =>
    {
        foreach (var (_, x) in Side.Both)
        {
            mesh.Gloss = 0.8f;
            // The dark of the lids. It reaches z 0.722 and encloses the eye's bone, so an eye
            // shrunk towards that bone vanishes inside.
            mesh.Ball(new(x * 0.0575f, 0.973f, 0.707f), new(0.0185f, 0.0165f, 0.015f), nose, 6, 10);
            mesh.Gloss = 0;
            Vector3 corner = new(x * 0.020f, 0.884f, 0.872f), cheek = new(x * 0.066f, 0.893f, 0.750f);
            mesh.Tube([corner, new(x * 0.046f, 0.889f, 0.835f), cheek, new(x * 0.074f, 0.905f, 0.690f)], _ => new(0.0065f), 5,
                (_, _) => nose);
        }
        mesh.Gloss = 0.7f;
        mesh.Ball(new(0, 0.938f, 0.898f), new(0.030f, 0.024f, 0.022f), nose, 7, 10);
    });

    /// <summary>On a bone of its own before the dark of its lids: when it closes, only they are left.</summary>
    private static void AddEye(Sculpture body, string side, float x) => body.Extra("eye" + side, mesh =>
    {
        (mesh.Gloss, mesh.Glow) = (0.8f, 0.5f);
        // Reaches z 0.7265, just in front of the lids, and is narrower than they are, which leaves
        // a dark rim.
        mesh.Ball(new(x * 0.0605f, 0.9735f, 0.7145f), new(0.0145f, 0.012f, 0.012f), eye, 6, 10);
        mesh.Glow = 0;
        // Only the amber glows; the pupil, 0.002 further forward, must come after the glow is
        // switched off.
        mesh.Ball(new(x * 0.063f, 0.9735f, 0.724f), new(0.0055f, 0.0075f, 0.0045f), nose, 5, 8);
    });

    /// <summary>
    /// Marks and tufts name no bone: they pick their places by position in the resting sculpture,
    /// so reshaping the body may call for new limits here.
    /// </summary>
    private static void AddMarks(Sculpture body)
    {
        foreach (var (_, x) in Side.Both)
        {
            body.Mark(new(x * 0.086f, 1.095f, 0.628f), new(0.024f, 0.060f, 0.030f), tan, 0.5f, 0, 0, x * -12);
            body.Mark(new(x * 0.052f, 0.972f, 0.690f), new(0.052f, 0.034f, 0.060f), saddle, 0.5f, 0, 0, x * 24); // dark eye line
            body.Mark(new(x * 0.060f, 1.010f, 0.690f), new(0.026f, 0.014f, 0.040f), pale, 0.6f);
        }
        body.Mark(new(0, 0.885f, -0.08f), new(0.150f, 0.150f, 0.62f), saddle, 0.9f);
        body.Mark(new(0, 0.990f, 0.36f), new(0.130f, 0.140f, 0.20f), saddle, 0.9f);
        body.Mark(new(0, 1.045f, 0.60f), new(0.060f, 0.050f, 0.13f), saddle, 0.9f);
        body.Mark(new(0, 0.985f, 0.78f), new(0.026f, 0.030f, 0.12f), grey, 0.7f); // bridge of the nose
        body.Mark(new(0, 0.470f, -0.05f), new(0.120f, 0.090f, 0.50f), pale, 0.7f);
        body.Tufts(420, 0.085f, 0.30f, p => p.Y > 0.62f && p.Z is > -0.50f and < 0.56f); // back and ruff
        // The hips end at z -0.59 and the hind legs before that, so this limit catches the tail
        // alone.
        body.Tufts(200, 0.095f, 0.35f, p => p.Z < -0.60f); // brush
        body.Tufts(110, 0.060f, 0.30f, p => p.Y is > 0.78f and < 0.93f && MathF.Abs(p.X) > 0.09f && p.Z > 0.48f); // cheeks
        body.Tufts(90, 0.060f, 0.25f, p => p.Y is > 0.45f and < 0.60f && p.Z < 0.40f); // belly and thighs
    }
}
