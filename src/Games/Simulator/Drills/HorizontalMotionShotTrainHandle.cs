/*
 * Sends one ball along a way of 20 places and pays by the health it has left. Begin puts up the
 * first ball, and the hit that takes the last health puts up the next without a pause. The field
 * baseS links the methods: Hit sets it, Miss bases the penalty on it, and a new ball puts it back
 * to the first score.
 */
using System.Numerics;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A ball that bears three hits, each worth more than the one before, runs from side to side at one height.</summary>
public sealed class HorizontalMotionShotTrainHandle(
    BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<HorizontalMotionShotTrainDifficultyData, HorizontalMotionShotTrainScoreData>(callBack, info, difficultyType)
{
    private const int PlacesOfWay = 20, Health = 3;
    private const float Depth = 10, LowestShare = 0.25f, LeftmostShare = 0.15f;

    private static readonly Vector2 width = new(-8, 8), height = new(-1.5f, 3.5f);

    private int baseS; // the points of the last hit

    protected override void Begin() => GenerateShotTargets();

    protected override void Hit(BaseShotTarget target)
    {
        var left = ((SphereShotTarget)target).CurHealth;
        // The health is already lowered here: of 3, the first hit leaves 2, the second 1 and the
        // third 0.
        baseS = left switch
        {
            > 1 => m_ScoreData.firstBaseScore,
            > 0 => m_ScoreData.secondBaseScore,
            _ => m_ScoreData.thirdBaseScore,
        };
        Award(baseS);
        // Comes after Award, because a new ball overwrites baseS.
        if (left <= 0) GenerateShotTargets();
        StartBestHitTimer();
    }

    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, baseS, luck: Dice.Whole(-2, 2));

    private void GenerateShotTargets()
    {
        // Drawn once for the whole way, so that the places differ in x but share one height.
        var up = Dice.Real(LowestShare, 1 - LowestShare);
        var way = new List<Vector3>(PlacesOfWay);
        while (way.Count < PlacesOfWay)
            way.Add(ExtraTool.GetWorldPositionWithResolutionPercent(
                Dice.Real(LeftmostShare, 1 - LeftmostShare), up, Depth, width, height));
        AddSphere(way[0], new SphereKind
        {
            Health = Health, ShowsHealth = true, Way = way, MetersPerSecond = m_DifficultyData.motionSpeed,
        });
        baseS = m_ScoreData.firstBaseScore;
        StartBestHitTimer();
    }
}
