namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class ObserveShotTrainInfo : TrainInfo<ObserveShotTrainDifficultyData, ObserveShotTrainScoreData>;

public sealed class ObserveShotTrainDifficultyData : BaseDifficultyData
{
    public float distance { get; init; }
}

public sealed class ObserveShotTrainScoreData : BaseScoreData
{
    /// <summary>For a shot at once.</summary>
    public int bestBaseScore { get; init; }

    /// <summary>For one after a second or later.</summary>
    public int commonBaseScore { get; init; }
}
