using System.Collections.Concurrent;
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>
/// The hunting meadow: a glade with a footpath, flowers and woods around it. The hunter stands at <see cref="Hunter"/> and looks
/// along +z; all other places are told from there.
/// </summary>
public static class MeadowPlace
{
    /// <summary>Of the whole glade: as far as this it lies open to both sides of the hunter's view.</summary>
    public const float OpenMeters = 52;

    private const float LevelMeters = 30;

    private static readonly ConcurrentDictionary<Season, Lazy<Scenery>> places = new();

    private static readonly (Tint Petal, Tint Heart, int Petals, float Size)[] flowers =
        [("#FFFFFF", "#FFC629", 8, 0.052f), ("#F2483A", "#3A1A1A", 5, 0.060f), ("#6C8BFF", "#FFF3B0", 5, 0.050f),
            ("#FFD633", "#E08A1A", 6, 0.046f)];

    /// <summary>In the world.</summary>
    public static Vector3 Hunter { get; } = new(160.681f, 0, 128.348f);

    /// <summary>A boulder with a level top, alone in the grass.</summary>
    public static Vector3 Boulder { get; } = new(-1.7f, 0, 12.5f);

    /// <summary>Made once for each season; the first call starts the modelling.</summary>
    public static Scenery In(Season season) => places.GetOrAdd(season, key => new Lazy<Scenery>(() => Make(key))).Value;

    /// <summary>
    /// How high the ground is, seen from the hunter: where animals live it is level, and only its grass is not.
    /// </summary>
    public static float HeightAt(float x, float z)
    {
        var outside = new Vector2(x, z).Length() - LevelMeters;
        return (Noise.Layers(x * 0.05f + 3, z * 0.05f) - 0.35f) * 2.4f * Noise.Step(0, 26, outside)
            + Meadow.Hills(x, z, outside, 125);
    }

    private static Scenery Make(Season season)
    {
        var place = new Scenery { At = Hunter, Light = Light.Day, ShadowCentre = new(0, 0, 20), ShadowReachMeters = 30 };
        Land.AddTo(place, Surfaces.Solid(0.5f, 0.42f), HeightAt, (x, z) => ColorAt(x, z, season));
        place.Add("Path", () => Path(season), Surfaces.Solid(1.1f, 0.35f), castsShadow: false);
        place.Plant("Stones", () => Stone.Build(season.Moss), new Planting
        {
            From = 4, To = 26, Tries = 600, Seed = 5, Size = 0.6f, Variety = 0.5f, Height = HeightAt,
            Chance = (x, z) => !IsInView(x, z) && FromPath(x, z) is > 1.0f and < 3.2f ? 0.35f : 0,
        }.Grow);
        place.Plant("Boulder", () => Stone.Build(season.Moss), () => [new(Boulder, 1.32f, 0.6f)]);
        Woods.AddTo(place, season, HeightAt, (x, z) => OutsideGlade(x, z) > 0);
        // Two old trees frame the view through the narrow lens of the hunt.
        place.Plant("Oak", () => Oak.Build(Detail.Near, season.Oak), () => [Standing(-8.6f, 21, 1.25f)]);
        place.Plant("Birch", () => Birch.Build(Detail.Near, season.Birch), () => [Standing(9.6f, 23, 1.3f)]);
        place.Plant("Bushes", () => Bush.Build(season.Bush), new Planting
        {
            From = 8, To = 60, Tries = 1300, Seed = 9, Size = 1.1f, Variety = 0.35f, Height = HeightAt,
            Chance = (x, z) => OutsideGlade(x, z) is > -1.2f and < 4 ? 0.4f : 0,
        }.Grow);
        AddGrass(place, season);
        return place;
    }

    private static Instance Standing(float x, float z, float size) => new(new(x, HeightAt(x, z), z), size);

    private static void AddGrass(Scenery place, Season season)
    {
        // Clumped, or it looks like a brush.
        static float Clumps(float x, float z, float size) => Noise.Step(0.35f, 0.6f, Noise.At(x * size, z * size));
        static float BesidePath(float x, float z) => Noise.Step(0.7f, 1.3f, FromPath(x, z));

        place.Plant("Grass", () => GrassTuft.Build(10, 0.26f, 0.020f, 4, season), new Planting
        {
            From = 1.2f, To = 11, Tries = 4000, Seed = 12, Variety = 0.35f, Height = HeightAt, LargestTurn = 1.2f,
            Chance = (x, z) => BesidePath(x, z) * (0.45f + 0.55f * Clumps(x, z, 0.6f)),
        }.Grow, castsShadow: false);
        place.Plant("Tall grass", () => GrassTuft.Build(7, 0.36f, 0.034f, 5, season), new Planting
        {
            From = 11, To = 34, Tries = 7000, Seed = 13, Size = 1.1f, Height = HeightAt, LargestTurn = 1.2f,
            Chance = (x, z) => BesidePath(x, z) * Clumps(x, z, 0.4f),
        }.Grow, castsShadow: false);
        for (var i = 0; season.HasFlowers && i < flowers.Length; i++)
        {
            var (kind, (petal, heart, petals, size)) = (i, flowers[i]);
            place.Plant("Flowers", () => Flower.Build(petal, heart, petals, size), new Planting
            {
                From = 2.2f, To = 17, Tries = 4500, Seed = 70 + kind, Size = 1.15f, Variety = 0.25f, Height = HeightAt,
                LargestTurn = 0.8f,
                Chance = (x, z) => BesidePath(x, z) * (Noise.At(x * 0.55f + kind * 9, z * 0.55f) > 0.70f ? 0.55f : 0),
            }.Grow, castsShadow: false);
        }
    }

    private static float PathAt(float z) => 1.2f + 2.6f * MathF.Sin(z * 0.075f) * Noise.Step(0, 22, z);

    private static float FromPath(float x, float z) => MathF.Abs(x - PathAt(z));

    /// <summary>Where animals are hunted nothing else stands that they could hide behind, or run into.</summary>
    private static bool IsInView(float x, float z) => z > 0 && z < OpenMeters && MathF.Abs(x) < 1 + z * 0.32f;

    /// <summary>Metres into the woods; below 0 lies the glade, which widens with the hunter's view.</summary>
    private static float OutsideGlade(float x, float z) =>
        MathF.Max(z - OpenMeters, MathF.Max(MathF.Abs(x) - 4.5f - MathF.Max(0, z) * 0.26f, -9 - z));

    private static Tint ColorAt(float x, float z, Season season) =>
        z < 60 ? Tint.Mix(season.Trodden, Meadow.ColorAt(x, z, season), 0.3f + 0.7f * Noise.Step(0.6f, 1.5f, FromPath(x, z)))
            : Meadow.ColorAt(x, z, season);

    /// <summary>The footpath lies on the land as a ribbon of its own, so that its ragged edge stays crisp.</summary>
    private static MeshBuilder Path(Season season)
    {
        const int across = 9;
        var mesh = new MeshBuilder();
        for (var z = -14f; z < 46; z += 0.16f + MathF.Max(0, z) * 0.02f)
        {
            var row = mesh.Vertices.Count;
            for (var i = 0; i < across; i++)
            {
                var isEdge = i is 0 or across - 1;
                var share = i / (across - 1f) * 2 - 1;
                var x = PathAt(z) + share * 0.78f + (isEdge ? (Noise.At(z * 3.1f, i * 5) - 0.5f) * 0.42f : 0);
                var isRut = MathF.Abs(MathF.Abs(share) - 0.45f) < 0.2f;
                var color = isEdge ? season.Trodden
                    : season.Path.At((isRut ? 0 : 0.45f) + Noise.Layers(x * 2.2f, z * 1.3f, 3) * 0.75f - 0.1f);
                var bumps = new Vector3((Noise.At(x * 5, z * 5) - 0.5f) * 0.3f, 1, (Noise.At(x * 5 + 9, z * 5) - 0.5f) * 0.3f);
                mesh.Add(new(x, HeightAt(x, z) + 0.030f - MathF.Abs(share * share * share) * 0.028f, z), bumps, color);
            }
            if (row > 0) mesh.Band(row - across, row, across, isRound: false);
        }
        return mesh;
    }
}
