/*
 * Models an outdoor street for shooting drills, with house fronts, crates and bales, and strings
 * of bulbs, closed in by a bank and autumn woods. The first use of Scenery runs Make, which places
 * everything from the tables of spots. Covers reads the same crate and bale tables, so a moved
 * spot changes both the picture and what callers learn of the cover. OutsideBy draws the street's
 * edge for the land's height, its colours and the woods.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places.Halls;

/// <summary>
/// A street of plywood in the evening sun. The player's eye is the origin and looks along +z; the ground lies 2 m below it.
/// </summary>
public static class TrainingStreet
{
    /// <summary>The name of each thing to hide behind.</summary>
    public const string Cover = "Cover";

    private const float Ground = -2, HalfWidth = 12, End = 27;

    /// <summary>
    /// Make runs only when Scenery is first read, after all the static tables below are filled, so
    /// their order does not matter. Lazy also keeps threads that ask at once from modelling it
    /// twice.
    /// </summary>
    private static readonly Lazy<Scenery> scenery = new(Make);
    private static readonly Tint sand = "#C79C68", paleSand = "#E6C48C", grass = "#8E9148", paleGrass = "#B8A95C";

    // Before each place where figures wait, so that their legs are covered.
    private static readonly Spot[] crates =
    [
        new(new(-3.9f, Ground, 5.1f), 8), new(new(4.0f, Ground, 5.1f), -10), new(new(-4.5f, Ground, 10.0f), 14),
        new(new(4.0f, Ground, 10.0f), -6, 1.1f), new(new(-3.8f, Ground, 13.9f), -12, 1.1f), new(new(4.3f, Ground, 14.9f), 20),
    ];

    /// <summary>
    /// The first two stand beside a crate and widen its cover; the others stand alone. The second
    /// number is the yaw in degrees.
    /// </summary>
    private static readonly Spot[] bales =
    [
        new(new(-3.0f, Ground, 10.1f), 30), new(new(5.3f, Ground, 14.8f), 80), new(new(-7.2f, Ground, 5.0f), 62),
        new(new(7.6f, Ground, 17.2f), 15), new(new(-5.4f, Ground, 21.5f), 70),
    ];

    private static readonly (Vector3 At, float Yaw, Tint Paint)[] houses =
    [
        (new(-7.9f, Ground, 9.4f), -38, "#E86A3C"), (new(8.0f, Ground, 9.9f), 36, "#2FA79B"),
        (new(-7.7f, Ground, 15.0f), -28, "#F0B23C"), (new(7.9f, Ground, 15.6f), 30, "#D9534A"),
        (new(-5.6f, Ground, 20.6f), -14, "#4C8FC0"), (new(5.7f, Ground, 21.2f), 12, "#E8A23C"),
        (new(0.2f, Ground, 24.0f), 0, "#E86A3C"),
    ];

    /// <summary>Made once; the first call starts the modelling.</summary>
    public static Scenery Scenery => scenery.Value;

    /// <summary>What one can hide behind: where it stands, and how large it is before it is scaled.</summary>
    public static IEnumerable<(Spot Place, Vector3 Size)> Covers =>
    [
        .. crates.Select(static crate => (crate, new Vector3(0.94f, 1, 0.94f))),
        .. bales.Select(static bale => (bale, new Vector3(1.2f, 1.24f, 1.1f))),
    ];

    private static Scenery Make()
    {
        var place = new Scenery
        {
            Light = Light.Dusk with
            {
                SunDirection = Vector3.Normalize(new(-0.66f, 0.42f, -0.42f)),
                Sun = new(2.9f, 1.85f, 1.05f),
                Sky = new(0.44f, 0.46f, 0.68f),
                Ground = new(0.32f, 0.22f, 0.16f),
                Haze = new(0.95f, 0.62f, 0.50f),
                HazeInSun = new(1.7f, 1.0f, 0.5f),
                HazePerMeter = 0.0020f,
                HazeFromMeters = 14,
                Greyness = 0,
                HeroLight = 1.25f,
            },
            ShadowCentre = new(0, Ground, 13),
            ShadowReachMeters = 16,
        };
        Land.AddTo(place, Surfaces.Solid(0.5f, 0.30f), HeightAt, ColorAt);
        // Each front has a paint of its own and so a mesh of its own, while all crates share one
        // mesh, and all bales another.
        foreach (var (at, yaw, paint) in houses)
            place.Add("House", () => Plywood.Front(paint), Surfaces.Solid(1.5f, 0.2f), at, yaw, 1.25f);
        place.AddMany(Cover, Plywood.Crate, Surfaces.Solid(1.5f, 0.2f), crates);
        place.AddMany(Cover, StrawBale.Build, Surfaces.Solid(2, 0.15f), bales);
        AddLights(place);
        // Trees start 6 m outside the street, near the top of the bank, and only ahead of the
        // player.
        Woods.AddTo(place, Season.Autumn, HeightAt, static (x, z) => OutsideBy(x, z) > 6 && z > 0);
        return place;
    }

    /// <summary>Strings of bulbs across the street.</summary>
    private static void AddLights(Scenery place)
    {
        var bulbs = new List<Spot>();
        foreach (var (z, height) in (ReadOnlySpan<(float, float)>)[(11.5f, 2.5f), (18, 3.0f)])
        {
            // Bulb heights count from the eye, but a pole stands on the ground: 2.5 m becomes a
            // pole of 4.5 m.
            foreach (var (_, x) in Side.Both)
                place.Add("Pole", () => Bunting.Pole(height - Ground), Surfaces.Solid(), new(x * 6.3f, Ground, z));
            // Leaves out 0 and 16, where the poles stand, which makes 15 bulbs a string.
            for (var i = 1; i < 16; i++)
            {
                var t = i / 16f;
                // The string sags as a parabola, by 3.2 / 4 = 0.8 m in the middle: one hung at 2.5
                // m comes down to 1.7 m.
                bulbs.Add(new(new(float.Lerp(-6.3f, 6.3f, t), height - 3.2f * t * (1 - t), z)));
            }
        }

        place.AddMany("Lamp", Lamp.Build, Surfaces.Solid(), [.. bulbs], castsShadow: false);
    }

    /// <summary>Level in the street; behind it a bank stops what flies on.</summary>
    private static float HeightAt(float x, float z)
    {
        var outside = OutsideBy(x, z);
        // The bank rises over the first 7 m outside: ahead by 2.4 m, to 0.4 m above the eye, but
        // behind the player by only 0.5 m.
        return Ground + Noise.Step(0, 7, outside) * (z > 0 ? 2.4f : 0.5f) + Meadow.Hills(x, z, outside, 90);
    }

    /// <summary>
    /// Metres beyond the street's rectangle, which reaches from z = -4 to 27; negative inside. At x
    /// = 15, z = 10 it is the largest of 3, -17 and -14, so 3.
    /// </summary>
    private static float OutsideBy(float x, float z) => MathF.Max(MathF.Abs(x) - HalfWidth, MathF.Max(z - End, -z - 4));

    private static Tint ColorAt(float x, float z)
    {
        var ground = Tint.Mix(sand, paleSand, Noise.Layers(x * 0.35f, z * 0.35f) * 1.5f - 0.3f);
        var green = Tint.Mix(grass, paleGrass, Noise.Layers(x * 0.12f, z * 0.12f) * 1.4f - 0.2f);
        // Grass starts to mix in before the edge and covers all from 2 m outside. The noise shifts
        // that border from place to place, so it does not run as a straight line.
        return Tint.Mix(ground, green, Noise.Step(-4, 2, OutsideBy(x, z) + 3 * Noise.At(x * 0.4f, z * 0.4f)));
    }
}
