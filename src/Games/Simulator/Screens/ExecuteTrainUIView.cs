/*
 * Shows how one drill goes, whose BaseTrainHandle comes as the screen's first argument.
 * OnShowCallBack registers the handlers, clears the figures and starts the countdown;
 * OnHideCallBack stops the routines and takes the handlers back. In between, score, precision,
 * rounds and magazine follow the events from EventCenter, while the time left is read from the
 * handle in each frame. Pause, replay and exit go to TrainTaskLoader, which this screen only asks.
 */
using System.Globalization;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Displays;
using Fletchwise.Games.Simulator.Drills;
using Fletchwise.Games.Simulator.Drills.Data;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using EventHandler = Fletchwise.Games.Simulator.Kit.EventHandler;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Over a running drill: the countdown to its start, score, precision, time, magazine, and the pause.</summary>
public sealed class ExecuteTrainUIView : BaseUIView
{
    /// <summary>
    /// Of a full magazine, the fifth part or less counts as few.
    /// </summary>
    private const int ShareOfFewRounds = 5;
    private const float BarUnits = 96, CellUnits = 176, ClockUnits = 210, TipSeconds = 3;

    private readonly JumpingNumberTextComponent score_JumpNumComponent = new();
    private readonly Number precision = Figure("Precision");
    private readonly ClockFace clock = new(Lettering.Clock)
    {
        Name = "Clock", Width = ClockUnits, Height = BarUnits, Radius = 28, // as the board, of which it may be the end
    };

    private readonly RoundsGauge gauge = new();
    private readonly Number bullets = Figure("Bullets");
    private readonly Strong capacity = new() { Name = "Capacity", Tone = Tone.Soft, Wraps = false };
    private readonly Column precisionCell;
    private readonly MagazineTips tips = new();
    private readonly StartCountdown countdown = new();
    private readonly PausePanel pausePanel;
    private readonly ToolButton pause;
    /// <summary>
    /// Built once and used for both registering and unregistering: a lambda written a second time
    /// would be another delegate, and the first would stay registered.
    /// </summary>
    private readonly (string Key, EventHandler Handler)[] handlers;
    private BaseTrainHandle? m_TrainHandle; // null: nobody said which drill
    /// <summary>
    /// Null differs from any number, so the first value of a run is written even if it equals the
    /// last of the run before.
    /// </summary>
    private double? shownPrecision; // null: nobody has told it yet

    /// <summary>
    /// The buttons call methods of this instance, which field initializers can't do, so they are
    /// made here.
    /// </summary>
    public ExecuteTrainUIView()
    {
        precisionCell = Cell("lab_precision", precision);
        pause = new ToolButton { Icon = Icons.Pause, Clicked = () => SetPause(true), Place = Margin(Alignment.UpperLeft) };
        pausePanel = new PausePanel
        {
            Continue = () => SetPause(false), Replay = () => EndIfMeant(static drills => drills.ReStartTrain()),
            Exit = () => EndIfMeant(static drills => drills.FinishTrain()),
        };
        handlers =
        [
            (EventKey.OnTrainResultMetricsDataUpdated, OnMetrics), (EventKey.OnBulletNumsChanged, OnBullets),
            (EventKey.OnMagazineStateChanged, OnMagazine), (EventKey.OnShootWitchEmptyBullets, _ => tips.ShowEmpty()),
            (EventKey.OnShootWitchChamberEmpty, _ => tips.ShowChamber(true)), (EventKey.OnExecutingTrainDataUpdated, OnRound),
            (EventKey.OnChamberStateUpdated, OnChamber),
        ];
    }

    // Whoever shot until the pause goes on for a moment.
    protected override float SecondsToNotice => 0.8f;

    /// <summary>The back key holds the drill, and lets it go on.</summary>
    public override bool OnMenuBack()
    {
        // Goes by whether the panel is visible, and through SetPause, so that button, panel and
        // drill change together.
        SetPause(!pausePanel.IsVisible);
        return false;
    }

    protected override Element Build() => new Area
    {
        Children =
        [
            new Glass
            {
                Name = "Board", Spacing = 0, Padding = 0, Place = Margin(Alignment.UpperCenter),
                Children =
                [
                    new Area
                    {
                        // The number that shows the gain stands beside the cell and not in its
                        // column, so it doesn't push the score aside.
                        Width = CellUnits, Height = BarUnits,
                        Children = [Cell("lab_score", score_JumpNumComponent), score_JumpNumComponent.incNumText],
                    },
                    clock, precisionCell,
                ],
            },
            pause,
            new Glass
            {
                Name = "Magazine", Padding = new Edges(30, 0), Spacing = 16, Height = BarUnits,
                Place = Margin(Alignment.LowerRight), Children = [gauge, bullets, capacity],
            },
            tips, countdown, pausePanel,
        ],
    };

    /// <summary>
    /// Anything but a drill as first argument gives null; the screen then opens without a
    /// countdown, and its clock stands still.
    /// </summary>
    protected override void UpdateArguments(object?[] args) => m_TrainHandle = args.FirstOrDefault() as BaseTrainHandle;

    protected override void OnShowCallBack()
    {
        // Even without a drill, since OnHideCallBack unregisters in either case, and before the
        // countdown, so that no event of the run is missed.
        foreach (var (key, handler) in handlers) EventCenter.GetInstance().RegisterEvent(key, handler);
        if (m_TrainHandle is not { TrainInfo: var info } drill) return;
        // A screen from the cache still holds the figures and the pause of its last run.
        pause.IsOff = false;
        pausePanel.IsVisible = false;
        score_JumpNumComponent.Init();
        precision.Text = "N / A";
        shownPrecision = null;
        // Where any shot counts, nobody measures it.
        precisionCell.IsVisible = drill.GetTrainResultData().GetMetrics(MetricsType.Precision) is not null;
        // A drill of 60 seconds starts at 60, one of 20 rounds at "20 / 20"; one that ends
        // otherwise has nothing to count down.
        if (info.finishType == TrainTaskFinishType.Time) clock.Show(info.duration);
        else clock.Show(info.finishType == TrainTaskFinishType.Number ? Of(info.maxNumber, info.maxNumber) : "- / -");
        // Hidden until OnBullets brings the first numbers of a magazine. Until then there are
        // dashes, or the sign for endless rounds if none are used up.
        gauge.IsVisible = capacity.IsVisible = false;
        bullets.Text = info.m_TrainFirearmConfig.isNeedConsumeBullet ? "- / -" : "∞";
        Start(countdown.Run(drill));
    }

    protected override void OnHideCallBack()
    {
        // Ends the countdown and the reload tip, which would otherwise run on for a screen that is
        // closed or covered.
        StopRoutines();
        foreach (var (key, handler) in handlers) EventCenter.GetInstance().UnregisterEvent(key, handler);
    }

    protected override void OnFrame()
    {
        // Rounded down, so 12.9 seconds show as 12 and the last second as 0. In a pause the clock
        // keeps its last figure.
        if (m_TrainHandle is { IsRunning: true, IsPause: false, TrainInfo.finishType: TrainTaskFinishType.Time } drill)
            clock.Show((float)Math.Floor(drill.RemainingTime));
    }

    private static Place Margin(Alignment corner) => Place.At(corner, new Edges(48, 36, 48, 24));

    private static Number Figure(string name) => new(Lettering.Title)
    {
        Name = name, Wraps = false, IsSteady = true, Align = Alignment.MiddleCenter,
    };

    private static Column Cell(string key, Element value) => new()
    {
        Name = key, Width = CellUnits, Spacing = 0, Place = Place.At(Alignment.MiddleCenter),
        Children = [new Caption { Key = key, Tone = Tone.Soft, Align = Alignment.MiddleCenter }, value],
    };

    private static string Of(int left, int all) => string.Create(CultureInfo.InvariantCulture, $"{left} / {all}");

    /// <summary>
    /// The one way into and out of the pause, for the button, the panel and the back key: the drill
    /// has to be held just while the panel is visible.
    /// </summary>
    private void SetPause(bool isPause)
    {
        pause.IsOff = isPause;
        pausePanel.IsVisible = isPause;
        if (isPause) Arrive();
        TrainTaskLoader.GetInstance().SetContinueOrPauseTrain(isPause);
    }

    /// <summary>A click that was meant for a target would lose the run.</summary>
    private void EndIfMeant(Action<TrainTaskLoader> end)
    {
        // Replay and Exit come through here, Continue doesn't. VirtualMouse asks IsUnread before
        // it presses, too; this check also holds for clicks that reach the panel by another way.
        if (!IsUnread) end(TrainTaskLoader.GetInstance());
    }

    private void OnMetrics(BaseEventData? data)
    {
        if (data is not TrainResultEventData metrics) return;
        // The cast cuts off the fraction: 99.9 becomes 99.
        if (metrics.type == MetricsType.Score) score_JumpNumComponent.SetNum((int)metrics.value);
        else if (metrics.type == MetricsType.Precision && metrics.value != shownPrecision)
        {
            // Where the aim counts instead of shots, it is told in every frame.
            shownPrecision = metrics.value;
            precision.Text = MetricsWords.Percent(metrics.value);
        }
    }

    private void OnBullets(BaseEventData? data)
    {
        if (data is not BulletNumsEventData magazine) return;
        // The first event of a magazine brings back what OnShowCallBack has hidden.
        gauge.IsVisible = capacity.IsVisible = true;
        gauge.Show(magazine.magazineBulletNums, magazine.magazineCapacity);
        bullets.Value = magazine.magazineBulletNums;
        // Of the magazine that the drill hands out, which may be smaller than the weapon's own.
        var bulletLowNums = magazine.magazineCapacity / ShareOfFewRounds;
        // The share is a whole number: of 17 rounds it is 3, so the figure turns red at 3. Below a
        // capacity of 5 it is 0, and only an empty magazine is red.
        bullets.Tone = magazine.magazineBulletNums > bulletLowNums ? Tone.Plain : Tone.Red;
        capacity.Text = string.Create(CultureInfo.InvariantCulture, $"/ {magazine.magazineCapacity}");
        tips.ShowRounds(magazine.magazineBulletNums);
    }

    private void OnMagazine(BaseEventData? data)
    {
        if (data is not MagazineStateEventData magazine) return;
        // Any state but Separation counts as reloaded. That tip is a routine like the countdown,
        // so it has to go through Start, and ends when the screen is hidden.
        if (magazine.state == MagazineState.Separation) tips.ShowReloading();
        else Start(tips.ShowReloaded(magazine.reloadedTime, TipSeconds));
    }

    private void OnRound(BaseEventData? data)
    {
        // Only for drills that end by number: in a timed one OnFrame writes to the same clock, and
        // the two would overwrite each other.
        if (data is ExecutingTrainEventData progress && m_TrainHandle?.TrainInfo.finishType == TrainTaskFinishType.Number)
            clock.Show(Of(progress.currentNumber, progress.maxNumber));
    }

    private void OnChamber(BaseEventData? data)
    {
        // Only takes the tip away; it is brought up by the event of a shot with an empty chamber.
        if (data is ChamberStateEventData { IsChambered: true }) tips.ShowChamber(false);
    }
}
