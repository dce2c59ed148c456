/*
 * Puts together a fairground around a stall, once, when Scenery is first read. HangLamps works out
 * the lamp positions, which serve both for the lamp models placed by Make and, through Lamps, for
 * callers that want light there. HeightAt and ColorAt shape the land, and the woods stand on the
 * same heights.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>
/// A fairground at dusk: a striped stall with cans on its shelves, strings of lamps and woods behind. The player stands at the
/// origin.
/// </summary>
public static class FairPlace
{
    /// <summary>
    /// Stall, cans and the front row of lamps follow this distance. Bunting, bales and the side
    /// strings have numbers of their own and must be moved by hand.
    /// </summary>
    private const float StallAt = 9;

    private static readonly Lazy<Scenery> scenery = new(Make);

    /// <summary>Made once; the first call starts the modelling.</summary>
    public static Scenery Scenery => scenery.Value;

    /// <summary>Where the lamps hang, for lights to shine there.</summary>
    public static IReadOnlyList<Vector3> Lamps { get; } = HangLamps();

    private static Scenery Make()
    {
        var place = new Scenery { Light = Light.Dusk, ShadowCentre = new(0, 0, 12), ShadowReachMeters = 18 };
        Land.AddTo(place, Surfaces.Solid(0.55f, 0.34f), HeightAt, ColorAt);
        place.Add("Stall", () => Stall.Build(6.4f), Surfaces.Solid(2, 0.12f), new(0, 0, StallAt));
        for (var kind = 0; kind < Palette.Toys.Length; kind++)
        {
            // A fresh variable for each pass, so each builder keeps its own colour; the loop's
            // "kind" is shared and would have moved on if a builder ran later.
            var color = Palette.Toys[kind];
            // The remainder gives each filled place to exactly one kind, so cans never share a
            // place. The shelves hold 7, 7 and 8.
            place.AddMany("Can", () => TinCan.Build(color), Surfaces.Solid(), CansOf(kind));
        }
        place.AddMany("Lamp", Lamp.Build, Surfaces.Solid(), [.. Lamps.Select(at => new Spot(at))], castsShadow: false);
        foreach (var (_, side) in Side.Both)
        {
            // Stands at x 9, z 5.4, exactly where the side string of lamps ends at height 3.75,
            // just below its top.
            place.Add("Pole", () => Bunting.Pole(3.9f), Surfaces.Solid(), new(side * 9, 0, 5.4f));
            place.Add("Bunting", () => Bunting.Build(new(side * 3.3f, 3.1f, 8.9f), new(side * 10, 3.4f, 11), 12, 0.5f),
                Surfaces.Solid());
            place.Add("Bale", StrawBale.Build, Surfaces.Solid(2, 0.15f), new(side * 4.6f, 0, 8.2f), side * 24, 0.8f);
        }
        Woods.AddTo(place, Season.Summer, HeightAt, (x, z) => new Vector2(x, z).Length() > 20);
        return place;
    }

    /// <summary>Three shelves of nine places; some are empty.</summary>
    private static Spot[] CansOf(int kind) =>
    [
        .. from shelf in Enumerable.Range(0, 3)
           from i in Enumerable.Range(0, 9)
           where (i + shelf * 2) % 5 != 3 && (i + shelf) % Palette.Toys.Length == kind
           select new Spot(new(-2.5f + i * 0.625f, 0.75f + shelf * 0.62f, StallAt + 1.95f)),
    ];

    private static List<Vector3> HangLamps()
    {
        var lamps = new List<Vector3>();
        for (var i = 0; i < 15; i++) lamps.Add(new(-3.3f + i * 0.47f, 2.72f, StallAt - 0.5f));
        foreach (var (_, side) in Side.Both)
            for (var i = 0; i < 12; i++)
            {
                // Twelve lamps have eleven gaps, so t runs from 0 to 1 inclusive.
                var t = i / 11f;
                // The product t * (1 - t) makes the string sag: 3.25 at the stall, 2.70 halfway,
                // 3.75 at the pole.
                lamps.Add(new(side * (3.4f + 5.6f * t), 3.25f - 3.2f * t * (1 - t) + 0.5f * t, 8.6f - 3.2f * t));
            }
        return lamps;
    }

    /// <summary>
    /// The first term is zero within 18 m of the origin. Stall, poles and bales are set at height 0
    /// without asking here, so the ground under them must stay level.
    /// </summary>
    private static float HeightAt(float x, float z)
    {
        var outside = new Vector2(x, z).Length() - 18;
        return Noise.Step(0, 14, outside) * (0.6f + Noise.Layers(x * 0.07f, z * 0.07f) * 1.6f) + Meadow.Hills(x, z, outside, 130);
    }

    /// <summary>
    /// Fairground grass within 14 m, meadow beyond 22 m, blended between, across the ring where the
    /// ground starts to rise.
    /// </summary>
    private static Tint ColorAt(float x, float z) =>
        Tint.Mix(Tint.Mix("#6CAB35", "#86BF40", Noise.Layers(x * 0.1f, z * 0.1f)), Meadow.ColorAt(x + 200, z, Season.Summer),
            Noise.Step(14, 22, new Vector2(x, z).Length()));
}
