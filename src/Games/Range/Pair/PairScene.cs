using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Scene;

namespace Fletchwise.Games.Range.Pair;

/// <summary>Two archers on neighbouring lanes, each in a half of the window.</summary>
public static class PairScene
{
    private const float LaneMeters = 1.7f;

    public static void AddTo(Stage stage)
        => stage.Scenes.Add("GameDouble", Build, () => Task.WhenAll(RangePlace.Scenery.Ready, Task.Run(RangeScene.Prepare)));

    private static void Build()
    {
        RangePlace.Scenery.Build("Range");
        PairMode? rules = null;
        var manager = new GameMgr { CreateMode = (_, _) => rules };
        var mode = rules = new PairMode(manager);
        _ = new GameObject("GameMgr") { With = [manager, new GameSceneManager(), Soundscapes.Meadow()] };
        ShotBounds.Build();
        _ = Targets.Crowd.Build();
        for (var player = 0; player < 2; player++) mode.Add(Lane(player), player);

        _ = new GameObject("Canvas", new RectTransform())
        {
            Layer = Layers.Ui,
            With = [new Canvas { SortOrder = -10 }, new CanvasScaler()],
            Children = [.. mode.Archers.Select(ArcherCanvas.CrossHairOf)],
        };
        PairView.Build(mode);
    }

    private static Marksman Lane(int player)
    {
        var x = (player * 2 - 1) * LaneMeters;
        var archer = ArcherRig.Build(new ArcherPlace
        {
            FieldOfViewDegrees = RangeScene.FieldOfViewDegrees, RaiseSpeed = RangeScene.RaiseSpeed, At = new(x, 0, 0),
            Viewport = new(player / 2f, 0, 0.5f, 1), Follow = static camera => new ArrowCameraTemplate1(camera),
            CrossHair = player == 0 ? "#1B6FB5" : "#BF4517",
        }, PlayerAim.Of(player));
        var target = RangeTarget.Build(x);
        target.cameraForTargetView.IsSwitchedOn = false;
        archer.Bow.validTargets.Add(target);
        return archer;
    }
}
