/*
 * Builds a spruce from a trunk and tiers of spiked cones, each tier narrower than the one below.
 * Coarser detail has fewer tiers and spikes, and makes up for it with taller cones. Colours are
 * read from the given foliage by height, so that foot and top can differ.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>Stacked zigzag cones.</summary>
public static class Spruce
{
    private static readonly Tint bark = "#6B4C33", underside = new(22, 48, 34, 105);

    public static MeshBuilder Build(Detail detail, Foliage inner, Foliage outer)
    {
        // Grade 0 has 7 trunk sides, 8 tiers and 12 spikes, grade 2 has 3, 4 and 6. A grade of 3
        // would leave the trunk a single side.
        var grade = (int)detail;
        var mesh = new MeshBuilder();
        mesh.Tube([new(0, -0.3f, 0), new(0, 1.4f, 0)], t => new(0.17f - 0.05f * t), 7 - grade * 2, (_, _) => bark,
            hasCaps: false);
        var tiers = 8 - grade * 2;
        for (var tier = 0; tier < tiers; tier++)
        {
            var height = tier / (float)tiers;
            AddTier(mesh, tier, height, 12 - grade * 3, 1.05f + grade * 0.35f, detail == Detail.Near,
                inner.At(height).WithAlpha(150), outer.At(height));
        }
        mesh.Sway = 0;
        return mesh;
    }

    private static void AddTier(MeshBuilder mesh, int tier, float height, int spikes, float rise, bool hasUnderside,
        Tint inner, Tint outer)
    {
        float y = 0.75f + height * 5, radius = 1.55f * MathF.Pow(1 - height, 0.82f) + 0.16f, drop = 0.22f * (1 - height * 0.4f);
        var corners = spikes * 2;
        mesh.Sway = 0.1f + 0.3f * height;
        var top = mesh.Add(new(0, y + rise, 0), Vector3.UnitY, inner.Lit(1.2f).WithAlpha(255));
        for (var i = 0; i < corners; i++)
        {
            var isSpike = i % 2 == 0;
            // PI / spikes is one corner; 0.7 of a corner more per tier keeps the spikes from
            // lining up.
            var (sin, cos) = MathF.SinCos((i + tier * 0.7f) * MathF.PI / spikes);
            var reach = radius * (isSpike ? 1 + 0.14f * MathF.Sin(i * 2.3f + tier) : 0.66f);
            mesh.Add(new(sin * reach, y - (isSpike ? drop : 0), cos * reach), new(sin, 0.62f, cos), isSpike ? outer : inner);
        }
        // Needs the rim right behind the top vertex; the remainder joins the last corner to the
        // first.
        for (var i = 0; i < corners; i++) mesh.Triangle(top, top + 1 + i, top + 1 + (i + 1) % corners);
        if (!hasUnderside) return;

        var middle = mesh.Add(new(0, y + 0.25f, 0), -Vector3.UnitY, underside);
        // The same rim once more, since the underside needs normals that point down.
        for (var i = 0; i < corners; i++) mesh.Add(mesh.Vertices[top + 1 + i].Position, -Vector3.UnitY, underside);
        for (var i = 0; i < corners; i++) mesh.Triangle(middle, middle + 1 + i, middle + 1 + (i + 1) % corners);
    }
}
