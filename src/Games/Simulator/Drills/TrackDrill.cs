using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>A drill without shots: it counts the time in which the aim rests on a ball, and that in which it doesn't.</summary>
public abstract class TrackDrill<TDifficulty, TScore> : ScoredDrill<TDifficulty, TScore>
    where TDifficulty : BaseDifficultyData
    where TScore : BaseScoreData
{
    private double punitiveTime; // off all balls since that cost something

    protected TrackDrill(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
        : base(callBack, info, difficultyType)
    {
        SetShotTargetInteractiveEvent(ShotTargetInteractiveType.OnHovering, OnHoveringTargetEvent);
        SetShotTargetInteractiveEvent(ShotTargetInteractiveType.OnNotEntering, OnNotEnteringEvent);
    }

    protected double TotalHoverTime { get; private set; }

    protected double TotalMissTime { get; private set; }

    protected override bool CountsShots => false;

    protected static float FrameSeconds => Stage.Current.Clock.FrameSeconds;

    public override void ResetTrain()
    {
        base.ResetTrain();
        punitiveTime = TotalHoverTime = TotalMissTime = 0;
    }

    public override void CalculateTrainResult()
    {
        UpdatePrecision();
        SetResultMetricsDataValue(MetricsType.AverageTimeOnTarget, Math.Round(TotalHoverTime, 2));
    }

    /// <summary>The aim has rested on a ball for one more frame.</summary>
    protected abstract void Follow(SphereShotTarget ball);

    /// <summary>The aim was off all balls for a second.</summary>
    protected abstract void Lose();

    protected override void UpdatePrecision()
        => SetResultMetricsDataValue(MetricsType.Precision, Ratio(TotalHoverTime, TotalHoverTime + TotalMissTime));

    /// <summary>Whether a second is full. Frames are sums: a hair doesn't matter.</summary>
    protected static bool IsSecond(double seconds) => Math.Round(seconds, 3) >= 1;

    private void OnHoveringTargetEvent(BaseShotTarget? target)
    {
        if (target is SphereShotTarget ball) Follow(ball);
        TotalHoverTime += FrameSeconds;
        UpdatePrecision();
    }

    private void OnNotEnteringEvent(BaseShotTarget? target)
    {
        punitiveTime += FrameSeconds;
        if (IsSecond(punitiveTime))
        {
            punitiveTime = 0;
            Lose();
        }

        TotalMissTime += FrameSeconds;
        UpdatePrecision();
    }
}
