using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A drill with balls that don't wait for long: it tells how soon the player hits them.</summary>
public abstract class ReactionDrill<TDifficulty, TScore>(
    BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<TDifficulty, TScore>(callBack, info, difficultyType)
    where TDifficulty : BaseDifficultyData
    where TScore : BaseScoreData
{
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

    protected override void Hit(BaseShotTarget target) => totalReactionTime += EndLimit();

    protected override void ObserveTimerTimeOut()
    {
        base.ObserveTimerTimeOut();
        totalReactionTime += LimitSeconds;
    }
}
