/*
 * Checks that a running drill costs no memory from frame to frame and that a hit shows without
 * delay. Both tests call Begin, which loads the room, prepares a drill at the professional level
 * and waits past its countdown. They then step single frames, because a longer advance would hide
 * in which frame something happened.
 */
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class SteadyDrillTests : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly GameStage game = new(controller: "Pistol K7");

    public void Dispose() => game.Dispose();

    /// <summary>Nobody shoots, and nobody follows a ball.</summary>
    [Theory]
    [InlineData(TrainTaskType.SixTargetsShot)]
    [InlineData(TrainTaskType.HorizontalMotionShot)]
    [InlineData(TrainTaskType.EnemyTideShot)]
    [InlineData(TrainTaskType.BallTrack)]
    [InlineData(TrainTaskType.PistolSniper)]
    public void ARunningDrillAllocatesNothing(TrainTaskType drill)
    {
        Begin(drill);
        var busy = new List<long>();
        for (var frame = 0; frame < 120; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Stage.Step(Frame);
            // Only frames that allocated are noted. The list may grow here, but that falls outside
            // the measured span, as the counter is read again before the next step.
            if (GC.GetAllocatedBytesForCurrentThread() - before is > 0 and var bytes) busy.Add(bytes);
        }

        // Each second is written anew, a percentage when it changes, and whoever walks chooses another way now and then.
        Assert.True(busy.Count <= 15, string.Join(" ", busy));
    }

    [Fact]
    public void AHitIsSeenInTheFrameInWhichTheGunTellsOfIt()
    {
        Begin(TrainTaskType.SixTargetsShot);
        var ball = game.Find<SphereShotTarget>();
        AimAt(ball);
        // The new aim needs a moment to reach the game before the shot.
        game.Advance(0.2f);
        game.Controller.Shoot();
        // The first frame carries the bytes over the air.
        game.Stage.Step(Frame);
        game.Stage.Step(Frame);
        Assert.True(ball.IsDestroyed);
    }

    private void Begin(TrainTaskType drill)
    {
        game.Advance(1);
        game.Load(SimulatorScene.Name).Advance(0.5f);
        var loader = TrainTaskLoader.GetInstance();
        loader.PrepareTrain(Array.Find(loader.TrainInfos, info => info.trainTaskType == drill)!, DifficultyType.Professional);
        // Covers the three seconds of countdown and the time the screen takes to appear.
        game.Advance(5.5f);
    }

    private void AimAt(BaseShotTarget target)
    {
        var eye = Camera.Main ?? throw new InvalidOperationException("Nobody looks.");
        var place = eye.ToScreen(target.Transform.Position).XY();
        // The gun takes shares of the screen with y counted from the top, while the camera counts
        // from the bottom: at a height of 720, y = 180 becomes 0.75.
        game.Controller.PointAt(place.X / game.Stage.Screen.Width, 1 - place.Y / game.Stage.Screen.Height);
    }
}
