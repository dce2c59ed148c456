/*
 * Lets twelve monsters march for 120 frames and counts those in which the test's thread allocated
 * memory, which may be one in ten at most.
 */
using static Fletchwise.Games.Tests.Wall.WallStage;

namespace Fletchwise.Games.Tests.Wall;

public sealed class SteadyFieldTests
{
    [Fact]
    public void MonstersThatMarchAllocateNothing()
    {
        using var wall = new WallStage(levels: "1,x,1|1|1|1,\"0|99|0,0|99|0,0|99|0,0|99|0\",900|900|900|900");
        wall.Begin(1);
        // Monsters 1 to 5 and groups 1 to 3 take turns, so that many pairings march together.
        for (var i = 0; i < 12; i++) wall.Add(i % 5 + 1, group: i % 3 + 1);
        wall.Game.Advance(2);

        var busy = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            wall.Game.Advance(Frame);
            if (GC.GetAllocatedBytesForCurrentThread() > before) busy++;
        }

        // Whoever begins to jump or to strike may.
        Assert.InRange(busy, 0, 12);
    }
}
