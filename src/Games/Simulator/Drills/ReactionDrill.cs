using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A drill with balls that don't wait for long: it tells how soon the player hits them.</summary>
public abstract class ReactionDrill<TDifficulty, TScore>(
    BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<TDifficulty, TScore>(callBack, info, difficultyType)
    where TDifficulty : BaseDifficultyData
    where TScore : BaseScoreData
{
    private TimeTask? m_ObserveTimer; // null: no ball had a limit yet
    private double totalReactionTime;

    public override void ResetTrain()
    {
        base.ResetTrain();
        totalReactionTime = 0;
    }

    public override void CalculateTrainResult()
    {
        base.CalculateTrainResult();
        SetResultMetricsDataValue(MetricsType.ReactionTime, Ratio(totalReactionTime, TotalHitNum + MissHitNum));
    }

    protected override void Hit(BaseShotTarget target) => totalReactionTime += Stop(m_ObserveTimer);

    /// <summary>So long the ball that was put up now waits for a hit.</summary>
    protected void LimitTo(double seconds) => m_ObserveTimer = After(seconds, () =>
    {
        totalReactionTime += seconds;
        RemoveTargets();
        ObserveTimerTimeOut();
    });

    /// <summary>Nobody has hit the ball, and it is gone.</summary>
    protected abstract void ObserveTimerTimeOut();
}
