/*
 * Binds this drill's types to TrainInfo: difficulties differ by distance, and a miss and a target
 * that runs out of time have separate multipliers.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class PistolSniperTrainInfo : TrainInfo<PistolSniperTrainInfoDifficultyData, PistolSniperTrainScoreData>;

public sealed record PistolSniperTrainInfoDifficultyData : BaseDifficultyData
{
    public float distance { get; init; }
}

public sealed record PistolSniperTrainScoreData : BaseScoreData
{
    public int baseScore { get; init; }
    public float missPunitiveMul { get; init; }
    public float outTimePunitiveMul { get; init; }
}
