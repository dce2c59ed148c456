/*
 * Checks the screen shown during a drill: its countdown, pause page, rounds, magazine tips and
 * score. The constructor loads the room, prepares the pistol sniper drill and waits for the
 * screen, so each test starts near the beginning of the countdown. Tests then let time pass, press
 * buttons by name, or send events through the event centre as the drill would, and read the labels
 * and tips back from the screen. Time matters throughout, since Press and Tips advance the game a
 * little themselves.
 */
using System.Numerics;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Input;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Screens;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class RunScreenTests : IDisposable
{
    private readonly GameStage game = new();

    public RunScreenTests()
    {
        game.Load(SimulatorScene.Name).Advance(0.1f);
        var sniper = Array.Find(Loader.TrainInfos, static info => info.trainTaskType == TrainTaskType.PistolSniper)!;
        Loader.PrepareTrain(sniper, DifficultyType.Standard);
        // The screen needs some frames to appear; the wait gives up after five seconds.
        game.Wait(() => game.Stage.Find<ExecuteTrainUIView>() is not null, 5);
    }

    private static TrainTaskLoader Loader => TrainTaskLoader.GetInstance();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheDrillBeginsAfterThreeSecondsWithoutPauses()
    {
        game.Advance(1.5f);
        Press("pause");
        game.Advance(10);
        Press("common_continue");
        // 1.5 s before the pause and 1.4 s after it make 2.9 of the 3 seconds, and Press adds
        // 0.02. Had the ten seconds of pause counted, the drill would be running by now.
        game.Advance(1.4f);
        Assert.False(Loader.CurTrainHandle!.IsRunning);
        // This crosses the three seconds, and a drill of 60 seconds has hardly begun.
        game.Advance(0.2f);
        Assert.True(Loader.CurTrainHandle!.IsRunning);
        Assert.Equal(60, Loader.CurTrainHandle.RemainingTime, 0.2);
    }

    [Fact]
    public void WhoeverLeavesTheCountdownHearsNoMoreOfIt()
    {
        game.Advance(2);
        Press("pause");
        game.Advance(1);
        Press("common_again");
        // The old countdown had one second left. If it went on after the restart, the drill would
        // be running here; the new one still needs about half a second.
        game.Advance(2.5f);
        Assert.False(Loader.CurTrainHandle!.IsRunning);
        Press("pause");
        game.Advance(1);
        Press("lab_to-drills");
        // Longer than a whole countdown, so one that survived the exit would have shown itself by
        // now.
        game.Advance(5);
        Assert.Null(Loader.CurTrainHandle);
        Assert.Equal(UIViewState.Visible, game.Find<TrainTaskInfoUIView>().ViewState);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void TheBackKeyHoldsTheDrillAndLetsItGoOn()
    {
        game.Advance(4);
        foreach (var isPause in (bool[])[true, false, true])
        {
            // The last open page is looked up anew each time, so the same call goes to whichever
            // page is then in front: first it pauses, then it continues, then it pauses again.
            OpenPages.All[^1].OnMenuBack();
            game.Advance(0.1f);
            Assert.Equal(isPause, Loader.CurTrainHandle!.IsPause);
        }
    }

    [Fact]
    public void AClickThatWasMeantForTheDrillDoesntBeginItAnew()
    {
        game.Advance(4);
        OpenPages.All[^1].OnMenuBack();
        game.Advance(0.1f);
        // The first press comes about 0.15 s after the pause and must be ignored, so the drill
        // stays paused. The second comes about a second after it and is taken, which starts the
        // drill anew and ends the pause.
        foreach (var isMeant in (bool[])[false, true])
        {
            game.Stage.Input.Move(game.PlaceOf("common_again"));
            game.Advance(0.05f);
            game.Stage.Input.Press();
            game.Stage.Input.Press(Key.Space); // presses where the gun points, as a shot does
            game.Advance(0.05f);
            game.Stage.Input.Release();
            game.Stage.Input.Release(Key.Space);
            game.Advance(0.5f);
            Assert.Equal(!isMeant, Loader.CurTrainHandle!.IsPause);
            game.Advance(0.3f);
        }
    }

    /// <summary>
    /// 7 of 30 is about 23 % and still plain, while 6 of 30 is exactly 20 % and already red. 2 of 5
    /// is 40 %, so the share decides and not the bare number.
    /// </summary>
    [Theory]
    [InlineData(7, 30, false)]
    [InlineData(6, 30, true)]
    [InlineData(2, 5, false)] // a drill with a magazine of its own
    public void FewRoundsAreRed(int left, int capacity, bool isFew)
    {
        ShowRounds(left, capacity);
        Assert.Equal(isFew ? Tone.Red : Tone.Plain, Label("Bullets").Tone);
    }

    [Fact]
    public void TheMagazineIsAskedForUntilItIsIn()
    {
        ShowRounds(0);
        Assert.Equal(["lab_change-magazine"], Tips());
        Tell(EventKey.OnMagazineStateChanged, new MagazineStateEventData { state = MagazineState.Separation });
        Assert.Equal(["lab_insert-magazine"], Tips());
        Tell(EventKey.OnMagazineStateChanged, new MagazineStateEventData { state = MagazineState.ReLoad, reloadedTime = 2.54f });
        Tell(EventKey.OnMagazineStateChanged, new MagazineStateEventData { state = MagazineState.Separation });
        // No time is given here, and the 2.5 s of the first reload must stay on the screen.
        Tell(EventKey.OnMagazineStateChanged, new MagazineStateEventData { state = MagazineState.ReLoad }); // it bounced
        Assert.Equal(["Reloaded"], Tips());
        Assert.Equal("Reloaded in 2.5 s", Label("Time").Text);
        // The tip about the reload goes away by itself after about three seconds.
        game.Advance(3.1f);
        Assert.Empty(Tips());

        Tell(EventKey.OnMagazineStateChanged, new MagazineStateEventData { state = MagazineState.ReLoad, reloadedTime = 1 });
        game.Advance(2);
        ShowRounds(0);
        // Four seconds have passed since the reload, more than its tip lasts. The timer of that
        // old tip must not take away the newer request.
        game.Advance(2);
        Assert.Equal(["lab_change-magazine"], Tips());
    }

    [Fact]
    public void TheScoreRunsToItsNewValueAndShowsTheChange()
    {
        ShowScore(120);
        // Lets the run from 0 to 120 finish, so that the next change starts from a settled number.
        game.Advance(2.1f);
        ShowScore(100);
        game.Advance(0.2f);
        Assert.Equal("-20", Label("Change").Text);
        // 0.2 s into the run the number has left 120 but not yet reached 100.
        Assert.InRange(int.Parse(Label("Score").Text), 101, 119);
        game.Advance(2);
        Assert.Equal(("100", false), (Label("Score").Text, Label("Change").IsVisible));
    }

    [Fact]
    public void NothingIsAllocatedBetweenTwoShots()
    {
        InfraredCameraHelper.GetInstance().See(new Vector2(640, 300));
        // Passes the countdown and stops early within a second of the drill, so that the half
        // second measured next doesn't rewrite the clock.
        game.Advance(4.2f);
        Assert.Equal(0, game.AllocatedIn(0.5f)); // within one second of the clock

        Press("pause");
        game.Advance(1);
        Press("lab_to-drills");
        game.Advance(1);
        // The task screen to which the player returns must be as frugal as the drill.
        Assert.Equal(0, game.AllocatedIn(1));
    }

    private static void Tell(string key, BaseEventData data) => EventCenter.GetInstance().RunEvent(key, data);

    private static void ShowRounds(int left, int capacity = 15)
        => Tell(EventKey.OnBulletNumsChanged, new BulletNumsEventData { magazineBulletNums = left, magazineCapacity = capacity });

    private static void ShowScore(int score)
        => Tell(EventKey.OnTrainResultMetricsDataUpdated, new TrainResultEventData { type = MetricsType.Score, value = score });

    /// <summary>
    /// Single throws if the name is missing or occurs twice, so a renamed label fails the test
    /// loudly.
    /// </summary>
    private Label Label(string name)
        => game.Find<ExecuteTrainUIView>().GameObject.GetAllBelow<Label>().Single(label => label.Name == name);

    private string[] Tips()
    {
        // A tip changes with the next frames after an event, so a moment passes before reading.
        game.Advance(0.05f);
        return [.. game.Find<ExecuteTrainUIView>().GameObject.GetAllBelow<Glass>()
            .Where(static tip => tip is { IsVisible: true } && tip.Transform.Parent?.Parent?.GameObject.Name == "MagazineTips")
            .Select(static tip => tip.Name)];
    }

    private void Press(string name)
    {
        // Calls the handler directly, without aim or pointer; the test of the early click uses
        // real input instead, because its timing is what matters there.
        game.Stage.FindAll<PushButton>().Single(button => button.Name == name).Clicked?.Invoke();
        game.Advance(0.02f);
    }
}
