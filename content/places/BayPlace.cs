/*
 * Builds the bay's scenery and answers questions about its surface. GroundAt gives the bare
 * ground, islands and sea bed alike; HeightAt lays the water over it, and ColorAt and NormalAt
 * work from these two. Make runs on the first use of Scenery, turns the functions into land and
 * then plants palms where the same heights show dry ground, so the picture and the answers agree.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>A tropical bay at noon. The player's eye is at the origin, high over the water, and looks along +z.</summary>
public static class BayPlace
{
    public const float SeaLevel = -12;

    /// <summary>
    /// Make runs only when the value is first asked for, so the tints and islands declared after
    /// this field are already set.
    /// </summary>
    private static readonly Lazy<Scenery> scenery = new(Make);
    private static readonly Tint deep = "#2BB0BE", sea = "#3EC1C9", shallow = "#8FE3DC", sand = "#F6E0B0", green = "#7CBF57";

    // Far enough aside to leave the cannon its sky.
    private static readonly (Vector2 At, float Width, float Height)[] islands =
    [
        (new(-104, 176), 44, 22), (new(116, 205), 52, 27), (new(-215, 330), 80, 46), (new(250, 380), 90, 40),
        (new(-46, 52), 15, 5),
    ];

    /// <summary>Made once; the first call starts the modelling.</summary>
    public static Scenery Scenery => scenery.Value;

    private static Scenery Make()
    {
        // SunDirection lights the bay and DiscDirection places the sun seen in the sky; they
        // differ, and changing one does not move the other.
        var place = new Scenery
        {
            Light = Light.Day with
            {
                SunDirection = Vector3.Normalize(new(-0.42f, 0.80f, -0.42f)),
                Sun = new(2.5f, 2.2f, 1.8f),
                Sky = new(0.62f, 0.60f, 0.72f),
                Ground = new(0.20f, 0.34f, 0.36f),
                Haze = new(1.25f, 0.86f, 0.76f),
                HazeInSun = new(1.5f, 1.15f, 0.9f),
                HazePerMeter = 0.0010f,
                HazeFromMeters = 90,
                SkyLook = SkyLook.Day with
                {
                    DiscDirection = Vector3.Normalize(new(-0.5f, 0.75f, 0.4f)),
                    Zenith = new(2.1f, 1.15f, 1.08f),
                    Horizon = new(3.1f, 2.5f, 1.85f),
                    Glow = new(1.6f, 1.3f, 0.9f),
                    CloudLight = new(3.2f, 2.9f, 2.6f),
                    CloudShade = new(1.7f, 1.15f, 1.1f),
                    CloudCover = 0.42f,
                },
            },
            ShadowCentre = new(0, SeaLevel, 70),
            ShadowReachMeters = 90,
        };
        Land.AddTo(place, Surfaces.Sea(SeaLevel), HeightAt, ColorAt);
        // A fixed seed gives the same palms on each run. Palms that are planted draw two more
        // numbers than those that are skipped, so a changed limit or island also shifts the palms
        // after it.
        var dice = new Random(8);
        foreach (var (at, width, height) in islands)
            for (var i = 0; i < 7; i++)
            {
                var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
                // Between 0.15 and 0.65 of the width from the middle. On the island of height 5,
                // with rough at 1, the outer end lies about 1 m under water; such a try is
                // dropped, not repeated.
                var far = width * (0.15f + 0.5f * dice.NextSingle());
                var (x, z) = (at.X + cos * far, at.Y + sin * far);
                var ground = HeightAt(x, z);
                if (ground > SeaLevel + 0.8f)
                    place.Add("Palm", Palm.Build, Surfaces.Solid(), new(x, ground - 0.3f, z), dice.Next(360),
                        1.1f + height * 0.035f + dice.NextSingle() * 0.5f);
            }
        return place;
    }

    /// <summary>Of the land, or of the sea over it.</summary>
    public static float HeightAt(float x, float z) => MathF.Max(GroundAt(x, z), SeaLevel);

    /// <summary>
    /// Compares heights one metre to either side. Level water gives (0, 2, 0), hence straight up;
    /// the fixed 2 keeps the length from being zero.
    /// </summary>
    public static Vector3 NormalAt(float x, float z)
        => Vector3.Normalize(new(HeightAt(x - 1, z) - HeightAt(x + 1, z), 2, HeightAt(x, z - 1) - HeightAt(x, z + 1)));

    private static float GroundAt(float x, float z)
    {
        var ground = SeaLevel - 5;
        foreach (var (at, width, height) in islands)
        {
            var far = Vector2.DistanceSquared(at, new(x, z)) / (width * width);
            var rough = 0.8f + 0.4f * Noise.Layers(x * 0.05f, z * 0.05f);
            // Each island is a bell rising from the sea bed, and the highest wins, so neighbours
            // do not pile up. With rough at 1, the island of width 44 and height 22 meets the
            // water about 38 m from its middle.
            ground = MathF.Max(ground, SeaLevel - 5 + (height + 5) * MathF.Exp(-far * 2.2f) * rough);
        }
        return ground;
    }

    private static Tint ColorAt(float x, float z)
    {
        // Needs the bare ground: HeightAt stops at the water, and the depth that makes the
        // shallows pale would be lost.
        var ground = GroundAt(x, z) - SeaLevel;
        if (ground > 0) return Tint.Mix(sand, green, Noise.Step(1.6f, 4.5f, ground));
        var water = Tint.Mix(deep, sea, Noise.Layers(x * 0.03f, z * 0.07f) * 1.6f - 0.3f);
        return Tint.Mix(water, shallow, Noise.Step(-3.5f, -0.3f, ground));
    }
}
