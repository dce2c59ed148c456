using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// What all drills do alike: their balls and timers stand still in a pause and are gone after the run, shots are counted as hits
/// and misses, and the usual numbers come out at the end.
/// </summary>
public abstract class TargetDrill : BaseTrainHandle
{
    private readonly List<TimeTask> timers = [];
    private TimeTask? m_ObserveTimer; // null: nothing had a limit yet

    protected TargetDrill(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
        : base(callBack, info, difficultyType)
        => SetShotTargetInteractiveEvent(ShotTargetInteractiveType.OnClick, OnShottedTargetEvent);

    /// <summary>The balls that stand now, the oldest first.</summary>
    protected List<SphereShotTarget> curTargets { get; } = [];

    protected int TotalHitNum { get; private set; }

    protected int MissHitNum { get; private set; }

    /// <summary>All targets since the start: the first one is number 1.</summary>
    protected int totalTargetNum { get; set; }

    protected int totalKillNum { get; set; }

    /// <summary>What the player had for the last target that had a limit.</summary>
    protected double LimitSeconds => m_ObserveTimer?.delay ?? 0;

    protected static Dice Dice => Stage.Current.Dice;

    /// <summary>How long the run took, in seconds.</summary>
    private double PlayedSeconds => TrainInfo.finishType == TrainTaskFinishType.Time ? TrainInfo.duration : ElapsedTime;

    /// <summary>What is left of a part of something goes up to the next point. A hair is none.</summary>
    public static int RoundUp(double points) => (int)Math.Ceiling(Math.Round(points, 3));

    public override void ResetTrain()
    {
        RemoveTargets();
        foreach (var timer in timers) TimerSystem.GetInstance().RemoveTimeTask(timer);
        timers.Clear();
        TotalHitNum = MissHitNum = totalTargetNum = totalKillNum = 0;
    }

    public override void StartTrain()
    {
        base.StartTrain();
        Begin();
    }

    public override void PauseTrain()
    {
        base.PauseTrain();
        Hold(true);
    }

    public override void ContinueTrain()
    {
        base.ContinueTrain();
        Hold(false);
    }

    public override void CalculateTrainResult()
    {
        SetResultMetricsDataValue(MetricsType.KillTotal, totalKillNum);
        SetResultMetricsDataValue(MetricsType.Target, totalTargetNum);
        SetResultMetricsDataValue(MetricsType.Kill_Sec, Ratio(totalKillNum, PlayedSeconds));
        SetResultMetricsDataValue(MetricsType.TimeToKill, Ratio(PlayedSeconds, totalKillNum));
        SetResultMetricsDataValue(MetricsType.ShotsPerKill, Ratio(TotalHitNum + MissHitNum, totalKillNum));
    }

    /// <summary>The first targets.</summary>
    protected abstract void Begin();

    /// <summary>A shot has met a target. One that it has brought down is gone already, and counted.</summary>
    protected virtual void Hit(BaseShotTarget target) { }

    protected virtual void Miss() { }

    /// <summary>false: nobody counts this shot</summary>
    protected virtual bool CountsShots => true;

    /// <summary>To two decimals; not a number or without end where there is nothing to divide by.</summary>
    protected static double Ratio(double part, double whole) => Math.Round(part / whole, 2);

    protected virtual void UpdatePrecision()
        => SetResultMetricsDataValue(MetricsType.Precision,
            TotalHitNum + MissHitNum == 0 ? 0 : Ratio(TotalHitNum, TotalHitNum + MissHitNum));

    /// <summary>The usual room for targets at this difficulty.</summary>
    protected TargetBox StandardBox(float distance) => DifficultyType switch
    {
        DifficultyType.Standard => TargetBox.InSight(distance, new(-4, 4), new(-1.5f, 1.5f)),
        DifficultyType.Advance => TargetBox.InSight(distance, new(-8, 8), new(-1.5f, 3.5f)),
        _ => TargetBox.InSight(distance, new(-8, 8), new(-1.5f, 5)),
    };

    /// <summary>Some place in a box that keeps away from all balls.</summary>
    /// <param name="isInt">in whole metres</param>
    protected Vector3 FreePlace(TargetBox box, float apart, bool isInt, Vector3 otherwise)
        => ExtraTool.TryGetNonOverlapRamdonPos(curTargets.GetWorldPositions(), box.Low, box.High, apart, out var place, isInt)
            ? place
            : otherwise;

    /// <summary>Puts up a ball, and counts it.</summary>
    protected void AddSphere(Vector3 place, SphereKind? kind = null)
    {
        kind ??= SphereKind.Usual;
        var sphere = Stage.Current.Templates.Make(kind.Template).Need<SphereShotTarget>();
        sphere.onClickCanChangeColor = false;
        sphere.onHoveringCanChangeColor = kind.AimedColour is not null;
        sphere.defaultColor = kind.Colour ?? ScreenEffectManager.GetInstance().GetTargetColor();
        sphere.onHoveringColor = kind.AimedColour ?? sphere.defaultColor;
        sphere.curTargetPosIndex = kind.FirstPlace;
        sphere.Init(kind.Health, kind.WornBy, kind.ShowsHealth, kind.Loses,
            kind.Way is null ? MotionType.None : MotionType.PingPong, place, kind.Way, kind.MetersPerSecond);
        sphere.IsRunning = true;
        curTargets.Add(sphere);
        totalTargetNum++;
    }

    protected void RemoveTargets()
    {
        while (curTargets.Count > 0) DestroyShootTarget(curTargets[^1]);
    }

    protected void DestroyShootTarget(SphereShotTarget sphere)
    {
        curTargets.Remove(sphere);
        sphere.IsRunning = false;
        sphere.GameObject.Destroy();
    }

    /// <summary>Calls once, unless the run is over by then.</summary>
    protected TimeTask After(double seconds, Action call)
    {
        TimeTask? timer = null;
        timer = TimerSystem.GetInstance().AddTimeTask(() =>
        {
            timers.Remove(timer!);
            call();
        }, seconds, 1);
        timers.Add(timer);
        return timer;
    }

    protected bool IsLimited => m_ObserveTimer is { } timer && timers.Contains(timer);

    /// <summary>So long the player now has for a hit, or for an answer.</summary>
    protected void LimitTo(double seconds) => m_ObserveTimer = After(seconds, ObserveTimerTimeOut);

    /// <summary>He was in time.</summary>
    /// <returns>how many seconds he took; 0: he had no limit</returns>
    protected double EndLimit()
    {
        if (m_ObserveTimer is not { } timer || !timers.Remove(timer)) return 0;
        TimerSystem.GetInstance().RemoveTimeTask(timer);
        return timer.delay - timer.remainingTime;
    }

    /// <summary>He was not.</summary>
    protected virtual void ObserveTimerTimeOut() => RemoveTargets();

    /// <summary>A round was played.</summary>
    /// <returns>false: it was the last one</returns>
    protected bool FinishRound()
    {
        CurrentNumber--;
        return IsRunning;
    }

    private void OnShottedTargetEvent(BaseShotTarget? target)
    {
        if (!CountsShots) return;
        if (target is null) MissHitNum++;
        else TotalHitNum++;
        UpdatePrecision();
        if (target is SphereShotTarget { CurHealth: <= 0 } sphere)
        {
            totalKillNum++;
            DestroyShootTarget(sphere);
        }

        if (target is null) Miss();
        else Hit(target);
    }

    private void Hold(bool isPause)
    {
        foreach (var timer in timers) timer.pause = isPause;
        foreach (var target in curTargets) target.IsRunning = !isPause;
    }
}
