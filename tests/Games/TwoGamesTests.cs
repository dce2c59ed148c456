/*
 * Runs two archery games by turns in one process, although both use static fields such as
 * GameMgr.ins. After each step, and again at the end, those fields must hold the values of the
 * game whose turn it is.
 */
using Fletchwise.App.Playing;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Tests;

public sealed class TwoGamesTests
{
    [Fact]
    public void TwoGamesTakeTurnsInOneProcess()
    {
        using var timed = new Range.Archer(gameType: 1, before: () => GameMgr.bShowDistance = false);
        // Set before the distance is confirmed, as the final check expects the target at 30.
        TimeLimitGameMode.distance = 30;
        Assert.IsType<TimeLimitGameMode>(timed.Mode).ConfirmSelectedTargetDistance();
        using var match = new Range.Archer(gameType: 2);

        for (var frame = 0; frame < 600; frame++)
        {
            foreach (var archer in (Range.Archer[])[timed, match])
            {
                archer.Game.Advance(1f / 60);
                Assert.Same(archer.Manager, GameMgr.ins);
                // Skips the turn while the bow is not ready or no target stands.
                if (ArmBow.ins?.IsCanShoot() != true || TargetBody.ins is not { } target) continue;
                BowCamera.ins?.Transform.LookAt(target.Transform.Position);
                // One more frame after turning the camera, so that the shot follows the new aim.
                archer.Game.Advance(1f / 60);
                ArmBow.ins.ADS_fire(bAddCount: true);
            }
        }

        // Entering a stage brings back its static values, without which the next lines would read
        // the other game's.
        timed.Stage.Enter();
        Assert.Equal((1, 30), (GameMgr.gameType, TargetBody.ins?.distance));
        Assert.InRange(Assert.IsType<TimeLimitGameMode>(GameMgr.ins?.gameMode).score, 1, 44);
        match.Stage.Enter();
        Assert.Equal((2, 10), (GameMgr.gameType, TargetBody.ins?.distance));
        Assert.InRange(Assert.IsType<PKGameMode>(GameMgr.ins?.gameMode).currentScores.Sum(), 1, 44);
        Assert.Empty(timed.Game.Errors.Concat(match.Game.Errors));
    }
}
