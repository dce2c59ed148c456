/*
 * Plays a match of two by calling PKGameMode's scoring and turn methods directly, so most tests
 * need no arrow in flight. Shoot is the smallest step, and PlaySet makes six of them, giving rings
 * by whose turn it is. The two tests about time let frames run instead. xUnit builds the class
 * anew for each test, so no match carries over.
 */
using Fletchwise.Games.Range.Modes;

namespace Fletchwise.Games.Tests.Range;

public sealed class LocalMatchTests : IDisposable
{
    private readonly Archer archer = new(gameType: 2);

    private PKGameMode Mode => (PKGameMode)archer.Mode;

    public void Dispose() => archer.Dispose();

    [Fact]
    public void ThreeSetsInARowWinTheMatch()
    {
        // A set is worth two points and a tie one each, so three sets make 6 : 0 and end the match
        // with the round still at 3.
        for (var set = 0; set < 3; set++) PlaySet(winner: 0);
        Assert.Equal((3, true), (Mode.round, archer.Manager.gameOver));
        Assert.Equal([PKGameMode.Win, PKGameMode.Loss], Mode.Settle());
        Assert.False(Mode.DoNextShoot());
    }

    [Fact]
    public void FiveTiedSetsAreDecidedByOneArrowEach()
    {
        int[] places = [20, 10, 0, -20, -40, -40];
        foreach (var place in places)
        {
            Assert.Equal(place, archer.Target.Transform.Parent?.LocalPosition.X);
            Assert.False(archer.Manager.gameOver);
            // The sixth round is left unplayed here, as it takes one arrow each instead of a whole
            // set.
            if (Mode.round < 6) PlaySet(winner: null);
        }

        Shoot(9);
        Shoot(9);
        Assert.True(archer.Manager.gameOver);
        Assert.Equal([PKGameMode.Draw, PKGameMode.Draw], Mode.Settle());
    }

    [Fact]
    public void TheSameRingsInAnotherOrderAreATie()
    {
        // The players take turns: 9.1 + 9.5 + 10.2 against 10.2 + 9.5 + 9.1, both 28.8. Float sums
        // can depend on their order, which must not decide a set.
        foreach (var rings in (float[])[9.1f, 10.2f, 9.5f, 9.5f, 10.2f, 9.1f]) Shoot(rings);
        Assert.Equal([1, 1], Mode.totalScores);
    }

    [Fact]
    public void WhoIsBehindShootsFirst()
    {
        PlaySet(winner: 0);
        var order = new List<int>();
        for (var arrow = 0; arrow < 6; arrow++)
        {
            // Read before the shot, because Shoot hands over the turn.
            order.Add(Mode.currentPlayerIndex);
            Shoot(5);
        }

        Assert.Equal([1, 0, 1, 0, 1, 0], order);
    }

    [Fact]
    public void WhoLetsTheTimeRunOutHasMissed()
    {
        archer.Draw();
        archer.Game.Advance(20.1f);
        Assert.Equal((0, 0f), (Mode.currentPlayerIndex, Mode.currentScores[0]));
        archer.Bow.ADS_fire(bAddCount: true);
        Assert.Equal(0, archer.Manager.userGameAnalyse?.shootingCount);

        archer.Game.Advance(2.5f);
        // The turn has passed, but the clock stays at zero and the bow blocked until the next
        // archer is ready.
        Assert.Equal((1, 0f, true), (Mode.currentPlayerIndex, Mode.singleShootReadyTime, archer.Bow.banShoot));
        archer.Wait(() => !archer.Bow.banShoot).Draw();
        Assert.Equal(PKGameMode.singleShootReadyMaxTime, Mode.singleShootReadyTime, 0.1f);
    }

    [Fact]
    public void WhoLetsTheTimeRunOutMayLetTheBowSink()
    {
        using var other = new Archer(gameType: 2, hasController: true);
        other.Draw();
        other.Game.Controller.AimAt(0, 50);
        other.Game.Advance(1);
        Assert.NotNull(other.Stage.Find("OutBoundTip"));
        other.Wait(() => other.Bow.banShoot).Game.Advance(0.1f);
        Assert.Null(other.Stage.Find("OutBoundTip"));
    }

    private void PlaySet(int? winner)
    {
        // With no winner the comparison with null is false for both, so everyone shoots 5 and the
        // set is tied.
        for (var arrow = 0; arrow < 6; arrow++) Shoot(Mode.currentPlayerIndex == winner ? 9 : 5);
    }

    private void Shoot(float rings)
    {
        Mode.HitTarget(rings);
        Mode.DoNextShoot();
    }
}
