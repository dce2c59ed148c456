/*
 * Shows balls one after another under a limit of 5 seconds, with the scope switched on in
 * PrepareTrain and off in ResetTrain. A hit and a timeout both lead to GenerateShotTarget at once,
 * so there is no pause between balls. A miss costs points and leaves the ball and its limit alone.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>Balls far away, seen through the scope: in turn one straight ahead, and one beside it.</summary>
public sealed class PistolSniperTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
    : ScoredDrill<PistolSniperTrainInfoDifficultyData, PistolSniperTrainScoreData>(callBack, info, difficultyType)
{
    private const double SecondsToHit = 5, NoTimeToKill = 999;

    private static readonly SphereKind ball = new() { AimedColour = "#F00" };

    /// <summary>
    /// Covers the middle fifth of the screen, from 0.4 to 0.6 both ways; the difficulty raises the
    /// greatest height.
    /// </summary>
    private TargetBox Box => TargetBox.InSight(new(0.4f), new(0.6f), m_DifficultyData.distance, new(-12, 12),
        new(-1.5f, DifficultyType switch { DifficultyType.Standard => 10, DifficultyType.Advance => 12, _ => 15 }));

    public override void PrepareTrain()
    {
        base.PrepareTrain();
        ShowScope(true);
    }

    public override void ResetTrain()
    {
        base.ResetTrain();
        ShowScope(false);
    }

    public override void CalculateTrainResult()
    {
        base.CalculateTrainResult();
        // Without a kill there is no time to tell, so 999 stands in. It has to follow the base
        // call to replace the value set there.
        if (totalKillNum == 0) SetResultMetricsDataValue(MetricsType.TimeToKill, NoTimeToKill);
    }

    protected override void Begin() => GenerateShotTarget();

    protected override void Hit(BaseShotTarget target)
    {
        Award(m_ScoreData.baseScore);
        EndLimit();
        GenerateShotTarget();
    }

    protected override void Miss() => Punish(m_ScoreData.missPunitiveMul, m_ScoreData.baseScore);

    private static void ShowScope(bool isShown)
    {
        // Does nothing when there is no virtual mouse or its scope camera is gone.
        if (VirtualMouse.Present?.m_SnipeCamera.Alive() is { } scope) scope.GameObject.IsSwitchedOn = isShown;
    }

    private void GenerateShotTarget()
    {
        // Relies on the count of targets going up with each ball: 0 puts the first one straight
        // ahead, 1 the second in the box.
        AddSphere(totalTargetNum % 2 == 0 ? new(0, 0, m_DifficultyData.distance) : Box.Any(), ball);
        LimitTo(SecondsToHit);
        StartBestHitTimer();
    }

    protected override void ObserveTimerTimeOut()
    {
        Punish(m_ScoreData.outTimePunitiveMul, m_ScoreData.baseScore, luck: Dice.Whole(-3, 3));
        base.ObserveTimerTimeOut();
        GenerateShotTarget();
    }
}
