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
    private int timedTargets; // hit in time, or not; a shot beside one measures nothing

    public override void ResetTrain()
    {
        base.ResetTrain();
        (totalReactionTime, timedTargets) = (0, 0);
    }

    public override void CalculateTrainResult()
    {
        base.CalculateTrainResult();
        SetResultMetricsDataValue(MetricsType.ReactionTime, Ratio(totalReactionTime, timedTargets));
    }

    protected override void Hit(BaseShotTarget target)
    {
        if (IsLimited) Count(EndLimit());
    }

    protected override void ObserveTimerTimeOut()
    {
        base.ObserveTimerTimeOut();
        Count(LimitSeconds);
    }

    private void Count(double seconds)
    {
        totalReactionTime += seconds;
        timedTargets++;
    }
}
