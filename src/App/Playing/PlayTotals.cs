namespace Fletchwise.App.Playing;

/// <summary>All games since the player last saw a summary.</summary>
public sealed class PlayTotals
{
    public float allTimeSecond;
    public int allShootingCount;

    public void Reset() => (allTimeSecond, allShootingCount) = (0, 0);
}
