using System.Collections.Concurrent;
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>
/// The hunting meadow: a glade with a footpath, flowers and woods around it. The player stands at the origin and looks along +z.
/// </summary>
public static class MeadowPlace
{
    private static readonly ConcurrentDictionary<Season, Lazy<Scenery>> places = new();

    private static readonly (Tint Petal, Tint Heart, int Petals, float Size)[] flowers =
        [("#FFFFFF", "#FFC629", 8, 0.052f), ("#F2483A", "#3A1A1A", 5, 0.060f), ("#6C8BFF", "#FFF3B0", 5, 0.050f),
            ("#FFD633", "#E08A1A", 6, 0.046f)];

    /// <summary>Made once for each season; the first call starts the modelling.</summary>
    public static Scenery In(Season season) => places.GetOrAdd(season, key => new Lazy<Scenery>(() => Make(key))).Value;

    /// <summary>How high the ground is, for whatever walks on it.</summary>
    public static float HeightAt(float x, float z)
    {
        var radius = new Vector2(x, z).Length();
        return (Noise.Layers(x * 0.05f + 3, z * 0.05f) - 0.5f) * 1.9f * Noise.Step(3, 22, radius)
            + Meadow.Hills(x, z, radius - 25, 125);
    }

    private static Scenery Make(Season season)
    {
        var place = new Scenery { Light = Light.Day, ShadowCentre = new(0, 0, 20), ShadowReachMeters = 30 };
        Land.AddTo(place, Surfaces.Solid(0.5f, 0.42f), HeightAt, (x, z) => ColorAt(x, z, season));
        place.Add("Path", () => Path(season), Surfaces.Solid(1.1f, 0.35f), castsShadow: false);
        place.Plant("Stones", Stone.Build, new Planting
        {
            From = 4, To = 26, Tries = 600, Seed = 5, Size = 0.6f, Variety = 0.5f, Height = HeightAt,
            Chance = (x, z) => FromPath(x, z) is > 1.0f and < 3.2f ? 0.35f : 0,
        }.Grow);
        Woods.AddTo(place, season, HeightAt, (x, z) => OutsideGlade(x, z) > 0);
        // Two old trees frame the view down the path.
        place.Plant("Oak", () => Oak.Build(Detail.Near, season.Oak), () => [Standing(-6.4f, 9.6f, 1.25f)]);
        place.Plant("Birch", () => Birch.Build(Detail.Near, season.Birch), () => [Standing(7.6f, 10.5f, 1.3f)]);
        place.Plant("Bushes", () => Bush.Build(season.Bush), new Planting
        {
            From = 8, To = 50, Tries = 900, Seed = 9, Size = 1.1f, Variety = 0.35f, Height = HeightAt,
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

    /// <summary>Metres into the woods; below 0 lies the glade, which widens towards the hills.</summary>
    private static float OutsideGlade(float x, float z) =>
        z > 50 ? 1 : MathF.Max(MathF.Abs(x - PathAt(z) / 2) - 6.5f - MathF.Max(0, z) * 0.13f, -9 - z);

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
