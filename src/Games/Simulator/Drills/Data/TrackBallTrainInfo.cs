/*
 * Binds this drill's types to TrainInfo: a difficulty pairs the ball's distance with its speed,
 * and one base score serves for them all.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class TrackBallTrainInfo : TrainInfo<TrackBallTrainDifficultyData, TrackBallTrainScoreData>;

public sealed record TrackBallTrainDifficultyData : BaseDifficultyData
{
    public float targetDistance { get; init; }

    /// <summary>Metres per second.</summary>
    public float speed { get; init; }
}

public sealed record TrackBallTrainScoreData : BaseScoreData
{
    public int baseScore { get; init; }
    public float missPunitiveMul { get; init; }
}
