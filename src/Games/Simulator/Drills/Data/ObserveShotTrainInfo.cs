namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class ObserveShotTrainInfo : TrainInfo<ObserveShotTrainDifficultyData, ObserveShotTrainScoreData>;

public sealed class ObserveShotTrainDifficultyData : BaseDifficultyData
{
    public float distance { get; init; }
}

public sealed class ObserveShotTrainScoreData : CueScoreData;
