/*
 * Goes from ball to ball without a pause and sums up magazine changes on the side. A hit and a
 * timeout both settle the points first and then ask FinishRound whether another ball is due.
 * Changes come in through ReloadMagazine, independent of the balls, and CalculateTrainResult makes
 * a mean of them.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// One ball after another, each with a limit, and soon the magazine is empty: it counts how long a change takes.
/// </summary>
public sealed class ReloadShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<ReloadShotTrainInfoDifficultyData, ReloadShotTrainScoreData>(callBack, info, difficultyType)
{
    private double totalReloadTime;
    private int reloadNums;

    public override void ResetTrain()
    {
        base.ResetTrain();
        (totalReloadTime, reloadNums) = (0, 0);
    }

    public override void ReloadMagazine()
    {
        base.ReloadMagazine();
        // A change without a known time is left out of both the sum and the count, so it can't
        // distort the mean.
        if (ReloadSeconds is not { } seconds) return;
        totalReloadTime += seconds;
        reloadNums++;
    }

    public override void CalculateTrainResult()
    {
        base.CalculateTrainResult();
        SetResultMetricsDataValue(MetricsType.ReloadTime, Ratio(totalReloadTime, reloadNums));
    }

    protected override void Begin() => GenerateShotTarget();

    protected override void Hit(BaseShotTarget target)
    {
        // Ends the limit of this ball before the next one gets its own.
        EndLimit();
        Award(m_ScoreData.baseScore);
        if (FinishRound()) GenerateShotTarget();
    }

    /// <summary>
    /// The ball and its limit stay, so the player may try again until the time is up.
    /// </summary>
    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, m_ScoreData.baseScore, luck: Dice.Whole(-3, 3));

    private void GenerateShotTarget()
    {
        AddSphere(StandardBox(m_DifficultyData.distance).Any());
        LimitTo(m_DifficultyData.duration);
    }

    protected override void ObserveTimerTimeOut()
    {
        Punish(m_ScoreData.timeOutPunitiveMul, m_ScoreData.baseScore, luck: Dice.Whole(-3, 3));
        base.ObserveTimerTimeOut();
        if (FinishRound()) GenerateShotTarget();
    }
}
