using System.Numerics;
using Fletchwise.App.Sound;
using Fletchwise.Content.Places;
using Fletchwise.Content.Places.Halls;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Places;

/// <summary>Where drills take place: scenes that stand beside that of the simulator. The eye is at the origin, looking along +z.</summary>
public static class SimulatorPlaces
{
    public const string GridHall = "GridHall", LongLane = "LongLane", PlywoodStreet = "PlywoodStreet", DarkRoom = "DarkRoom",
        TrackHall = "TrackHall";

    /// <summary>In the height of the eye, 0.</summary>
    public const float Floor = -2;

    private const string Indoors = "Ambience/indoor_range", Outdoors = "Ambience/meadow";

    // On both sides of the middle of the street.
    private static readonly Vector2 walkReach = new(5, 11);
    private static readonly Vector3 walkCentre = new(0, Floor, 13);

    public static void AddTo(Stage stage)
    {
        Add(stage, GridHall, static () => DrillHalls.Grid, Indoors);
        Add(stage, LongLane, static () => DrillHalls.Lane, Indoors);
        Add(stage, TrackHall, static () => DrillHalls.Track, Indoors);
        Add(stage, DarkRoom, static () => DrillHalls.Dark, null);
        Add(stage, PlywoodStreet, static () => TrainingStreet.Scenery, Outdoors, AddWays);
    }

    /// <param name="sound">null: whoever listens there must hear nothing else</param>
    private static void Add(Stage stage, string name, Func<Scenery> scenery, string? sound, Action? addMore = null)
        => stage.Scenes.Add(name, () =>
        {
            var place = scenery().Build(name);
            if (sound is not null) place.Add(new Music(sound));
            _ = new GameObject("Floor") { At = new(0, Floor - 1, 0), With = [new BoxCollider { Size = new(400, 2, 400) }] };
            addMore?.Invoke();
        }, () => scenery().Ready);

    /// <summary>What figures walk on, and what they walk round.</summary>
    private static void AddWays()
    {
        var ground = new Ground { Reach = walkReach };
        _ = new GameObject("Ways") { At = walkCentre, With = [ground] };
        foreach (var (at, radius) in TrainingStreet.Obstacles)
            _ = new GameObject("Cover") { At = at, With = [new Obstacle { Ground = ground, Radius = radius }] };
    }
}
