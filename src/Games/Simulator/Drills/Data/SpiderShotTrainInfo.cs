namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class SpiderShotTrainInfo : TrainInfo<SpiderShotTrainDifficultyData, SpiderShotTrainScoreData>;

public sealed record SpiderShotTrainDifficultyData : BaseDifficultyData
{
    /// <summary>Seconds for a target that has a limit.</summary>
    public float duration { get; init; }

    public float distance { get; init; }
}

public sealed record SpiderShotTrainScoreData : BaseScoreData
{
    /// <summary>For a target without a limit.</summary>
    public int firstBaseScore { get; init; }

    /// <summary>For one with a limit.</summary>
    public int secondBaseScore { get; init; }

    public float missPunitiveMul { get; init; }
    public float timeOutPunitiveMul { get; init; }
}
