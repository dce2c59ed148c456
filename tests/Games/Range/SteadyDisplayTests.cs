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

        // The runtime itself may take something once, at any time: a display that costs something does so in each second.
        var least = long.MaxValue;
        for (var second = 0; second < 3; second++)
        {
            archer.Wait(() => Seconds(archer.Mode) % 1 > 0.95f);
            var before = GC.GetAllocatedBytesForCurrentThread();
            archer.Game.Advance(0.8f);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        Assert.Equal(0, least);
    }

    [Fact]
    public void AGameThatWaitsForAChoiceCostsNothing()
    {
        using var archer = new Archer(gameType: 1);
        archer.Game.Advance(3);
        var least = long.MaxValue;
        for (var frame = 0; frame < 20; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            archer.Game.Advance(1 / 60f);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        Assert.Equal((0, 0), (least, archer.Game.Stage.Clock.Scale));
    }

    private static float Seconds(GameMode mode)
        => mode is PKGameMode match ? match.singleShootReadyTime : ((TimeLimitGameMode)mode).time;
}
