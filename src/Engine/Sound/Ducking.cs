namespace Fletchwise.Engine.Sound;

/// <summary>Turns music and ambience down while something more important sounds.</summary>
public sealed class Ducking
{
    private const float Lowest = 0.4f;
    private const float HoldSeconds = 0.6f;
    private const float DownPerSecond = 8;
    private const float UpPerSecond = 1;

    private float secondsLeft;

    /// <summary>Share of their volume that music and ambience keep.</summary>
    public float Level { get; private set; } = 1;

    public void Begin() => secondsLeft = HoldSeconds;

    public void Advance(float seconds)
    {
        Level = secondsLeft > 0
            ? Math.Max(Lowest, Level - DownPerSecond * seconds)
            : Math.Min(1, Level + UpPerSecond * seconds);
        secondsLeft -= seconds;
    }
}
