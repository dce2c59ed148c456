namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class SmallTargetShotTrainInfo : TrainInfo<SmallTargetShotTrainInfoDifficultyData, SmallTargetShotTrainScoreData>;

public sealed record SmallTargetShotTrainInfoDifficultyData : BaseDifficultyData
{
    /// <summary>Seconds for a target at the side.</summary>
    public float duration { get; init; }
}

public sealed record SmallTargetShotTrainScoreData : BaseScoreData
{
    /// <summary>In the middle.</summary>
    public int firstBaseScore { get; init; }

    /// <summary>At the side.</summary>
    public int secondBaseScore { get; init; }

    public float missPunitiveMul { get; init; }
    public float timeOutPunitiveMul { get; init; }
}
