/*
 * Builds an indoor hall from a HallLook, as floor, walls and ceiling in one Scenery. Make fills a
 * Room with lamps, then hands over builders whose meshes get the lamplight painted into their
 * corners by Room.Light; Shine adds mirrored lamps and the pool to the floor. Pillars, lamps and
 * beams all follow the bay length, so they line up. Lengths are metres from the player's eye at
 * the origin.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places.Halls;

/// <summary>What all halls share: a tiled floor, pillars, beams, lamps, and a line of gold over what stops the bullets.</summary>
internal static class Hall
{
    /// <summary>
    /// PoolAhead has to match the spotlight that DrillHalls hangs at z = 10, or lamp and pool part.
    /// LampWidth is how tall a strip is, since its length runs along z.
    /// </summary>
    private const float Near = -3, GoldBelowCeiling = 2.1f, FineUntil = 15, LampWidth = 0.16f, PoolAhead = 10;

    private static readonly Tint gold = "#FFC42E", pool = "#8C8676";

    public static Scenery Make(HallLook look)
    {
        var place = new Scenery
        {
            Light = look.Light, ShadowCentre = new(0, Room.Floor, 13), ShadowReachMeters = 16,
        };
        var room = new Room { Dimness = look.Dimness };
        // The lamps go in before the builders are handed over, since Room.Light paints only with
        // those it already has.
        AddLamps(room, look);
        // Shine comes after Room.Light, which would otherwise multiply the reflections and the
        // pool by the lamplight.
        place.Add("Floor", () => Shine(room.Light(Floor(look)), look), Surfaces.Solid(0.8f, 0.07f), castsShadow: false,
            isUndermost: true);
        place.Add("Walls", () => room.Light(Walls(look)), Surfaces.Solid(1, 0.06f), castsShadow: false);
        place.Add("Ceiling", () => room.Light(Roof(look)), Surfaces.Solid(), castsShadow: false);
        return place;
    }

    private static float GoldHeight(HallLook look) => look.Ceiling - GoldBelowCeiling;

    private static void AddLamps(Room room, HallLook look)
    {
        // The rows share the light, so more rows do not brighten the hall as a whole: with three,
        // 0.5 becomes about 0.167 each.
        var light = Vector3.Lerp(Vector3.One, look.Lamp.Rgb, 0.7f) * (look.LampLight / look.LampHeights.Length);
        foreach (var height in look.LampHeights)
            for (var z = Near + look.Bay / 2; z < look.Far; z += look.Bay)
                foreach (var (_, x) in Side.Both) room.AddLamp(new(x * (look.HalfWidth - 0.6f), height, z), light, look.Bay + 1);
        if (look.HasLampsAllRound) return;
        for (var x = -look.HalfWidth + 3; x < look.HalfWidth; x += 5)
            room.AddLamp(new(x, GoldHeight(look), look.Far - 1.4f), gold.Rgb * 0.5f, 5);
    }

    /// <summary>In squares of a metre, which are finer where the player sees them from near.</summary>
    private static MeshBuilder Floor(HallLook look)
    {
        var mesh = new MeshBuilder();
        Part(Near, FineUntil, 2);
        Part(FineUntil, look.Far, 1);
        return mesh;

        // Whole-number division turns fields into metres, so four fields of the near part make one
        // tile. The metres before the part, 18 for the second, carry the chequer on across the
        // seam.
        void Part(float from, float to, int fieldsPerMeter) => Room.AddFields(
            mesh, new(-look.HalfWidth, Room.Floor, from), new(look.HalfWidth * 2, 0, 0), new(0, 0, to - from),
            (int)(look.HalfWidth * 2 * fieldsPerMeter), (int)((to - from) * fieldsPerMeter),
            (x, z) => (x / fieldsPerMeter + z / fieldsPerMeter + (int)(from - Near)) % 2 == 0 ? look.Tile : look.DarkTile);
    }

    /// <summary>
    /// The lamps as the floor mirrors them. The eye never moves, so that is painted on it: for each corner, what would be seen
    /// where its view goes on.
    /// </summary>
    private static MeshBuilder Shine(MeshBuilder floor, HallLook look)
    {
        foreach (ref var corner in CollectionsMarshal.AsSpan(floor.Vertices))
        {
            var toPool = Vector3.Distance(corner.Position, new(0, Room.Floor, PoolAhead));
            // The edges run from the rim inwards: with a radius of 4.8 m the mix starts there and
            // is full at 2.88 m. A radius of 0 paints nothing.
            if (toPool < look.PoolRadius)
                corner.Color = Tint.Mix(corner.Color, pool, Noise.Step(look.PoolRadius, look.PoolRadius * 0.6f, toPool));
            var way = Vector3.Normalize(corner.Position);
            if (way.Z <= 0.05f) continue;
            // The mirrored view keeps its x and z and turns upwards, until it meets the nearer of
            // side and far wall. The 0.001 keeps a view straight ahead from dividing by zero.
            var toSide = (look.HalfWidth - MathF.Abs(corner.Position.X)) / MathF.Max(MathF.Abs(way.X), 0.001f);
            var toEnd = (look.Far - corner.Position.Z) / way.Z;
            // way.Y is negative, so the view climbs: from a corner 10 m straight ahead to a far
            // wall at 41 m, it arrives at -2 + 2 * 31 / 10 = 4.2 m.
            var height = Room.Floor - way.Y * MathF.Min(toSide, toEnd);
            var light = Vector3.Zero;
            if (toSide < toEnd || look.HasLampsAllRound)
                foreach (var lamp in look.LampHeights) light += look.Lamp.Rgb * Glare(height - lamp, 0.9f);
            else light = gold.Rgb * Glare(height - GoldHeight(look), 0.8f);
            // The flatter one looks at it, the more a floor shines.
            var flat = 1 - MathF.Abs(way.Y);
            corner.Color = Tint.From(corner.Color.Rgb + light * (look.Shine * flat * flat), corner.Color.A / 255f);
        }

        return floor;

        static float Glare(float off, float width) => MathF.Exp(-off * off / (width * width));
    }

    private static MeshBuilder Walls(HallLook look)
    {
        var mesh = new MeshBuilder();
        var (height, middle) = (look.Ceiling - Room.Floor, (look.Ceiling + Room.Floor) / 2);
        var (pillar, skirting, trap) = (look.Wall.Lit(0.72f), look.Wall.Lit(0.55f), look.Wall.Lit(0.75f));
        // Far - Near should be a whole number of bays, as 44 / 4 = 11, or the last bay reaches
        // past the far wall.
        foreach (var (_, x) in Side.Both)
            for (var z = Near; z < look.Far; z += look.Bay)
            {
                Room.AddFields(mesh, new(x * look.HalfWidth, Room.Floor, z), new(0, 0, look.Bay), new(0, height, 0), 2, 6,
                    (_, _) => look.Wall);
                mesh.Box(new(x * (look.HalfWidth - 0.15f), middle, z), new(0.3f, height, 0.5f), pillar);
                mesh.Box(new(x * (look.HalfWidth - 0.06f), Room.Floor + 0.3f, z + look.Bay / 2), new(0.12f, 0.6f, look.Bay),
                    skirting);
                // Room.Light leaves glowing corners alone, so the strips keep their full colour.
                // Without the reset below, the next bay would count as lamps too.
                mesh.Glow = 0.9f;
                foreach (var lamp in look.LampHeights)
                    mesh.Box(new(x * (look.HalfWidth - 0.12f), lamp, z + look.Bay / 2), new(0.1f, LampWidth, look.Bay - 0.9f),
                        look.Lamp);
                mesh.Glow = 0;
            }

        // Rubber in slanting strips.
        Room.AddFields(mesh, new(-look.HalfWidth, Room.Floor, look.Far), new(look.HalfWidth * 2, 0, 0), new(0, height, 0), 13,
            (int)height * 2, (_, y) => y % 2 == 0 ? trap : trap.Lit(0.82f));
        AddFarLights(mesh, look);
        return mesh;
    }

    private static void AddFarLights(MeshBuilder mesh, HallLook look)
    {
        mesh.Glow = look.HasLampsAllRound ? 0.9f : 0.55f;
        // Shine mirrors these same heights, so a change here belongs there as well.
        foreach (var height in look.HasLampsAllRound ? look.LampHeights : [GoldHeight(look)])
            mesh.Box(new(0, height, look.Far - 0.1f), new(look.HalfWidth * 2 - 1.4f, 0.22f, 0.1f),
                look.HasLampsAllRound ? look.Lamp : gold);
        mesh.Glow = 0;
    }

    private static MeshBuilder Roof(HallLook look)
    {
        var mesh = new MeshBuilder();
        var (width, depth) = (look.HalfWidth * 2, look.Far - Near);
        Room.AddFields(mesh, new(-look.HalfWidth, look.Ceiling, Near), new(width, 0, 0), new(0, 0, depth), 13,
            (int)(depth / look.Bay), (_, _) => look.Wall.Lit(0.66f));
        for (var z = Near + look.Bay; z < look.Far; z += look.Bay)
            for (var x = -look.HalfWidth + 1; x < look.HalfWidth; x += 2)
                mesh.Box(new(x, look.Ceiling - 0.25f, z), new(2, 0.5f, 0.3f), look.Wall);
        return mesh;
    }
}
