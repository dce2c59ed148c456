/*
 * Sets the time to learn the colours for each difficulty, beside the base points and the factor
 * for a false choice.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class MemoryShotTrainInfo : TrainInfo<MemoryShotTrainDifficultyData, MemoryShotTrainScoreData>;

public sealed record MemoryShotTrainDifficultyData : BaseDifficultyData
{
    /// <summary>Seconds to learn the colours.</summary>
    public float observeTime { get; init; }
}

public sealed record MemoryShotTrainScoreData : BaseScoreData
{
    public int doubleWheelBaseScore { get; init; }
    public float doubleWheelFalsePunitiveMul { get; init; }
}
