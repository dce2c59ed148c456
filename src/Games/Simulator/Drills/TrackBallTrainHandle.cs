/*
 * Sends one ball along a way of random places and pays for the time the aim rests on it.
 * TrackDrill calls Follow for each frame on the ball, which adds up scoreTime and awards a full
 * second. Nothing wears the ball down, so it stays for the run.
 */
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A ball that wanders: each full second on it earns points.</summary>
public sealed class TrackBallTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : TrackDrill<TrackBallTrainDifficultyData, TrackBallTrainScoreData>(callBack, info, difficultyType)
{
    private const int PlacesOfWay = 20, SecondsToMore = 5;

    /// <summary>
    /// Time off the ball doesn't clear it: 0.6 seconds, a break and 0.4 more make a full second.
    /// </summary>
    private double scoreTime; // on the ball since that earned something

    public override void ResetTrain()
    {
        base.ResetTrain();
        scoreTime = 0;
    }

    protected override void Begin() => AddSphere(new(0, 0, m_DifficultyData.targetDistance), new SphereKind
    {
        AimedColour = "#F00", WornBy = ReduceHealthTriggerType.None, MetersPerSecond = m_DifficultyData.speed,
        Way = StandardBox(m_DifficultyData.targetDistance).Way(PlacesOfWay),
    });

    protected override void Follow(SphereShotTarget ball)
    {
        scoreTime += FrameSeconds;
        if (!IsSecond(scoreTime)) return;
        scoreTime = 0;
        // Whole division: seconds 1 to 5 in a row get combo 0, 6 to 10 get 1. Punish starts the
        // row again.
        Award(m_ScoreData.baseScore, comboNums / SecondsToMore);
        comboNums++;
    }

    protected override void Lose() => Punish(m_ScoreData.missPunitiveMul, m_ScoreData.baseScore);
}
