namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class SwitchTargetTrackTrainInfo : TrainInfo<SwitchTargetTrackDifficultyData, SwitchTargetTrackTrainScoreData>;

public sealed record SwitchTargetTrackDifficultyData : BaseDifficultyData
{
    /// <summary>Metres per second.</summary>
    public float motionSpeed { get; init; }

    public float targetDistance { get; init; }
}

public sealed record SwitchTargetTrackTrainScoreData : BaseScoreData
{
    /// <summary>For a second on one ball.</summary>
    public int firstBaseScore { get; init; }

    /// <summary>For the next one.</summary>
    public int secondBaseScore { get; init; }

    public float missPunitiveMul { get; init; }
}
