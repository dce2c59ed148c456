/*
 * Holds the numbers of a drill with waves of walking enemies for each difficulty, and scores head
 * and body hits from separate base points.
 */
namespace Fletchwise.Games.Simulator.Drills.Data;

public sealed class EnemyTideShotTrainInfo : TrainInfo<EnemyTideShotTrainDifficultyData, EnemyTideShotTrainScoreData>;

/// <summary>
/// A number left unset stays 0, so a level without targetNums asks for waves of no enemies.
/// </summary>
public sealed record EnemyTideShotTrainDifficultyData : BaseDifficultyData
{
    /// <summary>In one wave.</summary>
    public int targetNums { get; init; }

    /// <summary>Metres per second.</summary>
    public float speed { get; init; }

    public float hideProbability { get; init; }

    /// <summary>How deep the place is in which they walk.</summary>
    public float boundaryDistance { get; init; }

    public float crouchTimeProportion { get; init; }
}

public sealed record EnemyTideShotTrainScoreData : BaseScoreData
{
    public int headHitBaseScore { get; init; }
    public int bodyHitBaseScore { get; init; }
    public float missPunitiveMul { get; init; }
}
