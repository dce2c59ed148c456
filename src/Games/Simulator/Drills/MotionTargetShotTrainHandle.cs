using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>In turn a ball that stands ahead, and one that wanders.</summary>
public sealed class MotionTargetShotTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<MotionTargetShotTrainDifficultyData, MotionTargetShotTrainScoreData>(callBack, info, difficultyType)
{
    private const int PlacesOfWay = 20;

    private static readonly SphereKind still = new() { AimedColour = "#F00" };

    /// <summary>The ball that stands now is one that stands still.</summary>
    private bool IsStill => totalTargetNum % 2 == 1;

    protected override void Begin() => GenerateShotTargets();

    // The next ball stands already, so the points are those of the one before, and every hit is a quick one.
    protected override void Hit(BaseShotTarget target)
    {
        GenerateShotTargets();
        Award(BaseScore);
    }

    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, BaseScore);

    private int BaseScore => IsStill ? m_ScoreData.motionBaseScore : m_ScoreData.staticBaseScore;

    private void GenerateShotTargets()
    {
        if (IsStill)
        {
            var way = StandardBox(m_DifficultyData.targetDistance).Way(PlacesOfWay);
            var first = Dice.Whole(0, PlacesOfWay);
            AddSphere(way[first], still with { Way = way, FirstPlace = first, MetersPerSecond = m_DifficultyData.speed });
        }
        else AddSphere(new(0, 0, m_DifficultyData.targetDistance), still);

        StartBestHitTimer();
    }
}
