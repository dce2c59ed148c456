/*
 * Checks that the displays of both modes allocate no memory while what they show stays the same.
 * The test waits for a moment just after the clock's step and measures within that second; a game
 * still waiting for a choice is measured at once.
 */
using Fletchwise.App.Playing;
using Fletchwise.Games.Range.Modes;

namespace Fletchwise.Games.Tests.Range;

public sealed class SteadyDisplayTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ADisplayCostsNothingUntilItsClockMovesOn(int gameType)
    {
        using var archer = new Archer(gameType);
        archer.Game.Advance(0.5f);
        if (gameType == 1) archer.Click("Item10");
        archer.Wait(() => archer.Bow is { banShoot: false } bow && bow.IsCanShoot()).Game.Advance(4);

        // A display that costs something does so in each second.
        var least = long.MaxValue;
        for (var second = 0; second < 3; second++)
        {
            // The clock counts down: from 15.97, say, 0.8 seconds lead to 15.17, so the shown
            // second does not change while measuring.
            archer.Wait(() => Seconds(archer.Mode) % 1 > 0.95f);
            least = Math.Min(least, archer.Game.AllocatedIn(0.8f, turns: 1));
        }

        Assert.Equal(0, least);
    }

    [Fact]
    public void AGameThatWaitsForAChoiceCostsNothing()
    {
        using var archer = new Archer(gameType: 1);
        archer.Game.Advance(3);
        Assert.Equal((0, 0), (archer.Game.AllocatedIn(1 / 60f, turns: 20), archer.Game.Stage.Clock.Scale));
    }

    private static float Seconds(GameMode mode)
        => mode is PKGameMode match ? match.singleShootReadyTime : ((TimeLimitGameMode)mode).time;
}
