namespace ArclumeSDK.Shooting;

/// <summary>
/// A controller repeats a frame when it is not sure that it arrived. Its numbers come round again, so only for a moment the
/// same number is the same shot.
/// </summary>
public sealed class ShotRepeats
{
    private const double WindowSeconds = 0.1;

    private int lastId = -1;
    private double lastSeconds;

    public bool Has(int id, double seconds)
    {
        if (id == lastId && Math.Round(seconds - lastSeconds, 3) < WindowSeconds) return true;
        (lastId, lastSeconds) = (id, seconds);
        return false;
    }
}
