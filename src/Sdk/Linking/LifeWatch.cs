using Fletchwise.Engine.Time;

namespace ArclumeSDK.Linking;

/// <summary>
/// A machine may call a device linked that is long gone, or whose frames never come. One that is awake and silent is asked
/// something; if it doesn't answer, it is lost.
/// </summary>
/// <param name="ask">for something that every model tells</param>
public sealed class LifeWatch(Clock clock, Action ask, Action lose)
{
    private const double SilenceSeconds = 5;

    private double heardSeconds;
    private bool isAsked;

    /// <summary>It said something; or it is still to wake up, and need not.</summary>
    public void Rest() => (heardSeconds, isAsked) = (clock.RealSeconds, false);

    /// <summary>Once a frame, while it is awake.</summary>
    public void Listen()
    {
        if (clock.RealSeconds - heardSeconds < SilenceSeconds) return;
        heardSeconds = clock.RealSeconds;
        if (isAsked) lose();
        else
        {
            isAsked = true;
            ask();
        }
    }
}
