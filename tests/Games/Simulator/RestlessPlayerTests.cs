/*
 * Plays the simulator room with random or interrupted behaviour and checks that nothing is left
 * behind. The first test measures the room at rest, lets Do carry out a long row of random deeds,
 * and measures again: Rest brings both moments to the same state, so their counts can be compared
 * directly. The second leaves a running drill by loading another scene, twice, and then looks for
 * listeners that outlived it. Both also require that the game logged no errors.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Places;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class RestlessPlayerTests
{
    private const int Deeds = 150;

    /// <summary>
    /// Rest leaves these roots out of its count, since they may first appear between its two
    /// measurements.
    /// </summary>
    private static readonly string[] madeAtFirstNeed = ["PopupMgr", "BGM", "SoundEffect"]; // and kept

    /// <summary>He presses whatever he sees, at any moment, changes magazines and loses the link.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void TheRoomStandsWhoeverCannotDecide(int seed)
    {
        using var game = new GameStage(controller: "Rifle K52");
        game.Advance(1);
        game.Load(SimulatorScene.Name).Advance(0.5f);
        // One seed feeds both the dice and the player, so a failing case can be repeated by its
        // number.
        var (dice, player) = (new Dice(seed), new DrillPlayer(game, Skill.Practised, seed));
        // Rest hides the open views, so it has to run before the task screen is shown; otherwise
        // there would be nothing to press.
        var (calm, runs) = (Rest(game), 0);
        UIManager.GetInstance().ShowUIView(nameof(TrainTaskInfoUIView));
        for (var deed = 0; deed < Deeds; deed++)
        {
            Do(game, dice, player);
            // A draw of 0 brings a wait of up to six seconds, long enough for a countdown to end;
            // other draws give at most 0.3 s, so deeds also fall into the middle of things.
            game.Advance(dice.Whole(0, 4) == 0 ? dice.Real(0, 6) : dice.Real(0, 0.3f));
            // Counts the deeds after which a drill was running, not the drills themselves, so it
            // can't exceed Deeds.
            if (TrainTaskLoader.GetInstance().CurTrainHandle is { IsRunning: true }) runs++;
            // A pressed button may lead out of the room; he is brought back so that the next deed
            // finds it.
            if (game.SceneName != SimulatorScene.Name) game.Load(SimulatorScene.Name).Advance(0.5f);
            game.Controller.RestoreLink();
        }

        Assert.Empty(game.Errors);
        // The lower bound guards the test itself: without drills that really ran, the comparison
        // below would prove little.
        Assert.InRange(runs, 10, Deeds);
        Assert.Equal(calm, Rest(game));
    }

    /// <summary>An invitation to a match may call him away.</summary>
    [Fact]
    public void WhoeverIsCalledAwayFromADrillFindsTheRoomAsItWas()
    {
        using var game = new GameStage(controller: "Pistol K7");
        game.Advance(1);
        for (var visit = 0; visit < 2; visit++)
        {
            game.Load(SimulatorScene.Name).Advance(0.5f);
            var loader = TrainTaskLoader.GetInstance();
            // On the second visit this shows that leaving in the middle of a drill has cleared the
            // handle.
            Assert.Null(loader.CurTrainHandle);
            loader.PrepareTrain(loader.TrainInfos[0], DifficultyType.Standard);
            // Four seconds outlast the countdown of three, so the magazine and the shot reach a
            // running drill.
            game.Advance(4);
            game.Controller.RemoveMagazine().InsertMagazine().Shoot();
            game.Advance(1);
            game.Load("Home").Advance(1);
        }

        Assert.Empty(game.Errors);
        // The display that he left behind would count up to it.
        var movements = game.Stage.Tweens.Count;
        EventCenter.GetInstance().RunEvent(EventKey.OnTrainResultMetricsDataUpdated,
            new TrainResultEventData { type = MetricsType.Score, value = 100 });
        // A listener left over from either visit would have started a tween for the new score.
        Assert.Equal(movements, game.Stage.Tweens.Count);
    }

    private static void Do(GameStage game, Dice dice, DrillPlayer player)
    {
        // Draws without a case of their own fall to the default, so pressing a control is the
        // likeliest deed.
        switch (dice.Whole(0, 14))
        {
            case 0: game.Controller.RemoveMagazine(); break;
            case 1: game.Controller.InsertMagazine().LoadChamber(); break;
            case 2: game.Controller.PullLink(); break;
            case 3: game.Stage.Screen.Resize(dice.Whole(640, 2000), dice.Whole(400, 1200)); break;
            case 4: game.Stage.Input.Press(Key.Escape); game.Stage.Input.Release(Key.Escape); break;
            case 5: game.Controller.Shoot(); break;
            default:
                // Only controls that accept input and belong to a visible view count, as others
                // couldn't be pressed by a player.
                var controls = game.Stage.FindAll<Selectable>().FindAll(static control => control is { IsInteractable: true }
                    && control.GameObject.GetAbove<BaseUIView>() is { ViewState: UIViewState.Visible });
                // With nothing to press the deed is empty, but the caller still lets time pass.
                if (controls.Count > 0)
                {
                    // What he came for.
                    var wanted = controls.Find(static control => control.Name == "Start") ?? dice.Pick(controls);
                    var rect = wanted.GameObject.Need<RectTransform>();
                    // The press goes to the centre of the control as a place on the screen, so it
                    // takes the way of a real pointer instead of calling the handler.
                    player.PressAt(rect.ToWorld(new Vector3(rect.Rect.Centre, 0)).XY());
                }

                break;
        }
    }

    /// <summary>What goes on when nothing is left to do. Screens that were seen are kept.</summary>
    private static (int Routines, int Tweens, int Cameras, int Targets, int Roots) Rest(GameStage game)
    {
        // The link and the screen size are put back first because the deeds may have changed both.
        // Then the drill is ended, the same place is loaded and the same single view is shown, so
        // that two calls differ only by what has leaked.
        game.Controller.RestoreLink();
        game.Stage.Screen.Resize(1280, 720);
        TrainTaskLoader.GetInstance().FinishTrain();
        TrainTaskLoader.GetInstance().LoadEnvironmentScene(SimulatorPlaces.GridHall);
        UIManager.GetInstance().HideAllUIView();
        UIManager.GetInstance().ShowUIView(nameof(CursorUIView), CursorType.UICursor);
        // Long enough for tweens and routines that end by themselves to run out before they are
        // counted.
        game.Advance(12);
        var stage = game.Stage;
        return (stage.Routines.Count, stage.Tweens.Count, stage.Cameras.Count, stage.FindAll<BaseShotTarget>().Count,
            stage.Scenes.Active.Roots.Count(static root => !madeAtFirstNeed.Contains(root.GameObject.Name)));
    }
}
