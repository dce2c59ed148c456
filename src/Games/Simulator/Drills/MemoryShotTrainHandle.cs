/*
 * Runs rounds in a chain of delayed calls: ExecuteObserveStepTarget shows the colours,
 * ObserveTimeOut takes them away, and ExecuteJudgeStepTarget brings them back with one replaced. A
 * hit in the last step is the decision, right or wrong, and starts the next round. The lists
 * generateTargetPos and falseColors carry the round from one step to the next and must match index
 * by index. Until the judging begins, curStep stays at Observe, so shots don't count in the gap
 * either.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>Some balls are shown and go; they come back with one in a new colour, and that one is to be shot.</summary>
public sealed class MemoryShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : JudgementDrill<MemoryShotTrainDifficultyData, MemoryShotTrainScoreData>(callBack, info, difficultyType)
{
    private const double IntervalSeconds = 0.5;
    private const float NearestDepth = 5, FarthestDepth = 7;

    private static readonly Color[] RandomColors =
        ["#FF0000", "#FFEB04", "#00FF00", "#0000FF", "#FFA500", "#9400D3", "#FFC0CB"];

    private readonly List<Vector3> generateTargetPos = [];
    private Color[] falseColors = []; // as they are shown, one for each place
    private Color curTargetColor; // the new one
    private JudgeShotStep curStep;
    private int rounds;
    private double curObaserveFinishTime; // on the clock of the drill

    // While the colours are shown there is nothing to hit yet.
    protected override bool CountsShots => curStep == JudgeShotStep.Judge;

    public override void ResetTrain()
    {
        base.ResetTrain();
        (rounds, curStep) = (0, JudgeShotStep.Observe);
    }

    public override void CalculateTrainResult()
    {
        base.CalculateTrainResult();
        SetResultMetricsDataValue(MetricsType.VisualMemory, validityDecisionNums);
    }

    protected override void Begin() => ExecuteObserveStepTarget();

    protected override void Hit(BaseShotTarget target)
    {
        var isRight = ((SphereShotTarget)target).defaultColor == curTargetColor;
        // The clock of the drill runs down, so the start comes first: from 40 to 38.5 seconds left
        // makes 1.5.
        Decide(isRight, curObaserveFinishTime - RemainingTime);
        if (isRight) Award(m_ScoreData.doubleWheelBaseScore);
        else Punish(m_ScoreData.doubleWheelFalsePunitiveMul, m_ScoreData.doubleWheelBaseScore);
        ExecuteObserveStepTarget();
    }

    /// <summary>
    /// Ends the combo, but costs no points and is no decision; the balls stay up.
    /// </summary>
    protected override void Miss() => comboNums = 0;

    private void ExecuteObserveStepTarget()
    {
        RemoveTargets();
        curStep = JudgeShotStep.Observe;
        // A copy, because the shuffle works in place and RandomColors is shared.
        Color[] colours = [.. RandomColors];
        colours.FisherYatesShuffle();
        curTargetColor = colours[0];
        // Takes the last 4 of the 7 colours in even rounds, counted from 0, and the last 5 in odd
        // ones. They start at index 3 or 2, so the new colour at index 0 is never among them.
        falseColors = colours[^(4 + rounds++ % 2)..];
        generateTargetPos.Clear();
        var depth = Dice.Real(NearestDepth, FarthestDepth);
        var box = TargetBox.InSight(depth, new(-4, 4), new(-1.5f, 1.5f));
        foreach (var colour in falseColors)
        {
            var place = FreePlace(box, apart: 1, isInt: false, otherwise: new(0, 0, depth));
            // Nothing wears these balls down; they are there to be looked at.
            AddSphere(place, new SphereKind { Colour = colour, WornBy = ReduceHealthTriggerType.None });
            generateTargetPos.Add(place);
        }

        After(m_DifficultyData.observeTime, ObserveTimeOut);
    }

    private void ObserveTimeOut()
    {
        RemoveTargets();
        After(IntervalSeconds, ExecuteJudgeStepTarget);
    }

    private void ExecuteJudgeStepTarget()
    {
        // Taken when the balls come back, so the time for observing and the gap aren't part of the
        // reaction time.
        curObaserveFinishTime = RemainingTime;
        curStep = JudgeShotStep.Judge;
        StartBestHitTimer();
        var changed = Dice.Whole(0, generateTargetPos.Count);
        for (var i = 0; i < generateTargetPos.Count; i++)
            AddSphere(generateTargetPos[i], new SphereKind { Colour = i == changed ? curTargetColor : falseColors[i] });
    }
}
