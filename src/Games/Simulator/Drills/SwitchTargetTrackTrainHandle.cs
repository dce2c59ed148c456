/*
 * Keeps three balls running, one at each height of the difficulty, and pays for the time the aim
 * rests on them. Begin puts up all three; TrackDrill then calls Follow for each frame on a ball,
 * and Lose for each full second off all of them. Follow judges by the ball's health, which falls
 * with time under the aim. unSelectedY and firstTargets must change along with the balls.
 */
using System.Numerics;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// Three balls run at three heights. The aim wears them down: a second earns points, another one more, and a new ball.
/// </summary>
public sealed class SwitchTargetTrackTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : TrackDrill<SwitchTargetTrackDifficultyData, SwitchTargetTrackTrainScoreData>(callBack, info, difficultyType)
{
    private const int maxTargetNum = 3;
    private const float Health = 2, LeftmostShare = 0.25f;

    // By difficulty.
    private static readonly float[][] heights = [[-1.5f, -0.25f, 1], [-1.5f, 0.5f, 2.5f], [-1.5f, 1.25f, 4]];

    /// <summary>
    /// Heights without a ball. It is empty while three balls stand, so a new ball gets the height
    /// of the one that has just gone.
    /// </summary>
    private readonly List<float> unSelectedY = [];
    private readonly List<SphereShotTarget> firstTargets = []; // those that have earned their first points

    public override void ResetTrain()
    {
        base.ResetTrain();
        firstTargets.Clear();
    }

    protected override void Begin()
    {
        unSelectedY.Clear();
        unSelectedY.AddRange(heights[(int)DifficultyType]);
        for (var i = 0; i < maxTargetNum; i++) GenerateShotTarget();
    }

    protected override void Follow(SphereShotTarget ball)
    {
        if (ball.CurHealth <= 0)
        {
            Award(m_ScoreData.secondBaseScore);
            firstTargets.Remove(ball);
            // The height must be free before GenerateShotTarget picks one, or there would be
            // nothing to pick from. The ball is removed here because TargetDrill does that only
            // for counted shots.
            unSelectedY.Add(ball.Transform.Position.Y);
            DestroyShootTarget(ball);
            GenerateShotTarget();
        }
        else if (ball.CurHealth <= 1 && !firstTargets.Contains(ball))
        {
            // Follow comes again in the next frame with health still at 1 or less; the list keeps
            // these points from being earned twice.
            firstTargets.Add(ball);
            // Uses the row of hits without making it longer; only a ball worn down does that.
            Award(m_ScoreData.firstBaseScore, comboNums);
        }
    }

    protected override void Lose() => Punish(m_ScoreData.missPunitiveMul, m_ScoreData.firstBaseScore);

    private void GenerateShotTarget()
    {
        var y = Dice.Pick(unSelectedY);
        unSelectedY.Remove(y);
        AddSphere(At(Dice.Real(LeftmostShare, 1 - LeftmostShare)), new SphereKind
        {
            AimedColour = "#0F0", Health = Health, ShowsHealth = true, MetersPerSecond = m_DifficultyData.motionSpeed,
            WornBy = ReduceHealthTriggerType.OnHovering, Loses = ReduceHealthType.Time,
            Way = [At(LeftmostShare), At(1 - LeftmostShare)],
        });

        // Least and greatest y are the same, which keeps the whole way at one height.
        Vector3 At(float share) => ExtraTool.GetWorldPositionWithResolutionPercent(
            share, 0.5f, m_DifficultyData.targetDistance, new(-8, 8), new(y, y));
    }
}
