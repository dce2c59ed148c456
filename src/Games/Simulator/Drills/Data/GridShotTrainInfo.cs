/*
 * Sets the distance of the targets for each difficulty, beside the base points and the factor for
 * misses.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class GridShotTrainInfo : TrainInfo<GridShotTrainDifficultyData, GridShotTrainScoreData>;

public sealed record GridShotTrainDifficultyData : BaseDifficultyData
{
    public float targetDistance { get; init; }
}

public sealed record GridShotTrainScoreData : BaseScoreData
{
    public int baseScore { get; init; }
    public float missPunitiveMul { get; init; }
}
