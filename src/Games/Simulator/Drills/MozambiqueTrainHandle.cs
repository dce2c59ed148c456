/*
 * Puts up a figure, scores the hits on it by the health it has left, and replaces it after a
 * pause. A figure goes either in Hit, once its health is used up, or in ObserveTimerTimeOut; both
 * end in Leave, which destroys it and books the next one. The figure isn't made through AddSphere,
 * so this class counts targets and kills and clears curTarget by itself.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// One figure at a time, to be hit in the body, in another part of the body, and in the head, before its time is up.
/// </summary>
public sealed class MozambiqueTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<MozambiqueTrainDifficultyData, MozambiqueTrainScoreData>(callBack, info, difficultyType)
{
    private const float Health = 3, LeftmostShare = 0.2f;
    private const double SecondsToHit = 5, IntervalSeconds = 3;

    private MozambiqueHumanoidShotTarget? curTarget; // the last one, also when it is down; null: there was none yet
    private int mozambiqueKillNums;

    /// <summary>
    /// Harder levels widen the room for the figure. On Standard the lowest and the highest y are
    /// both -1.8, which leaves a single height.
    /// </summary>
    private TargetBox Box => DifficultyType switch
    {
        DifficultyType.Standard => Between(0, 0, 3.5f, -1.8f),
        DifficultyType.Advance => Between(0.15f, 0.40f, 5, -1),
        _ => Between(0.15f, 0.60f, 8, 0),
    };

    public override void ResetTrain()
    {
        base.ResetTrain();
        // The figure may be gone already, since curTarget is kept after Leave; hence the check
        // with Alive.
        curTarget.Alive()?.GameObject.Destroy();
        (curTarget, mozambiqueKillNums) = (null, 0);
    }

    public override void CalculateTrainResult()
    {
        base.CalculateTrainResult();
        SetResultMetricsDataValue(MetricsType.VisualMemory, mozambiqueKillNums);
    }

    protected override void Begin() => GenerateShotTarget();

    protected override void Hit(BaseShotTarget target)
    {
        if (((HumanoidPartShotTarget)target).DependTarget is not MozambiqueHumanoidShotTarget figure) return;
        var points = GetCurrentBaseScore(isHit: true);
        // A false hit costs points on the same base that a good one would have earned.
        if (figure.isCurFalseHit) Punish(m_ScoreData.falsePunitiveMul, points, luck: Dice.Whole(-2, 2));
        else Award(points, combo: 0);
        if (figure.Health <= 0)
        {
            totalKillNum++;
            // Stricter than a kill: the parts must have been hit in exactly the order body, body,
            // head.
            if (IsMozambiqueShotOrder(figure.m_CauseHumanoidPartReduceHPOrder)) mozambiqueKillNums++;
            // Stops the limit before the pause, so that it can't run out on a figure that is down
            // and book a second successor.
            EndLimit();
            Leave(figure);
        }

        StartBestHitTimer();
    }

    protected override void Miss()
        => Punish(m_ScoreData.missPunitiveMul, GetCurrentBaseScore(isHit: false), luck: Dice.Whole(-3, 3));

    private static bool IsMozambiqueShotOrder(IReadOnlyList<HumanoidPartType> order)
        => order is [HumanoidPartType.Body, HumanoidPartType.Body, HumanoidPartType.Head];

    private TargetBox Between(float low, float high, float halfWidth, float highest) => TargetBox.InSight(
        new(LeftmostShare, low), new(1 - LeftmostShare, high), m_DifficultyData.distance,
        new(-halfWidth, halfWidth), new(-1.8f, highest));

    private void GenerateShotTarget()
    {
        curTarget = Stage.Current.Templates.Make(TargetTemplates.Waiter).Need<MozambiqueHumanoidShotTarget>();
        curTarget.InitHumanoidShotTarget(Health, Box.Any());
        curTarget.InitMozambiqueHumanoidShotTarget();
        totalTargetNum++;
        LimitTo(SecondsToHit);
        StartBestHitTimer();
    }

    /// <summary>Of the hit that was just made, or that is due.</summary>
    private int GetCurrentBaseScore(bool isHit) => ((curTarget?.Health ?? Health) - (isHit ? 0 : 1)) switch
    {
        0 => m_ScoreData.thirdBaseScore,
        1 => m_ScoreData.secondBaseScore,
        _ => m_ScoreData.firstBaseScore,
    };

    protected override void ObserveTimerTimeOut()
    {
        Punish(m_ScoreData.outTimePunitiveMul, GetCurrentBaseScore(isHit: false), luck: Dice.Whole(-2, 2));
        if (curTarget is not null) Leave(curTarget);
    }

    private void Leave(MozambiqueHumanoidShotTarget figure)
    {
        figure.GameObject.Destroy();
        After(IntervalSeconds, GenerateShotTarget);
    }
}
