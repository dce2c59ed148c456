using Fletchwise.App.Playing;

namespace Fletchwise.Games.Tests.Hunt;

public sealed class SteadyHuntTests
{
    [Theory]
    [InlineData(GameTypes.RabbitHunt)]
    [InlineData(GameTypes.PheasantHunt)]
    [InlineData(GameTypes.WolfHunt)]
    public void AnimalsLiveWithoutGarbage(int gameType)
    {
        using var hunter = new Hunter(gameType);
        hunter.Choose(5).Game.Advance(20);

        // Now and then one of them makes up its mind, and a clock's second is written.
        var bytes = new long[120];
        for (var frame = 0; frame < bytes.Length; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            hunter.Game.Advance(1 / 60f);
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Assert.True(bytes.Count(static each => each > 0) < 12, string.Join(' ', bytes));
    }
}
