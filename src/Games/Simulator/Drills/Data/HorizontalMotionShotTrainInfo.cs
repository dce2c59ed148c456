/*
 * Pairs the speed of the motion at each difficulty with three base scores and a factor for misses.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class HorizontalMotionShotTrainInfo
    : TrainInfo<HorizontalMotionShotTrainDifficultyData, HorizontalMotionShotTrainScoreData>;

/// <summary>
/// Entries are looked up by difficultyType and the last match wins, so a second entry for Advance
/// hides the first.
/// </summary>
public sealed record HorizontalMotionShotTrainDifficultyData : BaseDifficultyData
{
    /// <summary>Metres per second.</summary>
    public float motionSpeed { get; init; }
}

public sealed record HorizontalMotionShotTrainScoreData : BaseScoreData
{
    public int firstBaseScore { get; init; }
    public int secondBaseScore { get; init; }
    public int thirdBaseScore { get; init; }
    public float missPunitiveMul { get; init; }

    /// <summary>Not in use: its balls wait.</summary>
    public float timeOutPunitiveMul { get; init; }
}
