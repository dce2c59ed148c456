/*
 * Checks two limiters of calls against time that the tests control. The throttler is measured by
 * the field that the stage's clock reads, the debouncer by advancing the stage.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Timing;

namespace Fletchwise.Ui.Tests.Timing;

public sealed class TimingTests : IDisposable
{
    private readonly Stage stage;
    private long now = 1_750_000_000_000;

    /// <summary>
    /// Built here because a field initialiser could not refer to the field that the lambda reads.
    /// </summary>
    public TimingTests() => stage = new Stage(new Clock(() => now));

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AThrottlerPassesOnceInItsTime()
    {
        var throttler = new Throttler(2000);
        var start = now;
        Assert.True(PassesAt(0));
        Assert.False(PassesAt(1500));
        // Exactly 2000 is still too early. The pass at 2001 starts a new wait, so 4001 fails as
        // well.
        Assert.False(PassesAt(2000));
        Assert.True(PassesAt(2001));
        Assert.False(PassesAt(4001));
        Assert.True(PassesAt(-3_600_000)); // the clock was put back

        bool PassesAt(long milliseconds)
        {
            now = start + milliseconds;
            return throttler.CanPass();
        }
    }

    [Fact]
    public void ADebouncerCallsOnceAfterTheLastRequest()
    {
        var heard = new List<int>();
        var debouncer = new Debouncer((int number) => heard.Add(number), 0.5f);
        var lasting = new GameObject();
        lasting.Persist();
        stage.Clock.Hold(lasting);
        for (var i = 1; i <= 3; i++)
        {
            debouncer.Invoke(i);
            stage.Advance(0.1f);
        }

        stage.Scenes.Add("Next", () => { });
        stage.Scenes.Load("Next");
        stage.Advance(0.3f);
        // Only 0.4 seconds have gone since the third request.
        Assert.Empty(heard);
        stage.Advance(0.2f);
        Assert.Equal([3], heard);
    }
}
