/*
 * Plays visits to the simulator scene on a GameStage, from loading it to the return to Home. The
 * first test compares what remains on the stage after three visits, the next two leave a running
 * drill by shots, clicks or keys, and the last compares button places after a change of window
 * size. Begin loads the scene and lets a DrillPlayer start a drill, while the first test opens the
 * drill's page itself and uses Press. Game time passes only through Advance, Wait and the helpers
 * that call them, so a step's effect shows after one of these.
 */
using System.Numerics;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class VisitTests
{
    [Fact]
    public void AVisitLeavesNothingBehind()
    {
        using var game = new GameStage(controller: "Pistol K7");
        game.Wait(() => game.SceneName == "Home", 10);
        // The first entry is taken after a whole visit, not before it, so what is loaded once and
        // kept does not count as left behind.
        var atHome = new List<(Census, int)>();
        for (var visit = 0; visit < 3; visit++)
        {
            game.Load(SimulatorScene.Name).Advance(0.5f);
            var drill = TrainTaskLoader.GetInstance().TrainInfos[visit];
            UIManager.GetInstance().ShowUIView(nameof(TrainTaskDetailUIView), drill);
            // The detail page hides the 3D view, and the camera must draw again once the drill
            // runs.
            Assert.False(Camera.Main!.IsDrawn);
            Press(game, "Start");
            game.Wait(() => TrainTaskLoader.GetInstance().CurTrainHandle is { IsRunning: true }, 10);
            Assert.True(Camera.Main!.IsDrawn);
            game.Advance(2);
            // Once in the middle of a drill, once from its pause, once from the list.
            if (visit > 0) Press(game, "pause");
            if (visit > 1) Press(game, "lab_to-drills");
            game.Load("Home").Advance(3);
            atHome.Add((Census.Of(game.Stage), OpenPages.All.Count));
        }

        // Three equal entries collapse into one; a single object more after the second or third
        // visit would leave two.
        Assert.Single(atHome.Distinct());
        Assert.Null(TrainTaskLoader.Present);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AShotAndAClickLeadHomeFromTheMiddleOfADrill(bool hasMouse)
    {
        using var game = new GameStage(controller: "Pistol K3");
        var player = Begin(game, hasMouse);
        foreach (var control in (string[])["pause", "lab_to-drills", "back"])
        {
            player.Press(control);
            game.Advance(0.5f);
            // What was chosen on the way is no longer marked.
            Assert.InRange(game.Stage.FindAll<Selectable>().Count(static known => known.State == ControlState.Highlighted), 0, 1);
        }

        game.Wait(() => game.SceneName == "Home", 5);
    }

    [Fact]
    public void SoDoTheKeys()
    {
        using var game = new GameStage(controller: "Pistol K3");
        Begin(game, hasMouse: false);
        // The aim rests in the middle of the screen, so pointer and keys compete for the mark and
        // exactly one button may have it.
        game.Controller.PointAt(0.5f, 0.5f);
        foreach (var key in (Key[])[Key.Escape, Key.Down, Key.Down, Key.Down, Key.Return, Key.Escape])
        {
            // The key is let go before the next turn, so that three times Down counts as three
            // presses.
            game.Stage.Input.Press(key);
            game.Advance(0.1f);
            game.Stage.Input.Release(key);
            game.Advance(0.5f);
            // The aim lies on a button, too.
            if (key == Key.Down)
                Assert.Single(game.Stage.FindAll<Selectable>(), static known => known.State == ControlState.Highlighted);
        }

        game.Wait(() => game.SceneName == "Home", 5);
    }

    [Theory]
    [InlineData(2532, 1170)]
    [InlineData(1024, 768)]
    public void TheOpenListFitsItselfToAnotherWindow(int width, int height)
    {
        // One run has the final size before the scene loads, the other gets it while the list is
        // open. Places and sizes must match exactly, without tolerance.
        Assert.Equal(Places(resizesBefore: true), Places(resizesBefore: false));

        (string, Vector2, Vector2)[] Places(bool resizesBefore)
        {
            using var game = new GameStage();
            if (resizesBefore) game.Stage.Screen.Resize(width, height);
            game.Load(SimulatorScene.Name).Advance(1);
            game.Stage.Screen.Resize(width, height);
            game.Advance(1);
            return [.. game.Stage.FindAll<PushButton>().Where(static button => button.IsRunning)
                .Select(static button => (button.Name, button.Transform.Position.XY(), button.Rect.Size))
                .OrderBy(static place => place.Name)];
        }
    }

    private static DrillPlayer Begin(GameStage game, bool hasMouse)
    {
        game.Advance(1);
        game.Load(SimulatorScene.Name).Advance(1);
        // A fixed seed keeps the player's behaviour the same from run to run.
        var player = new DrillPlayer(game, Skill.Practised, seed: 1, hasMouse);
        player.Begin(TrainTaskLoader.GetInstance().TrainInfos[0], DifficultyType.Standard);
        game.Wait(() => TrainTaskLoader.GetInstance().CurTrainHandle is { IsRunning: true }, 10);
        return player;
    }

    private static void Press(GameStage game, string name)
    {
        // Calls the handler directly, without aim or pointer. Single throws if no button, or more
        // than one, has the name.
        game.Stage.FindAll<PushButton>().Single(button => button.Name == name).Clicked?.Invoke();
        game.Advance(0.1f);
    }
}
