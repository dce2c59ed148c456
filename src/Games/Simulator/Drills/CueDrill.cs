/*
 * Runs a drill as a chain of rounds, each started by StartNewRound, which schedules the cue after
 * a random wait. When the wait ends, the subclass gives its cue, the clock is noted and the time
 * limit starts. Either a shot or ObserveTimerTimeOut then closes the round, and FinishRound
 * decides whether another begins. The flag hasCue, which both steps of the round set, tells an
 * early shot from an answer.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// After a wait comes a cue, and any shot answers it: the sooner, the better. Whoever shoots before it loses points.
/// </summary>
public abstract class CueDrill<TDifficulty, TScore> : ScoredDrill<TDifficulty, TScore>
    where TDifficulty : BaseDifficultyData
    where TScore : CueScoreData
{
    private const float ShortestWait = 1, LongestWait = 5;
    private const double SecondsToAnswer = 3, SecondsOfQuickAnswer = 1;

    private bool hasCue;
    private double totaleObserveTime, gunSoundTime; // the cue, on the clock of the drill
    private int cues, falseAlarms; // a cue is over once it was answered, or nobody did in time

    protected CueDrill(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
        : base(callBack, info, difficultyType)
        => SetShotTargetInteractiveEvent(ShotTargetInteractiveType.OnClick, OnShottedTargetEvent);

    public override void ResetTrain()
    {
        base.ResetTrain();
        (hasCue, totaleObserveTime, cues, falseAlarms) = (false, 0, 0, 0);
    }

    public override void CalculateTrainResult()
    {
        SetResultMetricsDataValue(MetricsType.ReactionTime, Ratio(totaleObserveTime, cues));
        SetResultMetricsDataValue(MetricsType.FalseAlarms, falseAlarms);
    }

    protected override void Begin() => StartNewRound();

    protected abstract void GiveCue();

    private void StartNewRound()
    {
        RemoveTargets();
        hasCue = false;
        After(Dice.Real(ShortestWait, LongestWait), IntervalTimerTimeOut);
    }

    private void IntervalTimerTimeOut()
    {
        GiveCue();
        (hasCue, gunSoundTime) = (true, RemainingTime);
        LimitTo(SecondsToAnswer);
    }

    private void OnShottedTargetEvent(BaseShotTarget? target)
    {
        // An early shot costs the best base score but leaves the round as it is: the wait runs on
        // and the cue still comes.
        if (!hasCue)
        {
            falseAlarms++;
            IncreaseScore(-m_ScoreData.bestBaseScore);
            return;
        }

        // RemainingTime falls as the drill goes on, so a cue at 50.0 answered at 49.4 took 0.6
        // seconds.
        var seconds = gunSoundTime - RemainingTime;
        cues++;
        totaleObserveTime += seconds;
        EndLimit();
        // Rounding to milliseconds lets 1.0004 seconds still count as quick. With a best score of
        // 100 and a common one of 50, an answer after 0.6 seconds interpolates to 70.
        if (Math.Round(seconds, 3) <= SecondsOfQuickAnswer)
            Award(RoundUp(double.Lerp(m_ScoreData.bestBaseScore, m_ScoreData.commonBaseScore, seconds)));
        else
        {
            comboNums = 0;
            IncreaseScore(m_ScoreData.commonBaseScore);
        }

        if (FinishRound()) StartNewRound();
    }

    protected override void ObserveTimerTimeOut()
    {
        comboNums = 0;
        cues++;
        // An unanswered cue enters the average at the full limit: one answer after 0.6 seconds and
        // one missed cue give 3.6 / 2 = 1.8.
        totaleObserveTime += SecondsToAnswer;
        if (FinishRound()) StartNewRound();
    }
}
