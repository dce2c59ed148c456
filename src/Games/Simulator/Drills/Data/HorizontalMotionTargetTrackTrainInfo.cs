namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class HorizontalMotionTargetTrackTrainInfo
    : TrainInfo<HorizontalMotionTargetTrackTrainDifficultyData, HorizontalMotionTargetTrackTrainScoreData>;

public sealed record HorizontalMotionTargetTrackTrainDifficultyData : BaseDifficultyData
{
    /// <summary>How far it swings, in shares of the screen.</summary>
    public float horizontalMotionDistance { get; init; }
}

public sealed record HorizontalMotionTargetTrackTrainScoreData : BaseScoreData
{
    /// <summary>For a second on the ball.</summary>
    public int firstBaseScore { get; init; }

    /// <summary>For the next one.</summary>
    public int secondBaseScore { get; init; }

    public float missPunitiveMul { get; init; }
}
