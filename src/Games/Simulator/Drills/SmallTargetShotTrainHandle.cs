/*
 * Puts up one small ball at a time, the next one after a hit or when the limit runs out. Begin,
 * Hit and ObserveTimerTimeOut all end in GenerateShotTarget, which chooses the kind of ball by
 * IsAhead. A miss costs points but leaves the ball standing.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>Small balls: in turn one straight ahead, and one aside that doesn't wait for long.</summary>
public sealed class SmallTargetShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ReactionDrill<SmallTargetShotTrainInfoDifficultyData, SmallTargetShotTrainScoreData>(callBack, info, difficultyType)
{
    private const float Depth = 10;

    private static readonly SphereKind small = new() { Template = TargetTemplates.SmallSphere };

    /// <summary>
    /// AddSphere raises the count. At 0 this is false, and number 1 comes straight ahead; now it is
    /// true, so a hit earns firstBaseScore and number 2 goes aside.
    /// </summary>
    private bool IsAhead => totalTargetNum % 2 == 1;

    private int BaseScore => IsAhead ? m_ScoreData.firstBaseScore : m_ScoreData.secondBaseScore;

    protected override void Begin() => GenerateShotTarget();

    protected override void Hit(BaseShotTarget target)
    {
        base.Hit(target);
        Award(BaseScore);
        GenerateShotTarget();
    }

    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, BaseScore);

    private void GenerateShotTarget()
    {
        if (IsAhead)
        {
            AddSphere(TargetBox.InSight(Depth, new(-8, 8), new(-1.5f, 3)).Any(), small);
            LimitTo(m_DifficultyData.duration);
        }
        else AddSphere(new(0, 0, Depth), small);

        StartBestHitTimer();
    }

    protected override void ObserveTimerTimeOut()
    {
        base.ObserveTimerTimeOut();
        // The limit is set for balls aside, so the cost is a share of their score.
        Punish(m_ScoreData.timeOutPunitiveMul, m_ScoreData.secondBaseScore, luck: Dice.Whole(-3, 3));
        GenerateShotTarget();
    }
}
