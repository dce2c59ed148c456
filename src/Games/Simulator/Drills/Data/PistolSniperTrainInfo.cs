namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class PistolSniperTrainInfo : TrainInfo<PistolSniperTrainInfoDifficultyData, PistolSniperTrainScoreData>;

public sealed class PistolSniperTrainInfoDifficultyData : BaseDifficultyData
{
    public float distance { get; init; }
}

public sealed class PistolSniperTrainScoreData : BaseScoreData
{
    public int baseScore { get; init; }
    public float missPunitiveMul { get; init; }
    public float outTimePunitiveMul { get; init; }
}
