/*
 * Turns a MonsterLook into a Sculpture. Sculpt lays out the bones first, then adds body, limbs,
 * colour marks and tufts, and last the face and weapon as extra meshes. Each piece names the bone
 * it hangs on, so those names tie the methods together. Positions are given for a monster of
 * normal build and multiplied by one size vector, which keeps bones and shapes aligned when the
 * look is wide or tall.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A cheeky ball of fur with one eye, 1.4 m to the tips of its horns.</summary>
public static class Monster
{
    /// <summary>The middle of its eye: whoever hits here has hit the head.</summary>
    public const float EyeHeight = 0.86f;

    private static readonly Tint horn = "#FFF1D6", white = "#FFFFFF", pupil = "#1C1420", gum = "#5A1420", steel = "#C9D2DA",
        gold = "#FFC42E", wood = "#9A6A3E", flag = "#FFD51F";

    /// <summary>Coarser than 1 is for monsters that nobody sees from near.</summary>
    public static Sculpture Sculpt(MonsterLook look, float coarseness = 1)
    {
        var body = new Sculpture(0.062f * coarseness) { SkinSoftness = 0.05f };
        // Far monsters get fewer tufts, rings and sides and no glint in the eye. A coarseness of
        // exactly 1.2 still counts as near.
        var isFar = coarseness > 1.2f;
        // Girth widens x and z, Stretch raises y. With a Stretch of 1.2 the eye sits at 0.86 * 1.2
        // = 1.032, so whoever compares with EyeHeight must scale it too.
        var size = new Vector3(look.Girth, look.Stretch, look.Girth);
        AddBones(body, size);
        body.Egg("body", new Vector3(0, 0.72f, 0) * size, new Vector3(0.50f, 0.50f, 0.44f) * size, look.Skin, 0.05f);
        body.Egg("body", new Vector3(0, 0.46f, 0.02f) * size, new Vector3(0.42f, 0.30f, 0.38f) * size, look.Skin, 0.16f);
        foreach (var (side, x) in Side.Both) AddLimbs(body, side, x, size, look);
        body.Mark(new Vector3(0, 0.42f, 0.34f) * size, new Vector3(0.30f, 0.26f, 0.2f) * size, look.Belly, 0.4f);
        body.Mark(new Vector3(0, 1.15f, -0.1f) * size, new Vector3(0.42f, 0.22f, 0.5f) * size, look.Dark, 0.8f);
        // The condition keeps the tufts on the crown and behind z = 0.1, away from the eye.
        body.Tufts(isFar ? 40 : 80, 0.14f, 0.5f, p => p.Y > 0.95f * size.Y && p.Z < 0.1f);
        AddFace(body, size, look, isFar);
        // The hand is the middle of the fist in AddLimbs for x = 1; move one and the other must
        // follow.
        body.Extra("armR", mesh => AddWeapon(mesh, new Vector3(0.69f, 0.46f, 0.18f) * size, look.Weapon));
        return body;
    }

    private static void AddBones(Sculpture body, Vector3 size)
    {
        // Scales the joints just as the shapes are scaled, or limbs would turn about points
        // outside themselves.
        void Bone(string name, string? parent, float x, float y, float z)
            => body.Bone(name, parent, x * size.X, y * size.Y, z * size.Z);

        Bone("body", null, 0, 0.45f, 0);
        // Lid, pupil and jaw have bones of their own so that they can move alone; the white of the
        // eye stays on the body.
        Bone("lid", "body", 0, EyeHeight, 0.34f);
        Bone("pupil", "body", 0, EyeHeight, 0.36f);
        Bone("jaw", "body", 0, 0.60f, 0.36f);
        foreach (var (side, x) in Side.Both)
        {
            Bone("leg" + side, "body", x * 0.2f, 0.32f, 0);
            Bone("arm" + side, "body", x * 0.42f, 0.75f, 0.05f);
        }
    }

    /// <summary>
    /// Called once for each side, with x as the sign that mirrors it. Places scale with the size,
    /// but the thickness of limbs, feet and fists does not.
    /// </summary>
    private static void AddLimbs(Sculpture body, string side, float x, Vector3 size, MonsterLook look)
    {
        body.Limb("leg" + side, new Vector3(x * 0.2f, 0.34f, 0) * size, new Vector3(x * 0.22f, 0.10f, 0.02f) * size, 0.12f, 0.11f,
            look.Skin, 0.08f);
        body.Egg("leg" + side, new Vector3(x * 0.23f, 0.08f, 0.10f) * size, new(0.14f, 0.09f, 0.18f), look.Dark, 0.05f);
        body.Limb("arm" + side, new Vector3(x * 0.42f, 0.74f, 0.05f) * size, new Vector3(x * 0.66f, 0.50f, 0.16f) * size, 0.10f,
            0.09f, look.Skin, 0.07f);
        body.Egg("arm" + side, new Vector3(x * 0.69f, 0.46f, 0.18f) * size, new(0.12f), look.Dark, 0.05f);
        body.Extra("body", mesh =>
        {
            var foot = new Vector3(x * 0.27f, 1.06f, 0) * size;
            // Horn sets only the reach to the side: 0 gives 0.12 and 1 gives 0.36, while the rise
            // stays 0.34. At normal size the tip is at 1.06 + 0.34 = 1.40.
            var tip = foot + new Vector3(x * (0.12f + 0.24f * look.Horn), 0.34f, 0);
            var bend = foot + new Vector3(x * (0.10f + 0.22f * look.Horn), 0.12f, 0);
            mesh.Gloss = 0.4f;
            // The dark tip begins where t * 1.6 passes 0.9, at about t = 0.56, and reaches a share
            // of 0.7 at the end.
            mesh.Tube([foot, Vector3.Lerp(foot, bend, 0.7f), Vector3.Lerp(bend, tip, 0.35f), tip],
                t => new(float.Lerp(0.10f, 0.012f, t)), 7, (t, _) => Tint.Mix(horn, look.Dark, MathF.Max(0, t * 1.6f - 0.9f)));
        });
    }

    private static void AddFace(Sculpture body, Vector3 size, MonsterLook look, bool isFar)
    {
        var eye = new Vector3(0, EyeHeight, 0.36f) * size;
        body.Extra("body", mesh =>
        {
            (mesh.Gloss, mesh.Glow) = (0.9f, 0.25f);
            Round(mesh, eye, 0.22f, 0.12f, white, isFar ? 4 : 6, isFar ? 12 : 18);
        });
        body.Extra("pupil", mesh =>
        {
            mesh.Gloss = 0.9f;
            // The pupil's front is 0.092 + 0.045 = 0.137 ahead of the eye's middle and the white's
            // only 0.12, so it bulges out of it. The glint reaches 0.158 and lies on top of both.
            Round(mesh, eye + new Vector3(0, -0.01f, 0.092f), 0.10f, 0.045f, pupil, isFar ? 3 : 5, isFar ? 9 : 14);
            if (isFar) return;
            (mesh.Gloss, mesh.Glow) = (0, 0.6f);
            mesh.Ball(eye + new Vector3(0.035f, 0.04f, 0.128f), new(0.03f), white, 4, 6);
        });
        // A brow that comes down over the eye: it is what makes the face.
        Vector3[] brow =
        [
            eye + new Vector3(-0.24f, 0.13f, 0.03f), eye + new Vector3(-0.1f, 0.20f, 0.10f),
            eye + new Vector3(0.1f, 0.20f, 0.10f), eye + new Vector3(0.24f, 0.13f, 0.03f),
        ];
        body.Extra("lid", mesh =>
            mesh.Tube(brow, t => new(0.035f + 0.035f * MathF.Sin(t * MathF.PI)), 6, (_, _) => look.Dark));
        body.Extra("jaw", mesh =>
        {
            var mouth = new Vector3(0, 0.57f, 0.40f) * size;
            mesh.Ball(mouth, new(0.21f, 0.07f, 0.05f), gum, isFar ? 3 : 5, isFar ? 6 : 12);
            mesh.Gloss = 0.3f;
            // Subtracting x * x sets the outer teeth back by about 17 mm, along the curve of the
            // mouth. Each narrows downwards to a point.
            foreach (var x in (float[])[-0.13f, -0.045f, 0.045f, 0.13f])
                mesh.Rod(mouth + new Vector3(x, 0.045f, 0.04f - x * x), mouth + new Vector3(x, -0.03f, 0.05f - x * x), 0.036f,
                    0.005f, isFar ? 3 : 5, white);
        });
    }

    /// <summary>A flat ball that looks ahead with one of its poles: its outline is round with few corners.</summary>
    private static void Round(MeshBuilder mesh, Vector3 centre, float radius, float depth, Tint color, int rings, int sides)
    {
        var usual = mesh.Transform;
        // The quarter turn brings the ball's y axis, which carries the depth, to z. The caller's
        // transform comes last, so that the piece still follows it, and is put back afterwards.
        mesh.Transform = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(centre) * usual;
        mesh.Ball(default, new(radius, depth, radius), color, rings, sides);
        mesh.Transform = usual;
    }

    private static void AddWeapon(MeshBuilder mesh, Vector3 hand, MonsterWeapon weapon)
    {
        // Forward and up from the fist.
        Vector3 way = Vector3.Normalize(new Vector3(0.12f, 0.9f, 0.42f)), side = Vector3.UnitX;
        // A point on the weapon, measured from the fist: negative values of along lie below the
        // hand, and aside goes across the blade.
        Vector3 At(float along, float aside = 0) => hand + way * along + side * aside;
        // Two faces, each set off by the thickness from the weapon's plane, so 0.02 puts them
        // about 4 cm apart. Each is a fan round the first point, five points giving three
        // triangles, so the outline must be fully visible from that point.
        void Blade(Tint color, float thickness, params ReadOnlySpan<(float Along, float Aside)> outline)
        {
            mesh.Gloss = 0.9f;
            foreach (var face in (float[])[-1, 1])
            {
                var normal = Vector3.Cross(way, side) * face;
                // The handle is already in the mesh, so indices count from here and not from 0.
                var first = mesh.Vertices.Count;
                foreach (var (along, aside) in outline) mesh.Add(At(along, aside) + normal * thickness, normal, color);
                for (var i = 1; i + 1 < outline.Length; i++) mesh.Triangle(first, first + i, first + i + 1);
            }
            mesh.Gloss = 0;
        }

        // A weapon without a case leaves the hand empty.
        switch (weapon)
        {
            case MonsterWeapon.Sword:
                mesh.Rod(At(-0.14f), At(0.14f), 0.035f, 0.035f, 6, wood);
                mesh.Rod(At(0.14f, -0.14f), At(0.14f, 0.14f), 0.035f, 0.035f, 6, gold);
                Blade(steel, 0.02f, (0.16f, 0.07f), (0.72f, 0.10f), (0.90f, 0), (0.72f, -0.06f), (0.16f, -0.07f));
                break;
            case MonsterWeapon.Axe:
                mesh.Rod(At(-0.3f), At(0.78f), 0.04f, 0.04f, 6, wood);
                Blade(steel, 0.03f, (0.62f, 0.02f), (0.84f, 0.30f), (0.60f, 0.36f), (0.36f, 0.30f), (0.52f, 0.02f));
                Blade(steel, 0.03f, (0.62f, -0.02f), (0.78f, -0.22f), (0.44f, -0.22f), (0.52f, -0.02f));
                break;
            case MonsterWeapon.Spear:
                mesh.Rod(At(-0.5f), At(1.05f), 0.03f, 0.03f, 6, wood);
                mesh.Rod(At(0.96f), At(1.02f), 0.055f, 0.055f, 6, "#E0453A");
                Blade(steel, 0.02f, (1.02f, 0), (1.12f, 0.09f), (1.38f, 0), (1.12f, -0.09f));
                break;
            case MonsterWeapon.Flag:
                mesh.Rod(At(-0.35f), At(1.65f), 0.03f, 0.025f, 6, wood);
                mesh.Gloss = 0.9f;
                mesh.Ball(At(1.68f), new(0.06f), gold, 5, 8);
                mesh.Gloss = 0;
                AddCloth(mesh, At);
                break;
        }
    }

    /// <summary>
    /// Builds the flag as two faces of eight columns with three points each, placed by the caller's
    /// function so that it follows the pole.
    /// </summary>
    private static void AddCloth(MeshBuilder mesh, Func<float, float, Vector3> at)
    {
        const int columns = 7;
        mesh.Thin = 0.6f;
        foreach (var face in (float[])[-1, 1])
        {
            var first = mesh.Vertices.Count;
            for (var i = 0; i <= columns; i++)
            {
                var t = i / (float)columns;
                // The wave is multiplied by t, so the cloth is still at the pole and swings most
                // at its end. The last term keeps the faces 4 mm apart; in one plane they would
                // flicker.
                var wave = new Vector3(0, 0, 0.06f * MathF.Sin(t * 7) * t + face * 0.002f);
                // Two points at the end, as on a pennant.
                var normal = Vector3.Normalize(new Vector3(0.3f * MathF.Cos(t * 7), 0, 1)) * face;
                // White starts at column 6, as 6 / 7 = 0.857 is above 0.85. The middle row reaches
                // only 0.66 against 0.8, which cuts the notch.
                mesh.Add(at(1.58f, t * 0.8f) + wave, normal, t > 0.85f ? white : flag);
                mesh.Add(at(1.30f, t * 0.66f) + wave, normal, i is 2 or 3 ? "#E0453A" : flag);
                mesh.Add(at(1.02f, t * 0.8f) + wave, normal, t > 0.85f ? white : flag);
            }
            // Steps from column to column, three points at a time, and joins each to the next. It
            // stops before the last column, which has no neighbour.
            for (var i = first; i < first + columns * 3; i += 3)
                for (var row = 0; row < 2; row++) mesh.Quad(i + row, i + row + 1, i + row + 4, i + row + 3);
        }
    }
}
