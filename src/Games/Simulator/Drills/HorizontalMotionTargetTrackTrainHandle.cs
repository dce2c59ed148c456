/*
 * Pays for holding the aim on a ball, in two stages. Follow looks at the health that is left: at 1
 * or less it gives the first score, at 0 the second, and then it replaces the ball. The flag
 * firstScore belongs to the ball that is up, so GenerateShotTargets has to clear it with each new
 * one.
 */
using System.Numerics;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A ball that swings from side to side, near or far, and is worn down by the aim.</summary>
public sealed class HorizontalMotionTargetTrackTrainHandle(
    BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : TrackDrill<HorizontalMotionTargetTrackTrainDifficultyData, HorizontalMotionTargetTrackTrainScoreData>(
        callBack, info, difficultyType)
{
    private const float Health = 2, NearestDepth = 5, FarthestDepth = 20, MetersPerSecond = 2;

    private bool firstScore;

    protected override void Begin() => GenerateShotTargets();

    protected override void Follow(SphereShotTarget ball)
    {
        // Tested first, because an empty ball would also pass the test for 1 or less.
        if (ball.CurHealth <= 0)
        {
            Award(m_ScoreData.secondBaseScore);
            DestroyShootTarget(ball);
            GenerateShotTargets();
        }
        else if (ball.CurHealth <= 1 && !firstScore)
        {
            // Without the flag, each further call with the health between 1 and 0 would pay again.
            firstScore = true;
            Award(m_ScoreData.firstBaseScore, comboNums);
        }
    }

    protected override void Lose() => Punish(m_ScoreData.missPunitiveMul, m_ScoreData.firstBaseScore);

    private void GenerateShotTargets()
    {
        var depth = Dice.Real(NearestDepth, FarthestDepth);
        // The sign picks the end where the way begins. A distance of 0.4 gives 0.2, so the way
        // runs from 0.3 to 0.7 of the screen, or with -0.2 from 0.7 to 0.3.
        var half = m_DifficultyData.horizontalMotionDistance / 2 * (ExtraTool.IsProbabolityInclusive(0.5f) ? -1 : 1);
        AddSphere(new(0, 0, depth), new SphereKind
        {
            AimedColour = "#0F0", Health = Health, ShowsHealth = true, MetersPerSecond = MetersPerSecond,
            WornBy = ReduceHealthTriggerType.OnHovering, Loses = ReduceHealthType.Time, Way = [At(0.5f - half), At(0.5f + half)],
        });
        firstScore = false;

        Vector3 At(float share)
            => ExtraTool.GetWorldPositionWithResolutionPercent(share, 0.5f, depth, new(-8, 8), new(-1.5f, 5));
    }
}
