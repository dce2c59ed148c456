namespace Fletchwise.Ui.Timing;

/// <summary>Lets something happen once in a while: a button that asks the server.</summary>
public sealed class Throttler(long limitTimeMillis)
{
    private long m_lastPassTime;

    /// <summary>Whether more than the limit has passed since it last said yes.</summary>
    public bool CanPass()
    {
        var now = TimeUtils.GetTimestamp();
        // A clock that was put back keeps nobody waiting.
        if (now >= m_lastPassTime && now - m_lastPassTime <= limitTimeMillis) return false;
        m_lastPassTime = now;
        return true;
    }
}
