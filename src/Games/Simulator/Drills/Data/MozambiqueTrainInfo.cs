/*
 * Sets the distance for each difficulty, beside three base scores and separate factors for false
 * shots, misses and time run out.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class MozambiqueTrainInfo : TrainInfo<MozambiqueTrainDifficultyData, MozambiqueTrainScoreData>;

public sealed record MozambiqueTrainDifficultyData : BaseDifficultyData
{
    public float distance { get; init; }
}

/// <summary>
/// Its properties are init-only, so a run cannot reassign points that other runs share.
/// </summary>
public sealed record MozambiqueTrainScoreData : BaseScoreData
{
    public int firstBaseScore { get; init; }
    public int secondBaseScore { get; init; }
    public int thirdBaseScore { get; init; }
    public float falsePunitiveMul { get; init; }
    public float missPunitiveMul { get; init; }
    public float outTimePunitiveMul { get; init; }
}
