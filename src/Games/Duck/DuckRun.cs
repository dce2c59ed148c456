namespace DuckHunter;

/// <summary>What goes on from level to level, since each of them is a scene of its own.</summary>
public sealed class DuckRun
{
    public int DefaultLevel { get; set; } = 1;

    /// <summary>A level was passed, and the next one begins without a start duck.</summary>
    public bool AutoNextLevel { get; set; }

    /// <summary>Of all levels since the run began.</summary>
    public int CumulativeScore { get; set; }
}
