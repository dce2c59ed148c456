/*
 * Tests Calibration with a sensor whose readings are set by hand and a clock that moves only when
 * the stage is advanced. Begin starts a run, and Update then carries it on until it is done,
 * failed or cut. Begin takes the sensor's good state away, so a run that ends without success has
 * to give it back through Restore; the counters show how often that, Keep and Finished happen.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Controller;

namespace Fletchwise.Menus.Tests.Controller;

public sealed class CalibrationTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly Sensor sensor = new();
    private readonly Calibration run;
    private int finished;

    public CalibrationTests()
    {
        run = new Calibration(sensor, stage.Clock);
        run.Finished += () => finished++;
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void WhatIsCountedIsDoneWithTheLastOfIt()
    {
        sensor.Share = 0;
        run.Begin();

        // 1999 of 2000 is 0.9995, which the cast to int cuts to 99 percent, so the run must still
        // be going.
        Measure(1999 / 2000f);
        Assert.Equal((CalibrationState.Running, 99), (run.State, (int)(run.Share * 100)));
        Measure(1);
        // A second full reading must change nothing: Kept and finished stay at 1.
        Measure(1);
        Assert.Equal((CalibrationState.Done, 1, 1), (run.State, sensor.Kept, finished));

        void Measure(float share)
        {
            sensor.Share = share;
            run.Update(isLinked: true);
        }
    }

    [Fact]
    public void WhatFindsNoRestFailsAfterTwentySecondsAndThenHasItsOldCalibration()
    {
        run.Begin();

        // Share is null here, so progress comes from the clock: 19.9 of 20 seconds is 99.5
        // percent, cut to 99.
        Wait(19.9);
        Assert.Equal((CalibrationState.Running, 99), (run.State, (int)(run.Share * 100)));
        Wait(0.2);
        Assert.Equal((CalibrationState.Failed, 0), (run.State, sensor.Restored));

        // Failing alone restores nothing. Cancel does that, and the state stays Failed even after
        // a later Update.
        run.Cancel();
        Wait(1);
        Assert.Equal((CalibrationState.Failed, true, 1, 0), (run.State, run.IsGood, sensor.Restored, finished));
    }

    /// <summary>The old one is good again: that is no success.</summary>
    [Theory]
    [InlineData(true, CalibrationState.Ready)]
    [InlineData(false, CalibrationState.Cut)]
    public void WhoeverCancelsOrLosesTheLinkKeepsWhatHeHad(bool isLinked, CalibrationState expected)
    {
        run.Begin();
        if (isLinked) run.Cancel();
        run.Update(isLinked);
        // The repeated Update shows that the old calibration is restored once and not again.
        run.Update(isLinked);

        Assert.Equal((expected, true, 1, 0), (run.State, run.IsGood, sensor.Restored, finished));
    }

    [Fact]
    public void ABowThatIsTurnedBeforeAnybodyAsksIsDone()
    {
        sensor.IsGood = false;
        // This Update has to see the bad state first, since the next one goes by the change to
        // good. No run was begun, so nothing is kept and Finished stays silent.
        run.Update(isLinked: true);
        sensor.IsGood = true;
        run.Update(isLinked: true);

        Assert.Equal((CalibrationState.Done, 0, 0), (run.State, sensor.Kept, finished));
    }

    private void Wait(double seconds)
    {
        stage.Advance((float)seconds);
        run.Update(isLinked: true);
    }

    private sealed class Sensor : ISensor
    {
        public bool IsGood { get; set; } = true;
        public float? Share { get; set; }
        public int Kept { get; private set; }
        public int Restored { get; private set; }

        public void Begin() => IsGood = false;
        public void Keep() => Kept++;

        public void Restore()
        {
            IsGood = true;
            Restored++;
        }
    }
}
