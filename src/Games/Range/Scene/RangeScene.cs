using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Cameras;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Scene;

/// <summary>The scene "Game": an archer, a lawn, and one target.</summary>
public static class RangeScene
{
    private const float FieldOfViewDegrees = 55;

    // Within an aim's reach of 100 m in every direction, so that no arrow is waited for in vain.
    private const float CatcherEnd = 85, CatcherHalfWidth = 40, CatcherHeight = 30;

    public static void AddTo(Stage stage)
    {
        HitTargetNumber.AddTo(stage.Templates);
        stage.Scenes.Add("Game", Build, () => Task.WhenAll(RangePlace.Scenery.Ready, Task.Run(Prepare)));
    }

    private static void Prepare()
    {
        ArcherRig.Prepare();
        RangeTarget.Prepare();
        RangeBoard.Prepare();
    }

    private static void Build()
    {
        RangePlace.Scenery.Build("Range");
        _ = new GameObject("GameMgr")
        {
            With = [new GameMgr { CreateMode = RangeModes.Create }, new GameSceneManager(), Soundscapes.Meadow()],
        };
        ArcherRig.Build(new ArcherPlace
        {
            FieldOfViewDegrees = FieldOfViewDegrees, ArrowsFindTheirAim = true, Follow = FollowToTarget, CrossHair = Color.Black,
        });
        AddBounds();
        var target = RangeTarget.Build();
        var canvas = ArcherCanvas.Build([RangeTarget.DistanceLabel(target)], RangeTarget.CloseUp());
        RangeBoard.Build(canvas);
    }

    private static ArrowCameraTemplate? FollowToTarget(ArrowCamera camera) => TargetBody.ins is { } target
        ? new ArrowCameraTemplate_targetLock(camera, ArmBow.ins!, target.Transform, camera.arrow.canUserLockCamera)
        : null;

    private static void AddBounds()
    {
        Wall("Ground", new(0, -0.5f, 40), new(200, 1, 200));
        foreach (var catcher in (GameObject[])
        [
            Wall("Catcher", new(0, CatcherHeight / 2, CatcherEnd), new(CatcherHalfWidth * 2, CatcherHeight, 1)),
            Wall("Catcher", new(-CatcherHalfWidth, CatcherHeight / 2, CatcherEnd / 2), new(1, CatcherHeight, CatcherEnd)),
            Wall("Catcher", new(CatcherHalfWidth, CatcherHeight / 2, CatcherEnd / 2), new(1, CatcherHeight, CatcherEnd)),
            Wall("Catcher", new(0, CatcherHeight, CatcherEnd / 2), new(CatcherHalfWidth * 2, 1, CatcherEnd)),
        ])
            catcher.Add(new TargetOutBound());
    }

    private static GameObject Wall(string name, Vector3 at, Vector3 size)
        => new(name) { At = at, With = [new BoxCollider { Size = size }] };
}
