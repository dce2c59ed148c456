namespace LuInfraredLocate.Vek;

/// <summary>
/// What tells the larger light from the smaller one: the middle between their sizes, learned while both are seen.
/// </summary>
public sealed class InfraredSpotSettings
{
    private const int MostKept = 100;

    // Lights have radii of 3 to 7 pixels.
    private const float UsualThreshold = 5;

    private readonly Queue<float> radiusHistory = new([UsualThreshold, UsualThreshold, UsualThreshold]);

    public float RadiusThreshold { get; private set; } = UsualThreshold;

    public void UpdateThreshold(float data)
    {
        var sum = RadiusThreshold * radiusHistory.Count + data;
        if (radiusHistory.Count == MostKept) sum -= radiusHistory.Dequeue();
        radiusHistory.Enqueue(data);
        RadiusThreshold = sum / radiusHistory.Count;
    }
}
