/*
 * Binds this drill's types to TrainInfo: each difficulty has a near and a far distance, with
 * farProbability as a share of 1, and each distance has its own base score.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class ReactionShotTrainInfo : TrainInfo<ReactionShotTrainDifficultyData, ReactionShotTrainScoreData>;

public sealed record ReactionShotTrainDifficultyData : BaseDifficultyData
{
    public float farProbability { get; init; }
    public float nearDistance { get; init; }
    public float farDistance { get; init; }
}

public sealed record ReactionShotTrainScoreData : BaseScoreData
{
    public int nearBaseScore { get; init; }
    public int farBaseScore { get; init; }
    public float missPunitiveMul { get; init; }
}
