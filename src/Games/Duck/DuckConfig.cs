namespace DuckHunter;

/// <summary>The orders of one duck.</summary>
public sealed record DuckConfig
{
    /// <summary>The kinds of ducks; each is worth its number times 500 points.</summary>
    public const int Green = 1, Red = 3, Blue = 4;

    public int type { get; init; } = Green;

    /// <summary>Where it comes up from behind the scenery.</summary>
    public float positionX { get; init; } = 300;

    /// <summary>In degrees, against the clock from straight right.</summary>
    public float flyAngle { get; init; } = 60;

    /// <summary>In units of the canvas per second.</summary>
    public float flySpeed { get; init; } = 100;

    /// <summary>At this many edges it turns; at the last one it leaves.</summary>
    public int touchBoundCount { get; init; } = 4;

    /// <summary>The shots that the player has when it comes.</summary>
    public int shootChance { get; init; } = 3;
}
