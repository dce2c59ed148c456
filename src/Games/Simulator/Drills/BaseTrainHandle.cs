using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Games.Simulator.Targets;
using Fletchwise.Games.Simulator.Weapon;

namespace Fletchwise.Games.Simulator.Drills;

/// <summary>
/// One run of a drill: its steps, clock, firearm, score and numbers. What is shot at, and what for, a drill adds.
/// </summary>
/// <param name="callBack">null: nobody wants to hear of its steps</param>
public abstract class BaseTrainHandle(BaseTrainCallBack? callBack, BaseTrainInfo info, DifficultyType difficultyType)
{
    private const string Music = "Audio/音效/背景音效/bgm1", ImpactTemplate = "BulletImpactStoneEffect";
    private const float ImpactDepth = 5;
    private const double StopwatchSeconds = 18_000, BestHitSeconds = 0.8;

    // Sooner in again, a magazine was never out: its switch bounced. Nor was it changed if it was only half in before.
    private const double BounceSeconds = 0.1, QuickestChangeSeconds = 0.5;

    private readonly Dictionary<ShotTargetInteractiveType, Action<BaseShotTarget?>> m_InteractiveEvents = [];
    private readonly TrainResultData m_TrainResult = new(info.metrics);
    private readonly TrainResultEventData told = new(); // many a frame: it is used again
    private TrainFirearm? firearm; // null: no weapon was handed out yet
    private TimeTask? m_TaskTimer; // null: it hasn't begun, or is over
    private TimeTask? m_BestHitTimer; // null: there was no target yet
    private double? separationMagazineTime; // null: the magazine is in, as far as this run knows

    public BaseTrainInfo TrainInfo { get; } = info;

    public DifficultyType DifficultyType { get; } = difficultyType;

    public BaseFirearmData? FirearmData { get; private set; }

    /// <summary>Runs, also while it is paused.</summary>
    public bool IsRunning { get; private set; }

    public bool IsPause { get; private set; }

    public bool IsComplete { get; private set; }

    /// <summary>Never below 0.</summary>
    public int Score { get; private set; }

    /// <summary>Rounds that are still to be played, in a drill that counts them. The last one ends it.</summary>
    public int CurrentNumber
    {
        get;
        set
        {
            field = value;
            if (TrainInfo.finishType != TrainTaskFinishType.Number) return;
            EventCenter.GetInstance().RunEvent(EventKey.OnExecutingTrainDataUpdated,
                new ExecutingTrainEventData { maxNumber = TrainInfo.maxNumber, currentNumber = value });
            if (value < 1) CompleteTrain();
        }
    }

    public int MagazineBulletNums { get => Firearm.MagazineBulletNums; set => Firearm.MagazineBulletNums = value; }

    public bool IsChambered { get => Firearm.IsChambered; set => Firearm.IsChambered = value; }

    /// <summary>The clock of the drill: it runs down, and stands still in a pause. In seconds.</summary>
    public double RemainingTime => m_TaskTimer?.remainingTime ?? 0;

    /// <summary>Since the start, without pauses.</summary>
    protected double ElapsedTime => m_TaskTimer is { } timer ? timer.delay - timer.remainingTime : 0;

    /// <summary>Hits in a row.</summary>
    protected int comboNums { get; set; }

    /// <summary>A hit would be a quick one.</summary>
    protected bool m_IsBestHit { get; private set; }

    /// <summary>How long the magazine was out when it was put in last; null: nobody saw it taken out, or it was no change.</summary>
    protected double? ReloadSeconds { get; private set; }

    private TrainFirearm Firearm => firearm ?? throw new InvalidOperationException("The drill has no firearm yet.");

    public void InitGunData(BaseFirearmData gunData)
        => (FirearmData, firearm) = (gunData, new TrainFirearm(TrainInfo.m_TrainFirearmConfig, gunData));

    /// <summary>Takes away all that a run has made.</summary>
    public abstract void ResetTrain();

    /// <summary>Before the first run, and before each new one.</summary>
    public virtual void PrepareTrain()
    {
        IsRunning = IsComplete = IsPause = false;
        CurrentNumber = TrainInfo.maxNumber;
        m_TrainResult.ResetMetricsDataValue();
        Score = 0;
        comboNums = 0;
        (separationMagazineTime, ReloadSeconds) = (null, null);
        StopClocks();
        ResetTrain();
        TriggerTrainEvent(TrainEventType.OnPrepare);
    }

    public virtual void StartTrain()
    {
        IsRunning = true;
        StopClocks();
        m_TaskTimer = TrainInfo.finishType == TrainTaskFinishType.Time
            ? TimerSystem.GetInstance().AddTimeTask(CompleteTrain, TrainInfo.duration, 1)
            : TimerSystem.GetInstance().AddTimeTask(null, StopwatchSeconds, 1);
        Firearm.Load();
        TriggerTrainEvent(TrainEventType.OnStartTrain);
        if (TrainInfo.bgm) SoundManager.GetInstance().PlayBGM(Music);
        else SoundManager.GetInstance().StopBGM();
    }

    public virtual void PauseTrain() => Pause(true, TrainEventType.OnPauseTrain);

    public virtual void ContinueTrain() => Pause(false, TrainEventType.OnContinueTrain);

    public virtual void CompleteTrain()
    {
        CalculateTrainResult();
        (IsRunning, IsComplete) = (false, true);
        StopClocks();
        ResetTrain();
        TriggerTrainEvent(TrainEventType.OnCompleteTrain);
        SoundManager.GetInstance().StopBGM();
    }

    /// <summary>The player leaves it, or its result.</summary>
    public virtual void ExitTrain()
    {
        IsRunning = IsComplete = IsPause = false;
        StopClocks();
        ResetTrain();
        m_TrainResult.ResetMetricsDataValue();
        TriggerTrainEvent(TrainEventType.OnExitTrain);
        SoundManager.GetInstance().StopBGM();
    }

    /// <summary>The magazine was taken out.</summary>
    public virtual void SeparationMagazine()
    {
        separationMagazineTime = RemainingTime;
        Tell(MagazineState.Separation, 0);
    }

    /// <summary>The magazine was put in.</summary>
    public virtual void ReloadMagazine()
    {
        var seconds = separationMagazineTime - RemainingTime;
        separationMagazineTime = null;
        if (seconds is not < BounceSeconds) Firearm.Reload();
        ReloadSeconds = seconds < QuickestChangeSeconds ? null : seconds;
        Tell(MagazineState.ReLoad, Math.Round(ReloadSeconds ?? 0, 3));
    }

    /// <summary>Writes down the numbers that are known at the end only.</summary>
    public abstract void CalculateTrainResult();

    /// <summary>Who is told when a target is aimed at or shot at; one for each type.</summary>
    public void SetShotTargetInteractiveEvent(ShotTargetInteractiveType type, Action<BaseShotTarget?> handler)
        => m_InteractiveEvents[type] = handler;

    /// <param name="target">null: none was met</param>
    public void TriggerShotTargetInteractiveEvent(ShotTargetInteractiveType type, BaseShotTarget? target)
        => m_InteractiveEvents.GetValueOrDefault(type)?.Invoke(target);

    /// <param name="target">null: something that is no target</param>
    public void OnEnteredTarget(BaseShotTarget? target)
    {
        if (!IsRunning) return;
        target.Alive()?.OnEnter();
        TriggerShotTargetInteractiveEvent(ShotTargetInteractiveType.OnEnter, target);
    }

    public void OnHoveringTarget(BaseShotTarget target)
    {
        if (!IsRunning || IsPause) return;
        target.Alive()?.OnHovering();
        TriggerShotTargetInteractiveEvent(ShotTargetInteractiveType.OnHovering, target);
    }

    public void OnExitedTarget(BaseShotTarget target)
    {
        if (!IsRunning || IsPause) return;
        target.Alive()?.OnExit();
        TriggerShotTargetInteractiveEvent(ShotTargetInteractiveType.OnExit, target);
    }

    /// <summary>Nothing is aimed at.</summary>
    public void OnNotEnteringTarget()
    {
        if (IsRunning && !IsPause) TriggerShotTargetInteractiveEvent(ShotTargetInteractiveType.OnNotEntering, null);
    }

    /// <param name="target">null: nothing is hit</param>
    /// <param name="ShotScreenPos">in pixels</param>
    public void OnShottedTarget(BaseShotTarget? target, Vector2 ShotScreenPos)
    {
        if (!IsRunning || IsPause || !Firearm.Fire()) return;
        HeldWeapon.Present?.Fire();
        target = target.Alive();
        if (target is not null) target.OnClick();
        else if (Camera.Main is { } eye)
            Stage.Current.Templates.Find(ImpactTemplate)?.Make(
                eye.ToWorld(new Vector3(ShotScreenPos, ImpactDepth)), Quaternion.Identity);
        TriggerShotTargetInteractiveEvent(ShotTargetInteractiveType.OnClick, target);
    }

    public TrainResultData GetTrainResultData() => m_TrainResult;

    protected void IncreaseScore(int value)
    {
        Score = Math.Max(0, Score + value);
        SetResultMetricsDataValue(MetricsType.Score, Score);
    }

    /// <summary>Counts only if the drill lists it.</summary>
    protected void SetResultMetricsDataValue(MetricsType type, double value)
    {
        if (!m_TrainResult.SetMetricsDataValue(type, value)) return;
        (told.type, told.value) = (type, value);
        EventCenter.GetInstance().RunEvent(EventKey.OnTrainResultMetricsDataUpdated, told);
    }

    /// <summary>From now on a hit is a quick one, for a moment.</summary>
    protected void StartBestHitTimer()
    {
        TimerSystem.GetInstance().RemoveTimeTask(m_BestHitTimer);
        m_IsBestHit = true;
        m_BestHitTimer = TimerSystem.GetInstance().AddTimeTask(() => m_IsBestHit = false, BestHitSeconds, 1);
    }

    private static void Tell(MagazineState state, double seconds)
        => EventCenter.GetInstance().RunEvent(EventKey.OnMagazineStateChanged,
            new MagazineStateEventData { state = state, reloadedTime = (float)seconds });

    private void TriggerTrainEvent(TrainEventType type) => callBack?.TriggerTrainEvent(type, this);

    private void Pause(bool isPause, TrainEventType step)
    {
        IsPause = isPause;
        if (m_TaskTimer is { } clock) clock.pause = isPause;
        if (m_BestHitTimer is { } quick) quick.pause = isPause;
        TriggerTrainEvent(step);
    }

    private void StopClocks()
    {
        TimerSystem.GetInstance().RemoveTimeTask(m_TaskTimer);
        TimerSystem.GetInstance().RemoveTimeTask(m_BestHitTimer);
        (m_TaskTimer, m_BestHitTimer, m_IsBestHit) = (null, null, false);
    }
}
