namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>What hits and misses are worth. Each factor counts from the points of the hit.</summary>
public abstract record BaseScoreData
{
    public DifficultyType difficultyType { get; init; }

    /// <summary>More for each hit in a row before this one.</summary>
    public float comboMul { get; init; }

    /// <summary>More for a quick hit.</summary>
    public float bestHitMul { get; init; }
}
