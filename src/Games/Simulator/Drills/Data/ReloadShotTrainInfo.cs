/*
 * Binds this drill's types to TrainInfo: a difficulty sets the distance and the time for one
 * target, which is not the length of the run, as that ends by number.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class ReloadShotTrainInfo : TrainInfo<ReloadShotTrainInfoDifficultyData, ReloadShotTrainScoreData>;

public sealed record ReloadShotTrainInfoDifficultyData : BaseDifficultyData
{
    public float distance { get; init; }

    /// <summary>Seconds for a target.</summary>
    public float duration { get; init; }
}

public sealed record ReloadShotTrainScoreData : BaseScoreData
{
    public int baseScore { get; init; }
    public float missPunitiveMul { get; init; }
    public float timeOutPunitiveMul { get; init; }
}
