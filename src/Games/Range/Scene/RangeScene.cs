using Fletchwise.App.Playing;
using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Rendering;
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

    public static void AddTo(Stage stage)
    {
        HitTargetNumber.AddTo(stage.Templates);
        stage.Scenes.Add("Game", Build, () => Task.WhenAll(RangePlace.Scenery.Ready, Task.Run(Prepare)));
    }

    private static void Prepare()
    {
        ArcherRig.Prepare();
        RangeTarget.Prepare();
        Crowd.Prepare();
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
        ShotBounds.Build();
        _ = Crowd.Build();
        var target = RangeTarget.Build();
        var canvas = ArcherCanvas.Build([RangeTarget.DistanceLabel(target)], RangeTarget.CloseUp());
        RangeBoard.Build(canvas);
    }

    private static ArrowCameraTemplate? FollowToTarget(ArrowCamera camera) => TargetBody.ins is { } target
        ? new ArrowCameraTemplate_targetLock(camera, ArmBow.ins!, target.Transform, camera.arrow.canUserLockCamera)
        : null;
}
