namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class MozambiqueTrainInfo : TrainInfo<MozambiqueTrainDifficultyData, MozambiqueTrainScoreData>;

public sealed class MozambiqueTrainDifficultyData : BaseDifficultyData
{
    public float distance { get; init; }
}

public sealed class MozambiqueTrainScoreData : BaseScoreData
{
    public int firstBaseScore { get; init; }
    public int secondBaseScore { get; init; }
    public int thirdBaseScore { get; init; }
    public float falsePunitiveMul { get; init; }
    public float missPunitiveMul { get; init; }
    public float outTimePunitiveMul { get; init; }
}
