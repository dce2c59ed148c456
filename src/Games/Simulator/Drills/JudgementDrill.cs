/*
 * Gathers decisions for drills that derive from it. They call Decide once they know whether a
 * choice was right and how long it took; CalculateTrainResult then turns the sums into metrics.
 * ResetTrain has to clear the sums, or a new run would go on with the old ones.
 */
using Fletchwise.Games.Simulator.Drills.Data;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// A drill in which it matters which ball is shot: it counts right and wrong decisions, and how long they take.
/// </summary>
public abstract class JudgementDrill<TDifficulty, TScore>(
    BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<TDifficulty, TScore>(callBack, info, difficultyType)
    where TDifficulty : BaseDifficultyData
    where TScore : BaseScoreData
{
    private double totalReactionTime;
    private int invalidDecisionNums;

    protected int validityDecisionNums { get; private set; }

    public override void ResetTrain()
    {
        base.ResetTrain();
        totalReactionTime = 0;
        validityDecisionNums = invalidDecisionNums = 0;
    }

    public override void CalculateTrainResult()
    {
        base.CalculateTrainResult();
        var decisions = validityDecisionNums + invalidDecisionNums;
        // Right and wrong decisions both weigh in: 3 right and 1 wrong share the total time among
        // 4.
        SetResultMetricsDataValue(MetricsType.ReactionTime, Ratio(totalReactionTime, decisions));
        SetResultMetricsDataValue(MetricsType.DeactionAccurancy, Ratio(validityDecisionNums, decisions));
    }

    protected void Decide(bool isRight, double seconds)
    {
        if (isRight) validityDecisionNums++;
        else invalidDecisionNums++;
        totalReactionTime += seconds;
    }
}
