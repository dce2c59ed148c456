/*
 * Checks a lock held by count and by holder: surplus unlocks neither free a holder nor leave a
 * debt, and one unlock frees a holder locked twice.
 */
using Fletchwise.Ui.Sharing;

namespace Fletchwise.Ui.Tests.Sharing;

public sealed class CountLockTests
{
    [Fact]
    public void IsHeldByNameAndByCount()
    {
        var (held, holder) = (new CountLock(), new object());
        held.Lock();
        held.Lock(holder);
        held.Lock(holder);
        held.Unlock();
        held.Unlock();
        Assert.True(held.IsLocked());

        held.Unlock(holder);
        Assert.True(held.IsReleased());

        held.Lock();
        Assert.True(held.IsLocked());
    }
}
