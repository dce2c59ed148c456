/*
 * Keeps up the number of balls: Begin puts up maxTargetNum at once, and a hit books one
 * replacement through After. A miss books none, since no ball has gone. Hits and misses are both
 * reckoned from baseScore.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>Three balls on a grid of metres. For each one that is hit, another comes a moment later.</summary>
public sealed class GridShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<GridShotTrainDifficultyData, GridShotTrainScoreData>(callBack, info, difficultyType)
{
    private const int maxTargetNum = 3;
    private const float ApartMeters = 2, FarAhead = 25;
    private const double IntervalSeconds = 0.5;

    protected override void Begin()
    {
        for (var i = 0; i < maxTargetNum; i++) GenerateShotTarget();
        StartBestHitTimer();
    }

    protected override void Hit(BaseShotTarget target)
    {
        Award(m_ScoreData.baseScore);
        After(IntervalSeconds, GenerateShotTarget);
        StartBestHitTimer();
    }

    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, m_ScoreData.baseScore);

    /// <summary>
    /// Whole metres make the grid. The last argument is the place to fall back on, 25 metres
    /// straight ahead, when no free one turns up.
    /// </summary>
    private void GenerateShotTarget()
        => AddSphere(FreePlace(StandardBox(m_DifficultyData.targetDistance), ApartMeters, isInt: true, new(0, 0, FarAhead)));
}
