using Fletchwise.Engine.Time;

namespace Fletchwise.Device.Shooting;

/// <summary>The least time between two shots of a player. It is real time: it passes while the game stands still.</summary>
public sealed class ShotPause(Clock clock)
{
    private double lastSeconds = double.NegativeInfinity;

    /// <returns>false: too early, and nothing was shot</returns>
    public bool Take(double seconds)
    {
        // Rounded: ten frames of a tenth are a second.
        if (Math.Round(clock.RealSeconds - lastSeconds, 3) < seconds) return false;
        lastSeconds = clock.RealSeconds;
        return true;
    }
}
