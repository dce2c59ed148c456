/*
 * Checks how WorldDetail trades samples and picture size for speed. Draw plays a machine: it works
 * out the time of a picture from the present detail, moves the clock in now and lets the detail
 * judge that time, which may change the next picture.
 */
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Tests.Rendering;

public sealed class WorldDetailTests
{
    private double now;

    // Milliseconds for a picture in full size, and more for each sample beyond the first.
    [Theory]
    [InlineData(8, 5, 1, 8, 1)]
    [InlineData(8, 10, 2, 4, 1)]
    [InlineData(8, 25, 5, 1, 1)]
    [InlineData(8, 40, 10, 1, 0.75f)]
    [InlineData(0, 25, 0, 1, 1)]
    [InlineData(0, 40, 0, 1, 0.75f)]
    public void AMachineSoonDrawsWhatItKeepsUpWith(int mostSamples, double full, double more, int samples, float size)
    {
        var detail = new WorldDetail(mostSamples);
        Draw(detail, 6, full, more);
        Assert.Equal((samples, size), (detail.Samples, detail.Size));
        Assert.Equal(0, Draw(detail, 600, full, more));
    }

    [Fact]
    public void DetailComesBackWithTheTimeForItAndIsSeldomTriedInVain()
    {
        var detail = new WorldDetail(8);
        Draw(detail, 10, 100, 10);
        Assert.Equal((1, 0.75f), (detail.Samples, detail.Size));
        Draw(detail, 60, 5, 0.5);
        Assert.Equal((8, 1), (detail.Samples, detail.Size));

        // Eight samples are just too many, and four leave time to spare.
        Assert.InRange(Draw(new WorldDetail(8), 600, 5, 2), 3, 12);
    }

    /// <returns>how often something changed</returns>
    private int Draw(WorldDetail detail, double seconds, double full, double more)
    {
        var changes = 0;
        for (var end = now + seconds; now < end;)
        {
            var before = (detail.Samples, detail.Size);
            var milliseconds = full * detail.Size * detail.Size + more * (detail.Samples - 1);
            // The clock moves by at least a sixtieth of a second, while Judge is told the bare
            // drawing time.
            now += Math.Max(milliseconds, 1000 / 60.0) / 1000;
            if (detail.IsWatching(now)) detail.Judge(now, milliseconds);
            if (before != (detail.Samples, detail.Size)) changes++;
        }
        return changes;
    }
}
