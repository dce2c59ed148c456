/*
 * Binds this drill's types to TrainInfo: the difficulties differ by distance, and the points add
 * nothing to CueScoreData.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class ObserveShotTrainInfo : TrainInfo<ObserveShotTrainDifficultyData, ObserveShotTrainScoreData>;

public sealed record ObserveShotTrainDifficultyData : BaseDifficultyData
{
    public float distance { get; init; }
}

public sealed record ObserveShotTrainScoreData : CueScoreData;
