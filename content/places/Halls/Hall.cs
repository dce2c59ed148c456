using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places.Halls;

/// <summary>What all halls share: a tiled floor, pillars, beams, lamps, and a line of gold over what stops the bullets.</summary>
internal static class Hall
{
    private const float Near = -3, GoldBelowCeiling = 2.1f;

    private static readonly Tint gold = "#FFC42E";

    public static Scenery Make(HallLook look)
    {
        var place = new Scenery
        {
            Light = look.Light, ShadowCentre = new(0, Room.Floor, 13), ShadowReachMeters = 16,
        };
        var room = new Room { Dimness = look.Dimness };
        var light = Vector3.Lerp(Vector3.One, look.Lamp.Rgb, 0.7f) * look.LampLight;
        for (var z = Near + look.Bay / 2; z < look.Far; z += look.Bay)
            foreach (var (_, x) in Side.Both) room.AddLamp(new(x * (look.HalfWidth - 0.6f), look.LampHeight, z), light, look.Bay + 1);
        for (var x = -look.HalfWidth + 3; x < look.HalfWidth; x += 5)
            room.AddLamp(new(x, look.Ceiling - GoldBelowCeiling, look.Far - 1.4f), gold.Rgb * 0.5f, 5);
        place.Add("Floor", () => room.Light(Floor(look)), Surfaces.Solid(0.8f, 0.07f), castsShadow: false, isUndermost: true);
        place.Add("Walls", () => room.Light(Walls(look)), Surfaces.Solid(1, 0.06f), castsShadow: false);
        place.Add("Ceiling", () => room.Light(Roof(look)), Surfaces.Solid(), castsShadow: false);
        return place;
    }

    private static MeshBuilder Floor(HallLook look)
    {
        var mesh = new MeshBuilder();
        Room.AddFields(mesh, new(-look.HalfWidth, Room.Floor, Near), new(look.HalfWidth * 2, 0, 0), new(0, 0, look.Far - Near),
            (int)(look.HalfWidth * 2), (int)(look.Far - Near), (x, z) => (x + z) % 2 == 0 ? look.Tile : look.DarkTile);
        return mesh;
    }

    private static MeshBuilder Walls(HallLook look)
    {
        var mesh = new MeshBuilder();
        var (height, middle) = (look.Ceiling - Room.Floor, (look.Ceiling + Room.Floor) / 2);
        var (pillar, skirting, trap) = (look.Wall.Lit(0.72f), look.Wall.Lit(0.55f), look.Wall.Lit(0.75f));
        foreach (var (_, x) in Side.Both)
            for (var z = Near; z < look.Far; z += look.Bay)
            {
                Room.AddFields(mesh, new(x * look.HalfWidth, Room.Floor, z), new(0, 0, look.Bay), new(0, height, 0), 2, 6,
                    (_, _) => look.Wall);
                mesh.Box(new(x * (look.HalfWidth - 0.15f), middle, z), new(0.3f, height, 0.5f), pillar);
                mesh.Box(new(x * (look.HalfWidth - 0.06f), Room.Floor + 0.3f, z + look.Bay / 2), new(0.12f, 0.6f, look.Bay), skirting);
                mesh.Glow = 0.9f;
                mesh.Box(new(x * (look.HalfWidth - 0.12f), look.LampHeight, z + look.Bay / 2), new(0.1f, 0.16f, look.Bay - 0.9f),
                    look.Lamp);
                mesh.Glow = 0;
            }

        // Rubber in slanting strips.
        Room.AddFields(mesh, new(-look.HalfWidth, Room.Floor, look.Far), new(look.HalfWidth * 2, 0, 0), new(0, height, 0), 13,
            (int)height * 2, (_, y) => y % 2 == 0 ? trap : trap.Lit(0.82f));
        mesh.Glow = 0.55f;
        mesh.Box(new(0, look.Ceiling - GoldBelowCeiling, look.Far - 0.1f), new(look.HalfWidth * 2 - 1.4f, 0.22f, 0.1f), gold);
        return mesh;
    }

    private static MeshBuilder Roof(HallLook look)
    {
        var mesh = new MeshBuilder();
        Room.AddFields(mesh, new(-look.HalfWidth, look.Ceiling, Near), new(look.HalfWidth * 2, 0, 0), new(0, 0, look.Far - Near), 13,
            (int)((look.Far - Near) / look.Bay), (_, _) => look.Wall.Lit(0.66f));
        for (var z = Near + look.Bay; z < look.Far; z += look.Bay)
            for (var x = -look.HalfWidth + 1; x < look.HalfWidth; x += 2)
                mesh.Box(new(x, look.Ceiling - 0.25f, z), new(2, 0.5f, 0.3f), look.Wall);
        return mesh;
    }
}
