/*
 * Checks the rules of the game against the clock: when time runs, which score is kept, and what
 * becomes of the distance. Choose has to come first, because the clock's scale is zero until then.
 * Points are mostly given straight to the mode, and the statics for accounts, settings and device
 * are set by the tests themselves.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Range.Modes;

namespace Fletchwise.Games.Tests.Range;

public sealed class TimeLimitTests : IDisposable
{
    private readonly Archer archer = new(gameType: 1);

    private TimeLimitGameMode Mode => (TimeLimitGameMode)archer.Mode;

    public void Dispose() => archer.Dispose();

    [Fact]
    public void TheClockStandsStillWhileTheBowIsDrawnAndWhileArrowsFly()
    {
        Choose(30);
        Assert.Equal((0, "01 : 00"), (archer.Target.Transform.Parent?.LocalPosition.X, Mode.GetTimeStr()));
        Assert.Equal("30M", archer.Stage.Find("Canvas/TargetDistanceLabel")?.Need<TextGraphic>().Content);

        archer.Draw().AimAtTarget();
        var before = Mode.time;
        var arrow = archer.Shoot();
        archer.Wait(() => arrow.isHit).Draw();
        // Shot, flight and the next Draw together cost no time; the ten seconds after that count
        // in full.
        Assert.Equal(before, Mode.time, 0.05f);

        archer.Game.Advance(10);
        Assert.Equal(before - 10, Mode.time, 0.05f);
    }

    [Fact]
    public void TheEndKeepsTheBestScoreOfTheDistance()
    {
        Choose(50);
        archer.Draw();
        Mode.HitTarget(95.3f);
        archer.Game.Advance(61);
        Assert.Equal((true, 0, false), (archer.Manager.gameOver, Mode.time, Mode.DoNextShoot()));

        // Set after the end, so that Settle meets a better score: 95.3 must not replace 96, but it
        // does replace 90 further down.
        LoginMgr.myUserInfo.timeLimitGameScores["50"] = 96;
        Assert.Equal([9, 95.3f], Mode.Settle());
        Assert.Equal(96, BestScore.At(50));

        LoginMgr.myUserInfo.timeLimitGameScores["50"] = 90;
        Mode.Settle();
        Assert.Equal(95.3f, BestScore.At(50));

        // Best scores are kept apart by device. The 100.1 saved in this mode would beat 95.3, so
        // it must not turn up once the mode is switched back.
        GlobalData.MyDeviceMode = DeviceMode.Gun;
        Assert.Null(BestScore.Highest);
        Mode.Settle();
        BestScore.Keep(10, 100.1f);
        GlobalData.MyDeviceMode = DeviceMode.Archery;
        Assert.Equal((50, 95.3f), BestScore.Highest);
    }

    [Fact]
    public void TrainingHasNoClock()
    {
        UserSettings.ins.trainMode = true;
        Choose(10);
        // Longer than the whole minute, so a running clock would have reached its end.
        archer.Draw().Game.Advance(100);
        Assert.Equal("01 : 00", Mode.GetTimeStr());
    }

    [Fact]
    public void PlayingAgainKeepsTheDistance()
    {
        Choose(50);
        // Names the next mode to be created as the one that tries again. It is set before the
        // load, since that is where the new mode takes over the distance.
        TimeLimitGameMode.insCountWillTryAgain = TimeLimitGameMode.insCount + 1;
        archer.Game.Load("Game", 1).Advance(0.1f);
        Assert.Equal(-20, archer.Target.Transform.Parent?.LocalPosition.X);
        Assert.Empty(Arrow.arrowSet);
    }

    [Fact]
    public void WhoOnlyTriesTheAimGoesBackAfterTheFirstHit()
    {
        Choose(10);
        GameMgr.bNavBack = true;
        // A shot without rings comes first; the five rings after it have to lead home and clear
        // the flag.
        Mode.HitTarget(0);
        archer.Game.Advance(2);
        Mode.HitTarget(5);
        archer.Wait(() => archer.Game.SceneName == "Home");
        Assert.False(GameMgr.bNavBack);
    }

    /// <summary>
    /// The half second passes although the game's clock stands still, and gives the choice time to
    /// appear before the click.
    /// </summary>
    private void Choose(int meters)
    {
        Assert.Equal(0, archer.Stage.Clock.Scale);
        archer.Game.Advance(0.5f);
        archer.Click($"Item{meters}");
        Assert.Equal(1, archer.Stage.Clock.Scale);
    }
}
