using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>
/// A red canyon in the evening, larger than life: its people are 6 m tall. The player stands behind the wall at the origin and
/// looks along -x over a level plain, which ends 100 m away.
/// </summary>
public static class CanyonPlace
{
    public const float EyeHeight = 11, WallAhead = 6.5f, WallHeight = 5.4f;

    private const float PlainHalfWidth = 48, PlainEnd = 100;

    private static readonly Lazy<Scenery> scenery = new(Make);
    private static readonly Tint sand = "#C97A45", paleSand = "#EFB866", path = "#F3D08A";

    private static readonly Season drought = new() { GrassFoot = "#A8682F", GrassTips = new("#DDA453", "#F6D98C") };

    /// <summary>The flat rocks from which monsters jump down: the middle of their tops, and their width.</summary>
    public static IReadOnlyList<(Vector3 Top, float Width)> Ledges { get; } =
        [(At(-38, 7, 84), 24), (At(40, 5, 80), 22)];

    /// <summary>Where monsters leap, and where they land: down from the rocks, and over the stakes.</summary>
    public static IReadOnlyList<(Vector3 From, Vector3 To)> Jumps { get; } =
        [(At(-33, 7, 75), At(-28, 0, 63)), (At(35, 5, 71), At(30, 0, 60)), (At(3, 0, 50), At(3, 0, 39))];

    /// <summary>Made once; the first call starts the modelling.</summary>
    public static Scenery Scenery => scenery.Value;

    /// <summary>A place as the player sees it: so far to the right, up, and ahead.</summary>
    public static Vector3 At(float right, float up, float ahead) => new(-ahead, up, right);

    private static Scenery Make()
    {
        var place = new Scenery
        {
            Light = Light.Dusk with
            {
                SunDirection = Vector3.Normalize(At(-0.55f, 0.44f, -0.62f)),
                Sun = new(2.9f, 1.55f, 0.80f),
                Sky = new(0.42f, 0.38f, 0.62f),
                Ground = new(0.36f, 0.18f, 0.12f),
                Haze = new(1.05f, 0.50f, 0.42f),
                HazeInSun = new(2.0f, 0.9f, 0.4f),
                HazePerMeter = 0.0011f,
                HazeFromMeters = 30,
                MistHeightMeters = 14,
                Greyness = 0,
                HeroLight = 1.15f,
                SkyLook = SkyLook.Dusk with
                {
                    DiscDirection = Vector3.Normalize(At(-0.46f, 0.10f, 0.88f)),
                    Zenith = new(0.30f, 0.14f, 0.36f),
                    Horizon = new(2.3f, 0.95f, 0.30f),
                    Stars = 0,
                },
            },
            ShadowCentre = At(0, 0, 48),
            ShadowReachMeters = 58,
        };
        Land.AddTo(place, Surfaces.Solid(0.16f, 0.40f), HeightAt, ColorAt);
        foreach (var (top, width) in Ledges)
            place.Add("Ledge", () => Mesa.Ledge((int)width), Surfaces.Solid(3, 0.25f), top, width, width);
        place.Add("Stakes", Stakes.Build, Surfaces.Solid(2, 0.1f), At(3, 0, 44.5f), yaw: 270, scale: 4.4f);
        AddMountains(place);
        AddPlants(place);
        return place;
    }

    private static void AddMountains(Scenery place)
    {
        var dice = new Random(4);
        for (var i = 0; i < 14; i++)
        {
            var (seed, side, far) = (i % 5, i % 2 == 0 ? -1 : 1, 62 + i / 2 * 34f);
            var right = side * (58 + dice.NextSingle() * 18 + far * 0.16f);
            place.Add("Mesa", () => Mesa.Build(seed), Surfaces.Solid(0.6f, 0.25f), At(right, 0, far), dice.Next(360),
                3.4f + far * 0.008f + dice.NextSingle());
        }
        place.Add("Mesa", () => Mesa.Build(7), Surfaces.Solid(0.6f, 0.25f), At(-26, 0, 330), 40, 5.5f);
        place.Add("Mesa", () => Mesa.Build(8), Surfaces.Solid(0.6f, 0.25f), At(52, 0, 380), 90, 7.5f);
    }

    private static void AddPlants(Scenery place)
    {
        place.Plant("Cacti", Cactus.Build, new Planting
        {
            From = 40, To = 150, Tries = 700, Seed = 21, Size = 3.2f, Height = HeightAt,
            Chance = (x, z) => x < 0 && MathF.Abs(z) is > 50 and < 75 || x < -PlainEnd - 8 ? 0.12f : 0,
        }.Grow);
        place.Plant("Stones", () => Stone.Build(drought.Moss), new Planting
        {
            From = 22, To = 130, Tries = 1100, Seed = 5, Size = 1.7f, Variety = 0.8f, Height = HeightAt,
            Chance = (x, z) => x < -20 ? 0.10f : 0,
        }.Grow);
        place.Plant("Grass", () => GrassTuft.Build(8, 0.30f, 0.03f, 4, drought), new Planting
        {
            From = 18, To = 110, Tries = 4200, Seed = 12, Size = 4, Height = HeightAt, LargestTurn = 1.2f,
            Chance = (x, z) => x < -16 && Noise.Layers(x * 0.08f, z * 0.08f) > 0.52f ? 0.5f : 0,
        }.Grow, castsShadow: false);
    }

    /// <summary>Level where monsters walk, so that nobody needs to look for the ground.</summary>
    private static float HeightAt(float x, float z)
    {
        var aside = MathF.Abs(z) - PlainHalfWidth;
        var beyond = -x - PlainEnd;
        var outside = MathF.Max(MathF.Max(aside, beyond), x - 12);
        return Noise.Step(0, 40, outside) * (1 + Noise.Layers(x * 0.02f, z * 0.02f) * 9) + Noise.Step(80, 420, beyond) * 26;
    }

    private static Tint ColorAt(float x, float z)
    {
        var color = Tint.Mix(sand, paleSand, Noise.Layers(x * 0.022f, z * 0.022f) * 1.4f - 0.2f);
        var trodden = MathF.Abs(z - 9 * MathF.Sin(x * 0.045f)) - 2 * Noise.At(x * 0.2f, z * 0.2f);
        return Tint.Mix(color, path, Noise.Step(8, 2.5f, trodden) * 0.75f);
    }
}
