/*
 * Checks the simulator's small services, the timers and the event center, on a bare Stage without
 * the game. Timers move only with stage.Step, here a quarter of a second at a time, so each due
 * time can be counted in passes.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class KitTests
{
    private const float FrameSeconds = 0.25f;

    [Theory]
    [InlineData(3, new[] { 5, 9, 13 })]
    [InlineData(0, new[] { 5, 9, 13, 17 })] // until it is removed
    public void TimersFallDueAfterEachDelay(int count, int[] passes)
    {
        using var stage = Begin(out var timers);
        var (pass, due) = (0, new List<int>());
        // The callback captures the variable and not its value, so it notes the pass in which it
        // is called.
        var task = timers.AddTimeTask(() => due.Add(pass), delay: 1, count);

        for (pass = 1; pass <= 18; pass++) stage.Step(FrameSeconds);

        Assert.Equal(passes, due);
        // A timer that has used up its count is already gone, so only the endless one can still be
        // removed.
        Assert.Equal(count == 0, timers.RemoveTimeTask(task));
    }

    [Fact]
    public void WhoeverRemovesTimersInACallDisturbsNoOther()
    {
        using var stage = Begin(out var timers);
        var heard = new List<string>();
        // Declared ahead because the second callback uses both, its own task included, before that
        // task has been returned.
        TimeTask? first = null, own = null;
        first = timers.AddTimeTask(() => heard.Add("first"), FrameSeconds, 0);
        own = timers.AddTimeTask(() =>
        {
            heard.Add("own");
            timers.RemoveTimeTask(first);
            timers.RemoveTimeTask(own);
        }, FrameSeconds, 0);
        timers.AddTimeTask(() => heard.Add("last"), FrameSeconds, 1);

        for (var pass = 0; pass < 4; pass++) stage.Step(FrameSeconds);

        // The second callback removes a timer before it in the list and itself, in the middle of a
        // pass. The third must not be skipped for that, and the endless first two are heard only
        // once in four passes.
        Assert.Equal(["first", "own", "last"], heard);
    }

    [Fact]
    public void APausedTimerStandsStill()
    {
        using var stage = Begin(out var timers);
        var task = timers.AddTimeTask(null, 10, 1);
        stage.Step(FrameSeconds);
        task.pause = true;
        stage.Step(FrameSeconds);

        // The first step counts, the second falls into the pause: 10 - 0.25 = 9.75.
        Assert.Equal(10 - FrameSeconds, task.remainingTime);
    }

    [Fact]
    public void ServicesAreFoundInTheirSceneAndGoodbyesMakeNone()
    {
        using var stage = new Stage();
        Assert.Null(TimerSystem.Present);
        var placed = new GameObject("Timers").Add(new TimerSystem());
        Assert.Same(placed, TimerSystem.GetInstance());

        placed.GameObject.Destroy();
        stage.Step(FrameSeconds);

        // Present only looks and makes nothing, so it suits code that runs during a teardown;
        // GetInstance makes a new system when none is left.
        Assert.Null(TimerSystem.Present);
        Assert.NotSame(placed, TimerSystem.GetInstance());
    }

    [Fact]
    public void ListenersHearAsManyEventsAsTheyWanted()
    {
        using var stage = new Stage();
        var center = EventCenter.GetInstance();
        var heard = new List<string>();
        void Twice(BaseEventData? data) => heard.Add("twice");
        void Always(BaseEventData? data) => heard.Add("always");
        center.RegisterEvent("shot", Twice, 2);
        center.RegisterEvent("shot", Always);
        center.RegisterEvent("shot", Always);

        center.RunEvent("nobody's");
        center.RunEvent("shot");
        center.UnregisterEvent("shot", Always);
        center.RunEvent("shot");
        center.RunEvent("shot");

        // The first shot reaches all three registrations in their order, as the same listener may
        // be registered twice. One call to UnregisterEvent drops both of them, so the second shot
        // reaches only Twice, and the third nobody, since its two events are used up.
        Assert.Equal(["twice", "always", "always", "twice"], heard);
    }

    /// <summary>
    /// The stage has to exist before the timers are asked for, as they are made in it. The caller
    /// disposes of the stage.
    /// </summary>
    private static Stage Begin(out TimerSystem timers)
    {
        var stage = new Stage();
        timers = TimerSystem.GetInstance();
        // The first frame has no length.
        stage.Step(FrameSeconds);
        return stage;
    }
}
