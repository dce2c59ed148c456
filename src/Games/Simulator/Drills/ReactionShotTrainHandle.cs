/*
 * Puts up one ball at a time and draws for each whether it is far. The base class measures the
 * reaction, so Hit and ObserveTimerTimeOut call it before they score. Both then book the next ball
 * 2 seconds later. The flag current_IsFar decides the place as well as the points, and keeps its
 * value in the pause, so a miss there is reckoned by the last ball.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>One ball, near or far, that has to be hit soon; the next one lets the player wait.</summary>
public sealed class ReactionShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ReactionDrill<ReactionShotTrainDifficultyData, ReactionShotTrainScoreData>(callBack, info, difficultyType)
{
    private const double SecondsToHit = 2.5, IntervalSeconds = 2;

    private bool current_IsFar;

    private int BaseScore => current_IsFar ? m_ScoreData.farBaseScore : m_ScoreData.nearBaseScore;

    private TargetBox Box => current_IsFar
        ? TargetBox.InSight(m_DifficultyData.farDistance, new(-8, 8),
            new(-1.5f, DifficultyType == DifficultyType.Standard ? 3.5f : 5))
        : TargetBox.InSight(m_DifficultyData.nearDistance, new(-4, 4), new(-1.5f, 1.5f));

    protected override void Begin() => GenerateShotTarget();

    protected override void Hit(BaseShotTarget target)
    {
        base.Hit(target);
        Award(BaseScore);
        After(IntervalSeconds, GenerateShotTarget);
    }

    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, BaseScore);

    private void GenerateShotTarget()
    {
        StartBestHitTimer();
        // Drawn before Box is read, which depends on it.
        current_IsFar = ExtraTool.IsProbabolityInclusive(m_DifficultyData.farProbability);
        AddSphere(Box.Any());
        LimitTo(SecondsToHit);
    }

    protected override void ObserveTimerTimeOut()
    {
        // Adds the full 2.5 seconds to the reaction times, so a ball that was let go still counts
        // in the mean.
        base.ObserveTimerTimeOut();
        Punish(m_ScoreData.missPunitiveMul, BaseScore);
        After(IntervalSeconds, GenerateShotTarget);
    }
}
