namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class JudgeShotTrainInfo : TrainInfo<JudgeShotTrainDifficultyData, JudgeShotTrainScoreData>;

public sealed record JudgeShotTrainDifficultyData : BaseDifficultyData
{
    public float targetDistance { get; init; }

    /// <summary>Seconds for a judgement.</summary>
    public float observeTime { get; init; }
}

public sealed record JudgeShotTrainScoreData : BaseScoreData
{
    /// <summary>For the ball that shows the colour.</summary>
    public int singleWheelBaseScore { get; init; }

    /// <summary>For the right one of two.</summary>
    public int doubleWheelBaseScore { get; init; }

    public float singleWheelMissPunitiveMul { get; init; }
    public float doubleWheelMissPunitiveMul { get; init; }
    public float doubleWheelFalsePunitiveMul { get; init; }
    public float doubleWheelOutTimePunitiveMul { get; init; }
}
