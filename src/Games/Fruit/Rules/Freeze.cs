namespace Fletchwise.Games.Fruit.Rules;

/// <summary>What a frozen banana does: for some real seconds time runs at half its speed, and ice grows from the edges.</summary>
public sealed class Freeze
{
    public const float TimeScale = 0.5f;

    private const float GrowSeconds = 0.1f, MostFrost = 0.5f;

    private float FreezeTimeEclipsed;

    public bool bFreezing { get; private set; }

    /// <summary>From 0, none, to 0.5.</summary>
    public float Frost => !bFreezing ? 0 : FrostAt(FreezeTimeEclipsed);

    public static float FrostAt(float seconds) => seconds < GrowSeconds
        ? MostFrost * seconds / GrowSeconds
        : MostFrost * (1 - Math.Clamp((seconds - GrowSeconds) / (GamingValues.FreezeTime - GrowSeconds), 0, 1));

    public void Begin() => (bFreezing, FreezeTimeEclipsed) = (true, 0);

    public void End() => bFreezing = false;

    /// <returns>whether it is over with this frame</returns>
    public bool Run(float realSeconds)
    {
        // Rounded: three hundred frames of a sixtieth are five seconds.
        if (!bFreezing || MathF.Round(FreezeTimeEclipsed += realSeconds, 3) < GamingValues.FreezeTime) return false;
        End();
        return true;
    }
}
