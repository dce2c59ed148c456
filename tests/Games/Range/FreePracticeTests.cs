/*
 * Checks free practice, the game type 0 that an Archer loads by default, from the first drawn bow
 * to the end of an arrow. Most shots go through Archer, which waits until the bow is ready, aims
 * and fires. ArrowTo sets an arrow flying without the bow where a test needs to choose what the
 * arrow will meet. Times are read from the stage's clock, so they count game seconds and not those
 * of the machine.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Tests.Range;

public sealed class FreePracticeTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each starts with a fresh game and an empty
    /// score.
    /// </summary>
    private readonly Archer archer = new();

    public void Dispose() => archer.Dispose();

    [Fact]
    public void PracticeBeginsAtOnceAtSeventyMeters()
    {
        Assert.True(archer.Manager.guideFinish);
        Assert.Equal(-40, archer.Target.Transform.Parent?.LocalPosition.X);
        Assert.True(Vector3.Distance(new(0, 1.3f, 70), archer.Target.Transform.Position) < 0.001f);
        Assert.Equal("70M", archer.Stage.Find("Canvas/TargetDistanceLabel")?.Need<TextGraphic>().Content);
        Assert.Empty(archer.Game.Errors);
    }

    [Fact]
    public void AnArrowHitsTheVeryPointThatWasAimedAt()
    {
        archer.Draw().AimAtTarget(right: 0.5f);
        var arrow = archer.Shoot();
        // The shot makes the bow unready and stops the count of time; the count resumes once the
        // bow is drawn again.
        Assert.Equal((false, true), (archer.Bow.IsCanShoot(), archer.Mode.pauseTimeCounting));

        var start = archer.Stage.Clock.GameSeconds;
        archer.Wait(() => arrow.isHit);
        // Counted from the moment after the shot, with 0.05 seconds of play either way.
        Assert.Equal(3.78, archer.Stage.Clock.GameSeconds - start, 0.05);
        Assert.Equal(HitType.TargetInRing, arrow.hitType);
        Assert.Equal("6.0", ShownScore());

        archer.Draw();
        Assert.False(archer.Mode.pauseTimeCounting);
    }

    [Fact]
    public void AnArrowThatComesFromAboveStillMeetsTheUpperEdge()
    {
        archer.Target.SetDistance(10);
        // 0.697 above the centre is beyond the face's radius of 0.61, so a straight line would
        // pass over the rings. The arrow comes down on its way and still has to score.
        var arrow = archer.Draw().AimAt(archer.Target.Transform.Position + new Vector3(0, 0.697f, 0)).Shoot();
        archer.Wait(() => arrow.isHit, mostSeconds: 2);
        Assert.Equal(HitType.TargetInRing, arrow.hitType);
    }

    [Fact]
    public void OnlyTargetsOfTheGameScore()
    {
        archer.Draw().AimAtTarget();
        // Emptied after aiming and before the shot: the arrow then hits the same place, but
        // outside the rings and without a number.
        archer.Bow.validTargets.Clear();
        var arrow = archer.Shoot();
        archer.Wait(() => arrow.isHit);
        Assert.Equal(HitType.TargetOutRing, arrow.hitType);
        Assert.Null(ShownScore());
    }

    [Fact]
    public void AShotBeforeTheBowIsDrawnIsNone()
    {
        // Fired without Draw, which would wait until the bow is ready. Neither an arrow nor a
        // counted shot may come of it.
        archer.Bow.ADS_fire(bAddCount: true);
        Assert.Empty(Arrow.arrowSet);
        Assert.Equal(0, archer.Manager.userGameAnalyse?.shootingCount);
        archer.Shoot();
        Assert.Equal(1, archer.Manager.userGameAnalyse?.shootingCount);
    }

    [Fact]
    public void AnArrowThatIsTooSlowFallsShort()
    {
        // The box is 1 thick around Z 150.5, so its front lies at 150, just where the hit given to
        // the arrow says.
        var wall = new GameObject("Wall") { At = new(0, 20, 150.5f), With = [new BoxCollider { Size = new(100, 40, 1) }] };
        // The catchers behind the target would otherwise end the flight early. ToArray fixes the
        // list before its members are destroyed.
        foreach (var catcher in archer.Stage.FindAll<TargetOutBound>().ToArray()) catcher.GameObject.Destroy();
        var arrow = ArrowTo(new(wall.Need<BoxCollider>(), new(0, 1.692f, 150), -Vector3.UnitZ, 150));

        var start = archer.Stage.Clock.GameSeconds;
        archer.Wait(() => arrow.Transform.Position.Z >= 120);
        Assert.Equal(2.5, archer.Stage.Clock.GameSeconds - start, 0.05);
        Assert.True(archer.Stage.Find("Canvas/Aim/OutTip")?.IsActive);
        // The height is compared over the next 0.1 seconds, to see that the arrow sinks once it
        // has come as far as it can.
        var height = arrow.Transform.Position.Y;
        archer.Game.Advance(0.1f);
        Assert.True(arrow.Transform.Position.Y < height);
    }

    [Fact]
    public void AnArrowThatHitsNothingIsGivenUp()
    {
        // Nothing is left to hit, so time alone can end the arrow: it must live at 13.9 seconds
        // and be gone at 14.2.
        foreach (var collider in archer.Stage.FindAll<Collider>().ToArray()) collider.GameObject.Destroy();
        var arrow = ArrowTo(null);
        archer.Game.Advance(13.9f);
        Assert.False(arrow.IsDestroyed);
        archer.Game.Advance(0.3f);
        Assert.True(arrow.IsDestroyed);
        // Would run out of time if the lost arrow kept the bow from becoming ready.
        archer.Draw();
    }

    [Fact]
    public void TimeStandsStillUntilTheLastLockerIsGone()
    {
        object one = new(), other = new();
        archer.Manager.addLockerForGamePause(one);
        archer.Manager.addLockerForGamePause(other);
        archer.Manager.removeLockerForGamePause(one);
        Assert.Equal(0, archer.Stage.Clock.Scale);
        // The second locker is still held here. Loading another scene must set the clock going
        // again all the same.
        archer.Game.Load("Canvas");
        Assert.Equal(1, archer.Stage.Clock.Scale);
    }

    [Fact]
    public void ATypeThatNoGameHasIsLoggedOnce()
    {
        // A second of frames follows, so an error repeated in each frame would be counted more
        // than once.
        archer.Game.Load("Game", gameType: 99).Advance(1);
        Assert.Single(archer.Game.Errors);
    }

    /// <summary>
    /// Null when no number is on show, which is how a test sees that nothing was scored.
    /// </summary>
    private string? ShownScore() => archer.Stage.Find<HitTargetNumber>()?.Need<TextGraphic>().Content;

    /// <summary>
    /// A null aim stands for a shot with nothing in its way.
    /// </summary>
    private Arrow ArrowTo(RayHit? aim)
    {
        var flying = ArrowTemplates.Arrow.Make(new(0, 1.692f, 0), Quaternion.Identity);
        return flying.Add(new Arrow
        {
            armBow = archer.Bow,
            shootOutPosition = flying.Transform.Position,
            absoluteRay = aim,
            absoluteRayDef = null,
        });
    }
}
