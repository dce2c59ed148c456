/*
 * Drives a stage by hand and checks its clock, tweens, storyboards and component sequences. Step
 * passes one frame of the given length, while Advance passes a span of time. The test framework
 * builds the class anew for each test, so the stage is fresh and the trace is empty at the start.
 * Callbacks append labels to that trace, and comparing the whole list checks their order as well
 * as what ran.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Tests.Time;

public sealed class TimeTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<string> trace = [];

    public void Dispose() => stage.Dispose();

    [Fact]
    public void StepsFollowGameTimeAndStandStillWithIt()
    {
        var counter = new GameObject().Add<StepCounter>();
        stage.Advance(1);
        // One second gives about fifty steps, one for each 0.02 s; the range leaves a little slack
        // at either end.
        Assert.InRange(counter.Steps, 48, 51);

        // A hold without a scale stops game time. The counter is cleared after it, so that a
        // single step from here on fails the test.
        stage.Clock.Hold(new GameObject());
        counter.Steps = 0;
        stage.Tweens.After(0.1f, () => trace.Add("real")).Unscaled();
        stage.Tweens.After(0.1f, () => trace.Add("game"));
        counter.Start(Later(() => trace.Add("real routine"), real: true));
        counter.Start(Later(() => trace.Add("game routine"), real: false));
        stage.Advance(1);
        Assert.Equal(0, counter.Steps);
        // The calls tied to game time are missing though their 0.1 s has long passed in real time.
        // The order matters too: the routine comes before the tween, although the tween was set up
        // first.
        Assert.Equal(["real routine", "real"], trace);
    }

    [Fact]
    public void TheSlowestHandWinsUntilItLetsGoOrIsDestroyed()
    {
        GameObject hit = new(), menu = new(), guide = new();
        stage.Clock.Hold(hit, 0.25f);
        stage.Clock.Hold(menu);
        stage.Clock.Hold(guide, 0.5f);
        // A second hold by the same object replaces its first one, so guide now asks for 0 and not
        // for 0.5.
        stage.Clock.Hold(guide);
        Assert.Equal(0, stage.Clock.Scale);

        stage.Clock.Release(menu);
        // Releasing twice is harmless, and the scale stays 0 because guide still holds it there.
        stage.Clock.Release(menu);
        Assert.Equal(0, stage.Clock.Scale);
        guide.Destroy();
        Assert.Equal(0.25f, stage.Clock.Scale);
        stage.Step(0);
        stage.Step(0.2f);
        // Only hit is left, so a frame of 0.2 s counts as 0.2 × 0.25 = 0.05 s.
        Assert.Equal(0.05f, stage.Clock.FrameSeconds, 0.0001f);

        stage.Scenes.Add("Next", static () => { });
        stage.Scenes.Load("Next");
        stage.Step(0);
        // hit was never released: its hold ends as the next scene replaces the one it lived in.
        Assert.Equal(1, stage.Clock.Scale);
    }

    [Fact]
    public void ALongFrameIsCutButRealTimeIsNot()
    {
        stage.Step(0);
        stage.Step(2);
        Assert.Equal((0.3f, 2.0), (stage.Clock.FrameSeconds, stage.Clock.RealSeconds));
    }

    [Fact]
    public void ASequenceRunsToItsFirstWaitInsideTheCallAndEndsWithItsObject()
    {
        var owner = new GameObject().Add<StepCounter>();
        stage.Step(0);
        owner.Start(Story());
        Assert.Equal(["begin"], trace);

        stage.Advance(0.05f);
        Assert.Equal(["begin"], trace);
        // 0.05 + 0.06 = 0.11 s, just past the wait of 0.1 s.
        stage.Advance(0.06f);
        Assert.Equal(["begin", "after"], trace);

        owner.GameObject.IsSwitchedOn = false;
        stage.Advance(0.1f);
        // The sequence is given up in the middle of its second wait, and its finally block must
        // run even so.
        Assert.Equal(["begin", "after", "finally"], trace);

        IEnumerator<Wait> Story()
        {
            try
            {
                trace.Add("begin");
                yield return Wait.Seconds(0.1);
                trace.Add("after");
                yield return Wait.Seconds(5);
                trace.Add("never");
            }
            finally { trace.Add("finally"); }
        }
    }

    [Fact]
    public void SwitchedOffAndOnInOneFrameAnObjectStartsItsSequencesAnew()
    {
        var owner = new GameObject().Add<StepCounter>();
        owner.Start(Later(() => trace.Add("first"), real: false));
        owner.GameObject.IsSwitchedOn = false;
        owner.GameObject.IsSwitchedOn = true;
        owner.Start(Later(() => trace.Add("second"), real: false));
        stage.Advance(0.2f);
        // Both waits would be over by now. The first sequence must stay dead although its object
        // was on again before a frame passed.
        Assert.Equal(["second"], trace);
    }

    [Fact]
    public void AStoryboardReadsItsStartsInTurnAndStopsOrEndsOnRequest()
    {
        var place = new GameObject().Transform;
        stage.Tweens.Storyboard()
            .Next(place.MoveTo(new Vector3(1, 0, 0), 0))
            .Next(place.MoveTo(new Vector3(3, 0, 0), 0.5f).Eased(Engine.Maths.Ease.Linear));
        stage.Step(0);
        stage.Advance(0.25f);
        // The second move starts from 1, where the first one ended: 1 + (3 - 1) × 0.5 = 2. Had it
        // read its start when it was built, it would stand at 1.5. The tolerance of 0.04 is worth
        // 0.01 s at this speed.
        Assert.Equal(2, place.Position.X, 0.04f);

        // Declared before it is assigned, because the callback captures the variable and reads it
        // only when the second call runs.
        Storyboard? killed = null;
        killed = Three(() => killed!.Kill());
        stage.Advance(1);
        Assert.Equal(["1", "2"], trace);

        trace.Clear();
        Storyboard? completed = null;
        completed = Three(() => { });
        stage.Advance(0.15f);
        Assert.Equal(["1"], trace);
        completed.Complete();
        // Complete makes the outstanding calls at once and in order, without repeating the first.
        Assert.Equal(["1", "2", "3"], trace);

        Storyboard Three(Action second) => stage.Tweens.Storyboard()
            .Wait(0.1f).Next(() => trace.Add("1"))
            .Wait(0.1f).Next(() => { trace.Add("2"); second(); })
            .Wait(0.1f).Next(() => trace.Add("3"));
    }

    [Fact]
    public void ADestroyedTargetEndsItsTweenSilentlyAndARepeatGoesOn()
    {
        var mortal = new GameObject();
        mortal.Transform.MoveTo(Vector3.One, 1).Then(() => trace.Add("never"));
        var rounds = 0;
        var endless = stage.Tweens.Storyboard().Wait(0.1f).Next(() => rounds++).Repeat();
        stage.Step(0);
        mortal.Destroy();
        stage.Advance(1.05f);
        Assert.Empty(trace);
        // 1.05 s hold about ten rounds of 0.1 s; the last one may fall on either side.
        Assert.InRange(rounds, 9, 11);
        endless.Kill();
    }

    [Fact]
    public void ACallMayKillItsOwnTweenAndAFailingOneEndsAlone()
    {
        Tween? tween = null;
        tween = stage.Tweens.After(0, () => trace.Add("1")).Then(() => tween!.Kill()).Then(() => trace.Add("never"));
        stage.Tweens.Storyboard().Next(() => throw new InvalidOperationException("call")).Next(() => trace.Add("2"));
        stage.Advance(0.1f);
        // The throwing call is logged as one error, and the storyboard still goes on to its next
        // call.
        Assert.Equal(["1", "2"], trace);
        Assert.Equal(1, stage.Log.ErrorCount);
    }

    /// <summary>
    /// Runs up to its wait inside Start, so the 0.1 s count from there.
    /// </summary>
    private static IEnumerator<Wait> Later(Action call, bool real)
    {
        yield return real ? Wait.RealSeconds(0.1) : Wait.Seconds(0.1);
        call();
    }

    private sealed class StepCounter : Component
    {
        public int Steps { get; set; }

        protected override void OnStep() => Steps++;
    }
}
