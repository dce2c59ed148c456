/*
 * Sets distance and speed of the targets for each difficulty, and keeps separate base points for
 * static and moving ones.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class MotionTargetShotTrainInfo : TrainInfo<MotionTargetShotTrainDifficultyData, MotionTargetShotTrainScoreData>;

public sealed record MotionTargetShotTrainDifficultyData : BaseDifficultyData
{
    public float targetDistance { get; init; }

    /// <summary>Metres per second.</summary>
    public float speed { get; init; }
}

/// <summary>
/// GetScoreData casts the entry it finds, so asking for another score type than this one yields
/// null.
/// </summary>
public sealed record MotionTargetShotTrainScoreData : BaseScoreData
{
    public int staticBaseScore { get; init; }
    public int motionBaseScore { get; init; }
    public float missPunitiveMul { get; init; }

    /// <summary>Not in use: its balls wait.</summary>
    public float outTimePunitiveMul { get; init; }
}
