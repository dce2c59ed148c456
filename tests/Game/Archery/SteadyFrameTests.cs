/*
 * Checks that a second of aiming with a drawn bow allocates no managed memory on this thread,
 * after three seconds in which first-time allocations can pass.
 */
namespace Fletchwise.Game.Tests.Archery;

public sealed class SteadyFrameTests
{
    [Fact]
    public void AimingAllocatesNothing()
    {
        using var archer = new Archer();
        archer.Draw().Game.Advance(3);

        var before = GC.GetAllocatedBytesForCurrentThread();
        archer.Game.Advance(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
