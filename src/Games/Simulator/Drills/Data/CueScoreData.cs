namespace Fletchwise.Games.Simulator.Drills.Data;

/// <summary>What an answer to a cue is worth.</summary>
public abstract record CueScoreData : BaseScoreData
{
    /// <summary>For a shot at once.</summary>
    public int bestBaseScore { get; init; }

    /// <summary>For one after a second or later.</summary>
    public int commonBaseScore { get; init; }
}
