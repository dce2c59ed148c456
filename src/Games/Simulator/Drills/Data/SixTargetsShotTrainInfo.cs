/*
 * Binds this drill's types to TrainInfo: difficulties differ by distance alone, and the points
 * have no multiplier for time that runs out.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class SixTargetsShotTrainInfo : TrainInfo<SixTargetsShotDifficultyData, SixTargetsShotScoreData>;

public sealed record SixTargetsShotDifficultyData : BaseDifficultyData
{
    public float distance { get; init; }
}

public sealed record SixTargetsShotScoreData : BaseScoreData
{
    public int baseScore { get; init; }
    public float missPunitiveMul { get; init; }
}
