/*
 * Keeps six balls standing through the run. Begin and Hit both call GenerateShootTargets, which
 * fills curTargets up again. TargetDrill takes a ball that was shot down off that list before it
 * calls Hit, so there is a gap to fill by then. A miss only costs points.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>Six balls stand at once, and for each one that is hit another comes.</summary>
public sealed class SixTargetsShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<SixTargetsShotDifficultyData, SixTargetsShotScoreData>(callBack, info, difficultyType)
{
    private const int maxTargetNum = 6;

    private TargetBox Box => DifficultyType switch
    {
        DifficultyType.Standard => TargetBox.InSight(m_DifficultyData.distance, new(-12, 12), new(-1.5f, 4)),
        DifficultyType.Advance => TargetBox.InSight(m_DifficultyData.distance, new(-12, 12), new(-1.5f, 6)),
        _ => TargetBox.InSight(m_DifficultyData.distance, new(-12, 12), new(-1.5f, 7)),
    };

    protected override void Begin() => GenerateShootTargets();

    protected override void Hit(BaseShotTarget target)
    {
        // Award reads m_IsBestHit, so it comes before the best-hit timer starts again for the next
        // ball.
        Award(m_ScoreData.baseScore);
        GenerateShootTargets();
    }

    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, m_ScoreData.baseScore);

    private void GenerateShootTargets()
    {
        // Ends even when no free place is found: FreePlace then gives the middle, and AddSphere
        // counts that ball too.
        while (curTargets.Count < maxTargetNum)
            AddSphere(FreePlace(Box, apart: 1, isInt: true, otherwise: new(0, 0, m_DifficultyData.distance)));
        StartBestHitTimer();
    }
}
