/*
 * Registers two game cards and the scene "Game", and builds that scene. AddTo gives the stage a
 * delegate for Build, so registering builds nothing yet. Beside it goes a second delegate, whose
 * task ends when the scenery is ready and Prepare has run on a pool thread. Build then puts up
 * scenery, manager, archer, target, canvas and board, where later parts take the earlier ones as
 * arguments.
 */
using Fletchwise.App.Playing;
using Fletchwise.Content.Places;
using Fletchwise.Content.Sounds;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Pair;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Range.Scene;

/// <summary>The scene "Game": an archer, a lawn, and one target.</summary>
public static class RangeScene
{
    // Narrow enough that a target is seen from a sofa, and as wide as the weakest scope.
    internal const float FieldOfViewDegrees = 30;

    // Whoever shoots against the clock doesn't want to wait for the bow.
    internal const float RaiseSpeed = 2.4f;

    private static readonly GameCard target = new()
    {
        Number = GameTypes.TimeLimit, ForTwo = GameTypes.LocalPK, Online = GameTypes.OnlinePK,
        TwoBows = new TwoBows("GameDouble", "mode_two-bows") { SceneByCamera = "InfraredGameDouble" },
        Scene = "Game", Name = "静止靶", Text = "OlynpicArchery", TextForGuns = "OlynpicArcheryGun",
        Picture = "OlynpicArchery", PictureForGuns = "art/archery-gun", IsForGuns = true,
        Rules = [1000, 1001], RulesForTwo = [2000, 2001, 2002, 2003],
        Invitation = "tip_pk_gametype_1", Voice = static audio => audio.PlayLetgo(),
    };

    /// <summary>
    /// Copies the card above and takes away what practice lacks, so a new property on that card
    /// shows up here too unless it is reset. Static fields are set in the order of the text: this
    /// one must stay below the card it copies, or it would copy null and throw.
    /// </summary>
    private static readonly GameCard practice = target with
    {
        Number = GameTypes.FreePractice,
        ForTwo = null,
        Online = null,
        TwoBows = null,
        HasSummary = false,
        Rules = [],
        Invitation = null,
    };

    /// <param name="createMode">the rules of a game type; null: none is played here</param>
    public static void AddTo(Stage stage, Func<GameMgr, int, GameMode?> createMode)
    {
        GameCards.Add(practice);
        GameCards.Add(target);
        HitTargetNumber.AddTo(stage.Templates);
        PairScene.AddTo(stage);
        stage.Scenes.Add("Game", () => Build(createMode), () => Task.WhenAll(RangePlace.Scenery.Ready, Task.Run(Prepare)));
    }

    /// <summary>
    /// Runs away from the thread that builds the scene, so only work that needs no scene belongs
    /// here.
    /// </summary>
    internal static void Prepare()
    {
        ArcherRig.Prepare();
        RangeTarget.Prepare();
        Crowd.Prepare();
        RangeBoard.Prepare();
    }

    private static void Build(Func<GameMgr, int, GameMode?> createMode)
    {
        RangePlace.Scenery.Build("Range");
        _ = new GameObject("GameMgr")
        {
            With = [new GameMgr { CreateMode = createMode }, new GameSceneManager(), Soundscapes.Meadow()],
        };
        var archer = ArcherRig.Build(new ArcherPlace
        {
            FieldOfViewDegrees = FieldOfViewDegrees, RaiseSpeed = RaiseSpeed, ArrowsFindTheirAim = true, Follow = FollowToTarget,
            CrossHair = Color.Black,
        });
        ShotBounds.Build();
        _ = Crowd.Build();
        // The target comes before the canvas, because the distance label and the close-up are made
        // from it; the canvas comes before the board, which puts the magazine on it.
        var target = RangeTarget.Build();
        RangeTarget.Flank(target);
        var canvas = ArcherCanvas.Build(archer, [RangeTarget.DistanceLabel(target)], RangeTarget.CloseUp(target));
        RangeBoard.Build(canvas, archer);
    }

    /// <summary>
    /// Gives a camera template only if the arrow's camera has an archer and a target stands;
    /// otherwise null. The bow is taken with a var pattern, which matches null too, so a missing
    /// bow doesn't lead to the null branch.
    /// </summary>
    private static ArrowCameraTemplate? FollowToTarget(ArrowCamera camera)
        => (camera.Archer, TargetBody.ins) is ({ Bow: var bow }, { } target)
        ? new ArrowCameraTemplate_targetLock(camera, bow, target.Transform, camera.arrow.canUserLockCamera)
        : null;
}
