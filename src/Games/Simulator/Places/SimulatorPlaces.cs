using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Content.Places;
using Fletchwise.Content.Places.Halls;
using Fletchwise.Engine.Navigation;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;

namespace Fletchwise.Games.Simulator.Places;

/// <summary>Scenes for drills, which stand beside that of the simulator. The eye is at the origin and looks along +z.</summary>
public static class SimulatorPlaces
{
    public const string GridHall = "GridHall", LongLane = "LongLane", PlywoodStreet = "PlywoodStreet", DarkRoom = "DarkRoom",
        TrackHall = "TrackHall", OpenStreet = "OpenStreet";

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
        Add(stage, PlywoodStreet, static () => TrainingStreet.Scenery, Outdoors, static _ => AddWays());
        Add(stage, OpenStreet, static () => TrainingStreet.Scenery, Outdoors, ClearAway);
    }

    /// <summary>Begins to model them all, so that a drill doesn't have to wait for its place.</summary>
    public static void Prepare(SceneSet scenes)
    {
        foreach (var place in (string[])[LongLane, PlywoodStreet, TrackHall, DarkRoom]) scenes.Prepare(place);
    }

    /// <param name="sound">null: whoever listens there must hear nothing else</param>
    private static void Add(Stage stage, string name, Func<Scenery> scenery, string? sound, Action<GameObject>? change = null)
        => stage.Scenes.Add(name, () =>
        {
            var place = scenery().Build(name);
            if (sound is not null) place.Add(new Soundscape { Bed = sound });
            _ = new GameObject("Floor") { At = new(0, Floor - 1, 0), With = [new BoxCollider { Size = new(400, 2, 400) }] };
            change?.Invoke(place);
        }, () => scenery().Ready);

    /// <summary>What figures walk on, and what they hide behind: it stops bullets, too.</summary>
    private static void AddWays()
    {
        var ground = new Ground { Reach = walkReach };
        _ = new GameObject("Ways") { At = walkCentre, With = [ground] };
        foreach (var (place, size) in TrainingStreet.Covers)
            _ = new GameObject("Cover")
            {
                Layer = GameLayers.ShotTarget, At = place.At, Turned = new(0, place.Yaw, 0), Scaled = new(place.Scale),
                With =
                [
                    new Obstacle { Ground = ground, Radius = size.X / 2 * place.Scale },
                    new BoxCollider { Centre = new(0, size.Y / 2, 0), Size = size },
                ],
            };
    }

    /// <summary>Whoever has to be hit in every part may not stand behind anything.</summary>
    private static void ClearAway(GameObject street)
    {
        foreach (var thing in street.Transform.Tree())
            if (thing.Name == TrainingStreet.Cover)
                thing.Destroy();
    }
}
