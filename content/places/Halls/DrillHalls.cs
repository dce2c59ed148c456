using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places.Halls;

/// <summary>
/// The halls of the shooting simulator. The player's eye is the origin and looks along +z; the floor lies 2 m below it. Each is
/// made once; the first call starts the modelling.
/// </summary>
public static class DrillHalls
{
    private static readonly Light lamplight = Light.Day with
    {
        SunDirection = Vector3.Normalize(new(-0.35f, 0.86f, -0.45f)),
        Sun = new(1.55f, 1.60f, 1.55f),
        Sky = new(0.42f, 0.62f, 0.70f),
        Ground = new(0.16f, 0.26f, 0.30f),
        Haze = new(0.05f, 0.20f, 0.26f),
        HazeInSun = new(0.05f, 0.20f, 0.26f),
        HazePerMeter = 0.003f,
        HeroLight = 1.25f,
    };

    private static readonly Lazy<Scenery> grid = new(static () => Hall.Make(new HallLook
    {
        Tile = "#3B7C88", DarkTile = "#275D69", Wall = "#2C6875", Lamp = "#9BF0F2", Light = lamplight,
    }));

    private static readonly Lazy<Scenery> lane = new(static () => WithDistances(Hall.Make(new HallLook
    {
        Far = 92, Bay = 5, Ceiling = 12, Tile = "#50648A", DarkTile = "#475A7E", Wall = "#3A4C70", Lamp = "#BFE0FF",
        Light = lamplight with
        {
            Sky = new(0.50f, 0.60f, 0.84f),
            Ground = new(0.18f, 0.23f, 0.34f),
            Haze = new(0.09f, 0.15f, 0.30f),
            HazeInSun = new(0.09f, 0.15f, 0.30f),
            HazePerMeter = 0.0018f,
        },
    })));

    private static readonly Lazy<Scenery> dark = new(static () => WithSpotlight(Hall.Make(new HallLook
    {
        Tile = "#2C3338", DarkTile = "#262C31", Wall = "#20262B", Lamp = "#31505C", LampLight = 0.02f, Dimness = 0.35f,
        PoolRadius = 4.8f, Shine = 0.2f,
        Light = lamplight with
        {
            Sun = new(0.9f, 0.86f, 0.76f),
            Sky = new(0.16f, 0.20f, 0.25f),
            Ground = new(0.06f, 0.08f, 0.10f),
            Haze = new(0.006f, 0.010f, 0.014f),
            HazeInSun = new(0.006f, 0.010f, 0.014f),
            HazePerMeter = 0.016f,
        },
    })));

    private static readonly Lazy<Scenery> track = new(static () => Hall.Make(new HallLook
    {
        Tile = "#4C4468", DarkTile = "#433C5D", Wall = "#3A3550", Lamp = "#C9A8FF",
        LampHeights = [-0.6f, 2.2f, 5], HasLampsAllRound = true, Shine = 0.35f,
        Light = lamplight with
        {
            Sky = new(0.56f, 0.52f, 0.78f),
            Ground = new(0.22f, 0.19f, 0.32f),
            Haze = new(0.11f, 0.08f, 0.20f),
            HazeInSun = new(0.11f, 0.08f, 0.20f),
        },
    }));

    /// <summary>Teal, with a floor of square metres: for most drills.</summary>
    public static Scenery Grid => grid.Value;

    /// <summary>Long, in slate blue: for far targets.</summary>
    public static Scenery Lane => lane.Value;

    /// <summary>Almost black, with one pool of light: for whoever has to look and to listen.</summary>
    public static Scenery Dark => dark.Value;

    /// <summary>Violet, with three rows of lamps: for targets that are followed.</summary>
    public static Scenery Track => track.Value;

    /// <summary>Two lines of amber that lead the eye, and boards that tell how far it has come.</summary>
    private static Scenery WithDistances(Scenery hall)
    {
        hall.Add("Lines", static () =>
        {
            var mesh = new MeshBuilder { Glow = 0.35f };
            foreach (var (_, x) in Side.Both)
                for (var z = 2f; z < 90; z += 4) mesh.Box(new(x * 5, Room.Floor + 0.01f, z + 2), new(0.12f, 0.01f, 4), "#F2A33A");
            for (var z = 10; z < 90; z += 10) mesh.Box(new(0, Room.Floor + 0.01f, z), new(10, 0.01f, 0.10f), "#F2A33A");
            return mesh;
        }, Surfaces.Solid(), castsShadow: false);
        foreach (var meters in (int[])[10, 20, 30, 40, 60])
            hall.Add($"Sign {meters}", () => DistanceSign.Build(meters), Surfaces.Solid(),
                new(-5.9f, Room.Floor, meters), scale: 1 + meters * 0.022f);
        return hall;
    }

    /// <summary>The lamp that makes the pool of light.</summary>
    private static Scenery WithSpotlight(Scenery hall)
    {
        hall.Add("Spotlight", static () =>
        {
            var mesh = new MeshBuilder();
            mesh.Rod(new(0, 9, 10), new(0, 7.9f, 10), 0.05f, 0.05f, 6, "#3A4248");
            mesh.Rod(new(0, 7.9f, 10), new(0, 7.3f, 10), 0.22f, 0.42f, 16, "#3A4248");
            mesh.Glow = 0.9f;
            mesh.Ring(new(0, 7.29f, 10), -Vector3.UnitY, Vector3.UnitX, 0, 0.38f, 16, "#FFF2CC");
            return mesh;
        }, Surfaces.Solid(), castsShadow: false);
        return hall;
    }
}
