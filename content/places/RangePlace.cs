using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>
/// The archery range: a mown lawn between woods. The player stands at the origin and shoots along +z;
/// targets may stand anywhere on the lawn, up to 75 m away.
/// </summary>
public static class RangePlace
{
    private const float HalfWidth = 11, Back = -7, End = 76;

    // Seen on both sides of a target. They look across the lawn, and a little towards the archer.
    private const float StandX = 13, StandZ = 44, StandYaw = 0.9f, StandRoom = 7.5f;

    private static readonly Lazy<Scenery> scenery = new(Make);
    private static readonly Tint lawn = "#6CAB35", lightLawn = "#86BF40", stripe = "#6DB02F", lightStripe = "#8FCB45",
        chalk = "#F4F4EA";
    private static readonly int[] marks = [10, 20, 30, 50, 70];
    private static readonly float[] signs = [-5.3f, -4.4f, 9.6f, -5.9f, 6.3f];

    /// <summary>Made once; the first call starts the modelling.</summary>
    public static Scenery Scenery => scenery.Value;

    /// <summary>A stand beside the lawn, far enough from every line of fire, and who sits on it: one mesh.</summary>
    /// <param name="side">-1: left, 1: right</param>
    public static MeshBuilder Stand(float side)
    {
        var mesh = new MeshBuilder
        {
            Transform = Matrix4x4.CreateRotationY(side * StandYaw) * Matrix4x4.CreateTranslation(side * StandX, 0, StandZ),
        };
        Grandstand.AddTo(mesh, seed: 5 + (int)side);
        return mesh;
    }

    private static Scenery Make()
    {
        var place = new Scenery
        {
            // The sun behind the archer lights the faces, and no haze greys the farthest.
            Light = Light.Day with { SunDirection = Vector3.Normalize(new(-0.50f, 0.58f, -0.64f)), HazeFromMeters = End },
            ShadowCentre = new(0, 0, 30),
            ShadowReachMeters = 42,
        };
        Land.AddTo(place, Surfaces.Solid(0.55f, 0.34f), HeightAt, ColorAt);
        place.Add("Lawn", Lawn, Surfaces.Solid(0.8f, 0.40f), castsShadow: false);
        place.Add("Lines", Lines, Surfaces.Solid(), castsShadow: false);
        AddEquipment(place);

        Woods.AddTo(place, Season.Summer, HeightAt, (x, z) => OutsideBy(x, z) > 4.5f && !IsAtStand(x, z));
        place.Plant("Bushes", () => Bush.Build(Season.Summer.Bush), new Planting
        {
            From = 12, To = 92, Tries = 2200, Seed = 9, Size = 1.3f, Height = HeightAt,
            Chance = (x, z) => OutsideBy(x, z) is > 2 and < 12 && !IsAtStand(x, z) ? 0.12f : 0,
        }.Grow);
        place.Plant("Grass", () => GrassTuft.Build(8, 0.30f, 0.022f, 4, Season.Summer), new Planting
        {
            From = 8, To = 40, Tries = 9000, Seed = 12, Height = HeightAt, LargestTurn = 1.2f,
            Chance = (x, z) => MathF.Abs(OutsideBy(x, z) - 0.9f) < 0.5f ? 1 : OutsideBy(x, z) > 1.4f ? 0.4f : 0,
        }.Grow, castsShadow: false);
        return place;
    }

    private static void AddEquipment(Scenery place)
    {
        for (var i = 0; i < marks.Length; i++)
        {
            var meters = marks[i];
            place.Add($"Sign {meters}", () => DistanceSign.Build(meters), Surfaces.Solid(), new(signs[i], 0, meters - 0.2f),
                scale: 1 + i * 0.22f);
        }
        place.Plant("Fence", FencePost.Build, () =>
        [
            .. from x in (float[])[-HalfWidth - 0.8f, HalfWidth + 0.8f]
               from i in Enumerable.Range(0, 32)
               select new Instance(new(x, 0, -4 + i * FencePost.Spacing), shade: 0.95f + i % 3 * 0.05f),
        ]);
        place.AddMany("Bale", StrawBale.Build, Surfaces.Solid(2, 0.15f),
        [
            new(new(-8.6f, 0, 14), 20, 0.95f), new(new(-9.4f, 0, 15.3f), 75, 0.95f), new(new(8.8f, 0, 21), -30, 0.95f),
            new(new(-9, 0, 36), 60, 0.95f), new(new(9.4f, 0, 37.6f), 10, 0.95f),
        ]);
        foreach (var (_, side) in Side.Both)
        {
            var x = side * (HalfWidth + 0.2f);
            for (var z = -4; z <= 41; z += 9)
            {
                var from = z;
                place.Add("Pole", () => Bunting.Pole(), Surfaces.Solid(), new(x, 0, z));
                if (z == 41) continue;
                place.Add("Bunting", () => Bunting.Build(new(x, 3.2f, from), new(x, 3.2f, from + 9), 13, 0.5f), Surfaces.Solid());
            }
        }
    }

    /// <summary>How far a point lies outside of the lawn, in metres.</summary>
    private static float OutsideBy(float x, float z) => MathF.Max(MathF.Abs(x) - HalfWidth, MathF.Max(z - End, Back - z));

    private static bool IsAtStand(float x, float z)
        => Vector2.Distance(new(MathF.Abs(x), z), new(StandX + 1, StandZ)) < StandRoom;

    private static float HeightAt(float x, float z)
    {
        var edge = OutsideBy(x, z) - 2;
        return Noise.Step(0, 14, edge) * (1.2f + Noise.Layers(x * 0.07f, z * 0.07f) * 2.2f) + Meadow.Hills(x, z, edge, 130);
    }

    private static Tint ColorAt(float x, float z) =>
        Tint.Mix(Tint.Mix(lawn, lightLawn, Noise.Layers(x * 0.1f, z * 0.1f)), Meadow.ColorAt(x + 200, z, Season.Summer),
            Noise.Step(1, 5.5f, OutsideBy(x, z)));

    /// <summary>Stripes of two greens, as the mower left them, just above the land.</summary>
    private static MeshBuilder Lawn()
    {
        const float width = 2;
        const int steps = 16;
        var mesh = new MeshBuilder();
        for (var i = 0; i < HalfWidth * 2 / width; i++)
        {
            var color = i % 2 == 0 ? stripe : lightStripe;
            var left = -HalfWidth + i * width;
            for (var step = 0; step <= steps; step++)
            {
                var z = float.Lerp(Back, End, step * step / (float)(steps * steps));
                var at = mesh.Add(new(left, 0.02f, z), Vector3.UnitY, color);
                mesh.Add(new(left + width, 0.02f, z), Vector3.UnitY, color);
                if (step > 0) mesh.Quad(at - 2, at - 1, at + 1, at);
            }
        }
        return mesh;
    }

    private static MeshBuilder Lines()
    {
        var mesh = new MeshBuilder();
        foreach (var meters in marks) mesh.Box(new(0, 0.024f, meters), new(HalfWidth * 2 + 0.5f, 0.012f, 0.10f), chalk);
        mesh.Box(new(0, 0.024f, 0.6f), new(HalfWidth * 2 + 0.5f, 0.012f, 0.12f), "#FFFFFF");
        return mesh;
    }
}
