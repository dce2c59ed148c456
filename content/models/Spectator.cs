/*
 * Adds one low-poly onlooker to a mesh that the caller owns, so a whole crowd can go into one
 * mesh. Looks, timing and flag come from the dice in a fixed order, so the same seed gives the
 * same people, and one more draw changes everyone after it. Body and head are added first and the
 * arms last; a final pass then writes into Uv.X how far each vertex may drop, which is 0 for the
 * body.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// A toy person who watches, 1.5 m tall, looking along -z with raised arms. The shader "Crowd" lets down the arms of those
/// who are calm, and lets each one jump in their own time.
/// </summary>
internal static class Spectator
{
    /// <summary>How far the arms come down, in metres.</summary>
    private const float ArmsDown = 0.46f;

    private static readonly Tint[] skins = ["#F6C9A0", "#E0A272", "#A8693F", "#7A4A2C", "#F9D9BC"],
        hairs = ["#3A2A20", "#8A5530", "#E3B04B", "#1F1C22", "#B5502E", "#D8D4CE"],
        shirts = ["#E84545", "#FFC93C", "#2FA8E0", "#5BC46B", "#FF7AC6", "#FF8A2B", "#FFFFFF", "#7C5BD0", "#17A398"],
        trousers = ["#2D4A6B", "#3B3F4A", "#7A5A3C", "#28595A"];

    public static void AddTo(MeshBuilder mesh, Random dice)
    {
        Tint skin = Pick(skins), hair = Pick(hairs), shirt = Pick(shirts), legs = Pick(trousers);
        var body = mesh.Vertices.Count;
        // Never 0: that is what stands still.
        mesh.Sway = (1 + dice.Next(255)) / 255f;
        mesh.Tube([new(0, 0, 0), new(0, 0.5f, 0)], _ => new(0.15f, 0.11f), 5, (_, _) => legs, Vector3.UnitX, hasCaps: false);
        mesh.Tube([new(0, 0.46f, 0), new(0, 0.62f, 0), new(0, 0.95f, 0), new(0, 1.08f, 0)], t => t switch
        {
            0 => new(0.17f, 0.13f),
            < 0.5f => new(0.2f, 0.15f),
            < 0.9f => new(0.18f, 0.13f),
            _ => new(0.06f, 0.06f),
        }, 6, (_, _) => shirt, Vector3.UnitX, hasCaps: false);
        mesh.Ball(new(0, 1.25f, 0), new(0.15f, 0.17f, 0.15f), skin, 4, 6);
        mesh.Ball(new(0, 1.30f, 0.03f), new(0.165f, 0.16f, 0.155f), hair, 3, 6);
        // Whatever is added from here on drops with the arms, flag included; parts of the body
        // must go in before this index is taken.
        var arms = mesh.Vertices.Count;
        AddArms(mesh, dice, skin, shirt);
        // The mesh is shared: without this, what the caller adds next would move like this person.
        mesh.Sway = 0;
        // Starts at this person's first vertex, so those added earlier keep their values.
        for (var i = body; i < mesh.Vertices.Count; i++)
            mesh.Vertices[i] = mesh.Vertices[i] with { Uv = new(i < arms ? 0 : ArmsDown, 0) };

        Tint Pick(Tint[] colors) => colors[dice.Next(colors.Length)];
    }

    private static void AddArms(MeshBuilder mesh, Random dice, Tint skin, Tint shirt)
    {
        // One in four. The colour takes a further draw only then, so the number of draws differs
        // between people.
        var hasFlag = dice.Next(4) == 0;
        foreach (var (_, side) in Side.Both)
        {
            Vector3 shoulder = new(side * 0.17f, 0.96f, 0), hand = new(side * 0.31f, 1.48f, -0.05f);
            mesh.Tube([shoulder, Vector3.Lerp(shoulder, hand, 0.55f), hand], t => new(t < 1 ? 0.052f : 0.042f), 5,
                (t, _) => t < 0.5f ? shirt : skin, hasCaps: false, isCrisp: true);
            if (side > 0 && hasFlag) AddFlag(mesh, hand, Palette.Pennants[dice.Next(Palette.Pennants.Length)]);
        }
    }

    private static void AddFlag(MeshBuilder mesh, Vector3 hand, Tint color)
    {
        var top = hand + new Vector3(0.05f, 0.5f, 0);
        mesh.Rod(hand - new Vector3(0, 0.08f, 0), top, 0.012f, 0.012f, 4, Palette.Cord);
        // One triangle for each side, with three vertices of its own, as a vertex has only one
        // normal.
        foreach (var normal in (ReadOnlySpan<Vector3>)[Vector3.UnitZ, -Vector3.UnitZ])
        {
            var corner = mesh.Add(top, normal, color);
            mesh.Add(top - new Vector3(0.02f, 0.24f, 0), normal, color);
            mesh.Add(top + new Vector3(0.36f, -0.13f, 0), normal, color);
            mesh.Triangle(corner, corner + 1, corner + 2);
        }
    }
}
